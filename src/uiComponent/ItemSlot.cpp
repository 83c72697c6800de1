#include "uiComponent/ItemSlot.h"

#include "manager/AssetManager.h"
#include "manager/MovieManager.h"
#include "manager/UIManager.h"
#include "module/Face.h"
#include "module/vo/GeneralStarVo.h"
#include "module/vo/ItemVo.h"
#include "runtime/Utf8.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"

namespace {

/// Holds the one thing shown in a frame. A picture that arrives after it was replaced finds it gone.
class Shown : public rt::Node {
public:
    explicit Shown(const rt::Rect& frame) : frame_(frame) { setTouchable(false); }

    void fit() {
        const rt::Rect own = bounds();
        if (frame_.empty() || own.empty()) return;
        setScale(frame_.width / own.width, frame_.height / own.height);
        setPosition({frame_.x - own.x * scaleX(), frame_.y - own.y * scaleY()});
    }

private:
    rt::Rect frame_;
};

/// The moving picture of one of the best stars.
class GeneralStarItem : public Shown {
public:
    using Shown::Shown;

    void setData(const GeneralStarVo& star) {
        MovieManager::getSkillBitmapMovieByPng("assets/generalStar/", star.getMc(), *this,
                                               [this](const std::shared_ptr<BitmapMovie>& movie) {
                                                   movie->frameRate = 10;
                                                   add(movie);
                                                   fit();
                                               });
    }
};

template <class T = Shown>
std::shared_ptr<T> emptied(rt::Node& frame) {
    removePic(frame);
    auto shown = std::make_shared<T>(frame.bounds());
    frame.add(shown);
    return shown;
}

/// Takes off what a slot has from its last object, besides frame and picture.
void unmark(rt::Clip& slot) {
    for (const auto name : {"ghostIcon", "packRibbon"})
        if (rt::Node* mark = slot.find(name)) mark->setVisible(false);
    slot.offTouch(rt::Touch::TAP, slot);
}

/// All gift packs have one picture: a ribbon with the start of its name tells which one it is.
void markPack(rt::Clip& slot, const ObjectVo& object) {
    const auto* pack = dynamic_cast<const ItemVo*>(&object);
    auto* ribbon = dynamic_cast<rt::Clip*>(slot.find("packRibbon"));
    if (!ribbon || !pack || pack->type != ItemVo::GIFT_PACK) return;
    const std::string name = pack->name();
    ribbon->gotoFrame(pack->quality);
    ribbon->child<rt::TextField>("tf_pack").setText(
        name.substr(0, rt::utf8::next(name, rt::utf8::next(name, 0))));
    ribbon->setVisible(true);
}

constexpr rt::Color lightRim = rt::Color::rgb(0xfff6ea), darkRim = rt::Color::rgb(0x050205);

void rim(rt::TextField& name, rt::Color color, rt::Color outline) {
    rt::TextFormat format = name.format();
    format.color = color;
    format.bold = true;
    format.outline = outline;
    format.outlineWidth = std::max(2.0, format.size / 10);
    name.setFormat(format);
}

}  // namespace

void removePic(rt::Node& frame) {
    const auto children = frame.children();
    for (const auto& child : children)
        if (dynamic_cast<Shown*>(child.get())) child->detach();
}

void showPicture(rt::Node& frame, std::string_view asset, bool once) {
    if (asset.empty()) return removePic(frame);
    const auto shown = emptied(frame);
    AssetManager::getInstance().getAsset(asset, *shown, [&shown = *shown] { shown.fit(); },
                                         {.noCache = once});
}

void showStarPicture(rt::Node& frame, const GeneralStarVo& star) {
    if (!star.animated()) return showPicture(frame, "generalStar/" + star.getMc() + ".png");
    emptied<GeneralStarItem>(frame)->setData(star);
}

void setPicById(int id, rt::Clip& slot, bool canOpen) {
    if (id == 0) return clearItem(slot);
    unmark(slot);
    if (DataUtil::getType(id) == DataUtil::PATH)
        return showPicture(slot.child("pic"), ConfigData::table(ConfigData::PathID).row(id).text("Path"));

    const ObjectPtr object = DataUtil::getItemDataById(id);
    if (rt::Node* soul = slot.find("ghostIcon")) soul->setVisible(DataUtil::getType(id) == DataUtil::SOUL);
    if (const auto* star = dynamic_cast<const GeneralStarVo*>(object.get())) {
        slot.gotoFrame(6);
        showStarPicture(slot.child("pic"), *star);
    } else {
        slot.gotoFrame(object->quality + 1);
        showPicture(slot.child("pic"), object->getIcon());
        markPack(slot, *object);
    }
    if (!canOpen) return;
    slot.onTouch(rt::Touch::TAP, slot, [object] {
        if (!UIManager::gi().dragMode) Face::gi().itemInfo(object);
    });
}

void clearItem(rt::Clip& slot) {
    slot.gotoFrame(1);
    removePic(slot.child("pic"));
    unmark(slot);
}

void colorByQuality(rt::TextField& name, int quality) {
    // The purple of the best quality is too dark for a dark rim.
    rim(name, rt::Color::rgb(DataUtil::getQualityColorValue(quality)), quality == 1 ? lightRim : darkRim);
}

void lightByQuality(rt::TextField& name, int quality) {
    // The best cards' rows are purple themselves.
    constexpr rt::Color lilac = rt::Color::rgb(0xefc4ff);
    rim(name, quality == 1 ? lilac : qualityColor(quality), darkRim);
}

rt::Color qualityColor(int quality) {
    const rt::Color full = rt::Color::rgb(DataUtil::getQualityColorValue(quality));
    const auto light = [](float part) { return part + (1 - part) * 0.4f; };
    return {light(full.r), light(full.g), light(full.b), 1};
}
