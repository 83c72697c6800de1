#pragma once

#include "scenes/union/UnionScene.h"

/// The offices that a lord can hold, one a page, and what they are good for.
class UnionOfficial : public UnionScene {
public:
    UnionOfficial();

    bool pageTurned(int) override { return true; }

protected:
    void shown() override;

private:
    void openOffices();
    void open(bool help);
    void setData(int office);
};
