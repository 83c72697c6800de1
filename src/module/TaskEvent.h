#pragma once

/// What the three channels of the campaign screen hear from their models.
struct TaskEvent {
    /// A tab of the strip has selected its chain.
    static constexpr std::string_view CHANGE_TASKCHAIN = "change_taskchain",
                                      CHANGE_BOSSCHAIN = "CHANGE_BOSSCHAIN",
                                      CHANGE_ACTIVECHAIN = "change_activechain";
    /// A card of the ladder was tapped; the cards have settled on one. Both carry its place.
    static constexpr std::string_view SELECT_BOSS = "SELECT_BOSS", PAGE_DATA = "PAGE_DATA";
    /// A refresh has been bought, or the ladder has been loaded anew.
    static constexpr std::string_view BOSS_UPDATE = "BOSS_UPDATE";
};
