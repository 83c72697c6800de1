#include "module/EventData.h"

#include "app/GameData.h"
#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "runtime/Device.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Lists.h"
#include "util/Locales.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

/// By the numbers of the adverts.
constexpr std::array<std::string_view, 14> classArr = {
    "WeekRewardTab", "EnergyTab",       "DailyGiftTab", "LevelUpGiftTab", "BattleTab",
    "WorldTrendTab", "GreatSoldierTab", "ChuHanTab",    "PeriGiftTab",    "RechargeTab",
    "GrainTab",      "TaoYuanTab",      "WorldBossTab", "Cornucopia"};

/// What the server calls the activities.
enum Activity {
    MEALS = 1,
    VISIT,
    LEVEL_GIFTS,
    GATES,
    WORLD_TREND,
    FAMOUS,
    TREASURE,
    BEAUTIES,
    RECHARGE,
    GRAIN,
    INVITATION = 12,
    WORLD_BOSSES,
    FATE_BOND,
    GIFT_CODE = 16,
    TREASURE_BOWL,
};

/// One kind of bonus: the key of its words and the field that holds it.
struct Bonus {
    std::string_view key;
    Opt<float> ActiveWeek::*rate = nullptr;
    Opt<std::int32_t> ActiveWeek::*number = nullptr;
    std::string_view unit = {};

    /// "" when the day does not have it.
    std::string words(const ActiveWeek& day) const {
        if (rate) {
            const double value = (day.*rate).get();
            return value > 1 ? Locales::Get(key, {{"v1", DataUtil::numToPercent(value)}}) : "";
        }
        const int value = (day.*number).get();
        return value ? Locales::Get(key, {{"v1", std::to_string(value) + std::string(unit)}}) : "";
    }
};

Bonus rate(std::string_view key, Opt<float> ActiveWeek::*field) { return {.key = key, .rate = field}; }
Bonus number(std::string_view key, Opt<std::int32_t> ActiveWeek::*field, std::string_view unit = {}) {
    return {.key = key, .number = field, .unit = unit};
}

const std::array bonuses{
    rate("bloodgold", &ActiveWeek::bloodgold),
    number("bloodtime", &ActiveWeek::bloodtime),
    number("tasktimes", &ActiveWeek::tasktimes),
    rate("taskexp", &ActiveWeek::taskexp),
    rate("taskrolexp", &ActiveWeek::taskrolexp),
    rate("taskgold", &ActiveWeek::taskgold),
    number("strengthen", &ActiveWeek::strengthen),
    number("activebody", &ActiveWeek::activebody),
    number("buntimes", &ActiveWeek::buntimes),
    number("lingadd", &ActiveWeek::lingadd),
    number("lingtimes", &ActiveWeek::lingtimes),
    number("pktimes", &ActiveWeek::pktimes),
    rate("pkscore", &ActiveWeek::pkscore),
    number("fragprb", &ActiveWeek::fragprb),
    number("skillprob", &ActiveWeek::skillprob, "%"),
    number("loginmoney", &ActiveWeek::loginmoney),
    rate("vipscore", &ActiveWeek::vipscore),
};

std::string textOf(std::string_view table, int row) {
    return std::string(ConfigData::table(table).row(row).text("txt"));
}

}  // namespace

EventData& EventData::gi() {
    static EventData data;
    return data;
}

// ---- Pages ----

void EventData::setEventFnEnabled(const std::vector<LuckActivity>& activities) {
    pages_.clear();
    const auto add = [this](size_t index) { pages_.push_back({classArr[index]}); };
    const auto addBoss = [this](int type, std::string_view picName) {
        pages_.push_back({classArr[12], Params{.type = type, .picName = std::string(picName)}});
    };
    add(0);
    for (const LuckActivity& activity : activities) {
        const int type = activity.type;
        switch (type) {
            case LEVEL_GIFTS:
                if (!hasLevelGift()) continue;
                break;
            case GATES:
                if (UserData::gi().level < activity.minlevel) continue;
                break;
            case WORLD_TREND:
                activeWorldEndTime = activity.end;
                break;
            case FAMOUS:
                mingjiangEndTime = activity.end;
                break;
            case TREASURE:
                chuhanEndTime = activity.end;
                break;
            case BEAUTIES:
                meinvEndTime = activity.end;
                break;
            case INVITATION:
                GameData::isOpenInviteActivity = true;
                continue;
            case GIFT_CODE:
                GameData::isOpenCdKeyActivity = true;
                continue;
            case WORLD_BOSSES:
                addBoss(1, "WorldBoss1");
                addBoss(0, "WorldBoss2");
                continue;
            case FATE_BOND:
                add(11);
                continue;
            case TREASURE_BOWL:
                add(13);
                continue;
            default:
                break;
        }
        if (type >= MEALS && type <= GRAIN) add(size_t(type));
    }
    tell(ACTIVITIES);
}

std::string_view EventData::getClassNameFromId(int index) {
    return index >= 0 && index < int(classArr.size()) ? classArr[size_t(index)] : "";
}

void EventData::pageUpdate(int page) {
    page_ = page;
    tell(PAGE_UPDATE);
}

// ---- Famous generals ----

void EventData::setMingData(Recruits recruits, int count, int intimacy) {
    recruits_ = std::move(recruits);
    setMingCount(count, intimacy);
}

void EventData::setMingCount(int count, int intimacy) {
    mingCount = count + 1;
    keepValue = std::min(intimacy, MAXKEEPVALUE);
    tell(MING_DATA);
}

// ---- The treasure draw ----

bool EventData::hasTreasures() const {
    return std::ranges::any_of(treasures_, [](const Treasures& grade) { return !grade.empty(); });
}

void EventData::setChuHanData(const Treasures& prizes) {
    for (Treasures& grade : treasures_) grade.clear();
    for (const ActiveTreasureItem& prize : prizes)
        if (prize.stage >= 1 && prize.stage <= int(treasures_.size()))
            treasures_[size_t(prize.stage - 1)].push_back(prize);
    tell(CHUHAN_DATA);
}

void EventData::setChuHanCount(int grade, int count) {
    if (grade >= 1 && grade <= int(treasures_.size()))
        for (ActiveTreasureItem& prize : treasures_[size_t(grade - 1)]) prize.daytimes = count;
    tell(CHUHAN_DATA);
}

// ---- Gifts for recharging ----

void EventData::setRechageInfo(Recharge record) {
    recharged_ = std::move(record);
    tell(RECHARGEDATA);
}

bool EventData::isClaimed(const ActiveRecharge& tier) const {
    return std::ranges::any_of(recharged_.flag, [&](const RechargeFlag& one) { return one.id == tier.id; });
}

// ---- Level gifts ----

void EventData::setLevelGifts(LevelGifts gifts) {
    levelGifts_ = std::move(gifts);
    tell(LEVELGIFT);
}

void EventData::addLevelGift(int id) {
    if (id >= 1 && id <= 5) levelGiftFlag |= 1 << (id - 1);
    tell(LEVELGIFT);
}

bool EventData::hasGetableLevelGift() const {
    return std::ranges::any_of(levelGifts_, [this](const LevelReward& gift) {
        return gift.level <= UserData::gi().level && !checkLevelGift(gift.id);
    });
}

// ---- Visit and meals ----

void EventData::setNextGift(int itemId, int remarkId) {
    nextGift_ = {.itemid = itemId, .info = textOf(ConfigData::MSG_TXT, remarkId)};
    tell(CHANGENEXT);
}

void EventData::setFoodTime(const std::vector<TPActivity>& meals) {
    meals_.clear();
    for (const TPActivity& meal : meals) meals_.push_back({meal.starttime * 60, meal.endtime * 60});
    if (meals_.size() == 1) meals_.push_back(meals_[0]);
}

EventData::Meal EventData::meal(int number) const {
    if (number < 1 || number > int(meals_.size())) return Meal::early;
    const std::tm time = rt::Device::gi().localTime(std::int64_t{TimerData::gi().serverTime()} * 1000);
    const int now = time.tm_hour * 3600 + time.tm_min * 60 + time.tm_sec;
    const Window& window = meals_[size_t(number - 1)];
    // Supper waits until lunch is over, also where both are the same.
    if (now < window.start || (number > 1 && now <= meals_[0].end)) return Meal::early;
    if (UserData::gi().getFoodFlag(number)) return Meal::eaten;
    return now <= window.end ? Meal::open : Meal::missed;
}

int EventData::openMeal() const {
    for (const int number : {1, 2})
        if (meal(number) == Meal::open) return number;
    return 0;
}

// ---- Weekdays ----

void EventData::setWeekReward(const std::vector<ActiveWeek>& days) {
    week_.clear();
    for (const ActiveWeek& day : days) {
        std::string lines;
        for (const Bonus& bonus : bonuses)
            if (const std::string words = bonus.words(day); !words.empty())
                lines += (lines.empty() ? "" : "<br/>") + words;
        week_.push_back({.title = textOf(ConfigData::ActiveText, day.nameid),
                         .des = std::move(lines),
                         .weekday = day.weekday});
    }
    std::ranges::stable_sort(week_, {}, &WeekReward::weekday);
    tell(WEEKREWARD);
}

// ---- Skill chips ----

void EventData::setFragUserList(FragUsers users) {
    fragUsers_ = std::move(users);
    tell(FRAGUSERLIST);
}

// ---- The item shop ----

void EventData::getShopItems(ShopCallback callback) {
    shopCallBack = std::move(callback);
    if (shop_)
        passOn();
    else
        WebManager::gi().getShopItemList();
}

void EventData::setShopItems(ShopItems items) {
    for (const protocol::ShopItemData& item : items) allShopItems.insert(item.id);
    std::ranges::stable_sort(items, {}, &protocol::ShopItemData::ctlshow);
    shop_ = std::move(items);
    passOn();
}

void EventData::buyItemSuccess() {
    showTip("购买成功");
    passOn();
}

void EventData::passOn() const {
    // The receiver may ask for the list again, or buy what changes it.
    const ShopCallback receiver = shopCallBack;
    const ShopItems items = shop_.value_or(ShopItems());
    if (receiver) receiver(items);
}

int EventData::getShopItemBuyLimit(int cid) const {
    if (!shop_) return 0;
    const protocol::ShopItemData* item = firstWith(*shop_, &protocol::ShopItemData::id, cid);
    if (!item) return 0;
    const int daily = item->countDailyp, total = item->countTotalp;
    return total ? std::min(total, daily) : daily;
}

void EventData::reset() {
    needUpdate = true;
    recruits_.clear();
    for (Treasures& grade : treasures_) grade.clear();
    page_ = 0;
    shop_.reset();
    allShopItems.clear();
    beauties_.clear();
}
