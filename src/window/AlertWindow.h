#pragma once

#include "manager/WindowManager.h"

/// The shared prompt with two buttons; its second layout also shows what a first recharge brings.
class AlertWindow : public Window {
public:
    AlertWindow();

    void show(Alert alert);

private:
    /// Places in the plain layout as drawn, from which every message is laid out anew.
    struct Drawn {
        double ground, text, left, right;
    };

    void fit();
    void answer(const Action& action);

    std::shared_ptr<View> plain_, recharge_;
    Drawn drawn_;
    Alert alert_;
};
