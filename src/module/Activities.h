#pragma once

#include "net/activities.h"
#include "util/Pace.h"

/// What is known of each activity. `EventData` holds one of each, and tells when they change.
namespace activity {

/// Ingots for reaching levels; the gifts are numbered 1 to 5.
struct LevelGifts {
    std::vector<protocol::LevelReward> levelGifts;
    /// One bit for each gift that has been taken.
    int levelGiftFlag = 0;
};

/// What the daily visits lead to: an item, or words in its place.
struct NextGift {
    int itemid = 0;
    std::string info = {};
};

/// When a meal is served, in seconds after midnight; both ends belong to it.
struct MealTime {
    int start = 0, end = 0;
};

enum class Meal { early, open, eaten, missed };

struct Weekday {
    std::string title = {};
    /// A line for each bonus, as rich text.
    std::string des = {};
    /// From 0, Sunday.
    int weekday = 0;

    static Weekday of(const protocol::ActiveWeek& day);
};

struct SkillChips {
    /// The chip that was asked for last, and who holds it.
    int wanted = 0;
    std::vector<protocol::FragmentUser> holders;
    /// The chip that the last fight brought, or 0, and whether it was won.
    int fragResult = 0;
    bool fragFightResult = false;
};

struct WorldTrend {
    /// By id.
    std::vector<protocol::ActiveWorldData> activeWorldDatas;
    /// What the fights that were asked for last cost: the item, and how many of it.
    int worldNeedId = 0, worldNeedNum = 0;
};

struct TreasureBowl {
    /// Level 0 is closed; the time is what remains, in seconds.
    struct State {
        int lv = 0, cost = 0, time = 0;
    };
    /// Uses left, ingots won, and the price of the next use.
    struct Gain {
        /// Not known before the first use since the last login state or midnight.
        std::optional<int> times;
        int cash = 0, costnext = 0;
    };
    State cornucopiaLoadData;
    Gain cornucopiaData;
    /// Of asking whether it has ended.
    Pace pace{30};
};

struct Beauties {
    /// A beauty with her host and her gifts.
    using Stage = protocol::ActiveGiftStageData;

    std::vector<std::shared_ptr<Stage>> meinvData;
    /// The one on the page: the lord's own guest where there is one.
    std::shared_ptr<Stage> showMeinvData;
    /// The item of the gift that was drawn last.
    int meinvGiftId = 0;
    /// Of asking where a beauty has gone.
    Pace pace{10};

    /// Whether she stays with the lord.
    static bool isGuest(const Stage& stage);
    static int qualityOf(const Stage& stage, size_t gift) {
        return gift < stage.quality.size() ? int(stage.quality[gift]) : 1;
    }
    std::shared_ptr<Stage> find(int stageId) const;
};

struct RechargeTiers {
    std::vector<protocol::ActiveRecharge> rechargeData;
    /// What the lord has bought and claimed.
    protocol::Recharge rechargeInfo;

    bool isReached(const protocol::ActiveRecharge& tier) const { return rechargeInfo.cash >= tier.cash; }
    bool isClaimed(const protocol::ActiveRecharge& tier) const;
};

struct FateBonds {
    /// Bonds allowed and made today, and the hero for the next one; 0 for none.
    int maxMatchNum = 0, matchCount = 0, matchRole = 0;
};

struct FamousGenerals {
    /// The terms of each recruit; none before they were asked for.
    std::vector<protocol::ActiveFomousItem> mingjiangDatas;
    /// The recruit that comes next, from 1; and how close the generals have come to the lord.
    int mingCount = 0, keepValue = 0;
};

struct TreasureDraw {
    using Prizes = std::vector<protocol::ActiveTreasureItem>;
    static constexpr int grades = 3;

    /// By grade, the first one at 0. They carry today's draws, so they go with the day.
    std::array<Prizes, grades> chuhanDatas;

    /// None for a grade that does not exist.
    Prizes* grade(int number) {
        return number >= 1 && number <= grades ? &chuhanDatas[size_t(number - 1)] : nullptr;
    }
    bool loaded() const { return !std::ranges::all_of(chuhanDatas, &Prizes::empty); }
};

}  // namespace activity
