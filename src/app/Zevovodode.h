#pragma once

#include "runtime/Clock.h"
#include "runtime/Node.h"

/// The document of an edition that greets with a picture and only then loads what the game needs. The game
/// starts when that is there and the screen has kept its size for 2 s.
class Zevovodode : public rt::Node {
public:
    /// Loads, then calls back.
    using Load = std::function<void(const std::function<void()>& loaded)>;

    explicit Zevovodode(Load load) : load_(std::move(load)) {}

protected:
    void arrived() override;

private:
    void showSplash();
    void await();
    void start();

    Load load_;
    bool complete_ = false;
    rt::Clock::Call settled_ = 0;
    std::shared_ptr<rt::Node> splash_;
};
