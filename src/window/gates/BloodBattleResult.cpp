#include "window/gates/BloodBattleResult.h"

#include "app/GameData.h"
#include "manager/MovieManager.h"
#include "module/BattleData.h"
#include "module/BloodData.h"
#include "scenes/battle/BattleScene.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

constexpr rt::Size drawn{640, 800};

}  // namespace

BloodBattleResult::BloodBattleResult(const Fight::Result& result) : View("bloodResultWindow") {
    name = "BloodBattleResult";
    const rt::Point screen = GameData::gamesize;
    const double scale = std::min(GameData::scaleX, screen.y / drawn.height);
    art().setScale(scale);
    art().setPosition({(screen.x - drawn.width * scale) / 2, (screen.y - drawn.height * scale) / 2});
    // On a tall screen the banner rises, and the buttons stay near the thumb.
    const double spare = screen.y / scale - drawn.height;
    shift(*this, "topMc", 0, -0.1 * spare);
    for (const auto part : {"btn_replay", "btn_close"}) shift(*this, part, 0, 0.35 * spare);
    const auto ground = std::make_shared<rt::Clip>("resultBg");
    ground->drawOut({screen.x, screen.y});
    addAt(ground, 0);

    button("btn_replay", Locales::Get("重播"), BattleScene::replay);
    button("btn_close", Locales::Get("关闭"), BattleScene::finish);
    text("topMc.winInfo.tf_round", Locales::Get("战斗回合数"));
    text("topMc.winInfo.const_star", Locales::Get("评价："));
    text("topMc.winInfo.tf_rounds", BattleData::gi().getRoundCount());
    frame("topMc.resultMc", 4 - result.star);
    frame("starTotal.count", result.star);
    frame("starTotal.level", BattleData::gi().terms().curDiff);
    showStars(result.star);
    showRun();

    rt::Node& top = child("topMc");
    top.setX(drawn.width);
    tween(top, 0.5).x(0).ease(rt::ease::quintOut).done([&top] {
        MovieManager::getSkillBitmapMovieByPng("assets/effect/", "winStar", top, [&top](const auto& burst) {
            burst->playOnce = true;
            burst->setScale(2.4);
            burst->setPosition({320 - 230, 160 - 230});
            top.add(burst);
        });
    });
}

void BloodBattleResult::showStars(int count) {
    for (int i = 1; i <= 3; i++) {
        rt::Node& star = child(numbered("topMc.winInfo.star", i));
        star.setVisible(false);
        if (i > count) continue;
        after(0.5 + (i - 1) * 0.3, [&star] {
            const double size = star.scaleX();
            star.setVisible(true);
            star.setScale(3 * size);
            tween(star, 0.5).scale(size).ease(rt::ease::quintOut);
        });
    }
}

void BloodBattleResult::showRun() {
    const BloodData& gates = BloodData::gi();
    const int gate = gates.getCurLevel();
    text("tf_levelPass", Locales::Get("levelPassed", {{"v1", gate}}));
    text("tf_starGet", Locales::Get("starGet", {{"v1", gates.getCurStar()}}));
    text("tf_starLeft", Locales::Get("starLeft", {{"v1", gates.getLeftStar()}}));
    const auto until = [&](std::string_view field, std::string_view key, int every) {
        const int left = every - gate % every;
        markup(field, left < every ? Locales::Get(key, {{"v1", left}}) : "");
    };
    until("tf_buff", "buffTips", BloodData::gatesPerOffer);
    until("tf_reward", "rewardTips", BloodData::gatesPerReward);
}
