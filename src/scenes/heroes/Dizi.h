#pragma once

#include "uiComponent/View.h"

/// The player's heroes, and the souls of heroes: where training, transfer, recruiting and breakthrough begin.
class Dizi : public Scene {
public:
    Dizi();

    /// Shows the scene with the souls or with the heroes, also when it is there already.
    static void openOn(bool ghosts);
    /// Opens the tab that `DataUtil::currentChannel` asks for, once, and builds its list anew.
    void update();
    void kill() override;

protected:
    void shown() override;

private:
    void open(bool ghosts);
    void build(bool filtered = false);

    bool ghosts_ = false;
};
