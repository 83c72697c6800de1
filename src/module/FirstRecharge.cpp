/*
 * Builds the fixed list of first-recharge rewards, with names from the language file and the hero
 * data.
 */
#include "module/FirstRecharge.h"

#include "module/HeroData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

const std::vector<RechargeReward>& firstRechargeRewards() {
    constexpr int chronicle = 130042, hero = 110002;
    // Built once, on the first call: the names found then stay, even if the language changes
    // later.
    static const std::vector<RechargeReward> rewards{{Locales::Get("元宝翻倍"), DataUtil::INGOTS},
                                                     {"1000000", DataUtil::SILVER},
                                                     {Locales::Get("史记"), chronicle},
                                                     {HeroData::getHeroNameById(hero), hero}};
    return rewards;
}
