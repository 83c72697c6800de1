#pragma once

#include "uiComponent/View.h"

/// All equipment by its kind: where enhancing, refining and selling begin.
class Zhuangbei : public Scene {
public:
    Zhuangbei();
    void kill() override;

protected:
    void shown() override;

private:
    void open(int channel);
    void build();
};
