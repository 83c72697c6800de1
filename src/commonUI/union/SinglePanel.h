#pragma once

#include "uiComponent/View.h"

/// A league or a lord, and what he has earned in the war; the player's own row is red.
class SinglePanel : public View {
public:
    SinglePanel() : View("unionfight_item") { name = "SinglePanel"; }

    /// Without a third value it shows two cells.
    void setData(std::string_view id, std::string_view first, std::string_view second,
                 std::string_view third = {});

    /// A user's or a league's.
    std::string id;
    std::string mastername;
};
