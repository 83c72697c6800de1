#pragma once

#include "uiComponent/View.h"

/// Nine cards, of which the lord may turn over as many as the server allows today.
class LoginGiftWindow : public Window {
public:
    LoginGiftWindow();

    /// Turns the card that has waited longest for its answer.
    void showSelectItem(int id, int count);

protected:
    void shown() override;
    void hidden() override;

private:
    enum class Card { covered, asked, open };
    /// What a card shows: won just now, won earlier today, or only what could have been won.
    enum class Fate { won, wonEarlier, missed };

    void layOutWon();
    std::vector<int> faceDown() const;
    void pick(int card);
    void turn(int card, int id, int count, Fate fate, Action done);
    void showFace(int card, int id, int count, Fate fate);
    void revealRest();
    void finish();

    std::array<Card, 9> cards_{};
    /// Cards that wait for their answer, the oldest first.
    std::vector<int> asked_;
    int left_, turning_ = 0;
};

/// Nothing while one is open.
void openLoginGiftWindow();
