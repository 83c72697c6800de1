#pragma once

#include "scenes/union/HallScene.h"

/// The home of the player's league: how it stands, its notice, and the ways to all that it offers.
class UnionHome : public HallScene {
public:
    UnionHome();

protected:
    void shown() override;

private:
    void addButtons();
    void showLeague();
    void setJiaobiao(size_t count);
    void showNotice(std::string_view words);
    void beginNotice();
    void endNotice();

    rt::TextField& notice_;
    /// So much of the notice is seen at a time.
    const double noticeHeight_;
    const double fullBar_;
};
