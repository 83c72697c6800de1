/*
 * Feeds chosen stars to the one that `GeneralStarData::selectStar` names. refresh() reads that
 * star and its possible food and starts with nothing chosen; a tap on a cell runs toggle(), which
 * changes the pool and its sum of experience, and preview() shows the level, the values and the
 * bars that the sum would give. confirm() sends the pool, and a STARUPDATE afterwards runs
 * refresh() again. The pool and the sum lie in GeneralStarData and must change together.
 */
#include "scenes/stars/GeneralStarUpgrade.h"

#include "commonUI/equip/showcase.h"
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/GeneralStarData.h"
#include "module/UserData.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

/// A star that may be fed; ticked, it darkens.
class StarItem : public View {
public:
    using Toggle = std::function<void(const GeneralStarVo&)>;

    StarItem() : View("generalstar_item") { name = "StarItem"; }

    void setData(const StarPtr& star, const Toggle& toggle) {
        star_ = star;
        lightByQuality(text("body.tf_name", star->name()), star->quality);
        text("body.tf_lv", Locales::Get("numLevel", {{"v1", star->level}}));
        showStarPicture(child("body.pic"), *star);
        art().onTouch(rt::Touch::TAP, *this, [this, toggle] {
            if (!UIManager::gi().dragMode) toggle(*star_);
        });
        light();
    }

    // Reads the pool and keeps no state of its own, so a cell is right once light() has run after
    // a change.
    void light() {
        const bool ticked = std::ranges::count(GeneralStarData::gi().selectPool, star_->id);
        constexpr float dark = 0.5f;
        child("body").setMultiply(ticked ? rt::Color{dark, dark, dark, 1} : rt::Color{1, 1, 1, 1});
        show("tick", ticked);
    }

private:
    StarPtr star_;
};

}  // namespace

// The two measures are taken from the art here, before offer() moves the button and fillBar()
// changes the bars.
GeneralStarUpgrade::GeneralStarUpgrade()
    : Scene("generalstar_upgrade", Fit::none),
      besideCancel_(child("btn_ok").x()),
      fullBar_(child("star.bar_old").width()) {
    grow(fillSpace());
    text("title.tf", Locales::Get("升级将星"));
    text("star.const_quality", Locales::Get("品级："));
    text("star.const_lv", Locales::Get("等级："));
    text("star.now.const", Locales::Get("当前："));
    text("star.next.const", Locales::Get("下一级："));
    button("btn_cancel", Locales::Get("放弃"), [this] {
        clearSelection();
        preview();
    });
    button("btn_ok", Locales::Get("确定"), [this] { confirm(); });
    grid("_mask").more = 12;
    on(GeneralStarData::gi(), GeneralStarData::STARUPDATE, [this] {
        if (onStage()) refresh();
    });
    // After a lost connection; only now it is known which stars are worn.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) refresh();
    });
}

/// The sky takes its share of a taller screen, and the star rises into it.
void GeneralStarUpgrade::grow(double longer) {
    // A screen longer by 200 gives the sky 96; from about 458 on, its share stops at 220.
    constexpr double share = 0.48, tallest = 220, doubledAt = 260;
    lengthen(*this, longer);
    const double taller = std::min(longer * share, tallest);
    drawOut(*this, "sky.rim", 0, taller);
    cropToRim(*this, "sky");
    for (const auto part : {"star", "_mask"}) shift(*this, part, 0, taller);
    // The list has moved down by what the sky gains and now loses the same height, so that its
    // lower edge stays.
    drawOut(*this, "_mask", 0, -taller);
    for (int sample = 1; sample <= 5; sample++) shift(*this, numbered("item", sample), 0, taller);
    shift(*this, "star.orb", 0, -taller * 0.72);
    child("star.orb").setScale(1 + taller / doubledAt);
}

// Without its listener, a change of the stars can no longer refill the list that is emptied here.
void GeneralStarUpgrade::kill() {
    GeneralStarData::gi().off(GeneralStarData::STARUPDATE, *this);
    list("_mask").killItems();
    list("_mask").clear();
}

void GeneralStarUpgrade::refresh() {
    UIManager::gi().showSimpleUserInfo();
    GeneralStarData& stars = GeneralStarData::gi();
    // The former star is kept to tell a new choice from a change of the same star.
    const StarPtr before = std::exchange(star_, stars.getStarById(stars.selectStar));
    clearSelection();
    const auto food = star_ ? stars.getUsableStar() : GeneralStarData::Stars();
    list<StarItem>("_mask", food, [this](const GeneralStarVo& star) { toggle(star); });
    list("_mask").sayWhenEmpty(star_ ? Locales::Get("没有可以使用的将星") : "");
    // It may have been sold or fed elsewhere.
    show("star", star_ != nullptr);
    if (!star_) return offer(false);

    lightByQuality(text("star.tf_name", star_->name()), star_->quality);
    frame("star.pinji", star_->quality);
    if (before != star_) showStarPicture(child("star.orb.pic"), *star_);
    // `level_` is stored even for a new star, but the effects below need the same star at a higher
    // level: from 7 to 9 they play, while a switch to another star of level 9 stays quiet.
    const int old = std::exchange(level_, star_->level);
    preview();
    if (before != star_ || level_ <= old) return;
    SoundManager::getInstance().play("putskill");
    child("star.orb.flash").setAlpha(1);
    tween(child("star.orb.flash"), 1).alpha(0).ease(rt::ease::quadIn);
    arrive(child("star.tf_lv"));
    arrive(child("star.now.tf_value"), 0.15);
}

void GeneralStarUpgrade::clearSelection() {
    GeneralStarData& stars = GeneralStarData::gi();
    stars.selectPool.clear();
    stars.selectStarTotalExp = 0;
    lightCells();
}

// The cast passes over children that are not star cells.
void GeneralStarUpgrade::lightCells() {
    for (const auto& cell : list("_mask").getNode().children())
        if (auto* item = dynamic_cast<StarItem*>(cell.get())) item->light();
}

void GeneralStarUpgrade::toggle(const GeneralStarVo& star) {
    GeneralStarData& stars = GeneralStarData::gi();
    // erase() returns how many it removed, so a ticked star counts as true. Ticking 300 and 200
    // gives 500; unticking the 200 leaves 300.
    const bool ticked = std::erase(stars.selectPool, star.id);
    if (!ticked) stars.selectPool.push_back(star.id);
    stars.selectStarTotalExp += ticked ? -star.exp : star.exp;
    lightCells();
    preview();
}

void GeneralStarUpgrade::preview() {
    if (!star_) return;
    if (star_->level >= star_->maxLevel) {
        showTip("已满级");
        // Empties the sum before it is read below, so a full star shows no gain and a new tick
        // vanishes at once.
        clearSelection();
    }
    const int added = GeneralStarData::gi().selectStarTotalExp;
    offer(added != 0);

    const int level = GeneralStarData::levelWith(*star_, added);
    const auto showValue = [this](const std::string& box, int at) {
        show(box + ".typeIcon", star_->type > 0);
        if (star_->type > 0) frame(box + ".typeIcon", star_->type);
        text(box + ".tf_value", "+" + std::to_string(GeneralStarData::getMainValueByLevel(star_->cid, at)));
    };
    // Even the box of the present value shows the level that the choice would reach, not the
    // star's own.
    showValue("star.now", level);
    show("star.next", level < star_->maxLevel);
    if (level < star_->maxLevel) showValue("star.next", level + 1);
    text("star.tf_lv", level);
    showExp(star_->exp, added, level);
}

/// Without anything to take back there is one wide button.
void GeneralStarUpgrade::offer(bool chosen) {
    show("btn_cancel", chosen);
    button("btn_ok").setText(Locales::Get(chosen ? "确定" : "退出"));
    rt::Node& ok = child("btn_ok");
    // The right edge stays, so calls can be repeated: with the buttons at 40 and 340 and the edge
    // at 600, the width is 560 alone and 260 beside the other.
    const double right = ok.x() + ok.width(), left = chosen ? besideCancel_ : child("btn_cancel").x();
    ok.setX(left);
    ok.setWidth(right - left);
}

void GeneralStarUpgrade::showExp(int now, int added, int level) {
    constexpr int last = 20;
    const int need = GeneralStarData::getNeedExp(star_->cid, level + 1);
    // Beyond the last level the curve ends.
    const int next = need > 0 ? need : std::max(now + added, 1);
    // Earlier needs are not taken off: 30 with 50 added and a need of 100 shows 80/100, with the
    // old bar at 30. At level 20 both numbers are `next`, and the new bar is full.
    const int sum = level < last ? now + added : next;
    text("star.tf_exp", std::to_string(sum) + "/" + std::to_string(next));
    fillBar(child("star.bar_new"), fullBar_, sum, next);
    fillBar(child("star.bar_old"), fullBar_, now, next);
}

void GeneralStarUpgrade::confirm() {
    const GeneralStarData& stars = GeneralStarData::gi();
    // With nothing chosen the button leads back.
    if (stars.selectPool.empty()) return ScenesManager::gi().goBack();
    WebManager::gi().callRceCardUpgrade(stars.selectStar, {stars.selectPool.begin(), stars.selectPool.end()});
}
