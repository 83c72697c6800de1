#pragma once

#include "scenes/event/IEventTab.h"

class GrainRoad;

/// The page of the grain escort: what is left of the day, and the way onto the road.
class GrainTab : public IEventTab {
public:
    GrainTab();

protected:
    void shown() override;

private:
    void turned();
    void loaded();
    void showCounts();
    void showRoad();

    bool ready_ = false;
    std::shared_ptr<GrainRoad> road_;
};
