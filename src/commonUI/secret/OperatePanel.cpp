#include "commonUI/secret/OperatePanel.h"

#include "commonUI/secret/showMark.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

using Take = std::function<void(const HeroPtr&)>;

/// A hero, who can be taken once, or souls, which go one by one.
class IconItem : public View {
public:
    IconItem() : View("zhangmenjue_level_select") { name = "IconItem"; }

    void setData(const HeroPtr& entry, bool soul, const Take& take) {
        left_ = soul ? entry->count : 1;
        frame("pic_mc", entry->borderFrame());
        picture("pic_mc.pic", entry->getIcon());
        frame("pic_mc.pinji", entry->badgeFrame());
        text("pic_mc.tf_name", HeroData::getHeroNameById(entry->id));
        text("pic_mc.tf_lv", soul ? "" : std::to_string(entry->level));
        show("numMc", soul);
        text("numMc.tf", left_);
        onTouch(rt::Touch::TAP, *this, [this, entry, take] {
            if (UIManager::gi().dragMode || left_ == 0) return;
            left_--;
            text("numMc.tf", left_);
            arrive(child("pic_mc"));
            if (left_ == 0) {
                constexpr rt::Color dark{0.3f, 0.3f, 0.3f, 1};
                hide("numMc");
                child("pic_mc").setMultiply(dark);
            }
            take(entry);
        });
    }

private:
    int left_ = 0;
};

/// The worst and lowest come first: they are fed first.
HeroData::Heroes reversed(HeroData::Heroes list) {
    std::ranges::reverse(list);
    return list;
}

}  // namespace

OperatePanel::OperatePanel(double longer, Action closed)
    : View("operate_mc"), closed_(std::move(closed)), barWidth_(child("about.bar_mc").width()) {
    name = "OperatePanel";
    for (const std::string pool : {"dizi_mc", "hunpo_mc"})
        for (const auto part : {".ground", "._mask"}) drawOut(*this, pool + part, 0, longer);
    for (const auto part : {"btn_chuangong", "btn_peiyang"}) shift(*this, part, 0, longer);
    text("about.const_lv", Locales::Get("等级:"));
    text("about.const_now", Locales::Get("当前:"));
    text("about.const_after", Locales::Get("升级后:"));
    text("dizi_mc.const_title", Locales::Get("武将"));
    text("hunpo_mc.const_title", Locales::Get("hunpo"));
    button("btn_chuangong", Locales::Get("放弃"), [this] { closed_(); });
    button("btn_peiyang", Locales::Get("确定"), [this] { confirm(); });
}

void OperatePanel::setData(const BuffPtr& strategy) {
    strategy_ = strategy;
    heroes_.clear();
    souls_.clear();
    preview_.id = strategy->id;
    preview_.setLevel(strategy->level());
    preview_.boldness = strategy->boldness;

    text("about.tf_name_txt", strategy->name());
    for (const auto mark : {"about.type1_mc", "about.type2_mc"}) showMark(clip(mark), *strategy);
    picture("about.pic_mc.pic", strategy->getIcon());
    showPreview();

    const HeroData& data = HeroData::gi();
    list<IconItem>("dizi_mc._mask", reversed(data.notInTeam()), false,
                   Take([this](const HeroPtr& hero) { takeHero(hero); }));
    list<IconItem>("hunpo_mc._mask", reversed(data.ghost()), true,
                   Take([this](const HeroPtr& soul) { takeSoul(soul); }));
}

void OperatePanel::takeHero(const HeroPtr& hero) {
    heroes_.push_back(hero);
    grow(hero->cheatExp);
}

void OperatePanel::takeSoul(const HeroPtr& soul) {
    const auto taken = std::ranges::find(souls_, soul, &Souls::soul);
    if (taken == souls_.end())
        souls_.push_back({soul, 1});
    else
        taken->count++;
    grow(soul->cheatExp);
}

void OperatePanel::grow(int exp) {
    const int before = preview_.level();
    preview_.feed(exp);
    const bool risen = preview_.level() > before;
    if (risen) child("about.bar_mc").setWidth(0);
    showPreview();
    if (!risen) return;
    for (const auto part : {"about.tf_lv2_txt", "about.tf_zhihou_txt"}) arrive(child(part));
}

void OperatePanel::showPreview() {
    text("about.tf_lv1_txt", strategy_->level());
    text("about.tf_lv2_txt", preview_.level());
    text("about.tf_zhiqian_txt", strategy_->effectValue);
    text("about.tf_zhihou_txt", preview_.effectValue);
    text("about.tf_zhiqian_or_zhihou",
         std::to_string(preview_.boldness) + "/" + std::to_string(preview_.maxBoldness));
    showPart(child("about.bar_mc"), barWidth_, preview_.boldness, preview_.maxBoldness);
}

void OperatePanel::confirm() {
    if (preview_.level() > UserData::gi().level) return showTip("主公，秘策等级不能高于您的等级！");
    const auto dearHero = [](const HeroPtr& hero) { return hero->quality == 1 || hero->level > 1; };
    const auto dearSoul = [](const Souls& taken) { return taken.soul->quality == 1; };
    if (std::ranges::any_of(heroes_, dearHero))
        return ask("您选择了消耗甲级武将或武将等级大于1级的武将，确定吗？");
    if (std::ranges::any_of(souls_, dearSoul)) return ask("您选择了消耗甲级武将魂魄，确定吗？");
    send();
}

void OperatePanel::ask(std::string_view question) {
    WindowManager::gi().openAlertWindow({.title = Locales::Get("提示"),
                                         .text = Locales::Get(question),
                                         .onRight = [this] { send(); },
                                         .right = Locales::Get("确定"),
                                         .left = Locales::Get("取消")});
}

void OperatePanel::send() {
    WebManager::Ids heroes, souls, counts;
    for (const HeroPtr& hero : heroes_) heroes.push_back(hero->id);
    for (const Souls& taken : souls_) {
        souls.push_back(taken.soul->soulId);
        counts.push_back(taken.count);
    }
    if (!heroes.empty() || !souls.empty())
        WebManager::gi().callSceCheatsUpgrade(strategy_->id, std::move(heroes), std::move(souls),
                                              std::move(counts));
    closed_();
}
