#pragma once

#include "uiComponent/View.h"

/// Offers two ways to buy pieces of the travel board, with what they cost.
class ZuoqiBuyChipWindow : public Window {
public:
    struct Choice {
        /// The piece as an item.
        int id = 0;
        std::string title, text, left, right;
        /// What all missing pieces cost, if they are offered, and this one.
        std::string total, price;
        Action onLeft, onRight;
    };

    ZuoqiBuyChipWindow();

    void setData(Choice choice);

private:
    void lengthen(bool total);
    void answer(std::string_view path, const std::string& label, Action action);

    double height_, buttonsY_;
};

void twoBtnChoiceWindow(ZuoqiBuyChipWindow::Choice choice);
