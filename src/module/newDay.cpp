#include "module/newDay.h"

#include "module/GrainData.h"
#include "module/HorseData.h"
#include "module/UserData.h"
#include "runtime/Clock.h"
#include "util/DataUtil.h"

void forgetOffers() {
    EventData::gi().forgetOffers();
    HorseData::gi().forgetBoard();
    GrainData::gi().needRefresh = true;
    // A login state may bring a new day, too: the screens ask once for both.
    static bool waits = false;
    if (std::exchange(waits, true)) return;
    rt::after(EventData::gi(), 0, [] {
        waits = false;
        EventData::gi().tell(EventData::NEW_OFFERS);
    });
}

void beginDay() {
    forgetOffers();
    EventData::gi().bonds.matchCount = 0;
    UserData& lord = UserData::gi();
    lord.hasDailyGift = true;
    lord.hasShared = false;
    lord.setFoodFlag(0);
    DataUtil::dailyFirstLogin = true;  // of the gates
}
