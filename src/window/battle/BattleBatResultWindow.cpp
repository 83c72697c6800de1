/*
 * Turns the results of a sweep into a scrolling list with one row per fight. A row first drops the
 * rewards that have no name to show, then uses what remains for both icons and text, and finally
 * takes its height from the text. The window adds up the heights of the finished rows, fits itself
 * to the sum, and only then places them.
 */
#include "window/battle/BattleBatResultWindow.h"

#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "module/header/TaskHeader.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/shorten.h"

namespace {

using Drops = std::vector<protocol::ItemRewardBase>;

constexpr double margin = 16, gap = 10;

/// So many to a line, so that none is parted from its number.
std::string joined(const std::vector<std::string>& words, size_t perLine) {
    // Five words at 2 to a line become "a,b,<br>c,d,<br>e". `perLine` must not be 0, as it is a
    // divisor.
    std::string text;
    for (size_t i = 0; i < words.size(); i++) text += (i == 0 ? "" : i % perLine ? "," : ",<br>") + words[i];
    return text;
}

/// Empty for what is not listed, such as silver.
std::string nameOf(int id) {
    switch (DataUtil::getType(id)) {
        case DataUtil::ITEM:
        case DataUtil::EQUIP:
        case DataUtil::SKILL:
        case DataUtil::FRAG:
            return DataUtil::getItemDataById(id)->name();
        case DataUtil::SOUL:
            return HeroData::getHeroNameById(HeroData::getHidByGhostId(id)) + Locales::Get("魂魄");
        default:
            return {};
    }
}

// Expects a list already rid of nameless drops; otherwise a number would stand there without a
// name.
std::string dropsOf(const Drops& listed) {
    if (listed.empty()) return {};
    std::vector<std::string> words;
    for (const protocol::ItemRewardBase& drop : listed)
        words.push_back(std::to_string(drop.itemcnt) + Locales::Get("个") + nameOf(int(drop.itemid)));
    return Locales::Get("意外获得：") + "<font color = '#ccff00'>" + joined(words, 2) + "</font>";
}

class BattleItem : public View {
public:
    BattleItem(size_t number, const protocol::BattleResultBat& fight,
               const BattleBatResultWindow::Roles& heroes)
        : View("battleBatItem") {
        name = "BattleItem";
        text("title", Locales::Get("battleN", {{"v1", int(number)}}));
        std::vector<std::string> gains;
        // The fight carries a single experience value, so every hero is listed with the same gain.
        for (const protocol::RoleData& role : heroes)
            gains.push_back(HeroData::getHeroNameById(role.rid) + "+" + std::to_string(fight.rolexp));
        // A copy, because the fight is const and the filter below removes entries.
        Drops listed = fight.droplist;
        std::erase_if(listed, [](const auto& drop) { return nameOf(int(drop.itemid)).empty(); });
        picture(listed);
        const std::string drops = dropsOf(listed);
        rt::TextField& words = markup(
            "msg", Locales::Get("主公经验") + " +" + std::to_string(fight.xp) + "\t" + Locales::Get("银两") +
                       " +" + std::to_string(fight.gold) + "<br>" + Locales::Get("武将经验：") + "<br>" +
                       joined(gains, 3) + (drops.empty() ? "" : "<br>" + drops));
        // The ground takes its height from the field, and `pitch` from the ground, so this order
        // matters. Text 100 high in a field at y 40 gives a field of 116, a ground of 156 and a
        // pitch of 166.
        words.setHeight(words.textHeight() + margin);
        child("ground").setHeight(words.y() + words.height());
    }

    /// From its top to the next row's.
    double pitch() const { return child("ground").height() + gap; }

private:
    /// The first two, at the right end.
    void picture(const Drops& listed) {
        constexpr size_t places = 2;
        // One drop leaves 1 place free: the first slot is hidden and the second shows `listed[0]`.
        // With three drops both slots are filled and the third is named in the text alone.
        const size_t free = places - std::min(listed.size(), places);
        for (size_t place = 0; place < places; place++) {
            const std::string slot = numbered("drop", int(place) + 1);
            show(slot, place >= free);
            if (place >= free) item(slot, int(listed[place - free].itemid));
        }
    }
};

}  // namespace

BattleBatResultWindow::BattleBatResultWindow(const Fights& fights, std::string_view title,
                                             const Roles& heroes)
    : Window("battleBat") {
    name = "BattleBatResultWindow";
    closeButton();
    button("btn_chongzhi", Locales::Get("关闭"), [this] { close(); });
    text("tf_title", title);

    std::vector<std::shared_ptr<BattleItem>> rows;
    double high = 0;
    for (const protocol::BattleResultBat& fight : fights) {
        // The number counts from 1, as `size()` is read before the row is added.
        rows.push_back(std::make_shared<BattleItem>(rows.size() + 1, fight, heroes));
        high += rows.back()->pitch();
    }
    // The list's view is read after this, so that the rows start from the fitted layout.
    fitToContent(*this, high, {"btn_chongzhi"});
    ScrollContainer& shown = list("_mask");
    double y = shown.view().y;
    // `exchange` hands over the old y and stores the next: from 100, with pitches 166 and 140, the
    // rows stand at 100 and 266, and y ends at 406.
    for (const auto& row : rows) shown.addItem(row, shown.view().x, std::exchange(y, y + row->pitch()));
}

void showBattleBatResultWindow(const BattleBatResultWindow::Fights& fights, int task,
                               const BattleBatResultWindow::Roles& heroes) {
    const std::string name(ConfigData::table(ConfigData::LEVEL_TXT).row(task).text(TaskHeader::name));
    WindowManager::gi().addWindow(
        std::make_shared<BattleBatResultWindow>(fights, Locales::Get("连闯") + "【" + name + "】", heroes));
}
