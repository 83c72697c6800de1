/*
 * Shows the terms of the next recruit, with the hero, the price, the intimacy and a preview of
 * further heroes, and starts the payment for it. getData() requests the steps if there are none
 * yet; updata() picks the one that fits the count of recruits, and setData() redraws the page from
 * it. `step_` and `hero_` hold what is on show, and the payment takes its price from there. While
 * the page is on stage, a timer leafs through the preview.
 */
#include "scenes/event/GreatSoldierTab.h"

#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/payIngots.h"
#include "module/UserData.h"
#include "scenes/event/endDate.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/activeText.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

// Their number is also the size of one page of the preview.
constexpr std::array cells = {"foot.item_1", "foot.item_2", "foot.item_3", "foot.item_4", "foot.item_5"};
constexpr double previewSeconds = 3;

}  // namespace

GreatSoldierTab::GreatSoldierTab() : IEventTab("mingjiang_ui") {
    name = "GreatSoldierTab";
    layOut(dress("event/generals.jpg", "bg_mc"));
    initInfo();
}

void GreatSoldierTab::initInfo() {
    text("scroll.info_mc.tip_1_txt", Locales::Get("初始属性："));
    text("scroll.info_mc.tip_2_txt", Locales::Get("天赋技："));
    text("foot.keepValueBar.const_title", Locales::Get("名将亲密度"));
    text("date_txt", endDate(EventData::gi().mingjiangEndTime));
    button("btn_help", Locales::Get("说明"), [] { openHelp(Locales::Get("help_mingjiang")); });
    button("foot.zhao_btn", Locales::Get("招募"), [this] { zhaomu(); });
    tap("scroll.info_mc.skill_mc", [this] {
        if (hero_ && hero_->skill && !UIManager::gi().dragMode) openItemInfo(hero_->skill);
    });
    // Both stay hidden until setData() has a first step to show.
    hide("scroll");
    hide("foot");

    onCurrent([this] { getData(); });
    on(EventData::gi(), EventData::MING_DATA, [this] { updata(); });
    on(UserData::gi(), UserData::USERDATACHANGE, [this] { setMoney(); });
    setMoney();
}

void GreatSoldierTab::layOut(double taller) {
    shift(*this, "foot", 0, taller);
    // Where there is room what is told of him lies below the scroll, which has all the rest.
    constexpr double width = 264, height = 324, toldHigh = 232;
    // If the panel cannot be made higher, the scroll keeps its layout and just moves down by half
    // of the extra height.
    if (heighten("scroll.info_mc", 280, taller) == 0) return shift(*this, "scroll", 0, taller / 2);
    shift(*this, "scroll.info_mc", 0, height + taller - toldHigh);
    // The picture gets the height above the panel, less a gap of 6, and at most double size. With
    // 400 extra that is 486 / 324 = 1.5, and x becomes 320 - 198 = 122, which keeps it centred on
    // 320.
    const double scale = std::min(2.0, (height + taller - toldHigh - 6) / height);
    child("scroll.image_mc").setScale(scale);
    child("scroll.image_mc").setX(320 - width * scale / 2);
}

void GreatSoldierTab::getData() {
    if (EventData::gi().generals.mingjiangDatas.empty())
        WebManager::gi().callSceActiveFomous();
    else
        updata();
}

// ---- Showing ----

void GreatSoldierTab::updata() {
    const activity::FamousGenerals& generals = EventData::gi().generals;
    const auto& steps = generals.mingjiangDatas;
    // After the last recruit its terms stay.
    const int next = std::min(generals.mingCount, int(steps.size()));
    // Steps are matched by their number, not by their place in the list. With ten steps and a
    // count of 11, step 10 is looked for; without a match the page stays as it is.
    const auto step = std::ranges::find_if(steps, [&](const Step& one) { return one.times == next; });
    if (step != steps.end()) setData(*step);
}

void GreatSoldierTab::setData(const Step& step) {
    // Worked out before `hero_` is replaced. When only the terms change, the hero is not loaded
    // again and does not make his entrance twice.
    const bool other = !hero_ || hero_->id != step.heroid;
    step_ = step;
    show("scroll");
    show("foot");
    if (other) {
        hero_ = std::make_shared<HeroVo>(step.heroid);
        lookHeroInfo();
    }
    text("foot.dec_2_txt", activeText(step.showword.get()));
    text("foot.zhao_btn.value_txt", step.price.get());
    showIntimacy();
    showItem();
    // Without this each new step would add another timer and the preview would turn faster and
    // faster.
    rt::Clock::gi().cancel(turning_);
    if (onStage()) turning_ = every(previewSeconds, [this] { turnPreview(); });
}

void GreatSoldierTab::lookHeroInfo() {
    const HeroVo& hero = *hero_;
    picture("scroll.image_mc.pic", hero.getImg());
    frame("scroll.image_mc.pinji", hero.badgeFrame());
    frame("scroll.image_mc.typeMc", hero.group);
    const auto field = [this](std::string_view name, auto value) {
        text("scroll.info_mc." + std::string(name), value);
    };
    field("name_txt", std::string_view(hero.groupName() + " " + hero.name()));
    field("dec_txt", std::string_view(hero.dec()));
    field("gong_txt", hero.attack);
    field("fang_txt", hero.defence);
    field("xue_txt", hero.life);
    field("zhi_txt", hero.intelligence);
    if (const SkillPtr& skill = hero.skill) {
        field("skill_name_txt", std::string_view(skill->name()));
        frame("scroll.info_mc.skill_mc", skill->quality + 1);
        picture("scroll.info_mc.skill_mc.pic", skill->getIcon());
    }
    if (onStage()) arrive(child("scroll"));
}

void GreatSoldierTab::showIntimacy() {
    constexpr double full = 458, least = 20;
    // A step with a description shows that text in place of the bar.
    const bool described = step_->descid != 0;
    text("foot.dec_txt", described ? activeText(step_->descid.get()) : "");
    show("foot.keepValueBar", !described);
    const int value = EventData::gi().generals.keepValue;
    const double part = std::clamp(double(value) / EventData::MAXKEEPVALUE, 0.0, 1.0);
    show("foot.keepValueBar.bar", part > 0);
    // One percent would be 4.58 wide and is drawn as 20, so that a small value can be seen; at
    // zero the bar is hidden altogether.
    child("foot.keepValueBar.bar").setWidth(std::max(least, full * part));
    text("foot.keepValueBar.tf_value", std::to_string(value) + "/" + std::to_string(EventData::MAXKEEPVALUE));
}

void GreatSoldierTab::showItem() {
    const auto& heroes = step_->roleid;
    // With 12 heroes the pages start at 0, 5 and 10; the next would start at 15, so it goes back
    // to the first. This also covers a new step with fewer heroes. On the last page the cells left
    // over are hidden.
    if (preview_ * cells.size() >= heroes.size()) preview_ = 0;
    for (size_t i = 0; i < cells.size(); i++) {
        const size_t hero = preview_ * cells.size() + i;
        show(cells[i], hero < heroes.size());
        if (hero < heroes.size()) item(cells[i], heroes[hero], true);
    }
}

void GreatSoldierTab::turnPreview() {
    // A single page has nothing to turn to, so its cells do not replay their entrance.
    if (step_->roleid.size() <= cells.size()) return;
    preview_++;
    showItem();
    double delay = 0;
    // exchange() hands over the old delay while raising it, so the cells arrive at 0, 0.06 and so
    // on up to 0.24.
    for (const auto cell : cells) arrive(child(cell), std::exchange(delay, delay + 0.06));
}

void GreatSoldierTab::setMoney() {
    text("foot.yuanbao_txt", UserData::gi().cash);
    text("foot.yinliang_txt", UserData::gi().gold);
}

// ---- Recruiting ----

void GreatSoldierTab::zhaomu() {
    if (!step_) return;
    const activity::FamousGenerals& generals = EventData::gi().generals;
    // Somebody else may be next by now, for another price.
    if (generals.mingjiangDatas.empty()) return getData();
    // The count is the number of the next recruit: with ten steps, 10 can still be paid for and 11
    // is refused.
    if (generals.mingCount > int(generals.mingjiangDatas.size())) return showTip("已达到最高次数");
    // The request for the recruit is handed to payIngots() as a callback and is not sent from
    // here.
    payIngots(step_->price, "event_mingjiang", [] { WebManager::gi().callSceActiveReward(); });
}
