#pragma once

#include "module/vo/ObjectVo.h"
#include "net/core.h"
#include "util/Held.h"

struct ItemVo;
struct UserUpdate;

/// What every screen asks about game objects: kind, record, names, colours; and the flags by which features
/// that do not know each other hand things over.
struct DataUtil {
    /// The first two digits of an id.
    enum Kind {
        HERO = 11,
        EQUIP = 13,
        SKILL = 15,
        FRAG = 20,
        ITEM = 21,
        SOUL = 34,
        HORSE = 53,
        HORSEFRAG = 54,
        STAR = 57,
        PATH = 80,
    };

    /// Currencies have ids too.
    static constexpr int SILVER = -11, INGOTS = -12, BEAST_SOULS = -15, PRESTIGE = -16;
    /// The reward window knows the results of the two pills by these ids.
    static constexpr int POTENTIAL_RESULT = -999, EXPERIENCE_RESULT = -998;
    // Chests and their keys
    static constexpr int MU_BOX_ID = 210015, MU_YAO = 210023;
    static constexpr int TONG_BOX_ID = 210012, TONG_YAO = 210024;
    static constexpr int YIN_BOX_ID = 210010, YIN_YAO = 210025;
    static constexpr int JIN_BOX_ID = 210018, JIN_YAO = 210026;
    static constexpr int UNIONFIGHT_BOX_ID = 210122, UNIONFIGHT_YAO = 210123;
    // Other items that screens know by name
    static constexpr int BAO_XIANG_ID = 210028, BAO_ZI_ID = 210013, TIAN_ZI_LING_ID = 210011;
    static constexpr int HU_FU_ID = 210005, CHUAN_ID = 210021, JUE_CHUAN_ID = 210016, LA_BA_ID = 210019;
    static constexpr int ZHENGTAOLING = 210045, TIAOZHANLING = 210046, JIEYUANSHI = 210047;
    // Campaign tasks whose first star opens a feature
    static constexpr int TASK_XU_YI = 190007, TASK_ZHANG_BAO = 190013;
    static constexpr int TASK_YU_DONG = 190010, TASK_YUAN_CHENG = 190014;

    /// A new card that fits an empty slot (1 to 13) of a formation place.
    struct Ware {
        int pos, sid, id, cid;
    };

    /// The login began inside the tutorial.
    static inline bool hasTutorial = false;
    /// The home screen has been shown.
    static inline bool inGame = false;
    /// True until the first login outside the tutorial.
    static inline bool firstGoIn = true;
    /// The hero list opens on this tab: 0 heroes, 1 souls.
    static inline int currentChannel = 0;
    /// Another player's line-up is open: destinies read his heroes and cards.
    static inline bool lookOtherInfo = false;
    /// The kind of slot whose card the information window shows.
    static inline Held<std::string> lookType;
    /// The new features that have been announced, by number.
    static inline std::map<int, bool> guideSteps;
    /// How many windows are open that hold back such announcements.
    static inline int loginGiftOpen = 0;
    static inline bool dailyFirstLogin = false;
    /// False after a fight: its screen goes on with the same chapter.
    static inline bool isFirst = true;
    /// From the request for a campaign fight on, the lord's new values wait for its drops in `userData`,
    /// which `MissionData` fills and empties.
    static inline bool doTask = false;
    static std::optional<UserUpdate> userData;
    static inline std::optional<Ware> wareObj;
    /// The card is being worn without the player's picking it.
    static inline Held<bool> isDropWare;

    static int getType(int id);
    /// "hero", "equip", "skill", "horse", "star"; "item" for every other kind.
    static std::string_view getTypeString(int kind);
    static std::string_view getQualityName(int quality);
    static std::string_view getQualityColor(int quality);
    static std::uint32_t getQualityColorValue(int quality);
    static std::string_view getGroupName(int camp);
    static std::string_view getTypeName(int equipType);

    /// The record of any id; never none.
    static ObjectPtr getItemDataById(int id);

    /// Uses a chest, a key or another item; offers the missing partner instead.
    static void openBox(const ItemVo& item);
    /// The other of a chest and its key; 0 for other items.
    static int boxPartner(int cid);
    /// Offers an item of the shop; `kind` says what runs short: 0 an item, 1 energy, 2 tokens.
    static void buyItemById(int cid, int kind = 0, int need = 1);
    /// Offers several items of which one will do.
    static void buyItemByIds(std::vector<int> cids);
    static void buyAlert();

    /// "99999", "10万", "3亿"
    static std::string translateNum(std::int64_t amount, bool force = false);
    static std::string translateDay(int day);
    static std::string numToPercent(double part);
    /// The longest beginning that fits a width in half characters; 0 is no limit.
    static std::string stringHandler(std::string_view text, int width);
    /// Rounded, so the two ends come half as often as the rest; lists are drawn from with `anyOf`.
    static int randomBetweenInt(int a, int b);

    static void setGuideData(const std::vector<protocol::GuideData>& list);
    /// Where the device keeps the player's mail.
    static std::string filePath();
    /// Replaces that file; false when it could not be written.
    static bool writeFile(std::string_view text);
    static bool needLowEffect();
    /// Whether the thing shown is the remembered card, and it can still be put on; if not, it is
    /// forgotten.
    static bool canWear(int shownCid);
    /// Puts the remembered card into its slot.
    static void wear();

    // Not called by the game.
    /// Forgets one account's state before another logs in.
    static void resetAll();
};
