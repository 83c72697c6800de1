#pragma once

#include "module/ItemEvent.h"
#include "module/vo/HeroVo.h"
#include "net/heroes.h"
#include "runtime/Dispatcher.h"

/// The card in slot 1 to 13 of a formation place: 1 to 3 skills, 4 weapon, 5 armour, 6 jewelry, 7 horse,
/// 8 to 13 general stars. 0 or less is an empty slot.
int slotOf(const protocol::ArrangeData& place, int sid);

/// What fits a slot, as the language file names it.
std::string_view slotKind(int sid);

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

/// The heroes, their souls and their formation; and another player's while his line-up is looked at.
class HeroData : public rt::Dispatcher {
public:
    static constexpr std::string_view HERO_CHANGE = "hero_change";
    static constexpr std::string_view SELECTED_HERO = "selected_hero";
    static constexpr std::string_view TRAIN_RESULT = "train_result";
    static constexpr std::string_view XIANJI_RESULT = "xianji_result";
    static constexpr std::string_view XIANJI_PREVIEW = "xianji_preview";
    static constexpr std::string_view ARRANGE_CHANEG = "arrange_change";
    /// The accepted values of a training have arrived.
    static constexpr std::string_view TRAIN_ACCEPTED = "train_accepted";
    /// A breakthrough has succeeded.
    static constexpr std::string_view HERO_BREAK = "hero_break";
    /// A hero was recruited from his souls.
    static constexpr std::string_view GHOST_RECALL = "ghost_recall";

    using Heroes = std::vector<HeroPtr>;
    using Arranges = std::vector<protocol::ArrangeData>;
    using Roles = std::vector<protocol::RoleData>;
    using Souls = std::vector<protocol::RoleSoulData>;

    /// The hero given up (oid) and the hero that gained (tid).
    struct XianjiResult {
        protocol::RoleData oid, tid;
    };
    /// A place of a formation with its hero, who may be missing.
    struct Info {
        HeroPtr hero;
        protocol::ArrangeData info;
    };
    /// What a hero carries, slot 1 first; an empty slot holds none.
    using Cards = std::array<ObjectPtr, 13>;
    /// The formation as two lists side by side.
    struct ArrangeLists {
        std::vector<int> hids, positions;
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
    /// Repeats the last hero call; none when the newest hero did not come from one.
    std::function<void()> callHeroFn;

    // ---- Formation ----

    /// The place on the formation screen; 0 for none, so that the next hero goes to a free one.
    int currentArrange = 0;
    /// The next formation counts as changed.
    bool forceUpdate = false;
    /// How many may be deployed, and which of the nine places are open (1).
    int maxArrange = 0;
    std::vector<int> arrangeSetting;
    /// The slot being changed, and the kind of card for it.
    int sid = 0;
    std::string slotType;

    /// As the server last sent it, places ascending.
    const Arranges& arrange() const { return arrange_; }
    void setArrange(Arranges places);
    /// Places of the formation with new cards.
    void mergeArrange(const Arranges& places);

    /// The hero chosen in a picker.
    int putUpHero() const { return putUpHero_; }
    void setPutUpHero(int heroId);
    /// Deploys him and asks the server.
    void changeArrange();
    /// Moves a hero in the editor; who stood there takes his place.
    void switchHeroByPos(int heroId, int position);
    /// Drops what the server has not confirmed.
    void resumeArrage();
    /// The edited formation: place to hero.
    const std::map<int, int>& arrangeData() const { return arrangeData_; }
    ArrangeLists getArrangeData() const;
    int getPosByHeroId(int heroId) const;
    const protocol::ArrangeData* getArrangeDataByPos(int position) const;
    std::optional<Info> getInfoByArrangeId(int position) const;
    /// Slot 1 is always the hero's own skill. A slot whose card is gone counts as empty from now on.
    Cards cardsAt(int position);

    std::vector<int> getStarTypesByPos(int position) const;
    int getStarTypeBySid(int position, int slot) const;
    /// Asks the server to put the card into the slot being changed.
    void changeArrangeItem(int cardId);
    /// Remembers a new card that fits an empty slot, for a young lord.
    void checkIsWareCard(int cardId, int cid) const;

    // ---- The player whose line-up is looked at ----

    int currentOtherArrange = 0;
    std::vector<protocol::CardData> otherCard;

    void setOtherHeros(const Roles& roles);
    void setOtherArrange(const Arranges& places);
    HeroPtr getOtherHeroById(int heroId) const { return find(otherHeros_, &HeroVo::id, heroId); }
    int getOtherPosByHeroId(int heroId) const;
    const protocol::ArrangeData* getOtherArrangeDataByPos(int position) const;
    std::optional<Info> getInfoByOtherArrangeId(int position) const;
    Cards otherCardsAt(int position) const;
    const protocol::CardData* getOtherCard(int id, bool byCid = false) const;
    bool checkOtherHeroHasCard(int heroId, int cid) const;
    Heroes getOtherTeam() const;

    // Offered, though the game itself has no use for it yet.
    const Heroes& otherHeros() const { return otherHeros_; }
    const Arranges& otherArrange() const { return otherArrange_; }

private:
    HeroData() = default;
    void sortLists();
    HeroPtr putHero(const protocol::RoleData& role);
    HeroPtr putSoul(const protocol::RoleSoulData& soul);
    void occupy();
    void showFirstPlace();
    int freePlace() const;

    Heroes heros_, ghost_, otherHeros_;
    std::unordered_map<int, TrainResult> trainResult_;
    int xianjiHero_ = 0, putUpHero_ = 0, lastSelectPos_ = 0;
    std::optional<XianjiResult> xianjiResult_;
    Arranges arrange_, otherArrange_;
    std::map<int, int> arrangeData_;
};
