#pragma once

#include "runtime/Clip.h"
#include "runtime/Clock.h"

/// Evening over the river: a painted view in which mist drifts, lanterns rise, birds pass and a boat goes by.
///
/// It moves only while it is shown, and with few steps a second: slow things need no more.
class HomeScenery : public rt::Node {
public:
    HomeScenery();

protected:
    void arrived() override;
    void left() override;

private:
    struct Mover {
        rt::Clip* clip;
        /// Moves the clip to where it is at this time, in seconds.
        std::function<void(rt::Clip&, double)> at;
    };
    void add(std::string_view symbol, std::function<void(rt::Clip&, double)> at);
    void move();

    std::shared_ptr<rt::Node> land_;
    std::vector<Mover> movers_;
    rt::Clock::Call moving_ = 0;
};
