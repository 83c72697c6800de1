#pragma once

#include "runtime/Dispatcher.h"
#include "runtime/Geometry.h"

namespace rt {

class Node;

/// One step of the pointer, on its way through the display tree.
struct Touch {
    static constexpr std::string_view PRESS = "press", MOVE = "move", RELEASE = "release", TAP = "tap",
                                      /// Told only to the node itself.
        ENTER = "enter", LEAVE = "leave";
    enum Phase { bubble, capture };

    /// The topmost node under the pointer.
    Node* target;
    /// On the stage.
    Point position;
    /// Of a later one of several quick taps on one spot.
    bool later = false;
    bool stopped = false;

    /// Nobody further on the way hears of it.
    void stop() { stopped = true; }

    static std::string typeOf(std::string_view kind, Phase phase) {
        return phase == capture ? "capture:" + std::string(kind) : std::string(kind);
    }
    template <class F>
    static auto wrap(F fn) {
        return [fn = std::move(fn)](const ParamEvent& event) mutable {
            if constexpr (std::is_invocable_v<F, Touch&>)
                fn(**event.get<Touch*>());
            else
                fn();
        };
    }
};

}  // namespace rt
