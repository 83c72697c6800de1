#pragma once

#include "module/FormationState.h"
#include "module/ItemEvent.h"
#include "module/ViewedPlayer.h"
#include "module/vo/HeroVo.h"
#include "net/heroes.h"
#include "runtime/Dispatcher.h"

/// A way to train: each time takes a pill, and with care an ingot as well.
struct TrainMode {
    /// 1 once, 2 ten times, 3 and 4 the same with care.
    explicit TrainMode(int mode) : times(mode % 2 ? 1 : 10), advance(mode > 2) {}
    int cash() const { return advance ? times : 0; }

    int times;
    bool advance;
};

/// What a training offers, until the player decides. Stats that did not move are absent.
struct TrainResult {
    /// Defence, attack, life, intelligence, and their sum.
    std::optional<int> fang, gong, xue, nei;
    int qianli = 0;
};

/// The heroes and their souls. Their formation, and another player's, are parts of their own.
class HeroData : public rt::Dispatcher, public FormationState, public ViewedPlayer {
public:
    static constexpr std::string_view HERO_CHANGE = "hero_change";
    static constexpr std::string_view SELECTED_HERO = "selected_hero";
    static constexpr std::string_view TRAIN_RESULT = "train_result";
    static constexpr std::string_view XIANJI_RESULT = "xianji_result";
    static constexpr std::string_view XIANJI_PREVIEW = "xianji_preview";
    /// The accepted values of a training have arrived.
    static constexpr std::string_view TRAIN_ACCEPTED = "train_accepted";
    /// A breakthrough has succeeded.
    static constexpr std::string_view HERO_BREAK = "hero_break";
    /// A hero was recruited from his souls.
    static constexpr std::string_view GHOST_RECALL = "ghost_recall";

    using Heroes = std::vector<HeroPtr>;
    using Roles = std::vector<protocol::RoleData>;
    using Souls = std::vector<protocol::RoleSoulData>;

    /// The hero given up (oid) and the hero that gained (tid).
    struct XianjiResult {
        protocol::RoleData oid, tid;
    };

    static HeroData& gi();

    // ---- Heroes and souls ----

    const Heroes& heros() const { return heros_; }
    const Heroes& ghost() const { return ghost_; }
    void setHeros(const Roles& roles);
    void setGhost(const Souls& souls);
    void updateData(const Roles& roles, const Souls& souls);
    /// The only hero is one made from the tables.
    void setFirstHero(int heroId);
    void removeHero(int heroId);
    /// A count of 0 removes the stack.
    void setSoulCount(int soulId, int count);

    HeroPtr getHeroById(int heroId) const { return find(heros_, &HeroVo::id, heroId); }
    HeroPtr getGhostById(int soulId) const { return find(ghost_, &HeroVo::soulId, soulId); }
    static int getHidByGhostId(int soulId);
    static std::string_view getSoulName(int soulId);
    static std::string getHeroNameById(int heroId);
    static int getHeroQuailtyById(int heroId);
    static std::string getSkillNameByHeroId(int heroId);
    static std::string getIconUrlById(int heroId);
    int getNextLevelExp(int heroId) const;
    int getLowQuailtyCount() const;

    Heroes getTeam() const;
    Heroes notInTeam() const;
    Heroes getCanXianjiHeros() const;
    Heroes getFateHero() const;

    // ---- What heroes go through ----

    /// The hero being trained or receiving experience; on the breakthrough screen a soul id.
    int selectHero = 0;
    /// The heroes for whom the last training, and the last answer to one, went out.
    int trainedHero = 0, answeredHero = 0;

    /// A call or an event brought a hero, or souls.
    void addNewHero(const protocol::RoleData& role);
    void addNewHero(const protocol::RoleSoulData& soul);
    void setGhostRecall(const protocol::Opt<protocol::RoleData>& role,
                        const protocol::Opt<protocol::RoleSoulData>& soul);
    void setHeroBreak(const protocol::Opt<protocol::RoleData>& role,
                      const protocol::Opt<protocol::RoleSoulData>& soul);

    void setTrainResultByHeroId(int heroId, std::optional<TrainResult> result);
    /// None, or the offer on which the player has not decided.
    const TrainResult* getTrainResultByHeroId(int heroId) const;
    void setTrainHeroValue(const protocol::Opt<protocol::RoleData>& role);

    /// The hero to be given up.
    int xianjiHero() const { return xianjiHero_; }
    void setXianjiHero(int heroId);
    const std::optional<XianjiResult>& xianjiResult() const { return xianjiResult_; }
    void setXianjiResult(std::optional<XianjiResult> result);
    /// Breakthroughs and training pills that a transfer would keep.
    int xianjiBreakNum = 0, xianjiItemNum = 0;
    void setXianjiPreview(int breakNum, int itemNum);

    /// The bonus wheel of the hero call that is being answered, and where it stops.
    std::optional<std::vector<protocol::ItemRewardBase>> extraSoulList;
    int extraSoulRand = 0;

private:
    HeroData() = default;
    void sortLists();
    HeroPtr putHero(const protocol::RoleData& role);
    HeroPtr putSoul(const protocol::RoleSoulData& soul);

    Heroes heros_, ghost_;
    std::unordered_map<int, TrainResult> trainResult_;
    int xianjiHero_ = 0;
    std::optional<XianjiResult> xianjiResult_;
};
