#pragma once

#include "uiComponent/View.h"

/// Players who hold a chip that can be won from them. The scene is away meanwhile.
class BookFightTab : public Window {
public:
    explicit BookFightTab(int chip);

    /// Shows those whom `EventData` has.
    static void open(int chip);

protected:
    void shown() override;
    void hidden() override;

private:
    void fill();
    void another();

    int chip_;
    double rowTaller_ = 0;
    bool asked_ = false;
    std::weak_ptr<rt::Node> scene_;
};
