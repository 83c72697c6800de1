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
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

constexpr rt::Color gain = rt::Color::rgb(0x009900), loss = rt::Color::rgb(0x990000),
                    ink = rt::Color::rgb(0x4a2a14);

struct Mode {
    std::string_view label;
    int pills, cash;
};
/// By `seleType`, from 1.
constexpr Mode modes[] = {{"培养", 1, 0}, {"培养10次", 10, 0}, {"精心培养", 1, 1}, {"精心培养10次", 10, 10}};

struct Stat {
    std::string_view row, label;
    int HeroVo::*value;
    std::optional<int> TrainResult::*change;
};

constexpr Stat stats[] = {
    {"life", "生命", &HeroVo::life, &TrainResult::xue},
    {"attack", "攻击", &HeroVo::attack, &TrainResult::gong},
    {"defence", "防御", &HeroVo::defence, &TrainResult::fang},
    {"intelligence", "智力", &HeroVo::intelligence, &TrainResult::nei},
};

void goBack() { ScenesManager::gi().goBack(); }

/// Chooses how to train, and starts it.
class SelectTab : public View {
public:
    SelectTab() : View("peiyang_select") {
        name = "SelectTab";
        for (int mode = 1; mode <= 4; mode++)
            button(clipOf(mode), Locales::Get(modes[mode - 1].label), [this, mode] { choose(mode); });
        text("tf_price3", modes[2].cash);
        text("tf_price4", modes[3].cash);
        button("btn_peiyang", Locales::Get("培养"), train);
        button("btn_back", Locales::Get("返回"), goBack);
        button("btn_close", Locales::Get("关闭"), goBack);
    }

protected:
    void shown() override { choose(PeiYang::seleType); }

private:
    static std::string clipOf(int mode) { return numbered("mode", mode); }

    void choose(int chosen) {
        PeiYang::seleType = chosen;
        for (int mode = 1; mode <= 4; mode++)
            button(clipOf(mode))
                .changeButtonMode(mode == chosen ? BaseButton::BTNMODE_DOWN : BaseButton::BTNMODE_UP);
    }

    static void train() {
        const Mode& mode = modes[PeiYang::seleType - 1];
        if (ItemData::gi().getItemNumByCid(GameConstData::trainItemid) < mode.pills)
            return showTip("培养丹不足！");
        if (UserData::gi().cash < mode.cash) return DataUtil::buyAlert();
        WebManager::gi().peiYang(HeroData::gi().selectHero, PeiYang::seleType);
        if (mode.cash) ZavarerLog::logPay("trainHero", mode.cash);
    }
};

/// Takes the result or leaves it.
class ResultTab : public View {
public:
    explicit ResultTab(Action rejected) : View("peiyang_result") {
        name = "ResultTab";
        button("btn_accept", Locales::Get("接受"), [] { WebManager::gi().sendTrainAccept(true); });
        button("btn_reject", Locales::Get("放弃"), [rejected = std::move(rejected)] {
            WebManager::gi().sendTrainAccept(false);
            HeroData::gi().setTrainResultByHeroId(HeroData::gi().selectHero, {});
            rejected();
        });
        button("btn_back", Locales::Get("返回"), goBack);
    }
};

std::string signedText(int change) {
    if (change == 0) return "";
    return (change > 0 ? "+" : "-") + std::to_string(std::abs(change));
}

}  // namespace

PeiYang::PeiYang() : Scene("peiyang_ui", Fit::none), newAt_(child("life.numbers.tf_new").x()) {
    grow(fillSpace());
    for (const Stat& stat : stats) text(std::string(stat.row) + ".tf_label", Locales::Get(stat.label));
    text("level.tf_dengji", Locales::Get("等级:"));
    text("means.tf_qianli_const", Locales::Get("潜力："));
    text("means.tf_dan_const", Locales::Get("培养丹") + "：");
    picture("means.pill", DataUtil::getItemDataById(GameConstData::trainItemid)->getIcon());

    selectTab_ = std::make_shared<SelectTab>();
    resultTab_ = std::make_shared<ResultTab>([this] { showSelectTab(); });
    for (const auto& tab : {selectTab_, resultTab_}) tab->setPosition(child("tab").position());

    // A late result may belong to another hero than the one shown.
    on(HeroData::gi(), HeroData::TRAIN_RESULT, [this] { refresh(); });
    on(HeroData::gi(), HeroData::TRAIN_ACCEPTED, [this] {
        const bool taken = resultTab_->onStage();
        refresh();
        if (!taken) return;
        for (const Stat& stat : stats) arrive(child(std::string(stat.row) + ".numbers.tf_new"));
    });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] { refresh(); });
}

void PeiYang::grow(double longer) {
    if (longer <= 0) return;
    const auto drawOut = [this](std::string_view part, double wider, double taller) {
        rt::Clip& clip = this->clip(part);
        clip.setWidth(clip.width() + wider), clip.setHeight(clip.height() + taller);
    };
    const auto move = [this](std::string_view part, double right, double down) {
        rt::Node& node = child(part);
        node.setPosition(node.position() + rt::Point{right, down});
    };
    drawOut("ground", 0, longer);
    // The portrait keeps its shape and takes the width from the paper beside it.
    const double taller = std::min(longer * 0.6, 80.0), wider = taller * 0.75;
    drawOut("pic_mc", wider, taller);
    drawOut("paper", -wider, taller);
    move("pinji", 0, taller);
    move("paper", wider, 0);
    move("tf_name", wider, 0);
    move("stars", 0, taller);
    double part = 1;
    for (const Stat& stat : stats) {
        move(stat.row, wider, taller * part / 8);
        move(std::string(stat.row) + ".numbers", -wider, 0);
        part += 2;
    }
    const double gap = (longer - taller) / 2;
    move("means", 0, taller + gap);
    move("tab", 0, longer);
}

void PeiYang::shown() { refresh(); }

void PeiYang::refresh() {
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
    if (!hero || !result) return;
    put(*resultTab_);
    text("title.tf", Locales::Get("武将培养"));
    showHero(*hero, result);
}

void PeiYang::put(View& tab) {
    UIManager::gi().showSimpleUserInfo();
    for (const auto& other : {selectTab_, resultTab_})
        if (other.get() != &tab) other->detach();
    if (!tab.parent()) art().add(tab.shared_from_this());
}

void PeiYang::showHero(const HeroVo& hero, const TrainResult* result) {
    text("tf_name", hero.name()).setColor(nameColor(hero));
    text("level.tf_lv", hero.level);
    frame("pic_mc", hero.borderFrame());
    frame("pinji", hero.badgeFrame());
    showStars(*this, "stars", hero.breakNum);
    picture("pic_mc.pic", hero.getImg());
    double delay = 0.1;
    for (const Stat& stat : stats) {
        const std::string numbers = std::string(stat.row) + ".numbers.";
        const int now = hero.*stat.value, change = result ? (result->*stat.change).value_or(0) : 0;
        text(numbers + "tf_old", result ? std::to_string(now) : "");
        show(numbers + "arrow", result);
        const rt::Color color = change > 0 ? gain : loss;
        rt::TextField& value = text(numbers + "tf_new", now + change);
        value.setColor(change ? color : ink);
        // With no change beside it, it stands at the edge of the paper.
        value.setX(newAt_ + (result ? 0 : 56));
        text(numbers + "tf_change", signedText(change)).setColor(color);
        if (change) arrive(child(numbers + "tf_change"), std::exchange(delay, delay + 0.12));
    }
    showPotential(hero.qianli(), hero.qianli() - (result ? result->qianli : 0));
    text("means.tf_dan", ItemData::gi().getItemNumByCid(GameConstData::trainItemid));
}

void PeiYang::showPotential(int held, int left) {
    text("means.tf_qianli", std::max(0, left));
    show("means.spent", held > 0);
    show("means.bar", left > 0);
    const double part = held > 0 ? std::clamp(double(left) / held, 0.0, 1.0) : 1;
    constexpr double full = 264, least = 20;
    tween(child("means.bar"), 0.5).width(std::max(least, full * part)).ease(rt::ease::quadOut);
}
