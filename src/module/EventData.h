#pragma once

#include <set>

#include "net/activities.h"
#include "net/items.h"
#include "runtime/Dispatcher.h"

/// The activities that run now with what the player has done in them, and the item shop's list that several
/// screens share.
///
/// The server tells of them in a chain of three replies: level gifts, activities, the day's state.
class EventData : public rt::Dispatcher {
public:
    /// There are other activities than before.
    static constexpr std::string_view ACTIVITIES = "activities";
    /// The chain has come to its end.
    static constexpr std::string_view LOADED = "loaded";
    /// The meals taken today have changed.
    static constexpr std::string_view EATFOOD = "eatFood";
    /// Another page of the activities has come up.
    static constexpr std::string_view PAGE_UPDATE = "pageUpdate";
    static constexpr std::string_view MING_DATA = "MING_data";
    static constexpr std::string_view CHUHAN_DATA = "chuhan_data";
    static constexpr std::string_view RECHARGEDATA = "RECHARGEDATA";
    /// The automatic fights against the world bosses have been switched on or off.
    static constexpr std::string_view CHANGEWORLDBOSSAUTO = "changeWorldBossAuto";
    static constexpr std::string_view LEVELGIFT = "levelGift";
    /// The daily visits lead to another gift.
    static constexpr std::string_view CHANGENEXT = "changeNext";
    static constexpr std::string_view WEEKREWARD = "weekReward";
    static constexpr std::string_view FRAGUSERLIST = "fragUserList";
    static constexpr std::string_view WORLD_DATA = "world_data";
    /// The bowl's state has come; a use of it has brought something.
    static constexpr std::string_view CORNUCOPIALOAD = "cornucopiaload";
    static constexpr std::string_view CORNUCOPIA = "cornucopia";
    static constexpr std::string_view MEI_NV_DATA = "MEI_NV_DATA";
    static constexpr std::string_view TAOYUANDATA = "taoYuanData";
    /// Another hero has been picked for the next bond.
    static constexpr std::string_view SELECTED_HERO = "taoYuan_selected_hero";

    /// What a page is told besides its class.
    struct Params {
        /// The world boss: 1 or 0.
        int type = 0;
        /// Names the icon's picture and caption where the class does not.
        std::string picName = {};
        /// The skill whose chips are collected.
        int sid = 0;
    };
    /// A page of the activities screen.
    struct Page {
        std::string_view className;
        std::optional<Params> params = {};
    };

    using ShopItems = std::vector<protocol::ShopItemData>;
    using ShopCallback = std::function<void(const ShopItems&)>;

    static EventData& gi();

    /// The activities screen loads its pages anew when it is shown.
    bool needUpdate = false;

    void setEventFnEnabled(const std::vector<protocol::LuckActivity>& activities);
    /// The pages in their order; those of the skills come after them.
    const std::vector<Page>& getEvtFnList() const { return pages_; }
    /// The page of an advert's number, 0 to 13; "" for any other.
    static std::string_view getClassNameFromId(int index);
    /// When a dated activity ends, as "year/month/day".
    std::string activeWorldEndTime, mingjiangEndTime, chuhanEndTime, meinvEndTime;

    void pageUpdate(int page);
    int getCurPage() const { return page_; }
    void changeWorldBossAutoHandler() { tell(CHANGEWORLDBOSSAUTO); }

    // ---- Famous generals ----

    using Recruits = std::vector<protocol::ActiveFomousItem>;
    static constexpr int MAXKEEPVALUE = 10000;
    /// The recruit that comes next, from 1; and how close the generals have come to the lord.
    int mingCount = 0, keepValue = 0;
    /// The terms of each recruit; none before they were asked for.
    const Recruits& mingjiangDatas() const { return recruits_; }
    void setMingData(Recruits recruits, int count, int intimacy);
    void setMingCount(int count, int intimacy);

    // ---- The treasure draw: grades 1 to 3 ----

    using Treasures = std::vector<protocol::ActiveTreasureItem>;
    /// The prizes of a grade; all grades are empty before they were asked for.
    const Treasures& chuhanDatas(int grade) const { return treasures_.at(size_t(grade - 1)); }
    bool hasTreasures() const;
    void setChuHanData(const Treasures& prizes);
    /// So many draws are left today.
    void setChuHanCount(int grade, int count);

    // ---- Gifts for recharging ----

    using RechargeTiers = std::vector<protocol::ActiveRecharge>;
    const RechargeTiers& rechargeData() const { return tiers_; }
    /// What the lord has bought and claimed.
    const protocol::Recharge& rechargeInfo() const { return recharged_; }
    void setRechargeItemsData(RechargeTiers tiers) { tiers_ = std::move(tiers); }
    void setRechageInfo(protocol::Recharge record);
    bool isReached(const protocol::ActiveRecharge& tier) const { return recharged_.cash >= tier.cash; }
    bool isClaimed(const protocol::ActiveRecharge& tier) const;

    // ---- Level gifts, 1 to 5 ----

    using LevelGifts = std::vector<protocol::LevelReward>;
    /// One bit for each gift that has been taken.
    int levelGiftFlag = 0;
    const LevelGifts& levelGifts() const { return levelGifts_; }
    void setLevelGifts(LevelGifts gifts);
    void addLevelGift(int id);
    bool checkLevelGift(int id) const { return id >= 1 && id <= 5 && levelGiftFlag >> (id - 1) & 1; }
    /// Whether any is left, and whether one can be taken now.
    bool hasLevelGift() const { return (levelGiftFlag & 31) != 31; }
    bool hasGetableLevelGift() const;

    // ---- The daily visit ----

    /// An item, or words in its place.
    struct NextGift {
        int itemid = 0;
        std::string info = {};
    };
    void setNextGift(int itemId, int remarkId);
    const std::optional<NextGift>& getNextGift() const { return nextGift_; }

    // ---- The meals: 1 lunch, 2 supper ----

    /// Seconds after midnight; both ends belong to it.
    struct Window {
        int start = 0, end = 0;
    };
    enum class Meal { early, open, eaten, missed };

    void setFoodTime(const std::vector<protocol::TPActivity>& meals);
    /// None, or two.
    const std::vector<Window>& getFoodTime() const { return meals_; }
    Meal meal(int number) const;
    /// The one that can be taken now, or 0.
    int openMeal() const;

    // ---- Bonuses of the weekdays ----

    struct WeekReward {
        std::string title = {};
        /// A line for each bonus, as rich text.
        std::string des = {};
        /// From 0, Sunday.
        int weekday = 0;
    };
    void setWeekReward(const std::vector<protocol::ActiveWeek>& days);
    /// By weekday; empty before the first reply.
    const std::vector<WeekReward>& getWeekReward() const { return week_; }

    // ---- Skill chips ----

    using FragUsers = std::vector<protocol::FragmentUser>;
    /// The chip that the last fight brought, or 0, and whether it was won.
    int fragResult = 0;
    bool fragFightResult = false;
    void setFragUserList(FragUsers users);
    /// Who holds the chip that was asked for.
    const FragUsers& getFragUserList() const { return fragUsers_; }

    // ---- The world trend ----

    using WorldEvents = std::vector<protocol::ActiveWorldData>;
    /// What the fights that were asked for last cost: the item, and how many of it.
    int worldNeedId = 0, worldNeedNum = 0;
    /// By id.
    const WorldEvents& activeWorldDatas() const { return worldEvents_; }
    void setWorldData(WorldEvents events);
    /// An event after a fight; its quality tells which one.
    void updateWorldData(const protocol::ActiveWorldData& event);

    // ---- The treasure bowl ----

    /// Level 0 is closed; the time is what remains, in seconds.
    struct Bowl {
        int lv = 0, cost = 0, time = 0;
    };
    struct BowlGain {
        /// Uses left, ingots won, and the price of the next use.
        int times = 0, cash = 0, costnext = 0;
    };
    Bowl cornucopiaLoadData;
    BowlGain cornucopiaData;
    void cornucopiaLoadHandler() { tell(CORNUCOPIALOAD); }
    void cornucopiaHandler() { tell(CORNUCOPIA); }

    // ---- The beauties ----

    /// A beauty with her host and her gifts.
    using Beauty = std::shared_ptr<protocol::ActiveGiftStageData>;
    /// The item of the gift that was drawn last.
    int meinvGiftId = 0;
    const std::vector<Beauty>& meinvData() const { return beauties_; }
    /// The one on the page: the lord's own guest where there is one.
    const Beauty& showMeinvData() const { return shownBeauty_; }
    void setMeiNvData(const std::vector<protocol::ActiveGiftStageData>& stages);
    void updateMeiNvData(const protocol::ActiveGiftStageData& stage);
    /// A second has passed for all of them.
    void reduceTime();
    /// The lord's own guest, or none.
    Beauty checkHasMeinv() const;

    // ---- Fate bonds ----

    /// Bonds allowed and made today, and the hero for the next one; 0 for none.
    int maxMatchNum = 0, matchCount = 0, matchRole = 0;
    void setTaoYuanData(int max, int count, int role);
    void taoyuanSelectHero() { tell(SELECTED_HERO); }

    // ---- The item shop ----

    /// Every item that any shop list has named.
    std::set<int> allShopItems;
    /// Receives the list now or when it arrives, and again after each purchase, until another asks.
    ShopCallback shopCallBack;
    void getShopItems(ShopCallback callback);
    void setShopItems(ShopItems items);
    void buyItemSuccess();
    /// How many may be bought now; 0 for an item that is not on the list.
    int getShopItemBuyLimit(int cid) const;

    void reset();

private:
    EventData() = default;
    void passOn() const;

    std::vector<Page> pages_;
    int page_ = 0;
    Recruits recruits_;
    std::array<Treasures, 3> treasures_;
    RechargeTiers tiers_;
    protocol::Recharge recharged_;
    LevelGifts levelGifts_;
    std::optional<NextGift> nextGift_;
    std::vector<Window> meals_;
    std::vector<WeekReward> week_;
    FragUsers fragUsers_;
    WorldEvents worldEvents_;
    std::vector<Beauty> beauties_;
    Beauty shownBeauty_;
    std::optional<ShopItems> shop_;
};
