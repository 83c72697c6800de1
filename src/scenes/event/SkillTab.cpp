/*
 * Lays a skill's chips around its picture and lets the lord join them, or look for the missing
 * ones. The constructor builds an empty page; `setData` then fixes the skill, makes the chips'
 * icons and starts to listen, and from there SKILLCHIP_UPDATE redraws the counts. A tap on a
 * missing chip sets `wanted_` and asks for its holders, and the answer opens BookFightTab for that
 * chip.
 */
#include "scenes/event/SkillTab.h"

#include "manager/SoundManager.h"
#include "manager/WebManager.h"
#include "module/SkillData.h"
#include "scenes/event/BookFightTab.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

constexpr int slots = 6;

std::string slot(int number) { return numbered("main.canpian_", number); }

/// Where so many chips lie, so that they stand evenly around the skill.
std::vector<int> places(size_t chips) {
    // Other counts give no places, and the loops over the result then touch no chip. Chips are
    // laid in list order: of three, the second lies in place 3.
    switch (chips) {
        case 2:
            return {1, 4};
        case 3:
            return {1, 3, 5};
        case 4:
            return {2, 3, 5, 6};
        case 5:
            return {1, 2, 3, 5, 6};
        case 6:
            return {1, 2, 3, 4, 5, 6};
        default:
            return {};
    }
}

/// A chip in its place around the skill.
class SkillChipIcon : public View {
public:
    /// Each of a skill's chips, counted from 0, is torn in its own way.
    SkillChipIcon(size_t index, int chip) : View(numbered("canpian", index + 1)) {
        name = "SkillChipIcon";
        // It bears the end of its name: the rest is the skill's.
        const std::string chipName = DataUtil::getItemDataById(chip)->name();
        // The mark takes more than one byte, so its whole size is skipped. A name without it falls
        // back to the number: index 0 shows 1.
        const size_t dot = chipName.rfind(nameDot);
        text("tf", dot == chipName.npos ? std::to_string(index + 1) : chipName.substr(dot + nameDot.size()));
    }

    void setData(int held) {
        art().gotoFrame(held > 0 ? 1 : 2);
        text("tf").setColor(rt::Color::rgb(held > 0 ? 0x5a1a0c : 0xdcc8ec));
    }

private:
    static constexpr std::string_view nameDot = "·";
};

}  // namespace

SkillTab::SkillTab() : IEventTab("canzhang_ui") {
    name = "SkillTab";
    const double taller = dress("event/chips.jpg");
    // A page with 380 to spare uses the second frame, others enlarge the first. With 300 the scale
    // is 1 + 0.25 * 300 / 460, about 1.16, and the ring goes down 150; with 400 just the remaining
    // 20 are halved, to 10.
    const double taken = heighten("main", 380, taller);
    if (taken == 0) enlarge("main", {320, 318}, 1.25, taller);
    shift(*this, "main", 0, (taller - taken) / 2);
    shift(*this, "btn_make", 0, taller);
    for (int number = 1; number <= slots; number++) hide(slot(number));
    button("btn_make", Locales::Get("拼合残章"), [this] { make(); });
}

void SkillTab::setData(const Params& params) {
    id_ = params.sid;
    const auto& chips = SkillData::gi().getChipsBySkillId(id_);
    const std::vector<int> used = places(chips.size());
    for (size_t i = 0; i < used.size(); i++) {
        show(slot(used[i]));
        child(slot(used[i]) + "._mask").make<SkillChipIcon>(i, chips[i].id);
        tap(slot(used[i]), [this, i] { tapChip(i); });
    }
    tap("main.bookContainer", [this] {
        SoundManager::getInstance().play("clickbook");
        openItemInfo(SkillData::getSkillDataByCid(id_));
    });
    update();
    on(SkillData::gi(), SkillData::SKILLCHIP_UPDATE, [this] { update(); });
    on(SkillData::gi(), ItemEvent::SKILL_UPGRADE, [this] { showSkill(); });
    on(EventData::gi(), EventData::FRAGUSERLIST, [this] {
        // Taking `wanted_` back to 0 lets one request open one page; a list that comes while it is
        // 0 opens none.
        if (const int chip = std::exchange(wanted_, 0)) BookFightTab::open(chip);
    });
    WebManager::gi().onFailed<protocol::SseFragUser>(*this, [this] { wanted_ = 0; });
}

// ---- Showing ----

void SkillTab::update() {
    const auto& chips = SkillData::gi().getChipsBySkillId(id_);
    const std::vector<int> used = places(chips.size());
    for (size_t i = 0; i < used.size(); i++) {
        const int held = chips[i].num;
        // The icon is found by its `name`, so `setData` must have made it before this runs.
        child<SkillChipIcon>(slot(used[i]) + "._mask.SkillChipIcon").setData(held);
        show(slot(used[i]) + ".numMc", held > 0);
        text(slot(used[i]) + ".numMc.tf", held);
    }
    button("btn_make").setIsDisable(!complete());
    showSkill();
}

void SkillTab::showSkill() {
    item("main.bookContainer", id_);
    text("tf_skill", SkillData::getSkillNameById(id_));
    const int cards = SkillData::gi().getSkillCountById(id_);
    show("main.bookNum", cards != 0);
    text("main.bookNum.tf", cards);
}

// ---- Doing ----

bool SkillTab::complete() const {
    return std::ranges::all_of(SkillData::gi().getChipsBySkillId(id_),
                               [](const SkillData::Chip& chip) { return chip.num > 0; });
}

void SkillTab::make() {
    if (!complete()) return showTip("拼合需要集齐每种残章各一个");
    if (const int recipe = SkillData::gi().getComposeId(id_)) WebManager::gi().composeFrag(recipe);
}

void SkillTab::tapChip(size_t index) {
    // `index` was stored with the tap, so it has to mean the same chip in the list as when
    // `setData` ran.
    const SkillData::Chip& chip = SkillData::gi().getChipsBySkillId(id_)[index];
    if (chip.num > 0) return showTip("已拥有该残章");
    wanted_ = chip.id;
    WebManager::gi().getFragUserList(chip.id);
}
