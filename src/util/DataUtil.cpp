/*
 * Answers what screens share about game objects: it sorts an id by its leading digits, finds or
 * makes the matching record, and turns numbers into names, colours and short texts. Purchases
 * start from the shop's list, and the rows found there go to `Face`; `openBox` takes this way when
 * the other half of a chest and key is missing. A card remembered in `wareObj` is checked by
 * `canWear` and sent to its slot by `wear`, which does not check it again, so `canWear` has to
 * come first.
 */
#include "util/DataUtil.h"

#include "app/GameData.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "module/ActiveTaskData.h"
#include "module/BattleData.h"
#include "module/BloodData.h"
#include "module/EventData.h"
#include "module/Face.h"
#include "module/GeneralStarData.h"
#include "module/GrainData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/MailsData.h"
#include "module/NewPlayerTaskData.h"
#include "module/PayData.h"
#include "module/SkillData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "net/formation.h"
#include "runtime/Device.h"
#include "runtime/Files.h"
#include "runtime/Utf8.h"
#include "util/Asking.h"
#include "util/Chance.h"
#include "util/ConfigData.h"
#include "util/Lists.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

// Defined here because the header only declares `UserUpdate`, and an optional needs the complete
// type.
std::optional<UserUpdate> DataUtil::userData;

namespace {

struct Quality {
    std::string_view name, color;
    std::uint32_t value;
};

const Quality& qualityOf(int quality) {
    static constexpr Quality qualities[] = {{"无", "#ffffff", 0xFFFFFF},
                                            {"甲", "#bc36f4", 0xBC36F4},
                                            {"乙", "#39bff7", 0x39BFF7},
                                            {"丙", "#28ca28", 0x28CA28},
                                            {"丁", "#bfbfbf", 0xBFBFBF}};
    // Row 0 stands for each quality outside 1 to 4, so no number can reach past the table.
    return qualities[quality >= 1 && quality <= 4 ? quality : 0];
}

// Each pair is a chest and its key; `boxPartner` reads them in both directions, so an id may stand
// in one pair only.
constexpr std::pair<int, int> boxes[] = {{DataUtil::MU_BOX_ID, DataUtil::MU_YAO},
                                         {DataUtil::TONG_BOX_ID, DataUtil::TONG_YAO},
                                         {DataUtil::YIN_BOX_ID, DataUtil::YIN_YAO},
                                         {DataUtil::JIN_BOX_ID, DataUtil::JIN_YAO},
                                         {DataUtil::UNIONFIGHT_BOX_ID, DataUtil::UNIONFIGHT_YAO}};

// Describes a soul by a hero record: it is built from the hero that the soul belongs to, or from
// the soul's own id when there is none. Quality and name are then set from the soul and replace
// whatever the hero brought along.
ObjectPtr soulRecord(int soulId) {
    const int hero = HeroData::getHidByGhostId(soulId);
    const auto soul = std::make_shared<HeroVo>(hero ? hero : soulId);
    soul->soulId = soulId;
    soul->quality = ConfigData::table(ConfigData::SOUL_TXT).row(soulId).number("quality");
    soul->setName(HeroData::getSoulName(soulId));
    return soul;
}

}  // namespace

// Cuts digits off the end until two are left: 210015 becomes 21, which is `ITEM`. Currencies have
// negative ids and give -1, which is no kind; ids below 100 come back as they are.
int DataUtil::getType(int id) {
    if (id < 0) return -1;
    while (id > 99) id /= 10;
    return id;
}

std::string_view DataUtil::getTypeString(int kind) {
    switch (kind) {
        case EQUIP:
            return "equip";
        case SKILL:
            return "skill";
        case HERO:
            return "hero";
        case HORSE:
            return "horse";
        case STAR:
            return "star";
        default:
            return "item";
    }
}

std::string_view DataUtil::getQualityName(int quality) { return qualityOf(quality).name; }
std::string_view DataUtil::getQualityColor(int quality) { return qualityOf(quality).color; }
std::uint32_t DataUtil::getQualityColorValue(int quality) { return qualityOf(quality).value; }

std::string_view DataUtil::getGroupName(int camp) {
    static constexpr std::string_view names[] = {"未知", "魏国", "蜀国", "吴国", "群雄"};
    return names[camp >= 1 && camp <= 4 ? camp : 0];
}

std::string_view DataUtil::getTypeName(int equipType) {
    static constexpr std::string_view names[] = {"未知", "武器", "防具", "宝物", "坐骑", "其他"};
    return names[equipType >= 1 && equipType <= 5 ? equipType : 0];
}

// Stars, horses, horse fragments, heroes and souls get a new record on each call, made from the id
// alone. Skills and their fragments are looked up in `SkillData`; everything else, currencies with
// their kind of -1 included, goes to `ItemData`.
ObjectPtr DataUtil::getItemDataById(int id) {
    switch (getType(id)) {
        case SKILL:
        case FRAG:
            return SkillData::getSkillDataByCid(id);
        case STAR:
            return std::make_shared<GeneralStarVo>(id);
        case HORSE:
            return std::make_shared<HorseVo>(id);
        case HORSEFRAG:
            return std::make_shared<HorseFragVo>(id);
        case SOUL:
            return soulRecord(id);
        case HERO:
            return std::make_shared<HeroVo>(id);
        default:
            return ItemData::getItemDataByCid(id);
    }
}

// For 210015 it gives 210023, and for 210023 it gives 210015. The 0 for other items lets callers
// use the result as a condition.
int DataUtil::boxPartner(int cid) {
    for (const auto& [box, key] : boxes) {
        if (cid == box) return key;
        if (cid == key) return box;
    }
    return 0;
}

void DataUtil::openBox(const ItemVo& item) {
    const int partner = boxPartner(item.cid);
    // Chest and key need each other, whichever of them was chosen. If the partner is not in the
    // pack, only the offer to buy it is made and no use request goes out; items without a partner
    // skip this test.
    if (partner && !ItemData::gi().getPackItemByIndex(partner)) return buyItemById(partner);
    WebManager::gi().callRceInventoryUse(item.id);
}

// Has three outcomes: an item in the shop's present list is offered for sale, one that is only in
// `allShopItems` ends without a word, and for one in neither a tip names what is lacking. The
// arguments are copied into the callback, so it does not depend on this call's variables.
void DataUtil::buyItemById(int cid, int kind, int need) {
    EventData::gi().getShopItems([=](const EventData::ShopItems& shop) {
        if (const auto* row = firstWith(shop, &protocol::ShopItemData::id, cid))
            return Face::gi().quickBuy(*row, kind, need);
        if (EventData::gi().allShopItems.contains(cid)) return;
        showTip("world_notEnough", {{"v1", getItemDataById(cid)->name()}});
    });
}

void DataUtil::buyItemByIds(std::vector<int> cids) {
    EventData::gi().getShopItems([cids = std::move(cids)](const EventData::ShopItems& shop) {
        EventData::ShopItems rows;
        // Rows follow the order of `cids`, and ids that the shop does not list are left out. The
        // list handed on may therefore be empty.
        for (const int cid : cids)
            if (const auto* row = firstWith(shop, &protocol::ShopItemData::id, cid)) rows.push_back(*row);
        Face::gi().quickBuyOneOf(rows);
    });
}

void DataUtil::buyAlert() { Face::gi().cashAlert(PayData::gi().isFirstPay); }

// Amounts below 100,000 stay in plain digits unless `force` is set. Above that the division drops
// the rest instead of rounding: 199,999 shows 19 with "short1", and 250,000,000 shows 2 with
// "short2".
std::string DataUtil::translateNum(std::int64_t amount, bool force) {
    static constexpr std::int64_t wan = 10'000, yi = 100'000'000;
    if (amount < 10 * wan && !force) return std::to_string(amount);
    return amount < yi ? Locales::Get("short1", {{"v1", amount / wan}})
                       : Locales::Get("short2", {{"v1", amount / yi}});
}

std::string DataUtil::translateDay(int day) {
    // Days run from 0 to 6; a number outside that range reads as day 0.
    return Locales::Get(numbered("day", day >= 0 && day < 7 ? day : 0));
}

// Halves round away from zero: 0.125 becomes 12.5 and then "13%".
std::string DataUtil::numToPercent(double part) { return std::to_string(std::lround(part * 100)) + "%"; }

std::string DataUtil::stringHandler(std::string_view text, int width) {
    // Letters beyond the first 65536 count as the two halves of which 16-bit texts make them.
    static constexpr unsigned char lastNarrow = 125, firstDouble = 0xF0;
    // A width of 0 must leave here, since the loop would take it as no room at all and return an
    // empty text.
    if (!width) return std::string(text);
    size_t end = 0;
    while (end < text.size()) {
        const auto first = static_cast<unsigned char>(text[end]);
        // The first byte tells the width: 1 up to 125, 4 from 0xF0 on, where four-byte characters
        // begin, and 2 between. With a width of 4, "a中文" uses 1 and 2, the last character would
        // bring the rest to -1, and "a中" is returned.
        width -= first <= lastNarrow ? 1 : first < firstDouble ? 2 : 4;
        if (width < 0) break;
        // The end moves on only after the width has been checked, and by a whole character, so the
        // cut never splits one.
        end = rt::utf8::next(text, end);
    }
    return std::string(text.substr(0, end));
}

// From 1 to 3, sums below 1.5 give 1, those from 1.5 up to 2.5 give 2, and the rest give 3.
int DataUtil::randomBetweenInt(int a, int b) { return static_cast<int>(std::lround(a + randomBelow(b - a))); }

// Merges into what is known: a listed type gets its new flag, and types that the list leaves out
// keep theirs.
void DataUtil::setGuideData(const std::vector<protocol::GuideData>& list) {
    for (const protocol::GuideData& guide : list) guideSteps[guide.type] = guide.flag;
}

std::string DataUtil::filePath() {
    return std::string(GameData::APPSTORAGE) + GameData::dataURL + std::string(MailsData::mailPath);
}

bool DataUtil::writeFile(std::string_view text) { return rt::Files::write(filePath(), text); }

// Looks for a part of the text, so "iPhone 3GS" counts as well.
bool DataUtil::needLowEffect() { return rt::Device::gi().system().find("iPhone 3") != std::string::npos; }

bool DataUtil::canWear(int shownCid) {
    // Asking about another card answers false but leaves the remembered one alone; only a question
    // about that card itself can forget it.
    if (!wareObj || wareObj->cid != shownCid) return false;
    const ObjectPtr equip = ItemData::gi().getItemById(wareObj->id);
    // The id may belong to equipment or to a skill, so both stores are asked, equipment first.
    const ObjectPtr card = equip ? equip : SkillData::gi().getSkillById(wareObj->id);
    const HeroData& heroes = HeroData::gi();
    // The card is forgotten once it is gone, has an owner, no wearing is offered or its slot has
    // no room. What is still remembered after this is the answer.
    if (!card || card->owner || !heroes.offersWearing() || !heroes.hasRoom(wareObj->pos, wareObj->sid))
        wareObj.reset();
    return wareObj.has_value();
}

void DataUtil::wear() {
    // Takes the card out before anything is sent, so a second call finds nothing and sends no
    // second request.
    const std::optional<Ware> ware = std::exchange(wareObj, std::nullopt);
    if (!ware) return;
    // `begin` ends the previous slot request's owner and prepares the new one, so it must run
    // before `setSlot`; the other way round, a failure could come with no handler in place.
    isDropWare.set(Asking<protocol::SseArrangeSlot>::begin(), true);
    WebManager::gi().setSlot(ware->pos, ware->sid, ware->id);
}

void DataUtil::resetAll() {
    ActiveTaskData::gi().reset();
    TutorialManager::gi().reset();
    UserData::gi().reset();
    BattleData::gi().reset();
    EventData::gi().reset();
    SkillData::gi().reset();
    HorseData::gi().reset();
    GrainData::gi().reset();
    UnionData::gi().forgetWar();
    BloodData::gi().reset();
    Face::gi().dropScenes();
    NewPlayerTaskData::gi().reset();
    PayData::gi().reset();
}
