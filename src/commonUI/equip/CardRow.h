#pragma once

#include "module/vo/ItemVo.h"
#include "module/vo/SkillVo.h"
#include "uiComponent/BasicItem.h"

/// Marks what a piece of equipment is good for.
void showMark(rt::Clip& mark, const ItemVo& equip);
/// Marks what a skill does.
void showMark(rt::Clip& mark, const SkillVo& skill);
/// Shows the refining step on its badge; none below the first step.
void showStep(View& view, std::string_view badge, int step);
/// The step of a card of the two best qualities; 0 for all others.
int refinedStep(const ObjectPtr& card);
/// A skill's strength: a number for one that hits, a percentage for the others.
std::string strengthOf(const SkillVo& skill);
/// The same with whom it hits.
std::string effectOf(const SkillVo& skill);

/// A list row about an owned card, in the colours of its quality.
class CardRow : public BasicItem {
public:
    using BasicItem::BasicItem;

protected:
    void showCard(const ObjectPtr& card);
    /// Leaves out the button for refining; the other one moves to the middle.
    void oneButton();
};
