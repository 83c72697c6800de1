#pragma once

#include "module/HeroData.h"
#include "uiComponent/View.h"

/// A hero in a list of which one is chosen; a second tap takes the choice back.
class HeroChoice : public View {
public:
    void setData(const HeroPtr& hero);

protected:
    using Chosen = int (HeroData::*)() const;
    using Choose = void (HeroData::*)(int heroId);

    /// Where `HeroData` keeps the choice.
    HeroChoice(Chosen chosen, Choose choose);

    /// The player has chosen this one.
    virtual void picked() {}

private:
    void light();
    void tapped();

    const Chosen chosen_;
    const Choose choose_;
    int id_ = 0;
};
