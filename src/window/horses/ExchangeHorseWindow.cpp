/*
 * Fills the window of a new horse with its portrait, figures and description, and animates
 * portrait and text once it is shown. showExchangeHorseWindow() makes the window, adds it directly
 * and marks it as news.
 */
#include "window/horses/ExchangeHorseWindow.h"

#include "manager/ScenesManager.h"
#include "manager/WindowManager.h"
#include "scenes/horses/HorseListScene.h"
#include "uiComponent/shine.h"
#include "util/Locales.h"

void showExchangeHorseWindow(const HorsePtr& horse) {
    const auto window = std::make_shared<ExchangeHorseWindow>(horse);
    WindowManager::gi().addDirect(window);
    WindowManager::gi().markNews(window);
}

ExchangeHorseWindow::ExchangeHorseWindow(const HorsePtr& horse) : Presentation("zuoqi_zhaomu", "horse") {
    name = "ExchangeHorseWindow";
    // The border's frame is one past the quality and the badge's is the quality itself: 3 gives
    // frames 4 and 3.
    present(*horse, horse->quality + 1, horse->quality);
    // In the window of a hero this mark shows his group, which isn't set for a horse.
    hide("horse.portrait.typeMc");
    // Each short name stands for two texts: "hp" fills const_hp with the label and tf_hp with the
    // value.
    const std::tuple<std::string_view, std::string_view, int> stats[] = {{"lv", "等级", horse->level},
                                                                         {"hp", "生命", horse->life},
                                                                         {"atk", "攻击", horse->attack},
                                                                         {"def", "防御", horse->defence},
                                                                         {"speed", "速度", horse->speed}};
    for (const auto& [stat, label, value] : stats) {
        text("horse.stats.const_" + std::string(stat), Locales::Get(label));
        text("horse.stats.tf_" + std::string(stat), value);
    }
    text("horse.tf_shuoming", horse->dec());
    button("btn_left", Locales::Get("坐骑列表"), [] { ScenesManager::gi().addScene<HorseListScene>(); });
    button("btn_right", Locales::Get("继续"), [this] { close(); });
}

void ExchangeHorseWindow::shown() {
    land(child("horse.portrait"), 0.1);
    enter("tf_shuoming");
}
