/*
 * Fills the result panel after a fight. The constructor sets up the buttons and common texts,
 * branches into win or loss for title and verdict, and then fills a cell for each hero in the
 * lineup. Positions depend on one another: the button group is moved first, because the heroes are
 * laid out in the space above it. On a win the title, stars and experience bars run as timed
 * animations; on a loss the cells tell when a hero fell.
 */
#include "window/battle/BattleResult.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/TutorialManager.h"
#include "module/BattleData.h"
#include "module/HeroData.h"
#include "scenes/battle/BattleScene.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"

namespace {

constexpr std::string_view verdict = "titleMc.resultContainer.resultMc",
                           equipment = "btnGroup.btn_qianghuazhuangbei.btn_active";
constexpr rt::Size drawn{640, 910};
constexpr size_t fewHeroes = 8;

std::string plus(int amount) { return "+" + std::to_string(amount); }

}  // namespace

BattleResult::BattleResult(const Fight::Result& result) : ResultPanel("fight_win_ui", drawn.height) {
    name = "BattleResult";
    // Eight heroes still use frame 1; from nine on it is frame 2.
    art().gotoFrame(HeroData::gi().getArrangeData().hids.size() > fewHeroes ? 2 : 1);
    for (const auto part : {"firstWin", "titleMc.resultContainer", "btnGroup.btn_qianghuazhuangbei"})
        MoviClipUtil::goToPlatFormFrame(clip(part));
    // Of what the screen is higher the heroes get the most.
    art().setY(spare() * 0.25 * art().scaleX());
    // In units of the drawing, on top of the quarter by which the whole panel moved: of 100 spare,
    // 25 go above, 65 between title and buttons, and 10 remain below.
    shift(*this, "btnGroup", 0, spare() * 0.65);

    button("btnGroup.btn_replay", Locales::Get("重播"), BattleScene::replay);
    button("btnGroup.btn_close", Locales::Get("关闭"), BattleScene::finish);
    button(equipment, Locales::Get("强化装备"), [] {
        // The fight is ended first, so that the equipment screen does not open on top of it.
        BattleScene::finish();
        FunctionLaunchManager::getFunctionByType(FunctionLaunchManager::SHOW_QIANG_HUA)();
    });
    TutorialManager::gi().offer(Aim::resultClose, &child("btnGroup.btn_close"));

    // Stays hidden unless `showWin` reveals it.
    hide("firstWin");
    text("titleMc.tf_exp", plus(result.xp));
    text("titleMc.tf_gold", plus(result.gold));
    text("titleMc.tf_roleXp", Locales::Get("主公经验"));
    show(equipment, !result.won());
    result.won() ? showWin(result) : showLoss(result);
    showHeroes(result);
}

void BattleResult::showWin(const Fight::Result& result) {
    bringIn("titleMc", {320, 90});
    // Matches the half second in which the title slides in. A first win fades in during the next
    // half second, which pushes the stars back to 1.
    double stars = 0.5;
    if (BattleData::gi().terms().showFirstStar) {
        after(stars, [this] {
            show("firstWin");
            child("firstWin").setAlpha(0);
            tween(child("firstWin"), 0.5).alpha(1);
        });
        stars = 1;
    }
    showStars("titleMc.winInfo", result.star, stars);
    text("titleMc.winInfo.tf_round", Locales::Get("战斗回合数："));
    text("titleMc.winInfo.const_star", Locales::Get("评价："));
    text("titleMc.winInfo.tf_rounds", BattleData::gi().getRoundCount());
    text("tf_title", Locales::Get("上阵武将奖励："));
    // Frames run against the stars: 3 stars give frame 1, 1 star gives frame 3. On a loss `star`
    // is the frame itself.
    frame(verdict, 4 - result.star);
}

void BattleResult::showLoss(const Fight::Result& result) {
    greyGround();
    hide("titleMc.winInfo");
    hide("titleMc.rays");
    frame(verdict, result.star);
    text("tf_title", Locales::Get("holdOnTotalRound", {{"v1", BattleData::gi().getRoundCount()}}));
}

// ---- Heroes ----

/// In one column where they can stand large, else in two; the space between title and buttons is theirs.
void BattleResult::placeHeroes(size_t count) {
    constexpr double cellHeight = 90, large = 1.2, largest = 1.9, widest = 130;
    // Read after the button group was moved, so the spare height is included; 10 is kept clear
    // above the buttons.
    const double top = child("hero_1").y(), high = child("btnGroup").y() - top - 10;
    // With 540 high, three heroes get min(1.9, 2, 1.64) = 1.64 and one column. Six get 540 / 6 /
    // 90 = 1, below 1.2, so they go in two columns with a pitch of min(130, 180) = 130. The `max`
    // avoids dividing by 0 for an empty lineup.
    const double scale =
        std::min({largest, high / double(std::max<size_t>(count, 1)) / cellHeight, high / 330});
    const bool single = scale >= large;
    const double pitch = single ? cellHeight * scale : std::min(widest, high / double((count + 1) / 2));
    for (size_t i = 0; i < count; i++) {
        // Heroes beyond the cells of the drawing get no place.
        rt::Node* cell = art().find(numbered("hero_", i + 1));
        if (!cell) return;
        if (single) {
            cell->setScale(scale);
            cell->setX((drawn.width - cell->width()) / 2);
        }
        // In two columns `i / 2` drops the remainder, so cells 0 and 1 share a row, as do 2 and 3.
        // Their x and scale stay as drawn.
        cell->setY(top + double(single ? i : i / 2) * pitch);
    }
}

void BattleResult::showHeroes(const Fight::Result& result) {
    const std::vector<int> heroes = HeroData::gi().getArrangeData().hids;
    placeHeroes(heroes.size());
    // Runs over the cells rather than the heroes, so that the cells left over get hidden. Cells
    // count from 1, heroes from 0.
    for (size_t i = 1; art().find(numbered("hero_", i)); i++) {
        const std::string cell = numbered("hero_", i);
        const HeroPtr hero = i <= heroes.size() ? HeroData::gi().getHeroById(heroes[i - 1]) : nullptr;
        show(cell, hero != nullptr);
        if (!hero) continue;
        text(cell + ".tf_name", hero->name());
        frame(cell + ".pic", hero->borderFrame());
        picture(cell + ".pic.pic", hero->getIcon());
        show(cell + ".expMc", result.won());
        if (result.won()) {
            text(cell + ".tf_failInfo", "");
            showGain(cell, hero->id, result);
            continue;
        }
        text(cell + ".tf_lv", "");
        // 0 means that the hero did not fall, and he gets the other message.
        const int fell = BattleData::gi().getDeadRound(hero->id);
        text(cell + ".tf_failInfo",
             fell ? Locales::Get("deadRound", {{"v1", fell}}) : Locales::Get("10回合内未胜"));
    }
}

/// The bar fills by what the fight brought; a new level begins a new bar.
void BattleResult::showGain(const std::string& cell, int heroId, const Fight::Result& result) {
    // Read as the state before the fight, while `roles` holds the state after it.
    const HeroPtr before = HeroData::gi().getHeroById(heroId);
    const auto& roles = BattleData::gi().getArrangeHeroData();
    const auto now = std::ranges::find_if(roles, [&](const auto& role) { return role.rid == heroId; });
    const std::string gain = cell + ".expMc";
    rt::Node &bar = child(gain + ".bar"), &levelUp = child(gain + ".lvUpMc");
    MoviClipUtil::goToPlatFormFrame(clip(gain + ".lvUpMc"));
    levelUp.setVisible(false);
    text(gain + ".tf_exp", plus(result.rolexp));
    text(cell + ".tf_lv", numbered("LV.", before->level));
    constexpr double seconds = 1;
    const double full = bar.width();
    // Sets the old state at once, as the start for the animated fill.
    fillBar(bar, full, before->exp, before->maxExp);
    // Without an entry for the hero, the gain is simply added to his old experience.
    if (now == roles.end()) return fillBar(bar, full, before->exp + result.rolexp, before->maxExp, seconds);
    if (now->level <= before->level) return fillBar(bar, full, now->exp, now->maxexp, seconds);
    // From 80 of 100 to 30 of 120 on the next level, the bar fills up in one second, restarts at 0
    // and reaches a quarter in another. Several levels at once still make one restart.
    fillBar(bar, full, 1, 1, seconds);
    // The role is copied because this runs a second later, when the iterator may no longer be
    // valid.
    after(seconds, [this, cell, full, &bar, &levelUp, role = *now] {
        fillBar(bar, full, 0, role.maxexp);
        fillBar(bar, full, role.exp, role.maxexp, seconds);
        text(cell + ".tf_lv", numbered("LV.", role.level));
        levelUp.setVisible(true);
        const double size = levelUp.scaleX();
        levelUp.setScale(2 * size);
        tween(levelUp, 0.3).scale(size).ease(rt::ease::backOut);
    });
}
