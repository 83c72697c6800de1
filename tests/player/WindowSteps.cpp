// Steps that open the shared windows as models and screens do.

#include "module/Face.h"
#include "module/HeroData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "player/Finder.h"
#include "player/Step.h"
#include "util/DataUtil.h"
#include "window/InfoWindow.h"

namespace {

/// The player's own one, if he has it.
ObjectPtr owned(int cid) {
    // The first match wins, so the order decides what an id means: a hero comes before a ghost,
    // both before equipment and skill cards, and these before an item of the pack. The last line
    // asks for the general data of the id and is reached only when the player has nothing under
    // it.
    if (const ObjectPtr hero = HeroData::gi().getHeroById(cid)) return hero;
    if (const ObjectPtr soul = HeroData::gi().getGhostById(cid)) return soul;
    if (const ObjectPtr card = find(ItemData::gi().allEquips(), &ItemVo::cid, cid)) return card;
    if (const ObjectPtr card = find(SkillData::gi().skills(), &SkillVo::cid, cid)) return card;
    if (const ObjectPtr item = ItemData::gi().getPackItemByIndex(cid)) return item;
    return DataUtil::getItemDataById(cid);
}

// Takes every second word from `first` on, so two calls split a list of pairs. For `drops 5 1 8
// 3`, numbers(step, 0) gives the ids 5 and 8, and numbers(step, 1) the counts 1 and 3.
std::vector<int> numbers(const Step& step, size_t first) {
    std::vector<int> result;
    for (size_t i = first; i < step.words.size(); i += 2) result.push_back(int(step.number(i)));
    return result;
}

const StepTable::Steps steps{
    {"apart", "NAME OTHER", "both can be seen, and neither lies over the other",
     [](const Step& step) {
         const auto seen = [&step](size_t word) { return finder::seen(finder::need(step.word(word))); };
         if (!seen(0).intersected(seen(1)).empty()) throw StepFailed("they overlap");
     }},
    {"reward", "ID COUNT", "opens the reward window",
     [](const Step& step) { Face::gi().reward(int(step.number(0)), int(step.number(1)), ""); }},
    {"gain", "ID COUNT", "shows what a visit brought",
     [](const Step& step) { Face::gi().gain(int(step.number(0)), int(step.number(1))); }},
    {"drops", "ID COUNT...", "opens the window of several drops",
     [](const Step& step) { Face::gi().drops(numbers(step, 0), numbers(step, 1)); }},
    {"quick-buy", "KIND NEED ID, or one ID...", "opens a quick-buy window",
     [](const Step& step) {
         // The story names KIND and NEED first, but buyItemById wants the id first: `quick-buy 2 5
         // 210004` calls it with 210004, 2, 5. After `one` the ids begin at word 1.
         if (step.word(0) != "one")
             return DataUtil::buyItemById(int(step.number(2)), int(step.number(0)), int(step.number(1)));
         std::vector<int> ids;
         for (size_t i = 1; i < step.words.size(); i++) ids.push_back(int(step.number(i)));
         DataUtil::buyItemByIds(ids);
     }},
    {"info", "ID BUTTONS [change|look]", "opens the information window",
     [](const Step& step) {
         // The third word may be left out; then, as for a word other than `look` or `change`, the
         // window opens for improving.
         const std::string use = step.words.size() > 2 ? step.words[2] : "";
         openInfoWindow(owned(int(step.number(0))), InfoButtons(step.number(1)),
                        use == "look"     ? InfoUse::look
                        : use == "change" ? InfoUse::change
                                          : InfoUse::improve);
     }},
};

}  // namespace
