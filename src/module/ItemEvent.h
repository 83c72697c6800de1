#pragma once

#include "module/vo/BuffVo.h"
#include "module/vo/ItemVo.h"

/// Events that cards, bag, skills, strategies and heroes share.
struct ItemEvent {
    /// Carries the id of the card.
    static constexpr std::string_view EQUIP_LEVEL = "equip_level";
    /// Carries the picked skills.
    static constexpr std::string_view SELECT_SKILL = "select_skill";
    /// Carries BuffPtr.
    static constexpr std::string_view SECRET_LEVEL = "SECRET_LEVEL";
    /// Carries Pick.
    static constexpr std::string_view SELECT_HUN_HERO = "SELECT_HUN_HERO";
    static constexpr std::string_view SKILL_UPGRADE = "SKILL_UPGRADE";
    static constexpr std::string_view UPDATE_ITEM_LIST = "UPDATE_ITEM_LIST";
    /// The offer of the first recharge. Opening carries the `StoreItem` that was pressed.
    static constexpr std::string_view OPEN_SHOUCHONG = "OPEN_SHOUCHONG", CLOSE_SHOUCHONG = "CLOSE_SHOUCHONG";
    /// Carries TransferPreview.
    static constexpr std::string_view SHOW_CHUAN_GONG = "SHOW_CHUAN_GONG";
    static constexpr std::string_view UPDATE_OTHER_ARRANGE = "UPDATE_OTHER_ARRANGE";
    /// Carries ItemPtr.
    static constexpr std::string_view CLOSE_QUICK_BUY = "CLOSE_QUICK_BUY";

    /// A hero, or one more of his souls, for a strategy.
    struct Pick {
        enum Kind { HERO, SOUL } type;
        /// The experience that he brings; hero or soul id; how many of these souls are taken by now.
        int add, id, count;
    };

    /// What the receiver of an experience transfer would reach.
    struct TransferPreview {
        int exp, lv;
    };
};
