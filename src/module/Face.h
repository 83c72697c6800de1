#pragma once

#include "module/GrainData.h"
#include "net/battle.h"
#include "net/core.h"
#include "net/gate_challenge.h"
#include "net/items.h"

namespace protocol {
struct LeagueDetailInfo;
struct LoginNotice;
struct loginDayItem;
}  // namespace protocol
struct BossRanking;
struct HeroVo;
struct HorseVo;
struct ObjectVo;

/// What the code below the screens wants the player to see. `app/connectFace.cpp` says what each wish opens;
/// one that is not set does nothing, so that models run without a screen. Screens don't use it: they call.
struct Face {
    template <class... Args>
    class Wish {
    public:
        template <class F>
        Wish& operator=(F fn) {
            fn_ = std::move(fn);
            return *this;
        }
        void operator()(Args... args) const {
            if (fn_) fn_(args...);
        }

    private:
        std::function<void(Args...)> fn_;
    };
    using Text = const std::string&;
    using Gains = const std::vector<protocol::InventoryData>&;
    using ShopRows = const std::vector<protocol::ShopItemData>&;

    static Face& gi();

    /// A floating tip, its text ready to show; `showTip` is the way to it.
    Wish<Text> tip;

    Wish<> rename, levelUp, bindReminder, askForRating;
    /// 元宝 are short: the alert that leads to recharging, with the first-recharge rewards or without.
    Wish<bool> cashAlert;

    /// All about an object whose icon was tapped.
    Wish<const std::shared_ptr<ObjectVo>&> itemInfo;
    /// One reward: id, count and title ("" for the usual one).
    Wish<int, int, Text> reward;
    /// What a visit brought: id and count.
    Wish<int, int> gain;
    /// Rank points were exchanged for so many training pills.
    Wish<int> exchanged;
    /// A card that has reached its next refining step.
    Wish<const protocol::CardData&> refined;
    /// A list of gains under a line of text and a title.
    Wish<Gains, Text, Text> gifts;
    /// Several drops after a battle: ids and their counts.
    Wish<const std::vector<int>&, const std::vector<int>&> drops;
    /// A new hero (true) or new souls (false), and how many.
    Wish<const std::shared_ptr<HeroVo>&, bool, int> newHero;
    /// The next new hero comes from elsewhere than the market: his window offers no further call there.
    Wish<> forgetHeroCall;
    Wish<const std::shared_ptr<HorseVo>&> newHorse;

    /// The day's cards wait to be turned over.
    Wish<> loginGift;
    /// What a card that was picked holds: id and count.
    Wish<int, int> loginGiftWon;
    /// The calendar of daily rewards, and today's place in it, from 1.
    Wish<const std::vector<protocol::loginDayItem>&, int> loginCalendar;

    /// One shop row; what for (0 an item, 1 energy, 2 tokens); how many are needed.
    Wish<const protocol::ShopItemData&, int, int> quickBuy;
    Wish<ShopRows> quickBuyOneOf;

    /// `BattleData` holds a fight to be played.
    Wish<> fight;
    /// It is over: its effects, tips and pictures may go.
    Wish<> clearFight;
    /// Calls back as soon as no window is open.
    Wish<std::function<void()>> afterWindows;
    /// The gate challenge has ended; its result.
    Wish<> bloodFinish;
    /// Its rankings, for formations of five heroes to nine.
    Wish<const std::vector<std::vector<protocol::BloodRankData>>&> bloodRanking;
    /// Who hurt a world boss most.
    Wish<const BossRanking&> bossRanking;
    /// A car on the grain road, to be looked at and maybe raided.
    Wish<const GrainData::ViewedCar&> grainCar;
    /// What the raid on that car took.
    Wish<> grainLoot;
    /// The fights of a sweep of this task, and the heroes who fought.
    Wish<const std::vector<protocol::BattleResultBat>&, int, const std::vector<protocol::RoleData>&> sweep;

    /// What a sweep of the boss ladder gave, and how far its best players are; `BossListData` holds them.
    Wish<> ladderSweep, ladderRanking;
    /// The player is in a league now (true), or in none any more: shows where he goes on.
    Wish<bool> league;
    /// A league that he looks at.
    Wish<const protocol::LeagueDetailInfo&> leagueDetails;

    /// The formation opens on this page the next time it draws.
    Wish<int> formationPage;
    /// Another player's line-up has come.
    Wish<> lineUp;
    /// What the server announces.
    Wish<const std::vector<protocol::LoginNotice>&> notices;
    /// The notice bar has something new.
    Wish<> notice;
    /// The home screen.
    Wish<> home;
    /// Another account comes: no scene is kept.
    Wish<> dropScenes;
    /// Features may have become worth announcing.
    Wish<> checkFunctionGuide;

    /// Shows a step of the tutorial; false while what it points at is not there yet. Unset, no script starts.
    std::function<bool(int step)> tutorialStep;
    /// Takes the step's highlight away; removes all of the tutorial from the display.
    Wish<> tutorialClear, tutorialEnd;
};
