#pragma once

#include "commonUI/horses/ChipItem.h"

class BitmapMovie;

/// The travel board: pieces are found on the way or bought, turned into beast souls, and exchanged for
/// horses.
class HorseScene : public Scene {
public:
    HorseScene();

protected:
    void shown() override;

private:
    void layOut();
    void fill();
    void moveTraveller();

    void tapped(const ChipItem& chip);
    void travelOnce(const HorseChipEntry& place);
    void travelFar();
    void setTravelling(bool travelling);
    void replay();

    void offerPiece(const HorseChipEntry& place);
    void buy(const HorseChipEntry& place);
    void buyAll();
    void convert();
    void exchange();
    void playEffect();

    std::vector<ChipItem> chips_;
    std::shared_ptr<BitmapMovie> effect_;
    /// Where the next effect plays; 0: nowhere.
    int needShowEffectPos_ = 0;
    /// From the request for ten steps until the last of them has been shown.
    bool travelling_ = false;
    rt::Clock::Call nextStep_ = 0;
};
