/*
 * Wires the bar's five buttons to their scenes through one table. Each row holds a button's clip,
 * its sound and the function that opens its scene, and a `Place` is the index of its row, so enum
 * and table must keep the same order and length. `choose` shows one button down by first raising
 * all of them.
 */
#include "commonUI/UIBottom.h"

#include "manager/ScenesManager.h"
#include "scenes/campaign/CampaignScene.h"
#include "scenes/event/EventScene.h"
#include "scenes/home/Shouye.h"
#include "scenes/more/OtherScene.h"
#include "scenes/shop/Shop.h"
#include "util/MoviClipUtil.h"

namespace {

struct Entry {
    std::string_view clip, sound;
    void (*open)();
};

template <class T>
void open() {
    ScenesManager::gi().addScene<T>();
}

void openCampaign() { CampaignScene::openOn(CampaignScene::TASK); }

/// In the order of `UIBottom::Place`.
constexpr Entry entries[] = {
    {"btnContainer.btn_shouye", "homebtn", open<Shouye>},
    {"btnContainer.btn_jianghu", "missionbtn", openCampaign},
    {"btnContainer.btn_misc", "click", open<OtherScene>},
    {"btnContainer.btn_lunjian", "click", EventScene::open},
    {"btnContainer.btn_jishi", "shopbtn", open<Shop>},
};

}  // namespace

UIBottom::UIBottom()
    : View("ui_bottom"),
      _btnShouye(buttonOf(HOME)),
      _btnJianghu(buttonOf(CAMPAIGN)),
      _btnLaunch(buttonOf(MORE)),
      _btnLunjian(buttonOf(EVENTS)),
      _btnJishi(buttonOf(SHOP)) {
    name = "UIBottom";
    MoviClipUtil::goToPlatFormFrame(clip("btnContainer"));
    for (int place = HOME; place <= SHOP; ++place)
        button(entries[place].clip, [this, place] {
            // Marked before the scene opens, so that a mark set while it opens is the one that
            // stays.
            choose(Place(place));
            entries[place].open();
        }).setSound(entries[place].sound);
}

// The constructor's initialisers call this already, so it may use the base and the table but no
// member of this class.
BaseButton& UIBottom::buttonOf(Place place) { return button(entries[place].clip); }

void UIBottom::resetButtons() {
    for (BaseButton* each : {&_btnShouye, &_btnJianghu, &_btnLaunch, &_btnLunjian, &_btnJishi})
        each->changeButtonMode(BaseButton::BTNMODE_UP);
}

void UIBottom::choose(Place place) {
    resetButtons();
    buttonOf(place).changeButtonMode(BaseButton::BTNMODE_DOWN);
}

void UIBottom::setEnable(bool on) { setTouchable(true, on); }
