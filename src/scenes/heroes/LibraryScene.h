#pragma once

#include <set>

#include "uiComponent/View.h"

/// The book of all heroes, equipment and skills: whom and what the player has met, and what was his.
class LibraryScene : public Scene {
public:
    LibraryScene();
    void kill() override;

protected:
    void shown() override;

private:
    void open(int tab);

    /// By table id; what was once the player's stays so, also when it is gone.
    std::set<int> met_, owned_;
};
