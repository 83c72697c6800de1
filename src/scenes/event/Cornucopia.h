#pragma once

#include "scenes/event/IEventTab.h"

/// The page of the treasure bowl: ingots go in, and more come out.
class Cornucopia : public IEventTab {
public:
    Cornucopia();

protected:
    void shown() override;

private:
    void open(int cost);
    void close();
    void tick();
    void use();
    void play();
    void gained();

    /// The price on show.
    int cost_ = 0;
    bool ticking_ = false;
};
