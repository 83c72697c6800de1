/*
 * Checks the formation: which hero stands at which place, which cards he wears in his slots, and
 * how replies, refusals and the player's own moves change both. A reply goes through HeroData,
 * which also sets the owner of each card in the item, skill, horse and star models, so the tests
 * look at both sides. Moves are made locally first, then confirmed or undone by the server.
 * DataUtil's offer to wear a new card, another player's team and the strip of hero cards hang on
 * the same data.
 */
#include "net/formation.h"

#include "Models.h"
#include "commonUI/formation/TeamScroll.h"
#include "manager/WebManager.h"
#include "module/GeneralStarData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "net/items.h"
#include "net/social.h"
#include "runtime/Stage.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {
constexpr int GUAN_YU = 110001, LIU_BEI = 110006, ZHAO_YUN = 110008, LIAO_HUA = 110017;
// These are the ids of single cards the player holds, not of their kinds; the kind is the third
// argument of card().
constexpr int SWORD = 1, ARMOUR = 2, SKILL = 3, HORSE = 4, STAR = 5, SPEAR = 6;
}  // namespace

class FormationTest : public Models, protected rt::Owner {
protected:
    FormationTest() {
        SseUserData state;
        state.name = "刘备";
        state.level = 9;  // 4 heroes, places 1 to 5
        state.roles = {role(GUAN_YU), role(LIU_BEI), role(ZHAO_YUN), role(LIAO_HUA)};
        state.cards = {card(0, SWORD, 130004), card(0, ARMOUR, 130021), card(1, SKILL, 150008),
                       card(2, HORSE, 530001), card(3, STAR, 570011),   card(0, SPEAR, 130007)};
        // Guan Yu stands second with a card in four slots, one for each model that keeps an owner.
        // He is listed before the hero of place 1, so the tests can see that the order of places
        // wins.
        ArrangeData first = place(2, GUAN_YU);
        first.s2 = SKILL;
        first.s4 = SWORD;
        first.s7 = HORSE;
        first.s8 = STAR;
        places = {first, place(1, LIU_BEI)};
        state.arranges = places;
        server(state);
        // Listens only after the first state has been loaded, so changes starts at 0 for every
        // test.
        heroes.on(HeroData::ARRANGE_CHANEG, *this, [this] { changes++; });
    }

    // Takes one card from each of the four models; the owner is a hero's id, or 0 when nobody
    // wears the card.
    std::vector<int> owners() const {
        return {ItemData::gi().getItemById(SWORD)->owner, SkillData::gi().getSkillById(SKILL)->owner,
                HorseData::gi().getHorseById(HORSE)->owner, GeneralStarData::gi().getStarById(STAR)->owner};
    }
    const std::vector<int> all = std::vector<int>(4, GUAN_YU), none = std::vector<int>(4, 0);

    HeroData& heroes = HeroData::gi();
    std::vector<ArrangeData> places;
    int changes = 0;
};

TEST_F(FormationTest, TheSameFormationAgainChangesNothing) {
    EXPECT_EQ(heroes.arrange().front().position, 1);
    EXPECT_EQ(heroes.currentArrange, 1);
    EXPECT_EQ(owners(), all);
    // Places and slots are the same as before, so no listener is called.
    server(SseArrangeRole{.result = {}, .arranges = places});
    EXPECT_EQ(changes, 0);
    EXPECT_EQ(owners(), all);

    heroes.currentArrange = 2;
    // Asks for the next formation to be announced even if it is equal. The reply uses the mark up,
    // and the page goes back to the first place.
    heroes.forceUpdate = true;
    server(SseArrangeRole{.result = {}, .arranges = places});
    EXPECT_EQ(changes, 1) << "a saved formation is announced";
    EXPECT_EQ(heroes.currentArrange, 1);
    EXPECT_FALSE(heroes.forceUpdate);

    // Guan Yu is missing from this reply, so his cards must be freed in all four models. A hero of
    // -1 marks a place that is empty.
    server(SseArrangeRole{.result = {}, .arranges = {place(1, LIU_BEI), place(3, -1)}});
    EXPECT_EQ(owners(), none);
    EXPECT_EQ(heroes.getHeroById(GUAN_YU)->team, 0);
    EXPECT_EQ(heroes.getArrangeData().hids, std::vector{LIU_BEI}) << "nobody is no hero to send";
}

TEST_F(FormationTest, ASlotThatTheReplyEmptiesFreesItsCard) {
    // The offer names place 2, slot 4, the card and its kind. Wearing it raises isDropWare, which
    // the reply below has to lower again.
    DataUtil::wareObj = {2, 4, SPEAR, 130007};
    DataUtil::wear();
    ArrangeData changed = place(2, GUAN_YU);
    // The other slots of this place are left empty, so skill, horse and star lose their owner, and
    // the sword loses it to the spear.
    changed.s4 = SPEAR;
    server(SseArrangeSlot{.result = {}, .arranges = {changed, place(7, ZHAO_YUN)}});
    EXPECT_EQ(owners(), none);
    EXPECT_EQ(ItemData::gi().getItemById(SPEAR)->owner, GUAN_YU);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(heroes.getHeroById(ZHAO_YUN)->team, 0) << "a place that does not exist changes nothing";
    EXPECT_FALSE(DataUtil::isDropWare.get());
}

TEST_F(FormationTest, ANewHeroTakesAFreeOpenPlace) {
    // Puts a hero up with the page at the given place, 0 meaning no page, and returns where he
    // ended up, or 0 if he found no room.
    const auto deploy = [this](int hero, int at) {
        heroes.currentArrange = at;
        heroes.holdPutUpHero(*this, hero);
        heroes.changeArrange();
        return heroes.getPosByHeroId(hero);
    };
    EXPECT_EQ(deploy(ZHAO_YUN, 0), 3);
    // Takes the unconfirmed change back, so each case starts again with heroes at places 1 and 2.
    heroes.resumeArrage();
    // Entry i stands for place i + 1, and 1 means open. Places 1 and 2 are taken, which leaves 4
    // and 5, and 5 is chosen.
    heroes.arrangeSetting = {1, 1, 0, 1, 1, 0, 0, 0, 0};
    EXPECT_EQ(deploy(ZHAO_YUN, 0), 5) << "the fourth place is for later";
    heroes.resumeArrage();
    heroes.arrangeSetting = {1, 1, 0, 1, 0, 0, 0, 0, 0};
    EXPECT_EQ(deploy(ZHAO_YUN, 0), 4) << "unless no other is left";
    heroes.resumeArrage();
    EXPECT_EQ(deploy(ZHAO_YUN, 2), 2) << "he replaces the hero on the page";
    EXPECT_EQ(heroes.getPosByHeroId(GUAN_YU), 0);

    // The failure names the packet it belongs to. The local change is undone, so Guan Yu returns
    // to place 2.
    WebManager::gi().tell(WebManager::REQUEST_FAILED, RequestFailure{SseArrangeRole::packetType, 2007});
    EXPECT_EQ(heroes.getPosByHeroId(GUAN_YU), 2) << "a refused change does not go out again";

    heroes.arrangeSetting = {1, 1, 0, 0, 0, 0, 0, 0, 0};
    // Reads away the notices so far, so that only the one about the full formation is compared.
    shown();
    EXPECT_EQ(deploy(ZHAO_YUN, 0), 0);
    EXPECT_EQ(shown(), "[已到最大上阵数]");
}

TEST_F(FormationTest, TheNewHeroIsTheOneToShow) {
    int page = -1;
    Face::gi().formationPage = [&](int shown) { page = shown; };
    heroes.currentArrange = 0;
    heroes.holdPutUpHero(*this, ZHAO_YUN);
    heroes.changeArrange();
    // The reply lists places 3, 2 and 1. In the order of places the new hero is the third, which
    // is page 2 when counted from 0.
    places.insert(places.begin(), place(3, ZHAO_YUN));
    server(SseArrangeRole{.result = {}, .arranges = places});
    EXPECT_EQ(heroes.currentArrange, 3);
    EXPECT_EQ(page, 2) << "pages stand in the order of the places, whatever the reply's order";
}

TEST_F(FormationTest, HeroesSwapPlacesInTheEditor) {
    // Place 1 is taken, so the two heroes change places and Liu Bei gets 2.
    heroes.switchHeroByPos(GUAN_YU, 1);
    EXPECT_EQ(heroes.getPosByHeroId(LIU_BEI), 2);
    // Place 5 is free, so Guan Yu moves alone and Liu Bei stays at 2.
    heroes.switchHeroByPos(GUAN_YU, 5);
    EXPECT_EQ(heroes.getArrangeData().positions, (std::vector{2, 5}));
}

TEST_F(FormationTest, OffersOnlyNewCardsToWear) {
    SseCardUpdate update;
    // The spear's id is held already, so this is an update of a known card and no offer is made.
    update.cards = {card(0, SPEAR, 130007, 2)};
    server(update);
    EXPECT_FALSE(DataUtil::wareObj) << "this card is not new";
    update.cards = {card(0, 50, 130022)};
    server(update);
    ASSERT_TRUE(DataUtil::wareObj);
    // Liu Bei at place 1 has nothing in slot 5, where this kind of card goes, so the offer is for
    // him.
    EXPECT_EQ(DataUtil::wareObj->pos, 1);
    EXPECT_EQ(DataUtil::wareObj->sid, 5);
    EXPECT_TRUE(DataUtil::canWear(130022));
    EXPECT_FALSE(DataUtil::canWear(130021)) << "another thing is being shown";
    ItemData::gi().getItemById(50)->owner = LIU_BEI;
    EXPECT_FALSE(DataUtil::canWear(130022)) << "it is worn by now";

    DataUtil::wareObj.reset();
    UserData::gi().level = 11;
    update.cards = {card(0, 51, 130022)};
    // Level 11 is past the offers; the same kind of card was offered at level 9.
    server(update);
    EXPECT_FALSE(DataUtil::wareObj) << "a grown lord knows how";
}

TEST_F(FormationTest, AnOfferToWearEndsWithItsRoom) {
    // Restores level and formation, sends a new card, lets something happen and asks whether the
    // offer still stands. The id rises with each call, because a card already held would bring no
    // offer; the lambda is mutable for that counter.
    auto offered = [this, id = 50](const std::function<void()>& meanwhile) mutable {
        UserData::gi().level = 9;
        heroes.setArrange(places);
        server(SseCardUpdate{.cards = {card(0, id++, 130022)}});
        meanwhile();
        return DataUtil::canWear(130022);
    };
    // Slot 5 at place 1 is the room that the offer counts on, and here it is filled.
    ArrangeData dressed = place(1, LIU_BEI);
    dressed.s5 = ARMOUR;
    EXPECT_TRUE(offered([] {}));
    EXPECT_FALSE(offered([&] { heroes.setArrange({dressed}); })) << "the slot is filled";
    EXPECT_FALSE(offered([&] { heroes.setArrange({place(2, GUAN_YU)}); })) << "the hero has left";
    EXPECT_FALSE(offered([] { UserData::gi().level = 11; }));
    // An offer that no longer holds is dropped when canWear is asked, not merely refused.
    EXPECT_FALSE(DataUtil::wareObj);
}

TEST_F(FormationTest, WearingAtOnceEndsWithItsRequest) {
    const auto wear = [] {
        DataUtil::wareObj = {1, 5, ARMOUR, 130021};
        DataUtil::wear();
        EXPECT_TRUE(DataUtil::isDropWare.get());
    };
    wear();
    // No reply will come after a refusal, so the failure itself must lower isDropWare, or it would
    // stay up.
    WebManager::gi().tell(WebManager::REQUEST_FAILED, RequestFailure{SseArrangeSlot::packetType, 2008});
    EXPECT_FALSE(DataUtil::isDropWare.get());
    wear();
    heroes.changeArrangeItem(SPEAR);
    EXPECT_FALSE(DataUtil::isDropWare.get()) << "this one is picked by hand";
}

TEST_F(FormationTest, StarsOfAKindTheHeroWearsAreNotOffered) {
    SseCardUpdate update;
    // Card 60 is of the same kind as the star Guan Yu wears in slot 8, and card 61 is of another
    // kind. Card 62 is offered for neither slot.
    update.cards = {card(3, 60, 570012), card(3, 61, 570021), card(3, 62, 570001)};
    server(update);
    const auto offered = [this](int sid) {
        heroes.currentArrange = 2;
        // The offered stars depend on both the place and the slot, so both are set before asking.
        heroes.sid.set(*this, sid);
        std::vector<int> ids;
        for (const StarPtr& star : GeneralStarData::gi().getEquipableStars()) ids.push_back(star->id);
        return ids;
    };
    // Slot 9 would give him a second star of the kind in slot 8, so card 60 is left out.
    EXPECT_EQ(offered(9), std::vector{61});
    EXPECT_EQ(offered(8), (std::vector{STAR, 61, 60})) << "the star in the slot may be replaced by its kind";
    EXPECT_EQ(GeneralStarData::getNextOpenLevel(30), 40);
    // Nothing opens after level 100, and 0 says so.
    EXPECT_EQ(GeneralStarData::getNextOpenLevel(100), 0);
}

TEST_F(FormationTest, AHeroShowsOnlyTheCardsThatAreHis) {
    // Slot n is at index n - 1, so slot 2 is cards[1] and slot 8 is cards[7].
    FormationSlot::Cards cards = heroes.cardsAt(2);
    EXPECT_EQ(cards[0], heroes.getHeroById(GUAN_YU)->skill) << "whatever the server says of the first slot";
    EXPECT_EQ(cards[1]->id, SKILL);
    EXPECT_EQ(cards[6]->id, HORSE);
    EXPECT_EQ(cards[7]->id, STAR);

    // Slot 2 still names the skill, but the skill's owner is now another hero, so it must not be
    // shown here.
    SkillData::gi().getSkillById(SKILL)->owner = LIU_BEI;
    ItemData::gi().del({SWORD});
    cards = heroes.cardsAt(2);
    EXPECT_FALSE(cards[1]);
    EXPECT_FALSE(cards[3]);
    EXPECT_TRUE(cards[6]) << "the other slots are filled all the same";
    // The skill still exists, so slot 2 counts as filled even though no card is shown. Slot 4
    // names a sword that has been deleted, which makes it free.
    EXPECT_FALSE(heroes.hasRoom(2, 2));
    EXPECT_TRUE(heroes.hasRoom(2, 4)) << "a card that is gone leaves room for another";
    // No hero stands at place 9, so every slot comes back empty.
    EXPECT_EQ(heroes.cardsAt(9), FormationSlot::Cards());
}

TEST_F(FormationTest, AnotherPlayersCardsAreAsTheServerDescribesThem) {
    ArrangeData his = place(3, ZHAO_YUN);
    // Slots 4 and 8 name cards that fit. The others are wrong in different ways: 71 and 99 were
    // not sent, slot 10 names a weapon and slot 2 a star.
    his.s1 = 71;
    his.s4 = 72;
    his.s8 = 73;
    his.s9 = 99;
    his.s10 = 72;
    his.s2 = 73;
    CardData star = card(3, 73, 570011, 5);
    // The star's main value comes from the state the server sent with it, here a life of 880.
    star.curstat.edit().life = 880;
    server(SseFriendInfo{.uid = {},
                         .arranges = {his, place(1, GUAN_YU), place(2, -1)},
                         .cards = {card(0, 72, 130004, 12), star},
                         .roles = {role(ZHAO_YUN), role(GUAN_YU)}});
    // The place with hero -1 is left out, and the team follows the places, so Guan Yu at place 1
    // is in front.
    ASSERT_EQ(heroes.getOtherTeam().size(), 2u);
    EXPECT_EQ(heroes.getOtherTeam().front()->id, GUAN_YU);
    const FormationSlot::Cards cards = heroes.otherCardsAt(3);
    // The first slot shows the hero's own skill, so the unsent card 71 does not matter.
    EXPECT_EQ(cards[0], heroes.getOtherHeroById(ZHAO_YUN)->skill);
    EXPECT_EQ(cards[3]->level, 12);
    EXPECT_EQ(std::dynamic_pointer_cast<GeneralStarVo>(cards[7])->mainValue(), 880);
    EXPECT_FALSE(cards[8]) << "a card that was not sent";
    EXPECT_FALSE(cards[9]) << "a weapon is no star";
    EXPECT_FALSE(cards[1]) << "a star is no skill";
    EXPECT_EQ(ItemData::gi().getItemById(72), nullptr) << "none of it is the player's";
}

TEST_F(FormationTest, HasOnlyThePlacesOfTheField) {
    // Places run from 1 to 9, so the entries just outside, 0 and 10, are dropped and 9 is kept.
    server(SseArrangeRole{.arranges = {place(0, LIU_BEI), place(9, GUAN_YU), place(10, ZHAO_YUN)}});
    EXPECT_EQ(heroes.getArrangeData().hids, std::vector{GUAN_YU});
}

// ---- The strip of cards ----

TEST_F(FormationTest, ASwipeAlongTheStripLightsNobody) {
    rt::Stage& stage = rt::Stage::gi();
    auto& drawing = stage.make<rt::Clip>("zhenrong_xuanze_renwu_ui");
    TeamScroll strip(drawing.child<rt::Clip>("wujiangList"));
    strip.update();
    // The first card is lit by hand, so the test can see whether the swipe over the second one
    // moves the light.
    strip.light(0);
    const auto cell = [&](int page) -> const rt::Node& { return *strip.getContainer().getItemByPage(page); };
    const auto bright = [&](int page) {
        const rt::Node* node = &cell(page);
        // The dimming may sit on any node from the cell down through its first children, so their
        // factors are multiplied. The product is exactly 1 only if none of them darkens the card.
        float light = 1;
        for (; node; node = node->childCount() ? node->children().front().get() : nullptr)
            light *= node->multiply().r;
        return light == 1;
    };
    const rt::Rect area = cell(1).boundsIn(stage);
    // Starts in the middle of the second card, where a tap would choose it, and ends 60 to the
    // left, far enough to be a swipe.
    const rt::Point from{area.x + area.width / 2, area.y + area.height / 2}, to = from - rt::Point{60, 0};
    stage.press(from);
    stage.move(to);
    stage.release(to);
    // Lets the strip run on after the release, so that a late change of the light would be seen
    // too.
    pass(1);
    EXPECT_TRUE(bright(0));
    EXPECT_FALSE(bright(1));
}
