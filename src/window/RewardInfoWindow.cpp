/*
 * Builds a popup in one of two forms, chosen by the id: a pill's result shows the hero and what
 * changed, other ids show the object and its count. Either form may hand the left button to
 * `offer`, and every button ends in `finish`, which closes the window and may then put the new
 * card on. `openRewardInfoWindow` checks beforehand for the hero whom the constructor
 * dereferences.
 */
#include "window/RewardInfoWindow.h"

#include "commonUI/heroes/showPortrait.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "module/vo/GeneralStarVo.h"
#include "scenes/event/EventScene.h"
#include "scenes/heroes/PeiYang.h"
#include "scenes/shop/Backpacker.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/fitText.h"
#include "uiComponent/grow.h"
#include "uiComponent/shine.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

using Launch = FunctionLaunchManager;

/// Where things of a kind are kept.
struct Road {
    std::string_view label;
    Launch::Feature feature;
};

// An empty result means that there is no list to lead to. Items and fragments are not here because
// `showReward` sends them elsewhere before it asks.
std::optional<Road> roadOf(int kind) {
    switch (kind) {
        case DataUtil::EQUIP:
            return Road{"装备列表", Launch::SHOW_QIANG_HUA};
        case DataUtil::SKILL:
            return Road{"技能列表", Launch::SHOW_SKILL};
        case DataUtil::HERO:
            return Road{"武将列表", Launch::SHOW_HERO};
        case DataUtil::SOUL:
            return Road{"魂魄列表", Launch::SHOW_ZHAO_MU};
        case DataUtil::HORSE:
            return Road{"坐骑列表", Launch::SHOW_HORSELIST};
        case DataUtil::HORSEFRAG:
            return Road{"前往游历", Launch::SHOW_HORSE};
        case DataUtil::STAR:
            return Road{"将星列表", Launch::SHOW_GENERALSTAR};
        default:
            return {};
    }
}

/// What has no quality to speak of stands in a plain frame.
bool hasPlainFrame(int kind) {
    // A negative kind counts as plain too.
    return kind < 0 || kind == DataUtil::ITEM || kind == DataUtil::HORSE || kind == DataUtil::HORSEFRAG;
}

bool isPillResult(int id) { return id == DataUtil::POTENTIAL_RESULT || id == DataUtil::EXPERIENCE_RESULT; }

// Null if no hero is found for the id that `putUpHero` gives.
HeroPtr pillTaker() { return HeroData::gi().getHeroById(HeroData::gi().putUpHero()); }

}  // namespace

RewardInfoWindow::RewardInfoWindow(int id, int count, std::string_view title)
    : Window("jiangli_ui"), id_(id) {
    text("tf_title", title.empty() ? Locales::Get("主公，有惊喜！") : title);
    button("btn_right", Locales::Get("知道了"), [this] { finish(); });
    button("closeBtn", [this] { finish(); });
    land(child("pic_mc"), 0.1);
    if (isPillResult(id))
        showPill(*pillTaker(), count);
    else
        showReward(count);
}

void RewardInfoWindow::showPill(const HeroVo& hero, int experience) {
    for (const auto part : {"tf_info", "count_name", "tf_count", "line"}) hide(part);
    // What the pill did is all that there is to read.
    rt::TextFormat large = text("tf_dec").format();
    // The format is changed as a copy, so it takes effect with `setFormat`; the text itself is
    // filled in further down.
    large.size = 32;
    text("tf_dec").setFormat(large);
    shift(*this, "tf_dec", 0, -8);
    button("btn_right").setText(Locales::Get("关闭"));
    HeroData::gi().selectHero = hero.id;
    shine(clip("light"), hero.quality);
    lightByQuality(text("tf_name", hero.name()), hero.quality);
    showPortrait(*this, "pic_mc", hero);
    if (id_ == DataUtil::EXPERIENCE_RESULT) {
        markup("tf_dec", Locales::Get("item_use_ExpDan", {{"v1", experience}}));
        return offer("确定", {});
    }
    // Shows the value before and after, so the hero must already carry the pill's effect when the
    // window is built.
    markup("tf_dec", Locales::Get("item_use_qianli", {{"v1", hero.oldQianli()}, {"v2", hero.qianli()}}));
    offer("前往培养", [] { ScenesManager::gi().addScene<PeiYang>(); });
}

void RewardInfoWindow::showReward(int count) {
    const ObjectPtr object = DataUtil::getItemDataById(id_);
    text("tf_info", Locales::Get("恭喜主公获得"));
    lightByQuality(text("tf_name", "[" + object->name() + "]"), object->quality);
    text("count_name", Locales::Get("数量："));
    // A count of 0 or less is shown as 1.
    countUp(text("tf_count"), std::max(count, 1), 0.3);
    fitText(text("tf_dec"), object->dec());
    const int kind = DataUtil::getType(id_);
    // A star that moves needs no frame.
    if (const auto* star = dynamic_cast<const GeneralStarVo*>(object.get()); star && star->animated()) {
        hide("pic_mc");
        showStarPicture(child("star_mc"), *star);
    } else {
        item("pic_mc", id_);
        // Has to follow `item`, whose choice of frame it overrides.
        if (hasPlainFrame(kind)) frame("pic_mc", 1);
    }
    shine(clip("light"), object->quality);
    TutorialManager::gi().offer(Aim::rewardClose, &child("btn_right"));

    wears_ = DataUtil::canWear(id_);
    // The action is empty because wearing happens in `finish`. Through `wears_` the right button
    // and the close button wear the card as well, not just this one.
    if (wears_) return offer("立即装备", {});
    if (kind == DataUtil::ITEM) return offer("背包", Backpacker::reopen);
    if (kind == DataUtil::FRAG) return offer("事件列表", [] { ScenesManager::gi().addScene<EventScene>(); });
    if (const auto road = roadOf(kind))
        return offer(road->label, [feature = road->feature] { Launch::open(feature); });
    hide("btn_left");
    // With the left button gone, the right one moves to the middle: on a ground 500 wide, a button
    // 140 wide stands at (500 - 140) / 2 = 180.
    child("btn_right").setX((child("ground").width() - child("btn_right").width()) / 2);
}

void RewardInfoWindow::offer(std::string_view label, Action action) {
    // The action runs before the window closes, so a new scene is already requested when `finish`
    // begins.
    button("btn_left", Locales::Get(label), [this, action = std::move(action)] {
        if (action) action();
        finish();
    });
}

void RewardInfoWindow::finish() {
    // Closing may drop the last other owner of the window; this reference keeps `id_` readable
    // afterwards.
    const auto self = shared_from_this();
    // Clearing the flag as it is read keeps a second call from wearing the card again.
    const bool wears = std::exchange(wears_, false);
    close();
    // Asked once more, since what can be worn may have changed while the window was open.
    if (wears && DataUtil::canWear(id_)) DataUtil::wear();
}

void openRewardInfoWindow(int id, int count, std::string_view title) {
    // Without this check the constructor would dereference a null hero.
    if (isPillResult(id) && !pillTaker()) return;
    WindowManager::gi().addWindow(std::make_shared<RewardInfoWindow>(id, count, title));
}
