#pragma once

#include "runtime/Dispatcher.h"

/// Values of the lord that arrive together; empty ones stay as they are.
struct UserUpdate {
    std::optional<int> exp, nextExp, level;
    std::optional<std::int64_t> gold;
    std::optional<int> cash, curTili, maxTili, curYuanqi, maxYuanqi, vip;
    std::optional<int> tiliCount, yuanqiCount, taddmax, taddnext, yaddmax, yaddnext;
    std::optional<int> bossleft, bossmax, bossnext, bossprice, bossvip;
    std::optional<int> prestige, prestigeGold;
    std::optional<int> qianlileft, qianlimax, qianlinext, qianlivip, cornucopiatimes;
    /// Not 0: the gains are announced elsewhere.
    std::optional<int> type;

    /// Puts a later update over this one.
    void merge(const UserUpdate& later);
};

/// The lord: level, money, energy, tokens and the limits of the day.
///
/// Read everything; write through `setX` where there is one, for it tells the screens.
class UserData : public rt::Dispatcher {
public:
    static constexpr std::string_view USERDATACHANGE = "userDataChange";
    static constexpr std::string_view CHOICEDATACHANGE = "choiceDataChange";
    static constexpr std::string_view DAILYGIFT = "dailyGift";
    /// A login has filled every model.
    static constexpr std::string_view STATE_FILLED = "stateFilled";
    /// The server has taken the new name, or has refused it as taken.
    static constexpr std::string_view NAMED = "named", NAME_TAKEN = "nameTaken";

    /// What the lists show: flags by type and by quality, and the direction.
    struct Choice {
        std::map<int, int> type, pinji;
        int sortDirect = 0;
    };

    static UserData& gi();

    int level = 0, exp = 0, nextExp = 0;
    /// 银两.
    std::int64_t gold = 0;
    /// 元宝.
    int cash = 0;
    int vip = 0;
    /// 声望 reached, and 声望币 to spend.
    int prestige = 0, prestigeGold = 0;
    std::string userName;

    /// 体力 and 令牌.
    int curTili = 0, maxTili = 0, curYuanqi = 0, maxYuanqi = 0;

    /// Buns and token items: uses left today, limit of the day, limit at the next VIP level.
    int tiliCount = 0, taddmax = 0, taddnext = 0;
    int yuanqiCount = 0, yaddmax = 0, yaddnext = 0;
    /// Refreshes of the boss ladder.
    int bossleft = 0, bossmax = 0, bossprice = 0, bossvip = 0, bossnext = 0;
    /// Potential pills and experience pills.
    int qianlileft = 0, qianlimax = 0, qianlivip = 0, qianlinext = 0;
    int expDanLeft = 0;
    int cornucopiatimes = 0;

    /// The daily visit: still possible, days done, days of a cycle.
    bool hasDailyGift = true;
    int dayCount = 0, needDay = 5;

    /// Hero calls: free low ones left, first paid medium and high one made.
    int callHeroCount = 0, first100 = 0, first10000 = 0;
    /// By grade, as the server numbers them: whether the last call sent is a paid one.
    std::map<int, bool> useCash;

    /// Unix seconds; 0 unknown.
    int registTime = 0;
    bool isMark = false, hasShared = false;
    int sharedCount = 0;
    std::string myselfInviteCode;
    bool canGotInviteReward = false;
    bool canShowRoleStar = false, canShowHorsttravel = false;

    /// Table ids for the collection book: ever owned, and only met.
    std::vector<int> collectionHero, collectionEquip, collectionSkill;
    std::vector<int> meetHero, meetEquip, meetSkill;

    /// An empty name asks for one, unless the tutorial will.
    void setUserName(std::string_view name);
    /// For silver of which the player hears at once: it is no part of what the next level brings.
    void setGold(std::int64_t value) {
        old_.yinliang += value - gold;
        set(gold, value);
    }
    /// These two also cancel the reminder of a full bar.
    void setCurTili(int value);
    void setCurYuanqi(int value);
    void setDayCount(int value);

    /// Applies what the server sends together: one event, then what follows from a new level, then the gains.
    void batchData(const UserUpdate& values);
    /// As they stood at the end of the batch before; 元宝 are -1 before the first.
    int oldYuanbao() const { return old_.yuanbao; }
    std::int64_t oldYinliang() const { return old_.yinliang; }

    /// One bit for each meal taken today; `meal` counts from 1.
    void setFoodFlag(int flags);
    bool getFoodFlag(int meal) const { return meal > 0 && meal < 32 && (foodFlag_ >> (meal - 1) & 1); }

    /// The entries that the chosen filter lets through, in its order.
    template <class T>
    std::vector<T> choiceData(const std::vector<T>& list) const;

    void reset();

    // Not called by the game.
    void setExp(int value) { set(exp, value); }
    void setCash(int value) { set(cash, value); }
    void setMaxTili(int value) { set(maxTili, value); }
    void setMaxYuanqi(int value) { set(maxYuanqi, value); }
    const Choice& getChoiceData() const { return choice_; }
    void setChoiceData(Choice choice);

private:
    /// What gains are measured against; -1 (the level: 0) before the first batch.
    struct Old {
        int level = 0, yuanbao = -1, tili = -1, yuanqi = -1;
        std::int64_t yinliang = 0;
    };

    UserData() = default;
    template <class T>
    void set(T& field, T value) {
        field = value;
        tell(USERDATACHANGE);
    }
    void levelRose();
    void tellGains() const;

    int foodFlag_ = 0;
    Old old_;
    Choice choice_;
};

template <class T>
std::vector<T> UserData::choiceData(const std::vector<T>& list) const {
    const auto chosen = [](const std::map<int, int>& flags, int key) {
        const auto found = flags.find(key);
        return found != flags.end() && found->second == 1;
    };
    std::vector<T> result;
    for (const T& entry : list) {
        if constexpr (requires { entry->type; })
            if (!chosen(choice_.type, entry->type)) continue;
        if (chosen(choice_.pinji, entry->quality)) result.push_back(entry);
    }
    std::ranges::stable_sort(result, [up = choice_.sortDirect != 0](const T& a, const T& b) {
        const auto key = [](const T& entry) { return std::pair(entry->quality, -entry->level); };
        return up ? key(a) < key(b) : key(b) < key(a);
    });
    return result;
}
