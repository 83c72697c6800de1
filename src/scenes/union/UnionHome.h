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
    void setLeague(const protocol::SseLeagueLoad& league);
    void showApplications();
    void showNotice();
    void beginNotice();
    void endNotice();

    protocol::SseLeagueLoad league_;
    rt::TextField& notice_;
    /// On its way to the server.
    std::string changed_;
};
