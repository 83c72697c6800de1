/*
 * Turns the server's replies about escorts into the state that screens read, and announces each
 * kind of change by its own event. setData takes the player's own state first, if it came, and
 * then rebuilds the road, marking enemies by asking FriendsData. End times are checked against the
 * server's clock as they arrive, while bufferLeft compares again at each call. Pointers to grades
 * and cars point into the vectors and last until the next reply or reset.
 */
#include "module/GrainData.h"

#include "app/GameData.h"
#include "module/Face.h"
#include "module/FriendsData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "util/Locales.h"

using namespace protocol;

GrainData& GrainData::gi() {
    static GrainData data;
    return data;
}

void GrainData::setBless(int count) {
    bless_ = count;
    tell(BLESSUPDATE);
}

void GrainData::setCarType(int grade) {
    carType_ = grade;
    tell(SELECTCAR);
}

void GrainData::initItemData(const std::vector<GrainItem>& items) {
    grades_.clear();
    for (const GrainItem& item : items)
        grades_.push_back({.type = item.stage,
                           .gold = item.gold,
                           .prestige = item.prestige,
                           .name = item.name,
                           .time = item.time,
                           .vip = item.vip,
                           .price = item.price});
    std::ranges::stable_sort(grades_, {}, &Grade::type);
}

const GrainData::Grade* GrainData::getGrainDataByType(int grade) const {
    const auto found = std::ranges::find(grades_, grade, &Grade::type);
    return found == grades_.end() ? nullptr : &*found;
}

/// A car of an unknown grade has just set out, as far as one can tell.
int GrainData::durationOf(int grade, int left) const {
    const Grade* known = getGrainDataByType(grade);
    // At least 1, because Car::process divides by it. A grade that takes 1800 seconds with 600
    // left gives 1800, so process is 0.33; an unknown grade gives 600, so process starts at 1.
    return std::max(1, known && known->time > 0 ? known->time : left);
}

void GrainData::setOwn(const PlayerPrivision& own) {
    const int now = TimerData::gi().serverTime(), level = UserData::gi().level;
    needRefresh = false;
    transCount = own.transcount;
    snatchCount = own.snatchcount;
    setBless(own.blesscount);
    // Must come before myCar_ is built, which reads carType_.
    setCarType(own.type);
    transEndTime = own.time > now ? int{own.time} : 0;
    myCar_.reset();
    if (transEndTime > 0)
        myCar_ = Car{.type = carType_,
                     .endTime = transEndTime,
                     .totalTime = durationOf(carType_, transEndTime - now),
                     .level = level,
                     .uid = GameData::uid};
    snatchEndCD = own.cooldown > now ? int{own.cooldown} : 0;
}

void GrainData::setData(const std::vector<ProvisionData>& cars, const PlayerPrivision* own) {
    constexpr int lingering = 10;
    if (own) setOwn(*own);
    const int now = TimerData::gi().serverTime(), level = UserData::gi().level;
    cars_.clear();
    for (const ProvisionData& car : cars) {
        // A car stays on the road for 10 seconds after its arrival: at 1000, one that ended at 990
        // is kept and one that ended at 989 is dropped.
        if (car.time < now - lingering) continue;
        cars_.push_back({.type = car.type,
                         .endTime = car.time,
                         .totalTime = durationOf(car.type, car.time - now),
                         .level = car.level,
                         .uid = car.uid,
                         .enemy = FriendsData::gi().getEnemyByUid(car.uid) != nullptr,
                         .lvX = std::abs(car.level - level)});
    }
    // false sorts before true, so an enemy 8 levels away still comes before a stranger of the
    // player's own level. The sort is stable, and equals keep the server's order.
    std::ranges::stable_sort(cars_, {}, [](const Car& car) { return std::pair(!car.enemy, car.lvX); });
    tell(CARSDATAUPDATE);
}

const GrainData::Car* GrainData::carOf(std::string_view uid) const {
    const auto found = std::ranges::find(cars_, uid, &Car::uid);
    return found == cars_.end() ? nullptr : &*found;
}

int GrainData::getCarLevelByUid(std::string_view uid) const {
    // The player's own car is answered from his own state, without a search of the road. A car
    // that is not on the road counts as level 1, and likewise as type 1 below.
    if (uid == GameData::uid) return UserData::gi().level;
    const Car* car = carOf(uid);
    return car ? car->level : 1;
}

int GrainData::getCarTypeByUid(std::string_view uid) const {
    if (uid == GameData::uid) return carType_;
    const Car* car = carOf(uid);
    return car ? car->type : 1;
}

void GrainData::setViewCar(ViewedCar car) const {
    // Level and type are overwritten from what is known of the road; the other fields stay as the
    // caller filled them.
    car.level = getCarLevelByUid(car.uid);
    car.type = getCarTypeByUid(car.uid);
    if (car.league.empty()) car.league = Locales::Get("无");
    Face::gi().grainCar(car);
}

void GrainData::setBufferTime(int end, int length, std::string_view opener) {
    // An end that has passed is stored as 0, and listeners are told all the same, so they can take
    // the buff off the screen.
    bufferEndTimer_ = end > TimerData::gi().serverTime() ? end : 0;
    if (length > 0) bufferTotal_ = length;
    buffUser_ = opener;
    tell(BUFFERTIMEUPDATE);
}

int GrainData::bufferLeft() const { return std::max(0, bufferEndTimer_ - TimerData::gi().serverTime()); }

// Announces nothing. Costs and the buff's length and opener keep their values; bufferLeft gives 0
// because the end is cleared.
void GrainData::reset() {
    transCount = snatchCount = transEndTime = snatchEndCD = 0;
    needShowRoad = false;
    grades_.clear();
    cars_.clear();
    myCar_.reset();
    bless_ = carType_ = bufferEndTimer_ = 0;
}
