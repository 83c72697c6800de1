#pragma once

/// What a step of the tutorial lights. The screens offer all but the buttons of the bottom bar.
enum class Aim {
    nothing,
    home,
    campaign,
    shop,
    more,
    taskFight,
    resultClose,
    rewardClose,
    highRecruit,
    newHeroClose,
    firstHero,
    secondHero,
    thirdHero,
    addHero,
    heroRow,
    heroOk,
    weaponSlot,
    cardRow,
    cardOk,
    pack,
};

/// What ends a step of the tutorial.
enum class Deed {
    // The script sees these by itself: its page is told, what is lit is pressed, the next step's aim has
    // come.
    told,
    press,
    nextAim,
    // Screens and replies say that these have happened.
    fightPlayed,
    named,
    heroPicked,
    heroPlaced,
    cardPicked,
    cardWorn,
};

/// One row of the tutorial's script.
struct TutorialStep {
    /// Where the guide stands.
    enum Place { top, belowInfo, middle, aboveBar, bottom };

    int number;
    Aim aim = Aim::nothing;
    Deed until = Deed::told;
    /// Where the script goes on when the aim stays away; the steps of one stretch share it.
    int back = 0;
    Place place = middle;
    /// She stands on the right of her words.
    bool right = false;

    /// None for a number that no script has.
    static const TutorialStep* of(int number);
};
