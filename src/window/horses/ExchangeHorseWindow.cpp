#include "window/horses/ExchangeHorseWindow.h"

#include "app/GameData.h"
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/WindowManager.h"
#include "runtime/Shape.h"
#include "scenes/horses/HorseListScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/shine.h"
#include "util/Locales.h"

void showExchangeHorseWindow(const HorsePtr& horse) {
    WindowManager::gi().addDirect(std::make_shared<ExchangeHorseWindow>(horse));
}

ExchangeHorseWindow::ExchangeHorseWindow(const HorsePtr& horse) : Window("zuoqi_zhaomu") {
    name = "ExchangeHorseWindow";
    fit();
    text("plate.tf_name", horse->name());
    frame("horse.pinjiMc", horse->quality);
    frame("horse.picContainer", horse->quality + 1);
    picture("horse.picContainer.pic", horse->getImg());
    const std::tuple<std::string_view, std::string_view, int> stats[] = {{"lv", "等级", horse->level},
                                                                         {"hp", "生命", horse->life},
                                                                         {"atk", "攻击", horse->attack},
                                                                         {"def", "防御", horse->defence},
                                                                         {"speed", "速度", horse->speed}};
    for (const auto& [stat, label, value] : stats) {
        text("stats.const_" + std::string(stat), Locales::Get(label));
        text("stats.tf_" + std::string(stat), value);
    }
    text("tf_shuoming", horse->dec());
    button("btn_left", Locales::Get("坐骑列表"), [] { ScenesManager::gi().addScene<HorseListScene>(); });
    button("btn_right", Locales::Get("继续"), [this] { close(); });
    shine(clip("light"), horse->quality, false);
}

/// The drawing in the middle of the screen, its ground on all of it.
void ExchangeHorseWindow::fit() {
    const rt::Point screen = GameData::gamesize;
    const double scale = std::min(screen.x / GameData::design.width, screen.y / GameData::design.height);
    const rt::Point corner{(screen.x - GameData::design.width * scale) / 2,
                           (screen.y - GameData::design.height * scale) / 2};
    art().setScale(scale);
    art().setPosition(corner);
    rt::Node& ground = child("ground");
    ground.setPosition({-corner.x / scale, -corner.y / scale});
    ground.setWidth(screen.x / scale);
    ground.setHeight(screen.y / scale);
    addAt(std::make_shared<rt::Shape>(rt::Rect{0, 0, screen.x, screen.y}, rt::Color::rgb(0)), 0);
}

void ExchangeHorseWindow::shown() {
    constexpr double sealed = 0.6, striking = 0.2;
    land(child("horse"), 0.1);
    arrive(child("plate"), 0.3);
    stamp(child("horse.pinjiMc"), child("horse"), sealed);
    after(sealed + striking, [] { SoundManager::getInstance().play("putequip"); });
    arrive(child("stats"), sealed + 0.3);
    arrive(child("tf_shuoming"), sealed + 0.45);
}
