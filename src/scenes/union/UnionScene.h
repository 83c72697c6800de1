#pragma once

#include "module/UnionData.h"
#include "uiComponent/View.h"

/// A screen of the leagues with a list, which grows with the display.
class UnionScene : public Scene {
protected:
    /// Draws these parts out as far as the display is longer than the drawing.
    explicit UnionScene(std::string_view symbol,
                        std::initializer_list<std::string_view> growing = {"ground", "_mask"});

    void shown() override;

    /// Makes this button lead back to the league's home.
    void homeButton(std::string_view path);

    /// Hears this answer of the server while it is shown; it asks again when it comes back.
    template <class Reply, class F>
    void answer(F fn) {
        UnionData::gi().onReply<Reply>(*this, [this, fn](const Reply& reply) {
            if (onStage()) fn(reply);
        });
    }

    /// By how much it has grown, in the drawing's own measure.
    const double longer_;
};
