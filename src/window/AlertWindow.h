#pragma once

#include "manager/WindowManager.h"

/// The shared prompt with two buttons; its second layout also shows what a first recharge brings.
class AlertWindow : public Window {
public:
    AlertWindow();

    void show(Alert alert);
    /// Fills a `first_recharge` row of any view with what the first recharge brings.
    static void itemHandler(View& view, const std::string& row);

private:
    /// Places as drawn, from which every message is laid out anew.
    struct Drawn {
        double ground, top, text, left, right;
        /// The height of the text above the rewards.
        double shortText;
    };

    void fit();
    void answer(const Action& action);

    std::shared_ptr<View> plain_, recharge_;
    Drawn drawn_;
    Alert alert_;
};
