#pragma once

#include <set>

#include "module/Activities.h"
#include "net/items.h"
#include "runtime/Dispatcher.h"

/// The activities that run now with what the player has done in them, and the item shop's list that several
/// screens share.
///
/// The server tells of them in a chain of three replies: level gifts, activities, the day's state.
class EventData : public rt::Dispatcher, public rt::Owner {
public:
    /// There are other activities than before.
    static constexpr std::string_view ACTIVITIES = "activities";
    /// The chain has come to its end.
    static constexpr std::string_view LOADED = "loaded";
    /// The server may offer something else than before, in the activities and elsewhere (`module/newDay.h`).
    static constexpr std::string_view NEW_OFFERS = "newOffers";
    /// The meals taken today have changed.
    static constexpr std::string_view EATFOOD = "eatFood";
    /// Another page of the activities has come up.
    static constexpr std::string_view PAGEUPDATE = "pageUpdate";
    static constexpr std::string_view MING_DATA = "MING_data";
    static constexpr std::string_view CHU_HAN_DATA = "chuhan_data";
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

    static constexpr int MAXKEEPVALUE = 10000;

    /// What a page is told besides its class.
    struct Params {
        /// The world boss: 1 or 0.
        int type = 0;
        /// Names the icon's picture and caption where the class does not.
        std::string picName = {};
        /// The skill whose chips are collected.
        int sid = 0;

        bool operator==(const Params&) const = default;
    };
    /// A page of the activities screen.
    struct Page {
        std::string_view className;
        std::optional<Params> params = {};

        bool operator==(const Page&) const = default;
    };

    static EventData& gi();
    void reset();
    /// The next screen that shows activities, prizes or the shop asks for them anew.
    void forgetOffers();

    /// The activities screen loads its pages anew when it is shown.
    bool needUpdate = false;
    /// When a dated activity ends, as "year/month/day".
    std::string activeWorldEndTime, mingjiangEndTime, chuhanEndTime, meinvEndTime;

    void setEventFnEnabled(const std::vector<protocol::LuckActivity>& activities);
    /// The pages in their order; those of the skills come after them.
    const std::vector<Page>& getEvtFnList() const { return pages_; }
    /// The page of an advert's number, 0 to 13; "" for any other.
    static std::string_view getClassNameFromId(int index);
    void pageUpdate(int page);
    /// In a new list the current page has another place.
    void setCurPage(int page) { page_ = page; }
    int getCurPage() const { return page_; }
    void changeWorldBossAutoHandler() { tell(CHANGEWORLDBOSSAUTO); }

    // ---- What every day has ----

    void setNextGift(int itemId, int remarkId);
    const std::optional<activity::NextGift>& getNextGift() const { return nextGift_; }

    void setFoodTime(const std::vector<protocol::TPActivity>& meals);
    /// None, or lunch and supper.
    const std::vector<activity::MealTime>& getFoodTime() const { return meals_; }
    /// 1 is lunch, 2 supper.
    activity::Meal meal(int number) const;
    /// The one that can be taken now, or 0.
    int openMeal() const;

    void setWeekReward(const std::vector<protocol::ActiveWeek>& days);
    /// By weekday; empty before the first reply.
    const std::vector<activity::Weekday>& getWeekReward() const { return week_; }

    activity::LevelGifts gifts;
    void setLevelGifts(std::vector<protocol::LevelReward> list);
    void addLevelGift(int id);
    bool checkLevelGift(int id) const;
    /// Whether any is left, and whether one can be taken now.
    bool hasLevelGift() const;
    bool hasGetableLevelGift() const;

    activity::SkillChips chips;
    void setFragUserList(std::vector<protocol::FragmentUser> users);
    const std::vector<protocol::FragmentUser>& getFragUserList() const { return chips.holders; }

    // ---- What runs for some days ----

    activity::WorldTrend trend;
    void setWorldData(std::vector<protocol::ActiveWorldData> events);
    /// An event after a fight; its quality tells which one.
    void updateWorldData(const protocol::ActiveWorldData& event);

    activity::TreasureBowl bowl;
    void cornucopiaLoadHandler();
    void cornucopiaHandler() { tell(CORNUCOPIA); }

    activity::Beauties beauties;
    void setMeiNvData(const std::vector<protocol::ActiveGiftStageData>& stages);
    void updateMeiNvData(const protocol::ActiveGiftStageData& stage);
    /// A second has passed for all of them.
    void reduceTime();
    /// The lord's own guest, or none.
    std::shared_ptr<protocol::ActiveGiftStageData> checkHasMeinv() const;

    activity::RechargeTiers recharge;
    void setRechargeItemsData(std::vector<protocol::ActiveRecharge> tiers) {
        recharge.rechargeData = std::move(tiers);
    }
    void setRechageInfo(protocol::Recharge record);

    activity::FateBonds bonds;
    void setTaoYuanData(int max, int count, int role);
    void taoyuanSelectHero() { tell(SELECTED_HERO); }

    activity::FamousGenerals generals;
    void setMingData(std::vector<protocol::ActiveFomousItem> steps, int count, int intimacy);
    void setMingCount(int count, int roleId, int intimacy);

    activity::TreasureDraw treasures;
    void setChuHanData(const std::vector<protocol::ActiveTreasureItem>& prizes);
    /// So many draws are left today.
    void setChuHanCount(int grade, int count);

    // ---- The item shop ----

    using ShopItems = std::vector<protocol::ShopItemData>;
    using ShopCallback = std::function<void(const ShopItems&)>;

    /// Every item that any shop list has named.
    std::set<int> allShopItems;
    /// Receives the list now or when it arrives, and again after each purchase, until another asks.
    ShopCallback shopCallBack;
    void getShopItems(ShopCallback callback);
    void setShopItems(ShopItems items);
    void buyItemSuccess();
    /// How many may be bought now; 0 for an item that is not on the list.
    int getShopItemBuyLimit(int cid) const;

private:
    EventData() = default;
    void passOn() const;

    std::vector<Page> pages_;
    int page_ = 0;
    std::optional<activity::NextGift> nextGift_;
    std::vector<activity::MealTime> meals_;
    std::vector<activity::Weekday> week_;
    std::optional<ShopItems> shop_;
};
