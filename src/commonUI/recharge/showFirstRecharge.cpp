/*
 * Writes the names and icons of the first recharge rewards into a panel, four at most, choosing
 * the panel's frame by their number.
 */
#include "commonUI/recharge/showFirstRecharge.h"

#include "module/PayData.h"

void showFirstRecharge(View& view, const std::string& panel) {
    const auto& rewards = PayData::rewards();
    const int count = std::min(4, int(rewards.size()));
    // Four rewards use frame 1 and a single one frame 4; with none, 5 is clamped to 4.
    view.frame(panel, std::clamp(5 - count, 1, 4));
    for (int i = 0; i < count; ++i) {
        const std::string number = std::to_string(i + 1);
        view.text(panel + ".tf_item_" + number, rewards[size_t(i)].name);
        view.item(panel + ".ico_daoju_" + number, rewards[size_t(i)].value, true);
    }
}
