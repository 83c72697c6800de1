#pragma once

/// Leads to every feature by its number.
class FunctionLaunchManager {
public:
    enum Feature {
        SHOW_PACK = 0,
        SHOW_LEVELUPGIFT = 1,
        SHOW_BLOOD = 2,
        SHOW_QIANG_HUA = 3,
        SHOW_BAI_TIE = 4,
        SHOW_ZHENG_TAO = 5,
        SHOW_MI_CE = 6,
        SHOW_CAN_ZHANG = 7,
        SHOW_ZHAO_MU = 8,
        SHOW_TU_PO = 9,
        SHOW_SKILL = 10,
        SHOW_HERO = 11,
        SHOW_TUPU = 12,
        SHOW_FRIEND = 13,
        SHOW_CONFIG = 14,
        SHOW_HELP = 15,
        SHOW_GONGGAO = 16,
        SHOW_CHONGZHI = 17,
        FORCEUPDATE = 18,
        SHOW_HORSE = 19,
        SHOW_HORSELIST = 20,
        SHOW_ENERGYTAB = 21,
        SHOW_EMPTYARRANGE = 22,
        SHOW_MISSION = 23,
        SHOW_RANKSCORE = 24,
        SHOW_SHOPHERO = 25,
        SHOW_UPGRADESTAR = 26,
        SHOW_JIANGXINGLU = 27,
        SHOW_GENERALSTAR = 28,
        SHOW_PRESTIGE_SHOP = 29,
        SHOW_GRAINTAB = 30,
        SHOW_TAOYUAN = 31,
        SHOW_UNION = 32,
        SHOW_CORNUCIPIA = 33,
    };
    using Action = std::function<void()>;

    static constexpr int FEATURES = SHOW_CORNUCIPIA + 1;

    /// Opens the feature, or tells what it still takes, as things stand when the action runs.
    static Action getFunctionByType(int feature);
    /// Opens it whatever the player's level; who offers it has checked that, or the server has.
    static void open(Feature feature);

    /// As `SHOW_BLOOD`, but the challenge is not marked for refreshing.
    static void showGates();

    /// Announces new features; in mode 1 only notes that they are known.
    static void checkFunctionGuide(int mode = 0);
    /// The feature is still to be announced.
    static bool hasShow(int feature);
};
