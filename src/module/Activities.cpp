/*
 * Turns a day's bonuses into lines of text, and answers questions about beauties and recharge
 * tiers. A table pairs the key of each bonus with the field that holds it; Weekday::of walks the
 * table and joins the words of those that the day has. A new bonus needs only another row there,
 * with words under its key.
 */
#include "module/Activities.h"

#include "module/UserData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/activeText.h"

using namespace protocol;

namespace activity {
namespace {

/// One kind of bonus: the key of its words and the field that holds it.
struct Bonus {
    std::string_view key;
    // Just one of rate and number is set, by the two helpers below; words reads number whenever
    // rate is null, so a row with neither would dereference a null member pointer.
    Opt<float> ActiveWeek::* rate = nullptr;
    Opt<std::int32_t> ActiveWeek::* number = nullptr;
    std::string_view unit = {};

    /// "" when the day does not have it.
    std::string words(const ActiveWeek& day) const {
        if (rate) {
            // A rate is a factor, where 1 changes nothing: 1.5 gives words, 1 and 0 give none.
            const double value = (day.*rate).get();
            return value > 1 ? Locales::Get(key, {{"v1", DataUtil::numToPercent(value)}}) : "";
        }
        // Zero means that the day lacks the bonus. With the unit "%", a value of 20 is shown as
        // "20%".
        const int value = (day.*number).get();
        return value ? Locales::Get(key, {{"v1", std::to_string(value) + std::string(unit)}}) : "";
    }
};

Bonus rate(std::string_view key, Opt<float> ActiveWeek::* field) { return {.key = key, .rate = field}; }
Bonus number(std::string_view key, Opt<std::int32_t> ActiveWeek::* field, std::string_view unit = {}) {
    return {.key = key, .number = field, .unit = unit};
}

// The order here is the order of the lines on the page.
const std::array bonuses{
    rate("bloodgold", &ActiveWeek::bloodgold),
    number("bloodtime", &ActiveWeek::bloodtime),
    number("tasktimes", &ActiveWeek::tasktimes),
    rate("taskexp", &ActiveWeek::taskexp),
    rate("taskrolexp", &ActiveWeek::taskrolexp),
    rate("taskgold", &ActiveWeek::taskgold),
    number("strengthen", &ActiveWeek::strengthen),
    number("activebody", &ActiveWeek::activebody),
    number("buntimes", &ActiveWeek::buntimes),
    number("lingadd", &ActiveWeek::lingadd),
    number("lingtimes", &ActiveWeek::lingtimes),
    number("pktimes", &ActiveWeek::pktimes),
    rate("pkscore", &ActiveWeek::pkscore),
    number("fragprb", &ActiveWeek::fragprb),
    number("skillprob", &ActiveWeek::skillprob, "%"),
    number("loginmoney", &ActiveWeek::loginmoney),
    rate("vipscore", &ActiveWeek::vipscore),
};

}  // namespace

Weekday Weekday::of(const ActiveWeek& day) {
    std::string lines;
    // The break goes before every line but the first, so two bonuses A and B give "A<br/>B" and a
    // day without bonuses gives an empty text.
    for (const Bonus& bonus : bonuses)
        if (const std::string words = bonus.words(day); !words.empty())
            lines += (lines.empty() ? "" : "<br/>") + words;
    return {
        .title = std::string(activeText(day.nameid.get())), .des = std::move(lines), .weekday = day.weekday};
}

bool Beauties::isGuest(const Stage& stage) {
    // The host is known by name only. The test for an empty name keeps a beauty without a host
    // from matching while userName is still empty.
    return !stage.ownname.empty() && stage.ownname == UserData::gi().userName;
}

std::shared_ptr<Beauties::Stage> Beauties::find(int stageId) const {
    const auto found =
        std::ranges::find_if(meinvData, [&](const auto& one) { return one->stageid == stageId; });
    // Null for an unknown stage; otherwise the shared entry itself, so changes to it show in the
    // list.
    return found == meinvData.end() ? nullptr : *found;
}

bool RechargeTiers::isClaimed(const ActiveRecharge& tier) const {
    // A tier counts as claimed once its id is among the flags; whether it was reached is a
    // separate question, for isReached.
    return std::ranges::any_of(rechargeInfo.flag, [&](const RechargeFlag& one) { return one.id == tier.id; });
}

}  // namespace activity
