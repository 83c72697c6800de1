#pragma once

#include "module/HeroData.h"
#include "uiComponent/View.h"

/// A hero in a list of which one is chosen; a second tap takes the choice back.
class HeroChoice : public View {
public:
    void setData(const HeroPtr& hero);

protected:
    using Chosen = std::function<int(const HeroData&)>;
    using Choose = std::function<void(HeroData&, int heroId)>;

    /// Where the choice is kept: two members of `HeroData`, or functions that look elsewhere.
    HeroChoice(Chosen chosen, Choose choose);

    /// The player has chosen this one.
    virtual void picked() {}
    /// Shows whether this one is the chosen one.
    void light();

private:
    void tapped();

    const Chosen chosen_;
    const Choose choose_;
    int id_ = 0;
};
