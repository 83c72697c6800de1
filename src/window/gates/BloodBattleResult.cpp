/*
 * Fills the panel of a won fight and starts its entrance. The constructor first spreads the parts
 * over the spare height, then writes rounds and stars, and lets the base class bring in the banner
 * and drop the stars. showRun adds the state of the run from BloodData, including how many gates
 * are left until the next offer and reward.
 */
#include "window/gates/BloodBattleResult.h"

#include "module/BattleData.h"
#include "module/BloodData.h"
#include "scenes/battle/BattleScene.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

BloodBattleResult::BloodBattleResult(const Fight::Result& result) : ResultPanel("bloodResultWindow", 800) {
    name = "BloodBattleResult";
    // On a tall screen the banner rises, and the buttons stay near the thumb.
    art().setY(spare() * 0.35 * art().scaleX());
    // The drawing as a whole has already moved down by 0.35 of the spare height. With 100 to spare
    // the banner ends 25 lower and the buttons 90 lower, which still fits.
    shift(*this, "topMc", 0, -0.1 * spare());
    for (const auto part : {"btn_replay", "btn_close"}) shift(*this, part, 0, 0.55 * spare());

    button("btn_replay", Locales::Get("重播"), BattleScene::replay);
    button("btn_close", Locales::Get("关闭"), BattleScene::finish);
    text("topMc.winInfo.tf_round", Locales::Get("战斗回合数"));
    text("topMc.winInfo.const_star", Locales::Get("评价："));
    text("topMc.winInfo.tf_rounds", BattleData::gi().getRoundCount());
    // The frames run against the stars: three stars show frame 1, one star shows frame 3.
    frame("topMc.resultMc", 4 - result.star);
    frame("starTotal.count", result.star);
    frame("starTotal.level", BattleData::gi().terms().curDiff);
    bringIn("topMc", {320, 160});
    showStars("topMc.winInfo", result.star, 0.5);
    showRun();
}

void BloodBattleResult::showRun() {
    const BloodData& gates = BloodData::gi();
    const int gate = gates.getCurLevel();
    text("tf_levelPass", Locales::Get("levelPassed", {{"v1", gate}}));
    text("tf_starGet", Locales::Get("starGet", {{"v1", gates.getCurStar()}}));
    text("tf_starLeft", Locales::Get("starLeft", {{"v1", gates.getLeftStar()}}));
    const auto until = [&](std::string_view field, std::string_view key, int every) {
        // If something comes every 5 gates, gate 7 leaves 3 to go. At gate 10 the remainder is 0
        // and the result is 5 again, so the line is left blank instead of announcing a full round.
        const int left = every - gate % every;
        markup(field, left < every ? Locales::Get(key, {{"v1", left}}) : "");
    };
    until("tf_buff", "buffTips", BloodData::gatesPerOffer);
    until("tf_reward", "rewardTips", BloodData::gatesPerReward);
}
