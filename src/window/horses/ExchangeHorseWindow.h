#pragma once

#include "module/vo/HorseVo.h"
#include "uiComponent/View.h"

/// Presents a horse that has joined the stable, on the whole screen.
class ExchangeHorseWindow : public Window {
public:
    explicit ExchangeHorseWindow(const HorsePtr& horse);

protected:
    void shown() override;

private:
    void fit();
};

void showExchangeHorseWindow(const HorsePtr& horse);
