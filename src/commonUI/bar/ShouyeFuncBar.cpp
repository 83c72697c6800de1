/*
 * Fills a sideways scrolling row with one button per feature, from a table whose order is the
 * order on screen. The drawing's `maskMc` gives the visible window and the line on which the clips
 * are centred. The scroll container holds the clips, while the bar owns the button objects made on
 * them.
 */
#include "commonUI/bar/ShouyeFuncBar.h"

#include "manager/FunctionLaunchManager.h"
#include "scenes/home/Shouye.h"
#include "util/MoviClipUtil.h"

namespace {

struct Entry {
    std::string_view symbol;
    FunctionLaunchManager::Feature feature;
};
constexpr Entry entries[] = {
    {"shouyeBtn_1", FunctionLaunchManager::SHOW_HERO},
    {"shouyeBtn_2", FunctionLaunchManager::SHOW_QIANG_HUA},
    {"shouyeBtn_3", FunctionLaunchManager::SHOW_SKILL},
    {"shouyeBtn_4", FunctionLaunchManager::SHOW_ZHENG_TAO},
    {"shouyeBtn_5", FunctionLaunchManager::SHOW_PACK},
    {"shouyeBtn_9", FunctionLaunchManager::SHOW_UNION},
    {"shouyeBtn_6", FunctionLaunchManager::SHOW_GENERALSTAR},
    {"shouyeBtn_7", FunctionLaunchManager::SHOW_HORSE},
    {"shouyeBtn_8", FunctionLaunchManager::SHOW_PRESTIGE_SHOP},
};

}  // namespace

ShouyeFuncBar::ShouyeFuncBar(rt::Clip& art) : entries_(std::make_shared<ScrollContainer>()) {
    rt::Node& view = art.child("maskMc");
    art.add(entries_);
    entries_->setScrollDirect(true, false);
    entries_->setTween(true, false);
    entries_->setViewRectByAsset(view);
    double x = view.x();
    for (const Entry& entry : entries) {
        const auto clip = std::make_shared<rt::Clip>(entry.symbol);
        clip->name = entry.symbol;
        MoviClipUtil::goToPlatFormFrame(*clip);
        // Captures the feature by value and touches nothing of the bar. The flag is set after the
        // feature's function has returned, so code running inside that function still finds its
        // former value.
        const auto open = [feature = entry.feature] {
            FunctionLaunchManager::getFunctionByType(feature)();
            Shouye::isClickBar = true;
        };
        buttons_.push_back(std::make_unique<BaseButton>(*clip, "", open, false, false));
        entries_->addItem(clip, x, view.y() + (view.height() - clip->height()) / 2);
        // The clips stand edge to edge: widths of 80 from x 10 give 10, 90, 170.
        x += clip->width();
    }
}

// Passes the call on to the buttons; clips and container stay in place.
void ShouyeFuncBar::kill() {
    for (const auto& button : buttons_) button->kill();
}
