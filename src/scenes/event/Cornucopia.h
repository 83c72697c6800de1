#pragma once

#include "scenes/event/IEventTab.h"

/// The page of the treasure bowl: ingots go in, and more come out.
class Cornucopia : public IEventTab {
public:
    Cornucopia();

protected:
    void shown() override;

private:
    enum class Use { none, playing, sent };

    using IEventTab::setData;
    void setData();
    /// Without one the bowl is closed.
    void showPrice(std::optional<int> price);
    void arm();
    void tick();

    void onCornucopia();
    /// Lets ingots fly into the bowl, and returns how long that takes.
    double play();
    void send();
    void endUse();
    void callCornucopia();

    /// The price on show; nothing is spent without one.
    std::optional<int> price_;
    Use use_ = Use::none;
    rt::Clock::Call patience_ = 0;
    bool ticking_ = false;
};
