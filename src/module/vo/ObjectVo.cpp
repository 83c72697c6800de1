/*
 * Keeps texts as table keys and looks them up in Locales at each call; the wearer's name comes
 * straight from his hero row.
 */
#include "module/vo/ObjectVo.h"

#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

std::string ObjectVo::name() const { return Locales::Get(name_); }

std::string ObjectVo::dec() const { return Locales::Get(dec_); }

std::string ObjectVo::qualityName() const { return Locales::Get(DataUtil::getQualityName(quality)); }

std::string ObjectVo::getOwner() const {
    return std::string(ConfigData::table(ConfigData::HERO_TXT).row(owner).text("name"));
}
