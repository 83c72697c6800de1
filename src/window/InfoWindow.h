#pragma once

#include "module/vo/ObjectVo.h"
#include "uiComponent/View.h"

/// Tells all about one thing; there is only one such window at a time.
class InformationWindow : public Window {
public:
    using Window::Window;
    static bool isOpen() { return open_ > 0; }

protected:
    void shown() override { open_++; }
    void hidden() override { open_--; }

private:
    static inline int open_ = 0;
};

/// Whether only the first thing that can be done is offered, or two.
enum InfoButtons { ONE_BTN = 1, TWO_BTN = 2 };

/// What the player may do with the card that he looks at.
enum class InfoUse { improve, change, look };

/// Opens the window about a hero, a stack of souls, a card, a bag entry, a horse or a star, with one button
/// or two; nothing while one is open.
void openInfoWindow(const ObjectPtr& object, InfoButtons btnType = TWO_BTN,
                    InfoUse showType = InfoUse::improve);
/// The same only to look at it: what a tap on an icon opens.
void openItemInfo(const ObjectPtr& object);
