/*
 * Builds the lasting bars on one layer, shows or hides them for the scenes, and works out the
 * space left between them. `initUI` has to run before the bars are shown, hidden for a battle or
 * measured. A drag flag outlasts the touch for a moment, so that lifting the finger does not count
 * as a click.
 */
#include "manager/UIManager.h"

#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "commonUI/UITopNotice.h"
#include "commonUI/UIUserInfo.h"
#include "runtime/Stage.h"

UIManager& UIManager::gi() {
    static auto& manager = *new UIManager;
    return manager;
}

void UIManager::initUI(rt::Node& layer) {
    layer_ = &layer;
    selectMc = std::make_shared<rt::Clip>("xuanzhongkuang");

    uiBottom = std::make_shared<UIBottom>();
    uiBottom->setScale(GameData::scaleX);
    uiBottom->setY(GameData::gamesize.y - uiBottom->height());
    uiBottom->choose(UIBottom::HOME);
    layer.add(uiBottom);

    uiTopNotice = std::make_shared<UITopNotice>();
    uiTopNotice->setScale(GameData::scaleX);
    layer.addAt(uiTopNotice, 0);

    userInfo = std::make_shared<UIUserInfo>();
    // It lies below the notice line.
    userInfo->setY(getTopOffset(0));
}

void UIManager::beginDrag() {
    // Otherwise the timer of an earlier drag could clear the flag in the middle of this one.
    rt::Clock::gi().cancel(dragEnding_);
    dragMode = true;
    const auto lifted = [this] {
        // The listener serves one release and removes itself; the next drag adds it again.
        rt::Stage::gi().offTouch(rt::Touch::RELEASE, *this, rt::Touch::capture);
        dragEnding_ = rt::after(*this, 0.4, [this] { dragMode = false; });
    };
    rt::Stage::gi().onTouch(rt::Touch::RELEASE, *this, lifted, rt::Touch::capture);
}

void UIManager::showUserInfo(bool formation) {
    layer_->addAt(userInfo, 1);
    userInfo->changeType(formation);
}

void UIManager::showSimpleUserInfo() { showUserInfo(false); }
void UIManager::showEnergyUserInfo() { showUserInfo(true); }

void UIManager::hideSimpleUserInfo() {
    if (userInfo) userInfo->detach();
}

void UIManager::battleMode(const rt::Node& scene, bool on) {
    if (on)
        wholeScreen_.insert(&scene);
    else
        wholeScreen_.erase(&scene);
    // Scenes are kept as a set: one that asks twice counts once, and the bars return when the last
    // has left.
    const bool bars = wholeScreen_.empty();
    uiBottom->setVisible(bars);
    uiTopNotice->setVisible(bars);
    userInfo->setVisible(bars);
}

bool UIManager::barAt(rt::Point p) const { return layer_ && layer_->hit(layer_->fromStage(p)); }

int UIManager::getTopOffset(int mode) const {
    return int(mode ? userInfo->y() + userInfo->height() : uiTopNotice->height());
}

int UIManager::getBottomOffset() const { return int(uiBottom->y()); }

int UIManager::getBottomHeight() const { return int(uiBottom->height() * 0.7); }

int UIManager::getMidSpace(int mode) const {
    // On a height of 1136, with a bottom bar of 100 and a top offset of 50, this gives 1136 - 70 -
    // 50 = 1016. The space thus reaches 30 below `getBottomOffset`, under the upper part of the
    // bar.
    return int(GameData::gamesize.y) - getBottomHeight() - getTopOffset(mode);
}
