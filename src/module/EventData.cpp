/*
 * Turns the server's replies about activities into the pages of a screen and answers what the
 * player can take now. setEventFnEnabled builds the page list from the activities, and the gift
 * and meal checks compare stored replies with the player's level, flags and the server's time. The
 * shop part keeps one list and one receiver: getShopItems passes on the list at hand or requests
 * it, and setShopItems delivers it on arrival.
 */
#include "module/EventData.h"

#include "app/GameData.h"
#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "module/buyLimit.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Dates.h"
#include "util/Lists.h"
#include "util/showTip.h"

using namespace activity;
using namespace protocol;

namespace {

/// By the numbers of the adverts.
constexpr std::array<std::string_view, 14> classArr = {
    "WeekRewardTab", "EnergyTab",       "DailyGiftTab", "LevelUpGiftTab", "BattleTab",
    "WorldTrendTab", "GreatSoldierTab", "ChuHanTab",    "PeriGiftTab",    "RechargeTab",
    "GrainTab",      "TaoYuanTab",      "WorldBossTab", "Cornucopia"};
// Places in classArr, so the two must change together: BONDS is 11, where "TaoYuanTab" stands, and
// BOWL is 13, the last.
enum Place { WEEKDAYS, BONDS = 11, BOSSES, BOWL };

/// What the server calls the activities.
enum Activity {
    // From MEALS (1) to GRAIN (10) the number is also the place in classArr, which
    // setEventFnEnabled relies on. Beyond that they differ: WORLD_BOSSES is 13 here, but its page
    // stands at 12.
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

constexpr int allGifts = 0b11111;

// One bit for each of the gifts 1 to 5: id 3 gives 1 << 2, which is 4. Any other id gives 0, so
// adding it changes no flag and checking it yields false.
int bitOfGift(int id) { return id >= 1 && id <= 5 ? 1 << (id - 1) : 0; }

}  // namespace

EventData& EventData::gi() {
    static EventData data;
    return data;
}

void EventData::forgetOffers() {
    needUpdate = true;
    // Without a list, the next getShopItems asks the server instead of passing on the old one.
    shop_.reset();
    generals.mingjiangDatas.clear();
    setChuHanData({});
    bowl.cornucopiaData = {};
}

// ---- Pages ----

void EventData::setEventFnEnabled(const std::vector<LuckActivity>& activities) {
    pages_.clear();
    const auto add = [this](size_t index) { pages_.push_back({classArr[index]}); };
    const auto addBoss = [this](int type, std::string_view picName) {
        pages_.push_back({classArr[BOSSES], Params{.type = type, .picName = std::string(picName)}});
    };
    add(WEEKDAYS);
    for (const LuckActivity& activity : activities) {
        const int type = activity.type;
        // A break leads to the add by number below the switch; a continue skips it, for activities
        // that have no page, add their own, or are not to be shown.
        switch (type) {
            case LEVEL_GIFTS:
                // Reads levelGiftFlag, so the flags must be in before the activities arrive;
                // otherwise a player who has taken all five gifts would still get the page.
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
                add(BONDS);
                continue;
            case TREASURE_BOWL:
                add(BOWL);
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
    tell(PAGEUPDATE);
}

// ---- Level gifts ----

void EventData::setLevelGifts(std::vector<LevelReward> list) {
    gifts.levelGifts = std::move(list);
    tell(LEVELGIFT);
}

void EventData::addLevelGift(int id) {
    gifts.levelGiftFlag |= bitOfGift(id);
    tell(LEVELGIFT);
}

bool EventData::checkLevelGift(int id) const { return gifts.levelGiftFlag & bitOfGift(id); }

bool EventData::hasLevelGift() const { return (gifts.levelGiftFlag & allGifts) != allGifts; }

bool EventData::hasGetableLevelGift() const {
    return std::ranges::any_of(gifts.levelGifts, [this](const LevelReward& gift) {
        return gift.level <= UserData::gi().level && !checkLevelGift(gift.id);
    });
}

// ---- Visit, meals and weekdays ----

void EventData::setNextGift(int itemId, int remarkId) {
    const std::string_view words = ConfigData::table(ConfigData::MSG_TXT).row(remarkId).text("txt");
    nextGift_ = {.itemid = itemId, .info = std::string(words)};
    tell(CHANGENEXT);
}

void EventData::setFoodTime(const std::vector<TPActivity>& meals) {
    // Minutes of the day are held within 0 to 1440 and become seconds: 690 gives 41400, which is
    // 11:30.
    const auto second = [](int minute) { return std::clamp(minute, 0, 24 * 60) * 60; };
    meals_.clear();
    for (const TPActivity& meal : meals) meals_.push_back({second(meal.starttime), second(meal.endtime)});
    // Makes it exactly two: a single meal serves as both lunch and supper, and a third is cut off.
    if (!meals_.empty()) meals_.resize(2, meals_[0]);
}

Meal EventData::meal(int number) const {
    if (number < 1 || number > int(meals_.size())) return Meal::early;
    const std::tm time = localTime(TimerData::gi().serverTime());
    const int now = time.tm_hour * 3600 + time.tm_min * 60 + time.tm_sec;
    const MealTime& served = meals_[size_t(number - 1)];
    // Supper waits until lunch is over, also where both are the same.
    if (now < served.start || (number > 1 && now <= meals_[0].end)) return Meal::early;
    // Asked after the start, so a flag does not matter before the meal begins. The end itself
    // still counts: a meal until 14:00 (50400) is open at that second and missed one later.
    if (UserData::gi().getFoodFlag(number)) return Meal::eaten;
    return now <= served.end ? Meal::open : Meal::missed;
}

int EventData::openMeal() const {
    // Two meals cannot be open together, as supper counts as early until lunch is over.
    for (const int number : {1, 2})
        if (meal(number) == Meal::open) return number;
    return 0;
}

void EventData::setWeekReward(const std::vector<ActiveWeek>& days) {
    week_.clear();
    for (const ActiveWeek& day : days) week_.push_back(Weekday::of(day));
    std::ranges::stable_sort(week_, {}, &Weekday::weekday);
    tell(WEEKREWARD);
}

// ---- Skill chips ----

void EventData::setFragUserList(std::vector<FragmentUser> users) {
    chips.holders = std::move(users);
    tell(FRAGUSERLIST);
}

// ---- The item shop ----

void EventData::getShopItems(ShopCallback callback) {
    // Stored before the request, because setShopItems hands the reply to whatever receiver is
    // stored. A new asker replaces the one before.
    shopCallBack = std::move(callback);
    if (shop_)
        passOn();
    else
        WebManager::gi().getShopItemList();
}

void EventData::setShopItems(ShopItems items) {
    // Ids pile up over successive lists; forgetOffers keeps them, and reset clears them.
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
    // If the list has been forgotten meanwhile, the receiver gets an empty one.
    const ShopItems items = shop_.value_or(ShopItems());
    if (receiver) receiver(items);
}

int EventData::getShopItemBuyLimit(int cid) const {
    if (!shop_) return 0;
    const protocol::ShopItemData* item = firstWith(*shop_, &protocol::ShopItemData::id, cid);
    return item ? buyLimit(*item) : 0;
}

void EventData::reset() {
    forgetOffers();
    page_ = 0;
    beauties.meinvData.clear();
    allShopItems.clear();
}
