#pragma once

#include "module/UnionData.h"
#include "uiComponent/View.h"

/// A screen of the leagues, which grows with the display.
class UnionScene : public Scene {
protected:
    /// Draws these parts out as far as the display is longer than the drawing, but by no more than `most`.
    explicit UnionScene(std::string_view symbol,
                        std::initializer_list<std::string_view> growing = {"ground", "_mask"},
                        double most = 1e9);

    void shown() override;

    /// Makes this button lead back to the league's home.
    void homeButton(std::string_view path);

    /// Hears this answer of the server while it is shown; one that comes later is for nobody.
    template <class Reply, class F>
    void answer(F fn) {
        on(UnionData::gi(), Reply::messageInfo.name, [this, fn](const rt::ParamEvent& event) {
            if (onStage()) fn(*event.get<Reply>());
        });
    }

    /// By how much it has grown, in the drawing's own measure.
    const double longer_;
};

/// Two tabs, one of which is chosen.
struct UnionTabs {
    std::string_view first, second;
    void choose(View& view, bool second) const;
};
