/*
 * Trains the selected hero in two steps: `SelectTab` pays for a way of training, and `ResultTab`
 * takes or leaves the change that comes back. `refresh` picks the tab by asking `HeroData` for an
 * open result of `selectHero`, so a showing, an answer and a reconnection all pass the same test.
 * Both tabs are made once and exchanged by `put`, while the scene around them shows the stats and
 * the potential.
 */
#include "scenes/heroes/PeiYang.h"

#include "Tool/ZavarerLog.h"
#include "commonUI/heroes/showPortrait.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/GameConstData.h"
#include "module/HeroData.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "uiComponent/ink.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

constexpr rt::Color gain = rt::Color::rgb(0x009900), loss = rt::Color::rgb(0x990000);

/// By `seleType`, from 1.
constexpr std::string_view modeNames[] = {"培养", "培养10次", "精心培养", "精心培养10次"};

// Ties a row of the drawing to the hero's stat and to its change in a result. The change is
// optional, and `showHero` counts a missing one as 0.
struct Stat {
    std::string_view row, label;
    int HeroVo::* value;
    std::optional<int> TrainResult::* change;
};

constexpr Stat stats[] = {
    {"life", "生命", &HeroVo::life, &TrainResult::xue},
    {"attack", "攻击", &HeroVo::attack, &TrainResult::gong},
    {"defence", "防御", &HeroVo::defence, &TrainResult::fang},
    {"intelligence", "智力", &HeroVo::intelligence, &TrainResult::nei},
};

int pillsHeld() { return ItemData::gi().getItemNumByCid(GameConstData::trainItemid); }

std::string pillIcon() { return DataUtil::getItemDataById(GameConstData::trainItemid)->getIcon(); }

void goBack() { ScenesManager::gi().goBack(); }

/// Chooses how to train, and starts it.
class SelectTab : public View {
public:
    SelectTab() : View("peiyang_select") {
        name = "SelectTab";
        for (int mode = 1; mode <= 4; mode++) {
            // Modes count from 1 and `modeNames` from 0, hence the step back by one. The handler
            // copies `mode`, since the loop variable is gone when it runs.
            button(clipOf(mode), Locales::Get(modeNames[mode - 1]), [this, mode] { choose(mode); });
            showPrice(clipOf(mode), TrainMode(mode));
        }
        button("btn_peiyang", Locales::Get("培养"), train);
        button("btn_back", Locales::Get("返回"), goBack);
        button("btn_close", Locales::Get("关闭"), goBack);
    }

protected:
    // Marks the button of the way that was used last, which may have been for another hero.
    void shown() override { choose(PeiYang::seleType); }

private:
    static std::string clipOf(int mode) { return numbered("mode", mode); }

    void showPrice(const std::string& mode, TrainMode way) {
        picture(mode + ".pills.pic", pillIcon());
        text(mode + ".pills.tf", way.times);
        text(mode + ".cash.tf", way.cash());
        show(mode + ".cash", way.advance);
        // Without a price in cash the pills move right by half the width of the hidden part, 40
        // for a width of 80, to stand in the middle.
        if (!way.advance) shift(*this, mode + ".pills", child(mode + ".cash").width() / 2, 0);
    }

    void choose(int chosen) {
        PeiYang::seleType = chosen;
        for (int mode = 1; mode <= 4; mode++)
            button(clipOf(mode))
                .changeButtonMode(mode == chosen ? BaseButton::BTNMODE_DOWN : BaseButton::BTNMODE_UP);
    }

    // Pills are tested before cash, and either shortage ends the attempt before a request goes
    // out. A way without cash costs 0, so it passes the second test and is not logged.
    static void train() {
        const TrainMode mode(PeiYang::seleType);
        if (pillsHeld() < mode.times) return showTip("培养丹不足！");
        if (UserData::gi().cash < mode.cash()) return DataUtil::buyAlert();
        WebManager::gi().peiYang(HeroData::gi().selectHero, PeiYang::seleType);
        if (mode.cash()) ZavarerLog::logPay("trainHero", mode.cash());
    }
};

/// Takes the result or leaves it.
class ResultTab : public View {
public:
    explicit ResultTab(Action rejected) : View("peiyang_result") {
        name = "ResultTab";
        button("btn_accept", Locales::Get("接受"), [] { WebManager::gi().sendTrainAccept(true); });
        // The result has to be dropped here, or the next `refresh` would find it and bring this
        // tab back. Accepting leaves that to the answer, `TRAIN_ACCEPTED`.
        button("btn_reject", Locales::Get("放弃"), [rejected = std::move(rejected)] {
            WebManager::gi().sendTrainAccept(false);
            HeroData::gi().setTrainResultByHeroId(HeroData::gi().selectHero, {});
            rejected();
        });
        button("btn_back", Locales::Get("返回"), goBack);
    }
};

// The sign is written by hand in front of the absolute value: 7 gives "+7", -7 gives "-7", and 0
// gives no text.
std::string signedText(int change) {
    if (change == 0) return "";
    return (change > 0 ? "+" : "-") + std::to_string(std::abs(change));
}

}  // namespace

PeiYang::PeiYang() : Scene("peiyang_ui", Fit::none) {
    lengthen(*this, fillSpace());
    for (const Stat& stat : stats) text(std::string(stat.row) + ".tf_label", Locales::Get(stat.label));
    text("means.tf_qianli_const", Locales::Get("潜力："));
    text("means.tf_dan_const", Locales::Get("培养丹") + "：");
    picture("means.pill", pillIcon());

    selectTab_ = std::make_shared<SelectTab>();
    resultTab_ = std::make_shared<ResultTab>([this] { showSelectTab(); });
    // The clip `tab` in the drawing only marks the place where either tab will stand.
    for (const auto& tab : {selectTab_, resultTab_}) tab->setPosition(child("tab").position());

    // A late result may belong to another hero than the one shown.
    on(HeroData::gi(), HeroData::TRAIN_RESULT, [this] { refresh(); });
    on(HeroData::gi(), HeroData::TRAIN_ACCEPTED, [this] {
        // This is read before `refresh`, which may take the result tab off the stage. Only a
        // result that was on view lets its new numbers move in.
        const bool taken = resultTab_->onStage();
        refresh();
        if (!taken) return;
        for (const Stat& stat : stats) arrive(child(std::string(stat.row) + ".tf_new"));
    });
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, [this] { text("means.tf_dan", pillsHeld()); });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] { refresh(); });
}

void PeiYang::shown() { refresh(); }

void PeiYang::refresh() {
    // Events also come while the scene is away; `shown` then catches up.
    if (!onStage()) return;
    const HeroData& heroes = HeroData::gi();
    heroes.getTrainResultByHeroId(heroes.selectHero) ? showResultTab() : showSelectTab();
}

void PeiYang::showSelectTab() {
    put(*selectTab_);
    text("title.tf", Locales::Get("培养武将"));
    if (const HeroPtr hero = HeroData::gi().getHeroById(HeroData::gi().selectHero)) showHero(*hero, nullptr);
}

void PeiYang::showResultTab() {
    const HeroData& heroes = HeroData::gi();
    const HeroPtr hero = heroes.getHeroById(heroes.selectHero);
    const TrainResult* result = heroes.getTrainResultByHeroId(heroes.selectHero);
    // Both are tested before `put`, so without a hero or a result the present tab stays as it is.
    if (!hero || !result) return;
    put(*resultTab_);
    text("title.tf", Locales::Get("武将培养"));
    showHero(*hero, result);
}

void PeiYang::put(View& tab) {
    UIManager::gi().showSimpleUserInfo();
    for (const auto& other : {selectTab_, resultTab_})
        if (other.get() != &tab) other->detach();
    // A tab that is already in place is not added a second time. `shared_from_this` relies on the
    // scene holding both tabs in shared pointers.
    if (!tab.parent()) art().add(tab.shared_from_this());
}

// With a result, a stat of 120 and a change of -5 show 120 as old, 115 as new and "-5", the latter
// two in the colour of loss. Without one, the old value and the change are empty, and 120 stands
// in the new column in plain ink.
void PeiYang::showHero(const HeroVo& hero, const TrainResult* result) {
    showOnStage(*this, "stage", hero);
    double delay = 0.1;
    for (const Stat& stat : stats) {
        const std::string column = std::string(stat.row) + ".";
        const int now = hero.*stat.value, change = result ? (result->*stat.change).value_or(0) : 0;
        text(column + "tf_old", result ? std::to_string(now) : "");
        const rt::Color color = change > 0 ? gain : loss;
        text(column + "tf_new", now + change).setColor(change ? color : ink);
        text(column + "tf_change", signedText(change)).setColor(color);
        // `exchange` passes the present delay and raises it for the next change. Stats that stay
        // the same take no turn: if only the first and third change, they arrive at 0.1 and 0.22.
        if (change) arrive(child(column + "tf_change"), std::exchange(delay, delay + 0.12));
    }
    // The second number is what remains after the result's cost: 50 held and a cost of 8 leave 42.
    showPotential(hero.qianli(), hero.qianli() - (result ? result->qianli : 0));
    text("means.tf_dan", pillsHeld());
}

void PeiYang::showPotential(int held, int left) {
    text("means.tf_qianli", std::max(0, left));
    show("means.spent", held > 0);
    // The bar measures what is left against what is held, and the lower limit of 1 keeps that
    // whole from being 0.
    fillBar(child("means.bar"), child("means.spent").width(), left, std::max(1, held), 0.5);
}
