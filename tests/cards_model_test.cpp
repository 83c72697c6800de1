/*
 * Checks how cards, hero skills, strategies, bag entries and skill chips follow the server's
 * messages. Updates of many cards are applied in slices over time, so several cases send a large
 * batch first to make the next one wait. What arrives meanwhile, such as a sale, a single card or
 * a login, must win over the waiting values. The later cases cover using items, offers from the
 * shop and chips that stand for a skill.
 */
#include "Models.h"
#include "module/BuffData.h"
#include "module/EventData.h"
#include "module/GeneralStarData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "net/items.h"
#include "util/Asking.h"
#include "util/DataUtil.h"

using namespace protocol;

class ItemDataTest : public Models {
protected:
    ItemData& items = ItemData::gi();

    /// 500 spears with ids from `first` on.
    static SseCardUpdate many(int first, int level) {
        SseCardUpdate update;
        for (int id = first; id < first + 500; id++) update.cards.push_back(card(0, id, 130007, level));
        return update;
    }
    // Zero means that the card does not exist, so one number answers both questions.
    int levelOf(int id) const { return items.getItemById(id) ? items.getItemById(id)->level : 0; }
};

TEST_F(ItemDataTest, AFloodOfCardsComesInSlicesAndLosesNothing) {
    server(many(1, 1));
    EXPECT_EQ(items.allEquips().size(), 500u) << "the first batch goes through at once";
    pass(1);
    // The same 500 cards at level 2 come too soon after the first batch, so they wait.
    server(many(1, 2));
    EXPECT_EQ(levelOf(1), 1);

    SseCardUpdate newer;
    // Card 2 is also in the waiting batch with level 2; the later message has to win.
    newer.cards = {card(0, 2, 130007, 3)};
    server(newer);
    server(SseCardSell{.result = {}, .id = {}, .gold = {}, .beast = {}, .ids = {1}});
    pass(5.1);
    EXPECT_EQ(levelOf(3), 2);
    // At this moment card 3 has been reached and card 500 has not, which shows the slices. Three
    // seconds later it has.
    EXPECT_EQ(levelOf(500), 1);
    EXPECT_EQ(levelOf(1), 0) << "a sold card stays sold";
    EXPECT_EQ(levelOf(2), 3) << "newer values stay";
    pass(3);
    EXPECT_EQ(levelOf(500), 2);

    server(many(1000, 1));
    EXPECT_EQ(levelOf(1000), 0);
    // The login names no cards, so the bag is empty, and the batch still waiting must not fill it
    // afterwards.
    server(SseUserData{});
    pass(20);
    EXPECT_TRUE(items.allEquips().empty()) << "a login is newer than what waits";
}

TEST_F(ItemDataTest, AHerosOwnSkillFollowsHimNotWhatWaits) {
    const auto hero = [](int id, int skill, int level) {
        RoleData record = role(id);
        record.mainskill = card(1, skill, 150001, level);
        return record;
    };
    HeroData& heroes = HeroData::gi();
    SkillData& skills = SkillData::gi();
    heroes.setHeros({hero(110001, 901, 1), hero(110002, 902, 1)});
    // Uses up the batch that goes through at once, so that the next one has to wait.
    server(many(1, 1));
    SseCardUpdate waiting = many(1, 2);
    // The two skills stand at the end of the waiting batch, so both changes to the heroes come
    // before them.
    waiting.cards.insert(waiting.cards.end(), {card(1, 901, 150001, 2), card(1, 902, 150001, 2)});
    server(waiting);
    heroes.removeHero(110001);
    heroes.updateData({hero(110002, 902, 3)}, {});
    pass(20);
    // Applied blindly, the late record for 901 would create a loose skill, as its hero is gone.
    EXPECT_TRUE(skills.skills().empty()) << "the skill of one who is gone is no card";
    // The hero's own record brought level 3, and the waiting level 2 must not lower it.
    EXPECT_EQ(skills.getMainSkillById(902)->level, 3);

    server(SseCardUpgrade{.result = {}, .id = 902, .level = 4, .feed = {7}});
    EXPECT_EQ(heroes.getHeroById(110002)->skill->level, 4) << "the reply alone is enough";
}

TEST_F(ItemDataTest, AStrategyThatOpensComesLast) {
    const auto strategy = [](int id, int level) {
        CheatsData record;
        record.cid = id;
        record.level = level;
        return record;
    };
    BuffData::gi().setSecret({strategy(370001, 3)});
    // The new strategy is named first in the message but still goes behind the one already held.
    server(SseCheatsUpdate{.cheats = {strategy(370002, 1), strategy(370001, 4)}});
    ASSERT_EQ(BuffData::gi().secret().size(), 2u);
    EXPECT_EQ(BuffData::gi().secret().front()->level(), 4);
    EXPECT_EQ(BuffData::gi().getLowestLevel(), 1);
}

TEST_F(ItemDataTest, ALoginNamesEveryCardAndKeepsTheObjects) {
    SseUserData state;
    state.cards = {card(0, 1, 130016, 9), card(0, 2, 130004, 1), card(0, 3, 130004, 5),
                   card(2, 4, 530001),    card(2, 5, 530001),    card(3, 6, 570011)};
    server(state);
    std::vector<int> order;
    for (const ItemPtr& item : items.weapons()) order.push_back(item->id);
    // Card 1 has the highest level and yet comes last, because quality is compared first. Between
    // 3 and 2 the level decides, 5 against 1.
    EXPECT_EQ(order, (std::vector{3, 2, 1})) << "quality, then level";

    const ItemPtr held = items.getItemById(2);
    const HorsePtr horse = HorseData::gi().getHorseById(4);
    // Removes the horse with id 5; the next line raises the level of card 2.
    state.cards.erase(state.cards.begin() + 4);
    state.cards[1].level = 7;
    server(state);
    EXPECT_EQ(held->level, 7);
    // Whoever holds a pointer must see the new values, so a login updates the objects instead of
    // replacing them.
    EXPECT_EQ(items.getItemById(2), held);
    EXPECT_EQ(HorseData::gi().getHorseById(4), horse);
    EXPECT_EQ(HorseData::gi().getHorseById(5), nullptr) << "its sale was answered while nobody listened";
}

TEST_F(ItemDataTest, TheBagFollowsItsEntries) {
    const auto change = [this](int id, int cid, int count) {
        server(SseInventoryUpdate{.inventory = {{.id = id, .index = cid, .counter = count}}});
    };
    change(1, DataUtil::BAO_ZI_ID, 3);
    change(2, DataUtil::TIAN_ZI_LING_ID, 1);
    change(3, DataUtil::BAO_ZI_ID, 9);
    change(4, DataUtil::BAO_ZI_ID, 0);
    // The entry with count 0 is not kept, which leaves three.
    EXPECT_EQ(items.backPack().size(), 3u);
    EXPECT_EQ(items.backPack().front()->cid, DataUtil::TIAN_ZI_LING_ID);
    // The entries are not added up: 3, not 12.
    EXPECT_EQ(items.getItemNumByCid(DataUtil::BAO_ZI_ID), 3) << "the first entry counts";
    // This empties the first entry, so the count now comes from the other one with 9.
    items.changeItemNumByCid(DataUtil::BAO_ZI_ID, -3);
    EXPECT_EQ(items.getItemNumByCid(DataUtil::BAO_ZI_ID), 9);
}

TEST_F(ItemDataTest, UsingAnItemShowsWhatItGave) {
    // Feeds the reply to a use and returns what was shown for it.
    const auto use = [this](int cid, std::vector<InventoryData> gains) {
        SseInventoryUse reply;
        reply.inventoryUse = InventoryData{.id = 1, .index = cid, .counter = 1};
        reply.inventoryAdd = std::move(gains);
        server(reply);
        return shown();
    };
    UserData& user = UserData::gi();
    user.tiliCount = 1;
    user.expDanLeft = 2;
    EXPECT_EQ(use(DataUtil::BAO_ZI_ID, {}), "");
    EXPECT_EQ(use(DataUtil::BAO_ZI_ID, {}), "");
    // Two uses with only one left stop at 0 instead of going to -1.
    EXPECT_EQ(user.tiliCount, 0);
    EXPECT_EQ(use(210015, {{.id = {}, .index = 130001, .counter = 1}}), "[ 130001*1]");

    constexpr int EXPERIENCE_PILL = 210008;
    // Experience comes as a gain without an item id; the counter is the amount.
    const std::vector<InventoryData> experience = {{.id = {}, .index = {}, .counter = 5000}};
    EXPECT_EQ(use(EXPERIENCE_PILL, experience), "") << "nobody was picked";
    // The item and the hero are tied to a request, so the reply below finds them.
    const rt::Owner& request = Asking<SseInventoryUse>::begin();
    items.useItemId.set(request, 1);
    HeroData::gi().holdPutUpHero(request, 110001);
    EXPECT_EQ(use(EXPERIENCE_PILL, experience), "[经验丹使用成功 -998*5000]");
    // Both replies count, also the one for which nobody was picked, so 2 becomes 0.
    EXPECT_EQ(user.expDanLeft, 0);
    EXPECT_EQ(HeroData::gi().putUpHero(), 0);
    // A reply that names no item must be taken as well.
    server(SseInventoryUse{});
}

TEST_F(ItemDataTest, AMissingKeyIsOfferedWheneverTheShopListComes) {
    std::string offered;
    Face::gi().quickBuy = [&](const ShopItemData& row, int kind, int need) {
        offered += std::to_string(row.id) + "/" + std::to_string(kind) + "/" + std::to_string(need) + " ";
    };
    DataUtil::openBox(ItemVo(DataUtil::JIN_BOX_ID, 1));
    // There is no shop list yet, so the missing key cannot be offered.
    EXPECT_EQ(offered, "");
    ShopItemData key;
    key.id = DataUtil::JIN_YAO;
    key.countDailyp = 5;
    server(SseShopItems{.shopitems = {key}});
    server(SseBuyInventory{});
    // One offer for each of the two messages: the key's id, kind 0, one piece needed.
    EXPECT_EQ(offered, "210026/0/1 210026/0/1 ");
    EXPECT_EQ(EventData::gi().getShopItemBuyLimit(DataUtil::JIN_YAO), 5);
    shown();
    DataUtil::buyItemById(DataUtil::LA_BA_ID);
    // This item is not in the list, so instead of an offer the player is told that he has too few.
    EXPECT_EQ(shown(), "[" + Locales::Get("world_notEnough", {{"v1", "传音号角"}}) + "]");
}

TEST_F(ItemDataTest, ChipsMakeSkills) {
    SkillData& skills = SkillData::gi();
    constexpr int SKILL = 150007, CHIP = 200001;
    EXPECT_EQ(skills.getChipsBySkillId(SKILL).size(), 6u);
    EXPECT_EQ(SkillVo(0, CHIP).cid, SKILL);
    // Cleared first, so that the check below sees addChip set it.
    EventData::gi().needUpdate = false;
    skills.addChip(CHIP, 2);
    EXPECT_EQ(skills.getChipCountById(CHIP), 2);
    EXPECT_TRUE(EventData::gi().needUpdate);
    // The repeated skill counts once, and the held chip adds its own skill 150007, which makes
    // two.
    skills.setGetableSkill({150001, 150001});
    ASSERT_EQ(skills.getGetableSkill().size(), 2u) << "a skill of which a chip is held has a page too";
    // With the last argument the count is set, not added: 0 replaces the 2, and the page goes with
    // it.
    skills.addChip(CHIP, 0, true);
    skills.setGetableSkill({});
    EXPECT_TRUE(skills.getGetableSkill().empty());
}
