#include "module/FirstRecharge.h"

#include "module/HeroData.h"
#include "util/Locales.h"

const std::vector<RechargeReward>& firstRechargeRewards() {
    constexpr int ingots = -12, silver = -11, chronicle = 130042, hero = 110002;
    static const std::vector<RechargeReward> rewards{{Locales::Get("元宝翻倍"), ingots},
                                                     {"1000000", silver},
                                                     {Locales::Get("史记"), chronicle},
                                                     {HeroData::getHeroNameById(hero), hero}};
    return rewards;
}
