/*
 * Holds the player's own values and spreads the effects of their changes. Server updates arrive as
 * a `UserUpdate` in which absent values mean "unchanged"; `merge` joins two of them and
 * `batchData` writes one into the model. After writing, `batchData` tells the screens, compares
 * with the values remembered from the previous batch to announce a new level or gains, and then
 * remembers the present ones. That order matters, as the comparison needs both old and new.
 */
#include "module/UserData.h"

#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "module/ArrangeSettingData.h"
#include "module/EventData.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "util/DataUtil.h"
#include "util/LocalNotificationHelper.h"
#include "util/showTip.h"

namespace {

// Pairs an optional value of an update with the member it fills, so that one table serves both
// merging and applying.
struct Field {
    std::optional<int> UserUpdate::* from;
    int UserData::* to;
};

// A plain number added to `UserUpdate` needs a row here, or both `merge` and `batchData` pass over
// it. `gold` has no row and is copied by hand in both.
constexpr Field fields[] = {{&UserUpdate::exp, &UserData::exp},
                            {&UserUpdate::nextExp, &UserData::nextExp},
                            {&UserUpdate::level, &UserData::level},
                            {&UserUpdate::cash, &UserData::cash},
                            {&UserUpdate::curTili, &UserData::curTili},
                            {&UserUpdate::maxTili, &UserData::maxTili},
                            {&UserUpdate::curYuanqi, &UserData::curYuanqi},
                            {&UserUpdate::maxYuanqi, &UserData::maxYuanqi},
                            {&UserUpdate::vip, &UserData::vip},
                            {&UserUpdate::tiliCount, &UserData::tiliCount},
                            {&UserUpdate::yuanqiCount, &UserData::yuanqiCount},
                            {&UserUpdate::taddmax, &UserData::taddmax},
                            {&UserUpdate::taddnext, &UserData::taddnext},
                            {&UserUpdate::yaddmax, &UserData::yaddmax},
                            {&UserUpdate::yaddnext, &UserData::yaddnext},
                            {&UserUpdate::bossleft, &UserData::bossleft},
                            {&UserUpdate::bossmax, &UserData::bossmax},
                            {&UserUpdate::bossnext, &UserData::bossnext},
                            {&UserUpdate::bossprice, &UserData::bossprice},
                            {&UserUpdate::bossvip, &UserData::bossvip},
                            {&UserUpdate::prestige, &UserData::prestige},
                            {&UserUpdate::prestigeGold, &UserData::prestigeGold},
                            {&UserUpdate::qianlileft, &UserData::qianlileft},
                            {&UserUpdate::qianlimax, &UserData::qianlimax},
                            {&UserUpdate::qianlinext, &UserData::qianlinext},
                            {&UserUpdate::qianlivip, &UserData::qianlivip},
                            {&UserUpdate::cornucopiatimes, &UserData::cornucopiatimes}};

}  // namespace

// The later value wins where there is one: exp 10 followed by an update with just cash 5 leaves
// exp 10 and cash 5.
void UserUpdate::merge(const UserUpdate& later) {
    for (const Field& field : fields)
        if (later.*field.from) this->*field.from = later.*field.from;
    if (later.gold) gold = later.gold;
    // Taken over even when empty, unlike the values; `batchData` then reads an empty type as 0 and
    // announces the gains.
    type = later.type;
}

UserData& UserData::gi() {
    static UserData data;
    return data;
}

void UserData::setUserName(std::string_view name) {
    userName = name;
    // An empty name tells no change but asks the player to choose one, except during the tutorial.
    if (!userName.empty())
        tell(USERDATACHANGE);
    else if (!TutorialManager::gi().tutorialMode)
        Face::gi().rename();
}

// Leaves `old_` untouched, so the next batch still measures its gain from the previous batch and
// not from this value.
void UserData::setCurTili(int value) {
    curTili = value;
    // The reminder of a full bar was reckoned from the former value, so it is withdrawn.
    LocalNotificationHelper::cancelFull("energy");
    tell(USERDATACHANGE);
}

void UserData::setCurYuanqi(int value) {
    curYuanqi = value;
    LocalNotificationHelper::cancelFull("qi");
    tell(USERDATACHANGE);
}

void UserData::setDayCount(int value) {
    dayCount = value;
    tell(DAILYGIFT);
}

void UserData::batchData(const UserUpdate& values) {
    // Zero is a value like any other here; only an absent one leaves the member as it was.
    for (const Field& field : fields)
        if (const std::optional<int>& value = values.*field.from) this->*field.to = *value;
    if (values.gold) gold = *values.gold;
    // Must follow the loop above, because both lookups use the level just written.
    if (values.level) {
        HeroData::gi().maxArrange = ArrangeSettingData::gi().getMaxArrangeByLevel(level);
        HeroData::gi().arrangeSetting = ArrangeSettingData::gi().getArrangeSettingByLevel(level);
    }
    tell(USERDATACHANGE);

    // An old level of 0 means there was no batch to compare with, so the first one after a start
    // or `reset` is no rise.
    if (old_.level && level > old_.level) levelRose();
    if (values.type.value_or(0) == 0) tellGains();
    // Comes after both comparisons; earlier, they would find no difference. The order of the
    // values must match the members of `old_`.
    old_ = {level, cash, curTili, curYuanqi, gold};
    if (DataUtil::inGame) Face::gi().checkFunctionGuide();
}

// Runs once per batch, however many levels it brought. The flags make the events and horses
// refresh later, while the request for the list goes out at once.
void UserData::levelRose() {
    static constexpr int secondScript = 100;
    Face::gi().bindReminder();
    if (!TutorialManager::gi().tutorialMode) Face::gi().levelUp();
    EventData::gi().needUpdate = true;
    HorseData::gi().needRefresh = true;
    WebManager::gi().callSceMainAdList();
    if (level == 2) TutorialManager::gi().setStep(secondScript);
}

void UserData::tellGains() const {
    // Hides the model's own `tell` within this method. -1 stands for a value not known yet, so the
    // first balance is not shown as a gain: 100 to 150 shows 50, while -1 to 150 or 150 to 100
    // shows nothing.
    const auto tell = [](std::string_view key, int before, int now) {
        if (before != -1 && now > before) showTip(key, {{"v1", now - before}});
    };
    // `yuanbao` is the remembered `cash`, and `yuanqi` belongs to the tip about lingpai.
    tell("getCash", old_.yuanbao, cash);
    tell("getTili", old_.tili, curTili);
    tell("getLingpai", old_.yuanqi, curYuanqi);
}

void UserData::setFoodFlag(int flags) {
    foodFlag_ = flags;
    // Told through `EventData`, so listeners must register there and not with this model.
    EventData::gi().tell(EventData::EATFOOD);
}

void UserData::setChoiceData(Choice choice) {
    choice_ = std::move(choice);
    tell(CHOICEDATACHANGE);
}

void UserData::reset() {
    setUserName("");
    // Back to the defaults, so that the next player's first batch is not compared with the values
    // of the former one.
    old_ = {};
    // Goes through pointers, since a list of the vectors themselves would clear copies. The
    // numbers in the table above are not reset; they stay until a batch overwrites them.
    for (std::vector<int>* list :
         {&collectionHero, &collectionEquip, &collectionSkill, &meetHero, &meetEquip, &meetSkill})
        list->clear();
}
