#pragma once

/// What the tabs of the campaign screen's three channels tell their models, after the choice is stored there.
struct TaskEvent {
    static constexpr std::string_view CHANGE_TASKCHAIN = "change_taskchain";
    static constexpr std::string_view CHANGE_ACTIVECHAIN = "change_activechain";
    static constexpr std::string_view CHANGE_BOSSCHAIN = "CHANGE_BOSSCHAIN";
};
