/*
 * Shows one dungeon and starts a fight in it. setData() keeps the dungeon and sets up the tip and
 * the fight button, whose handlers read dungeon_ when tapped. battleHandler() then tests what the
 * player has and what the dungeon's chain demands before the server is asked.
 */
#include "commonUI/task/ActiveTaskItem.h"

#include "commonUI/task/showFightsLeft.h"
#include "manager/TextTipManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/ActiveTaskData.h"
#include "module/UserData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr std::string_view fight = "btn.battle_btn";

/// The ground behind the boss, by difficulty from 0 for the easiest; any other has one of its own.
int frameOf(int difficulty) {
    // Difficulty 1 gives frame 4, while 3 or -1 falls to frame 2, which the table leaves out.
    constexpr int frames[] = {1, 4, 3};
    return difficulty >= 0 && difficulty < 3 ? frames[difficulty] : 2;
}

}  // namespace

ActiveTaskItem::ActiveTaskItem(bool tall) : View("mission_msg_active") {
    name = "ActiveTaskItem";
    art().gotoFrame(tall ? 2 : 1);
    // These parts take no touches, so they cannot catch a tap meant for click_mc.
    for (const auto part : {"tf_renwuming", "tf_count", "const_need", "tf_need", "pic_ioc", "list_mc"})
        child(part).setTouchable(false);
}

void ActiveTaskItem::setData(const DungeonPtr& dungeon) {
    dungeon_ = dungeon;
    text("tf_renwuming", dungeon->name());
    picture("pic_ioc.pic", dungeon->bossIcon());
    frame("pic_ioc", frameOf(dungeon->difficulty));
    // Follows the difficulty directly, so 0 shows frame 1; only pic_ioc needs the mapping of
    // frameOf().
    frame("list_mc", dungeon->difficulty + 1);
    text("const_need", Locales::Get("消耗："));
    text("tf_need", dungeon->need);
    const bool left = dungeon->counter > 0;
    showFightsLeft(text("tf_count"), dungeon->counter);
    tap("click_mc", [this] {
        if (!UIManager::gi().dragMode) TextTipManager::gi().addTip(dungeon_->dec());
    });
    button(fight, Locales::Get("task_battle"), [this] { battleHandler(); }).setSound("btn_mission");
    // battleHandler() does not look at the counter again, so a dungeon without fights left is held
    // back here.
    button(fight).setIsDisable(!left);
    if (!left) button(fight).kill();
}

void ActiveTaskItem::battleHandler() {
    const UserData& lord = UserData::gi();
    // Tested first: too little energy leads to the purchase of one BAO_ZI_ID, whatever the chain
    // would say.
    if (lord.curTili < dungeon_->need) return DataUtil::buyItemById(DataUtil::BAO_ZI_ID, 1);
    const DungeonChainPtr chain = ActiveTaskData::gi().getChainById(dungeon_->parentID);
    if (!chain) return;
    // Both bounds are included: for 20 to 30, a lord of level 30 passes and one of 31 gets the
    // tip.
    if (lord.level < chain->minLevel || lord.level > chain->maxLevel)
        return showTip("#v1#至#v2#级才可进行此战役", {{"v1", chain->minLevel}, {"v2", chain->maxLevel}});
    if (!chain->isOpen()) return showTip("副本还未开启");
    WebManager::gi().activeTaskDo(dungeon_->id);
}
