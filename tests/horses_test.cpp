/*
 * Feeds the horse model with cards, pieces and server replies and checks both the state it reaches
 * and the events it sends. The fixture listens to the model's events and appends each name to one
 * text, which shown() hands out, so an expected string fixes the number and the order of the
 * events. The model is a singleton that the tests reach through one reference.
 */
#include "Models.h"
#include "module/HorseData.h"
#include "module/UserData.h"

using namespace protocol;

namespace {

HorseChipData chip(int place, int count, int sell = 5) {
    HorseChipData data;
    data.id = place, data.count = count, data.sell = sell;
    return data;
}

class HorseDataTest : public Models {
protected:
    // Members are initialised before this body runs, so owner and horses are ready here although
    // they are declared further down.
    HorseDataTest() {
        for (const auto event :
             {HorseData::CHIPDATAUPDATE, HorseData::CURRENTCHIP_CHANGE, HorseData::GHOSTCHANGE,
              HorseData::QUALITYCHANGE, HorseData::HORSEUPDATE, HorseData::AUTOTRAVEL, HorseData::SHOWEFFECT})
            horses.on(event, owner, [this, event] { told += std::string(event) + " "; });
    }

    struct Ear : rt::Owner {
    } owner;
    HorseData& horses = HorseData::gi();
};

}  // namespace

TEST_F(HorseDataTest, TheBestHorsesStandFirst) {
    horses.setHorses({card(2, 1, 530009, 9), card(2, 2, 530002, 5), card(0, 3, 130001), card(2, 4, 530001, 7),
                      card(2, 5, 530003, 5), card(2, 6, 530001, 5)});
    horses.getHorseById(5)->owner = 110001;
    horses.addNewHorse(card(2, 7, 530004));
    std::string order;
    for (const HorsePtr& horse : horses.horses()) order += std::to_string(horse->id);
    EXPECT_EQ(order,
              "4562"
              "71");
    EXPECT_EQ(shown(), "horseUpdate horseUpdate ");
    // Card 3 came with 0 where the others have 2 and isn't in the order above, so deleting it
    // tells nothing.
    horses.del({3});
    EXPECT_EQ(shown(), "");
}

TEST_F(HorseDataTest, PiecesAnswerWhatTheyAreWorthAndWhatIsMissing) {
    UserData::gi().level = 25;
    horses.setData({chip(1, 3), chip(2, 1), chip(9, 2, 7), chip(0, 9), chip(17, 9)});
    EXPECT_EQ(horses.getOwnChips(), (std::vector{1, 2, 9}));
    EXPECT_EQ(horses.getExchangableChips(), (std::vector{1, 9}));
    // One piece of each place is kept: of three at 5 two can go, of two at 7 one, which makes 17.
    EXPECT_EQ(horses.getExchangableGhostTotal(), 2 * 5 + 7);
    // Those of level 30 and above are out of reach, whether they are held or not.
    EXPECT_EQ(horses.getNeedBuy().chipsId, (std::vector{3, 4, 5, 6, 7, 8}));
    EXPECT_EQ(horses.getNeedBuy().needCash, 2 * 20 + 4 * 30);
}

TEST_F(HorseDataTest, OneStepIsWrittenAtOnceAndTenAreLeftToTheBoard) {
    SseHorseTravel reply;
    reply.horsechips = {chip(4, 2)};
    reply.curchip = 4, reply.freecount = 2, reply.quality = {3, 1, 2};
    server(reply);
    EXPECT_EQ(shown(), "chipDataUpdate currentChip_change qualityChange autoTravel showEffect ");
    EXPECT_EQ(horses.getCurrentExchangeLevel(), Locales::Get("zuoqiPinzhi3"));
    reply.horsechips = {chip(5, 1), chip(6, 1)};
    reply.curchip = 6, reply.quality = {};
    // With two pieces in one reply curChip stays at 4, while the target 6 waits in finalPos and
    // both pieces in autoArray.
    server(reply);
    EXPECT_EQ(shown(), "qualityChange autoTravel ");
    EXPECT_EQ(std::tuple(horses.curChip(), horses.finalPos, horses.autoArray.size()), std::tuple(4, 6, 2u));
    horses.setCurChip(17);
    EXPECT_EQ(horses.curChip(), 1);
}

TEST_F(HorseDataTest, TheTipTellsTheSoulsGained) {
    horses.setGhostCount(100);
    SseHorseExcBeast reply;
    // The reply carries the new total, so the tip has to show the difference, 130 - 100 = 30.
    reply.beastcount = 130;
    server(reply);
    EXPECT_EQ(shown(), "chipDataUpdate [" + Locales::Get("horseGhostGet", {{"v1", 30}}) + "]ghostChange ");
}
