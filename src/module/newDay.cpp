#include "module/newDay.h"

#include "module/EventData.h"
#include "module/HorseData.h"
#include "module/UserData.h"
#include "util/DataUtil.h"

void forgetOffers() {
    EventData::gi().forgetOffers();
    HorseData::gi().forgetBoard();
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
