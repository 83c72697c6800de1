/*
 * Keeps the equipment cards and the bag, and shows what the use of an item brought. A card object
 * is shared between the cards_ map, allEquips_ and the list of its type, so one write to it is
 * seen through all of them. Whatever adds or removes cards must keep these in step, with the
 * sorting done before splitByType. The bag is a separate list, matched by entry id and put in
 * order of table id by setPackage.
 */
#include "module/ItemData.h"

#include "module/Face.h"
#include "module/HeroData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "module/vo/sortCards.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

constexpr int EQUIP_CARD = 0;

// Gives the position of the first match, or -1. The member pointer serves as the projection, so
// one function searches by id or by cid.
template <class Member>
int indexOf(const ItemData::Items& items, Member member, int value) {
    const auto found = std::ranges::find(items, value, member);
    return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

}  // namespace

ItemData& ItemData::gi() {
    static ItemData data;
    return data;
}

const ItemData::Items& ItemData::equips(int channel) const {
    switch (channel) {
        case WEAPONS:
            return weapons_;
        case ATMOR:
            return armor_;
        case JEWELRY:
            return jewelry_;
        default:
            return allEquips_;
    }
}

// Rebuilds the whole set and tells no event itself. Objects that known matches are reused, so
// selections that point to them stay current.
void ItemData::setCardItemData(const std::vector<protocol::CardData>& cards) {
    const Items old = std::exchange(allEquips_, {});
    cards_.clear();
    for (const protocol::CardData& card : cards) {
        if (card.type != EQUIP_CARD) continue;
        ItemPtr& item = cards_[card.id];
        // A filled slot means that the id came up earlier in this list; the first card wins and
        // the repeat is not applied.
        if (item) continue;
        item = known(old, card.id, card.cid);
        if (!item) item = std::make_shared<ItemVo>(card.cid, card.id);
        // A reused object still carries its former owner, so that is cleared before the card is
        // applied.
        item->owner = 0;
        item->apply(card);
        allEquips_.push_back(item);
    }
    sortCards(allEquips_);
    splitByType();
}

void ItemData::updateCardItemData(const std::vector<protocol::CardData>& cards) {
    for (const protocol::CardData& card : cards) {
        if (card.type != EQUIP_CARD) continue;
        ItemPtr& item = cards_[card.id];
        const bool isNew = !item;
        if (isNew) item = allEquips_.emplace_back(std::make_shared<ItemVo>(card.cid, card.id));
        item->apply(card);
        // Asked only after apply, when the new card has its values and stands in both containers.
        if (isNew) HeroData::gi().checkIsWareCard(card.id, card.cid);
    }
    sortCards(allEquips_);
    splitByType();
    tell(CARD_UPDATE);
}

// The lists take over the order of allEquips_, so this has to run after each sort or removal.
// Cards of another type stay only in the full list.
void ItemData::splitByType() {
    weapons_.clear();
    armor_.clear();
    jewelry_.clear();
    for (const ItemPtr& card : allEquips_) {
        if (card->type == WEAPONS) weapons_.push_back(card);
        if (card->type == ATMOR) armor_.push_back(card);
        if (card->type == JEWELRY) jewelry_.push_back(card);
    }
}

void ItemData::updateEquip(int id, int level) {
    const ItemPtr card = getItemById(id);
    if (!card) return;
    card->level = level;
    tell(ItemEvent::EQUIP_LEVEL, id);
}

void ItemData::del(const std::vector<std::uint32_t>& ids) {
    bool changed = false;
    // erase stands first so that it runs for every id; behind changed, the || would skip it after
    // the first hit.
    for (const std::uint32_t id : ids) changed = cards_.erase(static_cast<int>(id)) || changed;
    if (!changed) return;
    std::erase_if(allEquips_, [this](const ItemPtr& card) { return !cards_.contains(card->id); });
    splitByType();
    tell(ItemEvent::UPDATE_ITEM_LIST);
}

// Counts are absolute, and zero removes the entry. With replace, entries that are not named go,
// while those that known matches keep their objects.
void ItemData::setPackage(const std::vector<protocol::InventoryData>& entries, bool replace) {
    const Items old = backPack_;
    if (replace) backPack_.clear();
    for (const protocol::InventoryData& entry : entries) {
        if (entry.counter == 0) {
            delPackageItem(entry.id);
            continue;
        }
        ItemPtr item = getPackItemById(entry.id);
        if (!item) {
            item = known(old, entry.id, entry.index);
            if (!item) item = std::make_shared<ItemVo>(entry.index, entry.id);
            backPack_.push_back(item);
        }
        item->count = entry.counter;
    }
    // Stable, so entries that share a cid keep their order, which decides the one that
    // getPackItemByIndex finds.
    std::ranges::stable_sort(backPack_, {}, &ItemVo::cid);
    tell(ItemEvent::UPDATE_ITEM_LIST);
}

// Adds delta to the first entry of that cid and drops the entry at zero or below: 3 with -3 goes.
// An absent item is created only for a positive delta, and stands at the end of the bag until
// setPackage sorts again.
void ItemData::changeItemNumByCid(int cid, int delta) {
    if (const ItemPtr item = getPackItemByIndex(cid)) {
        item->count += delta;
        if (item->count <= 0) std::erase(backPack_, item);
    } else if (delta > 0) {
        backPack_.push_back(getItemDataByCid(cid));
        backPack_.back()->count = delta;
    }
    tell(ItemEvent::UPDATE_ITEM_LIST);
}

void ItemData::delPackageItem(int id) {
    if (const ItemPtr item = getPackItemById(id)) std::erase(backPack_, item);
}

// Takes one off the matching counter of uses left, stopping at zero. Two items are told by table
// id, the pills by type; for anything else the pointer stays null and nothing changes.
void ItemData::countUse(const ItemVo& item) {
    UserData& user = UserData::gi();
    int* left = nullptr;
    if (item.cid == DataUtil::BAO_ZI_ID)
        left = &user.tiliCount;
    else if (item.cid == DataUtil::TIAN_ZI_LING_ID)
        left = &user.yuanqiCount;
    else if (item.type == ItemVo::POTENTIAL_PILL)
        left = &user.qianlileft;
    else if (item.type == ItemVo::EXPERIENCE_PILL)
        left = &user.expDanLeft;
    if (left && *left > 0) --*left;
}

void ItemData::usePackItem(const Usage& usage) {
    const Face& face = Face::gi();
    const ItemVo item(usage.used->index);
    countUse(item);

    // A pill's own result names the hero who took it.
    const auto showPill = [&](int result, int amount, std::string_view title) {
        // Needs both a hero from putUpHero and a nonzero useItemId, or the pill's result is not
        // shown.
        if (!HeroData::gi().putUpHero() || !useItemId.get()) return;
        face.reward(result, amount, Locales::Get(title));
    };
    if (item.type == ItemVo::POTENTIAL_PILL) showPill(DataUtil::POTENTIAL_RESULT, 1, "潜力丹使用成功");
    if (item.type == ItemVo::EXPERIENCE_PILL) {
        showPill(DataUtil::EXPERIENCE_RESULT, usage.add.empty() ? 0 : int{usage.add.front().counter},
                 "经验丹使用成功");
        return;
    }

    if (usage.add.size() > 1)
        face.gifts(usage.add, Locales::Get("恭喜您获得如下物品"), Locales::Get("获得物品"));
    else if (!usage.add.empty())
        face.reward(usage.add.front().index, usage.add.front().counter, "");
    for (const protocol::InventoryData& spent : usage.removed)
        if (spent.counter == 0) delPackageItem(spent.id);
}

ItemPtr ItemData::getItemById(int id) const {
    const auto found = cards_.find(id);
    return found == cards_.end() ? nullptr : found->second;
}

bool ItemData::hasItem(int cid) const { return find(allEquips_, &ItemVo::cid, cid) != nullptr; }

bool ItemData::checkOwner(int cid, int heroId) const {
    return std::ranges::any_of(
        allEquips_, [&](const ItemPtr& card) { return card->cid == cid && card->owner == heroId; });
}

int ItemData::getItemQualityByCid(int cid) {
    return ConfigData::table(ConfigData::EQUIP_TXT).row(cid).number("quality");
}

ItemPtr ItemData::getPackItemById(int id) const { return find(backPack_, &ItemVo::id, id); }

ItemPtr ItemData::getPackItemByIndex(int cid) const { return find(backPack_, &ItemVo::cid, cid); }

int ItemData::getItemNumByCid(int cid) const {
    const ItemPtr item = getPackItemByIndex(cid);
    return item ? item->count : 0;
}

int ItemData::getPackIndexById(int id) const { return indexOf(backPack_, &ItemVo::id, id); }

int ItemData::getPackIndexByCId(int cid) const { return indexOf(backPack_, &ItemVo::cid, cid); }

std::vector<protocol::InventoryData> ItemData::getPackItems(int cid) {
    const int pack = ConfigData::table(ConfigData::ITEM_TXT).row(cid).number("value");
    const TableRow& row = ConfigData::table(ConfigData::PACK_TABLE).row(pack);
    std::vector<protocol::InventoryData> items;
    // An empty slot is passed over rather than taken as the end, so later slots still count.
    for (int n = 1; n <= 6; n++) {
        const std::string place = numbered("item", n);
        const int amount = row.number(place + "num");
        if (amount > 0) items.push_back({.index = row.number(place + "id"), .counter = amount});
    }
    return items;
}

// The comparison is strict: lord level 20 and an office bonus of 5 give 65, so a card at 64 can
// rise and one at 65 cannot.
bool ItemData::canEnhance(const ItemVo& card) {
    return UserData::gi().level * 3 + UnionData::getEquipLv(UnionData::gi().officialLv) > card.level;
}

// Lord level 20 sets the bound at 40, inclusive; cards with a quality number above 3 are ignored.
bool ItemData::getHighEquipLevelAndUserLevel() const {
    const int enough = UserData::gi().level * 2;
    return std::ranges::any_of(
        allEquips_, [&](const ItemPtr& card) { return card->quality <= 3 && card->level <= enough; });
}

std::string ItemData::getResIconByIdAndNum(int id, int amount) {
    // Each bound belongs to the larger size: for silver, 999 gives 1, 1000 gives 2 and 10000 gives
    // 3.
    const auto size = [amount](int middle, int large) {
        return amount < middle ? "1" : amount < large ? "2" : "3";
    };
    switch (id) {
        case DataUtil::SILVER:
            return std::string("items/gold") + size(1000, 10000) + ".jpg";
        case DataUtil::INGOTS:
            return std::string("items/cash") + size(100, 500) + ".jpg";
        case DataUtil::BEAST_SOULS:
            return "items/ghost.jpg";
        case DataUtil::PRESTIGE:
            return "items/prestige.jpg";
        default:
            return {};
    }
}

std::string ItemData::getResImg(int id) {
    if (id == DataUtil::SILVER) return "items/gold.jpg";
    if (id == DataUtil::INGOTS) return "items/cash.jpg";
    // The others have no larger picture than their icon.
    return getResIconByIdAndNum(id, 0);
}
