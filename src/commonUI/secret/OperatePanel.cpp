/*
 * Lets the player pick heroes and souls to feed to a strategy and shows the result before anything
 * is sent. A tap on an icon tells BuffData, whose event brings the pick to take; there it is
 * recorded and fed to preview_, a separate copy, so the strategy itself stays as it was. confirm
 * checks the level and may ask about valuable picks, then send passes the recorded ids and counts
 * to the server. setData starts all of this afresh.
 */
#include "commonUI/secret/OperatePanel.h"

#include "commonUI/secret/showMark.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/BuffData.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/askToConfirm.h"

namespace {

using Pick = ItemEvent::Pick;

/// A hero, who can be taken once, or souls, which go one by one.
class IconItem : public View {
public:
    IconItem() : View("zhangmenjue_level_select") { name = "IconItem"; }

    void setToData(const HeroPtr& entry, Pick::Kind kind) {
        const bool soul = kind == Pick::SOUL;
        // The number of taps the icon accepts: one for a hero, as many as there are for a soul.
        left_ = soul ? entry->count : 1;
        frame("pic_mc", entry->borderFrame());
        picture("pic_mc.pic", entry->getIcon());
        frame("pic_mc.pinji", entry->badgeFrame());
        text("pic_mc.tf_name", HeroData::getHeroNameById(entry->id));
        text("pic_mc.tf_lv", "");
        show("level", !soul);
        text("level.tf", Locales::Get("numLevel", {{"v1", entry->level}}));
        show("numMc", soul);
        text("numMc.tf", left_);
        onTouch(rt::Touch::TAP, *this, [this, entry, kind] {
            // A used up icon stays in the list, darkened, and ignores further taps.
            if (UIManager::gi().dragMode || left_ == 0) return;
            left_--;
            taken_++;
            text("numMc.tf", left_);
            arrive(child("pic_mc"));
            if (left_ == 0) {
                constexpr rt::Color dark{0.3f, 0.3f, 0.3f, 1};
                hide("numMc");
                child("pic_mc").setMultiply(dark);
            }
            const int id = kind == Pick::SOUL ? entry->soulId : entry->id;
            // taken_ is the total taken from this icon so far, not the step of this tap, and take
            // relies on that. A soul goes by its soulId, a hero by his own id.
            BuffData::gi().tell(ItemEvent::SELECT_HUN_HERO, Pick{kind, entry->cheatExp, id, taken_});
        });
    }

private:
    int left_ = 0, taken_ = 0;
};

}  // namespace

// The bar's width is measured here, before anything is filled, because later calls change it and
// this value stands for a full bar.
OperatePanel::OperatePanel(double longer) : View("operate_mc"), barWidth_(child("about.bar_mc").width()) {
    name = "OperatePanel";
    for (const std::string pool : {"dizi_mc", "hunpo_mc"})
        for (const auto part : {".ground", "._mask"}) drawOut(*this, pool + part, 0, longer);
    for (const auto part : {"btn_chuangong", "btn_peiyang"}) shift(*this, part, 0, longer);
    text("about.const_lv", Locales::Get("等级:"));
    text("about.const_now", Locales::Get("当前:"));
    text("about.const_after", Locales::Get("升级后:"));
    text("dizi_mc.const_title", Locales::Get("武将"));
    text("hunpo_mc.const_title", Locales::Get("hunpo"));
    // cancelFunc is looked up at the tap, so the owner can set it after construction.
    button("btn_chuangong", Locales::Get("放弃"), [this] { cancelFunc(); });
    button("btn_peiyang", Locales::Get("确定"), [this] { confirm(); });
    list("dizi_mc._mask").sayWhenEmpty(Locales::Get("没有空闲武将"));
    list("hunpo_mc._mask").sayWhenEmpty(Locales::Get("没有魂魄"));
    on(BuffData::gi(), ItemEvent::SELECT_HUN_HERO,
       [this](const rt::ParamEvent& event) { take(*event.get<Pick>()); });
}

void OperatePanel::setData(const BuffPtr& strategy) {
    strategy_ = strategy;
    heroes_.clear();
    souls_.clear();
    counts_.clear();
    // Only these values are copied, so feeding the preview does not touch the strategy.
    preview_.id = strategy->id;
    preview_.effectValue = strategy->effectValue;
    preview_.setLevel(strategy->level());
    preview_.boldness = strategy->boldness;

    text("about.tf_name_txt", strategy->name());
    for (const auto mark : {"about.type1_mc", "about.type2_mc"}) showMark(clip(mark), *strategy);
    picture("about.pic_mc.pic", strategy->getIcon());
    showPreview();

    listIcons("dizi_mc._mask", HeroData::gi().notInTeam(), Pick::HERO);
    listIcons("hunpo_mc._mask", HeroData::gi().ghost(), Pick::SOUL);
}

void OperatePanel::listIcons(const std::string& pool, std::vector<HeroPtr> entries, Pick::Kind kind) {
    // The worst and lowest come first: they are fed first.
    std::ranges::reverse(entries);
    // The factory holds its own copy of the entries, so it does not depend on the locals of this
    // function.
    const auto icon = [entries, kind](size_t i) {
        const auto item = std::make_shared<IconItem>();
        item->setToData(entries[i], kind);
        return item;
    };
    // The old icons must go, because they hold running totals; the new ones begin at 0, in step
    // with the cleared lists.
    list(pool).clear();
    list(pool).dynamicBuild(entries.size(), icon, grid(pool));
}

// souls_ and counts_ run in parallel: the same index means the same soul. Two taps on one soul
// report 1 and then 2, so the count is replaced, not added to. A hero's icon reports only once, so
// his id is simply appended.
void OperatePanel::take(const Pick& pick) {
    if (pick.type == Pick::HERO) {
        heroes_.push_back(pick.id);
    } else if (const auto known = std::ranges::find(souls_, pick.id); known != souls_.end()) {
        counts_[size_t(known - souls_.begin())] = pick.count;
    } else {
        souls_.push_back(pick.id);
        counts_.push_back(pick.count);
    }
    const int before = preview_.level();
    preview_.feed(pick.add);
    const bool risen = preview_.level() > before;
    // After a rise the bar starts from empty, since its progress now belongs to the new level.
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
    // A maxBoldness of 0 or less means the highest level. Part and whole then become 1, which
    // gives a full bar and no division by zero; otherwise 30 of 100 reads "30/100".
    const bool top = preview_.maxBoldness <= 0;
    const int part = top ? 1 : preview_.boldness, whole = top ? 1 : preview_.maxBoldness;
    text("about.tf_zhiqian_or_zhihou",
         top ? Locales::Get("已经满级") : std::to_string(part) + "/" + std::to_string(whole));
    fillBar(child("about.bar_mc"), barWidth_, part, whole, 0.5);
}

// The level limit comes first and ends the attempt. After that at most one question is asked, the
// one about heroes before the one about souls, and agreeing to it sends everything.
void OperatePanel::confirm() {
    if (preview_.level() > UserData::gi().level) return showTip("主公，秘策等级不能高于您的等级！");
    const auto dearHero = [](int id) {
        const HeroPtr hero = HeroData::gi().getHeroById(id);
        // Dear means quality 1 or a level above 1. An id that is no longer found counts as not
        // dear.
        return hero && (hero->quality == 1 || hero->level > 1);
    };
    const auto dearSoul = [](int id) {
        const HeroPtr soul = HeroData::gi().getGhostById(id);
        return soul && soul->quality == 1;
    };
    if (std::ranges::any_of(heroes_, dearHero))
        return ask("您选择了消耗甲级武将或武将等级大于1级的武将，确定吗？");
    if (std::ranges::any_of(souls_, dearSoul)) return ask("您选择了消耗甲级武将魂魄，确定吗？");
    send();
}

void OperatePanel::ask(std::string_view question) {
    askToConfirm(Locales::Get(question), [this] { send(); }, Locales::Get("取消"));
}

void OperatePanel::send() {
    // A new login has closed the panel behind the question.
    if (!onStage()) return;
    // With nothing picked no request is made, but okFunc still reports that the player is done.
    if (!heroes_.empty() || !souls_.empty())
        WebManager::gi().callSceCheatsUpgrade(strategy_->id, heroes_, souls_, counts_);
    okFunc();
}
