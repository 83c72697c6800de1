#pragma once

#include "module/vo/HorseVo.h"
#include "window/Presentation.h"

/// Presents a horse that has joined the stable, on the whole screen.
class ExchangeHorseWindow : public Presentation {
public:
    explicit ExchangeHorseWindow(const HorsePtr& horse);

protected:
    void shown() override;
};

void showExchangeHorseWindow(const HorsePtr& horse);
