#pragma once

#include "uiComponent/View.h"

/// What the results of all fights share: the ground over the whole screen, and how a victory arrives.
class ResultPanel : public View {
protected:
    /// The drawing is 640 wide and so high; it is made as wide as the screen where that is high enough.
    ResultPanel(std::string_view symbol, double height);

    /// How much higher the screen is, in the drawing's own measure.
    double spare() const { return spare_; }
    void greyGround();

    /// The title slides in from the right, and a burst goes off around this point of it.
    void bringIn(std::string_view title, rt::Point burst);
    /// Of "star1" to "star3" in `holder` the first `count` fall into place, one after the other.
    void showStars(std::string_view holder, int count, double delay);

private:
    double spare_;
    std::shared_ptr<rt::Clip> ground_, host_;
};
