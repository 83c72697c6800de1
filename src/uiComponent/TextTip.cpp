/*
 * Lays a text out on a band at construction; startTipShow then puts the tip on the manager's layer
 * and runs one chain of tweens that ends in kill. The manager's KILLTEXTTIP event leads to the
 * same kill, so a tip can end early or without ever having started. Both methods call
 * shared_from_this, so a tip must be held by a shared_ptr.
 */
#include "uiComponent/TextTip.h"

#include "app/GameData.h"
#include "manager/TextTipManager.h"
#include "runtime/TextField.h"
#include "runtime/Tween.h"

namespace {
constexpr double FirstStepTime = 0.5, SecondStepTime = 1, ThridStepTime = 0.5;
constexpr double faint = 0.3;

/// How far it rises.
constexpr double startY = 100;

}  // namespace

TextTip::TextTip(std::string_view text) : drawing_(std::make_shared<rt::Clip>("TextTipMaterial")) {
    name = "TextTip";
    setTouchable(false);
    add(drawing_);
    layOut(text);
    TextTipManager::gi().on(TextTipManager::KILLTEXTTIP, *this, [this] { kill(); });
}

void TextTip::layOut(std::string_view text) {
    auto& field = drawing_->child<rt::TextField>("tipTxt");
    rt::Node& band = drawing_->child("tipBag");
    rt::TextFormat format = field.format();
    format.size = 24 * GameData::scaleX;
    field.setFormat(format);
    const double wide = 0.8 * GameData::gamesize.x;
    field.setWidth(wide);
    field.setText(text);
    // Format, width and text come first, since the measured height depends on all three.
    const double high = field.textHeight();
    field.setHeight(high + 10);
    band.setPosition({});
    band.setWidth(wide + 20);
    band.setHeight(high + 30);
    // A text 40 high gets a band of 70 and starts at 15; the field's extra 10 is left out of the
    // centring.
    field.setPosition({10, double(int(band.height() - high) >> 1)});
    setPosition({double(int(GameData::gamesize.x - band.width()) >> 1), startY});
}

void TextTip::startTipShow() {
    setY(startY);
    setAlpha(faint);
    TextTipManager::gi().tipLayer().add(shared_from_this());
    tween(*this, FirstStepTime)
        .alpha(1)
        .then(SecondStepTime)
        .y(0)
        .then(ThridStepTime)
        .alpha(faint)
        .done([this] { kill(); });
}

void TextTip::kill() {
    // Detaching may release the last other reference; this one keeps the tip alive until the
    // function returns.
    const auto kept = shared_from_this();
    setVisible(false);
    // Its steps, its pending start and its ear for the manager.
    endAll();
    detach();
}
