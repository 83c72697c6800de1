#pragma once

#include "uiComponent/View.h"

/// Sells equipment or horses that nobody uses, as many at once as are ticked.
class SellScene : public Scene {
public:
    SellScene();

    /// "item" for equipment, "horse" for horses.
    void setType(std::string_view type);

protected:
    void shown() override;
    void hidden() override;

private:
    void build();
    void showSum();
    void confirm();
    void sell();
    std::vector<int>& chosen() const;

    bool horses_ = false;
};
