#pragma once

#include "commonUI/task/ChapterStrip.h"

/// The dungeons' channel: those of one chain, and how long it stays open.
class ActiveTaskScene : public View {
public:
    /// `longer` is how much the screen exceeds the drawing.
    ActiveTaskScene(ChapterStrip& strip, double longer);

protected:
    void shown() override;
    void hidden() override;

private:
    void showTaskChannel();
    void changeTaskChain();
    void emptyList();
    void showSubTask();
    void setTaskChainDec();

    ChapterStrip& channelContainer_;
    bool tall_;
    /// None while no chain is shown.
    std::shared_ptr<View> info_;
};
