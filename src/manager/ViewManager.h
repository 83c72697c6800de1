#pragma once

#include "runtime/TextField.h"

/// Fits drawings to the screen and shares the page indexes of heroes and formation places.
class ViewManager : public rt::Dispatcher {
public:
    static constexpr std::string_view PAGECHANGE = "pageChange", ARRANGEPAGECHANGE = "arrangePageChange";

    static ViewManager& gi();

    /// Scales and centres a drawing made for 640 × 960: between notice (mode 0) or info bar (mode 1) and
    /// bottom bar, or on the whole screen. Returns its scale.
    static double changeScale(rt::Node& view, int mode = 1, bool fullScreen = false);

    /// For drawings that grow with the screen: puts one of this height, 640 wide, below the info bar (mode 1)
    /// or the notice line (mode 0), and returns how much higher that space is, in the drawing's own measure.
    static double fillSpace(rt::Node& drawing, double height, int mode = 1);

    void setPage(int page, bool silent = false);
    int getArrangePage() const { return arrangePage_; }
    void setArrangePage(int page, bool silent = false);

    /// Where the pages of the activity scene begin, and how high they may be.
    int eventStartY = 0, eventContainerHeight = 0;

    // Not called by the game.
    /// Colours a text as the quality of this object.
    static void setTextColorById(int id, rt::TextField& field);
    int getPage() const { return page_; }

private:
    int page_ = 0, arrangePage_ = 0;
};
