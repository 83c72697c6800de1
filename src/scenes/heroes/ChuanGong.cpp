#include "scenes/heroes/ChuanGong.h"

#include "commonUI/heroes/showPortrait.h"
#include "commonUI/packer/HeroChoice.h"
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UserData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr rt::Color gain = rt::Color::rgb(0x00803c), ink = rt::Color::rgb(0x4a2a14);

/// A line of the result: how the receiver was, and how he is.
struct Change {
    std::string_view row, label;
    int (*value)(const HeroVo& hero);
};
constexpr Change changes[] = {
    {"lv", "等级：", [](const HeroVo& hero) { return hero.level; }},
    {"life", "生命：", [](const HeroVo& hero) { return hero.life; }},
    {"attack", "攻击：", [](const HeroVo& hero) { return hero.attack; }},
    {"defence", "防御：", [](const HeroVo& hero) { return hero.defence; }},
    {"intelligence", "智力：", [](const HeroVo& hero) { return hero.intelligence; }},
    {"qianli", "潜力：", [](const HeroVo& hero) { return hero.qianli(); }},
    {"break", "突破：", [](const HeroVo& hero) { return hero.breakNum; }},
};

HeroPtr receiver() { return HeroData::gi().getHeroById(HeroData::gi().selectHero); }
HeroPtr sacrifice() { return HeroData::gi().getHeroById(HeroData::gi().xianjiHero()); }

/// The first of the two previews, whose answer leads to the second; false without both heroes.
bool askForPreview() {
    if (!receiver() || !sacrifice()) return false;
    WebManager::gi().getChuangongPreview(receiver()->id, sacrifice()->id);
    return true;
}

}  // namespace

// ---- The transfer ----

class ChuanGong::ChuangongTab : public View {
public:
    explicit ChuangongTab(Action choose) : View("chuangong_ui") {
        name = "ChuangongTab";
        lengthen(*this, ViewManager::fillSpace(art(), 660));
        text("title.tf", Locales::Get("武将传承"));
        text("note.tf_dec", Locales::Get("把武将的经验传给另一人，使其快速升级"));
        text("heroes.xianji.hint.tf_choose", Locales::Get("选择传承武将"));
        text("heroes.xianji.hint.tf_warning", Locales::Get("武将传承后消失"));
        text("previewMc.tf_title", Locales::Get("传承预览"));
        text("previewMc.const_dan", Locales::Get("培养丹") + "：");
        text("resultMc.tf_title", Locales::Get("传承结果"));
        for (const std::string side : {"heroes.xianji.", "heroes.target."}) {
            placeCard(*this, side + "pic_mc", side + "room");
            text(side + "info.const_lv", Locales::Get("等级："));
            text(side + "info.const_break", Locales::Get("突破："));
        }
        for (const Change& change : changes) text(at(change, "tf_label"), Locales::Get(change.label));

        button("btn_close", Locales::Get("关闭"), [] { ScenesManager::gi().goBack(); });
        button("btn_chuangong", Locales::Get("传承"), [this] { ask(); });
        tap("heroes.xianji", [choose = std::move(choose)] {
            if (receiver()) choose();
        });
        on(HeroData::gi(), HeroData::XIANJI_RESULT, [this] {
            if (onStage()) showResult();
        });
        on(HeroData::gi(), ItemEvent::SHOW_CHUAN_GONG, [this](const rt::ParamEvent& event) {
            if (onStage()) showPreview(*event.get<ItemEvent::TransferPreview>());
        });
    }

    void update() {
        showSide("heroes.target", receiver());
        showSide("heroes.xianji", sacrifice());
        put("note");
        if (HeroData::gi().xianjiResult()) showResult();
    }

protected:
    void shown() override { update(); }

private:
    static std::string at(const Change& change, std::string_view part) {
        return "resultMc." + std::string(change.row) + "." + std::string(part);
    }

    /// One of the three panels of the lower half.
    void put(std::string_view panel) {
        for (const std::string_view other : {"note", "previewMc", "resultMc"}) show(other, other == panel);
    }

    void showSide(const std::string& side, const HeroPtr& hero) {
        show(side + ".info", hero != nullptr);
        for (const auto part : {".hint", ".plus"}) show(side + part, !hero && side == "heroes.xianji");
        frame(side + ".pic_mc", hero ? hero->borderFrame() : 1);
        if (!hero) return removePic(side + ".pic_mc.pic");
        picture(side + ".pic_mc.pic", hero->getImg());
        colorName(text(side + ".info.tf_name", hero->name()), *hero);
        frame(side + ".info.pinjiMc", hero->badgeFrame());
        text(side + ".info.tf_lv", hero->level);
        text(side + ".info.tf_break", hero->breakNum);
    }

    void showPreview(const ItemEvent::TransferPreview& preview) {
        const HeroPtr from = sacrifice(), to = receiver();
        if (!from || !to) return;
        HeroData& heroes = HeroData::gi();
        put("previewMc");
        text("previewMc.const_exp", from->name() + Locales::Get("贡献："));
        text("previewMc.tf_exp", "EXP " + std::to_string(preview.exp));
        text("previewMc.const_lv", to->name() + Locales::Get("等级："));
        text("previewMc.tf_lv_old", to->level);
        text("previewMc.tf_lv", preview.lv).setColor(preview.lv > to->level ? gain : ink);
        const int breaks = std::exchange(heroes.xianjiBreakNum, 0);
        text("previewMc.const_break", to->name() + Locales::Get("突破："));
        text("previewMc.tf_break_old", to->breakNum);
        text("previewMc.tf_break", breaks).setColor(breaks > to->breakNum ? gain : ink);
        text("previewMc.tf_dan", std::exchange(heroes.xianjiItemNum, 0));
        arrive(child("previewMc"));
    }

    void ask() {
        const HeroPtr from = sacrifice();
        if (!from) return showTip("alert_selectHero");
        if (HeroData::getHeroQuailtyById(from->id) != 1) return send();
        WindowManager::gi().openAlertWindow({.title = Locales::Get("提示"),
                                             .text = Locales::Get("您确定消耗甲级武将传承吗？"),
                                             .onRight = [this] { send(); },
                                             .right = Locales::Get("确定"),
                                             .left = Locales::Get("取消")});
    }

    void send() {
        const HeroPtr from = sacrifice(), to = receiver();
        if (!from || !to) return;
        before_ = *to;
        WebManager::gi().chuanGong(to->id, from->id);
    }

    void showResult() {
        HeroData& heroes = HeroData::gi();
        // A late result may be that of an earlier visit.
        if (const HeroPtr hero = receiver(); hero && hero->id == heroes.xianjiResult()->tid.rid) {
            put("resultMc");
            const HeroVo& before = before_ && before_->id == hero->id ? *before_ : *hero;
            showExp("old", before);
            showExp("new", *hero);
            double delay = 0.2;
            for (const Change& change : changes) {
                const int was = change.value(before), is = change.value(*hero);
                text(at(change, "tf_old"), was);
                text(at(change, "tf_new"), is).setColor(is > was ? gain : ink);
                arrive(child(at(change, "tf_new")), std::exchange(delay, delay + 0.08));
            }
            showSide("heroes.target", hero);
            SoundManager::getInstance().play("putskill");
        } else {
            put("note");
        }
        heroes.setXianjiHero(0);
        heroes.setXianjiResult({});
        showSide("heroes.xianji", nullptr);
    }

    void showExp(const std::string& when, const HeroVo& hero) {
        text("resultMc.tf_exp_" + when, std::to_string(hero.exp) + "/" + std::to_string(hero.maxExp));
        const double part = hero.maxExp > 0 ? std::clamp(double(hero.exp) / hero.maxExp, 0.0, 1.0) : 1;
        rt::Node& bar = child("resultMc.bar_" + when);
        bar.setVisible(part > 0);
        bar.setWidth(std::max(bar.height(), fullBar_ * part));
    }

    const double fullBar_ = child("resultMc.bar_old").width();
    /// The receiver as he was when the transfer went out.
    std::optional<HeroVo> before_;
};

// ---- The choice ----

namespace {

class HeroItem : public HeroChoice {
public:
    HeroItem() : HeroChoice(&HeroData::xianjiHero, &HeroData::setXianjiHero) { name = "HeroItem"; }
};

}  // namespace

class ChuanGong::SelectTab : public View {
public:
    explicit SelectTab(Action back) : View("chuangong_select"), back_(std::move(back)) {
        name = "SelectTab";
        lengthen(*this, ViewManager::fillSpace(art(), 660));
        text("title.tf", Locales::Get("武将传承"));
        text("tf_warning", Locales::Get("传承武将将会消失。"));
        text("tf_none", Locales::Get("没有空闲武将，不能传承，快去集市招募武将吧！"));
        text("foot.const_all", Locales::Get("可传承武将经验："));
        text("foot.const_chosen", Locales::Get("选择武将总经验："));
        text("foot.const_need", Locales::Get("武将升级需经验："));
        button("foot.btn_ok", Locales::Get("确定"), [this] { confirm(); });
        on(HeroData::gi(), HeroData::SELECTED_HERO, [this] {
            if (onStage()) showNumbers();
        });
    }

    void kill() override {
        list("_mask").killItems();
        list("_mask").clear();
    }

    void update() {
        HeroData::Heroes candidates = HeroData::gi().getCanXianjiHeros();
        std::ranges::reverse(candidates);
        show("tf_none", candidates.empty());
        showNumbers();
        arriveInTurn(list<HeroItem>("_mask", std::move(candidates)).getNode());
    }

protected:
    void shown() override { update(); }

private:
    void showNumbers() {
        const HeroData& heroes = HeroData::gi();
        std::int64_t all = 0;
        for (const HeroPtr& hero : heroes.getCanXianjiHeros()) all += hero->totalExp;
        const HeroPtr chosen = sacrifice();
        text("foot.tf_all", all);
        text("foot.tf_chosen", chosen ? chosen->totalExp : 0);
        text("foot.tf_need", heroes.getNextLevelExp(heroes.selectHero));
    }

    void confirm() {
        if (!askForPreview()) back_();
    }

    const Action back_;
};

// ---- The scene ----

ChuanGong::ChuanGong()
    : chuangongTab_(std::make_shared<ChuangongTab>([this] { showSelectTab(); })),
      selectTab_(std::make_shared<SelectTab>([this] { showChuangongTab(); })) {
    on(HeroData::gi(), HeroData::XIANJI_PREVIEW, [this] {
        if (!onStage()) return;
        showChuangongTab();
        if (receiver() && sacrifice())
            WebManager::gi().callSceRoleTransferPre(sacrifice()->id, receiver()->id);
    });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (!onStage()) return;
        if (const HeroPtr chosen = sacrifice(); !chosen || chosen->team) HeroData::gi().setXianjiHero(0);
        if (selectTab_->parent()) return selectTab_->update();
        chuangongTab_->update();
        askForPreview();
    });
}

ChuanGong::~ChuanGong() = default;

void ChuanGong::kill() {
    HeroData::gi().off(HeroData::XIANJI_PREVIEW, *this);
    UserData::gi().off(UserData::STATE_FILLED, *this);
    selectTab_->kill();
}

void ChuanGong::shown() {
    UIManager::gi().showSimpleUserInfo();
    // Who comes back from elsewhere has chosen nobody.
    HeroData& heroes = HeroData::gi();
    receiver_ = heroes.selectHero = heroes.selectHero ? heroes.selectHero : receiver_;
    heroes.setXianjiResult({});
    showChuangongTab();
}

void ChuanGong::hidden() {
    HeroData& heroes = HeroData::gi();
    // The next screen may have its own hero already.
    if (heroes.selectHero == receiver_) heroes.selectHero = 0;
    heroes.setXianjiHero(0);
    heroes.setXianjiResult({});
    removeAll();
}

View& ChuanGong::chuangongTab() const { return *chuangongTab_; }

void ChuanGong::showChuangongTab() { put(*chuangongTab_); }

void ChuanGong::showSelectTab() { put(*selectTab_); }

void ChuanGong::put(View& tab) {
    if (tab.parent()) return;
    removeAll();
    add(tab.shared_from_this());
}
