#pragma once

#include "module/vo/BuffVo.h"
#include "module/vo/ItemVo.h"

/// Events that cards, bag, skills, strategies, heroes and the recharge window share.
struct ItemEvent {
    static constexpr std::string_view EQUIP_LEVEL = "equip_level";
    /// Carries std::vector<SkillPtr>.
    static constexpr std::string_view SELECT_SKILL = "select_skill";
    static constexpr std::string_view SKILL_UPGRADE = "SKILL_UPGRADE";
    static constexpr std::string_view UPDATE_ITEM_LIST = "UPDATE_ITEM_LIST";
    /// Carries BuffPtr.
    static constexpr std::string_view SECRET_LEVEL = "SECRET_LEVEL";
    /// Carries SelectedSoul.
    static constexpr std::string_view SELECT_HUN_HERO = "SELECT_HUN_HERO";
    /// Carries TransferPreview.
    static constexpr std::string_view SHOW_CHUAN_GONG = "SHOW_CHUAN_GONG";
    static constexpr std::string_view UPDATE_OTHER_ARRANGE = "UPDATE_OTHER_ARRANGE";
    static constexpr std::string_view OPEN_SHOUCHONG = "OPEN_SHOUCHONG";
    static constexpr std::string_view CLOSE_SHOUCHONG = "CLOSE_SHOUCHONG";
    /// Carries ItemPtr.
    static constexpr std::string_view CLOSE_QUICK_BUY = "CLOSE_QUICK_BUY";

    /// A hero (type 0) or one soul (1) chosen for a strategy, and the experience it adds.
    struct SelectedSoul {
        int type, add, id, count;
    };
    /// What the receiver of an experience transfer would reach.
    struct TransferPreview {
        int exp, lv;
    };
};
