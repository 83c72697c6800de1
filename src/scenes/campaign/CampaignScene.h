#pragma once

#include "commonUI/task/ChapterStrip.h"

/// The campaign: chapters and their fights, the boss ladder and the dungeons, one of them at a time.
class CampaignScene : public Scene {
public:
    enum Channel { TASK, BOSS, ACTIVE, CHANNELS };
    /// What it shows when it is next shown; who opens it sets this first.
    static inline Channel currentChannel = TASK;
    static void openOn(Channel channel);

    CampaignScene();

protected:
    void shown() override;
    void hidden() override;

private:
    void open(Channel channel);

    std::optional<ChapterStrip> channelContainer_;
    /// Each fills the strip when it comes onto the display, and empties it when it leaves.
    std::array<std::shared_ptr<View>, CHANNELS> channels_;
};
