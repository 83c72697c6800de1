#pragma once

#include "module/vo/ObjectVo.h"
#include "uiComponent/View.h"

/// A window that takes the whole screen to present one who has come: his portrait in the light, his name,
/// the seal of his quality and his stats.
class Presentation : public Window {
protected:
    /// `card`: the group of the drawing that holds light, portrait and stats.
    Presentation(std::string_view symbol, std::string_view card);

    /// The path of a child of the card.
    std::string inCard(std::string_view path) const { return card_ + "." + std::string(path); }
    /// `border` and `badge` are the frames of his quality; a badge of 0 is none.
    void present(const ObjectVo& who, int border, int badge);
    /// Brings in the name, stamps the seal, and lets the stats and the card's child `last` follow.
    void enter(std::string_view last);

private:
    void fit();

    const std::string card_;
};
