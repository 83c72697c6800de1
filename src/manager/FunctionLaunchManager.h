#pragma once

/// Leads to every feature by its number. Each feature puts its opener here; the table holds the conditions.
class FunctionLaunchManager {
public:
    enum Feature {
        SHOW_PACK,
        SHOW_LEVELUPGIFT,
        SHOW_BLOOD,
        SHOW_QIANG_HUA,
        SHOW_BAI_TIE,
        SHOW_ZHENG_TAO,
        SHOW_MI_CE,
        SHOW_CAN_ZHANG,
        SHOW_ZHAO_MU,
        SHOW_TU_PO,
        SHOW_SKILL,
        SHOW_HERO,
        SHOW_TUPU,
        SHOW_FRIEND,
        SHOW_CONFIG,
        SHOW_HELP,
        SHOW_GONGGAO,
        SHOW_CHONGZHI,
        FORCEUPDATE,
        SHOW_HORSE,
        SHOW_HORSELIST,
        SHOW_ENERGYTAB,
        SHOW_EMPTYARRANGE,
        SHOW_MISSION,
        SHOW_RANKSCORE,
        SHOW_SHOPHERO,
        SHOW_UPGRADESTAR,
        SHOW_JIANGXINGLU,
        SHOW_GENERALSTAR,
        SHOW_PRESTIGE_SHOP,
        SHOW_GRAINTAB,
        SHOW_TAOYUAN,
        SHOW_UNION,
        SHOW_CORNUCIPIA,
        FEATURES,
    };
    using Action = std::function<void()>;

    /// What the feature does once its condition holds.
    static void add(Feature feature, Action opener);
    /// Opens the feature, or tells what it still takes, as things stand when the action runs.
    static Action getFunctionByType(int feature);
    /// Opens it whatever the player's level; who offers it has checked that, or the server has.
    static void open(int feature);
    /// Tells that something has no screen yet.
    static void opensLater();

    /// Announces new features; in mode 1 only notes that they are known.
    static void checkFunctionGuide(int mode = 0);
    /// The announcements put themselves here.
    static inline std::function<void(int)> guide;
};
