/*
 * Lays out a full-screen page around one drawing, fills it with an object's name, picture and
 * badge, and animates its parts in. The constructor fits the drawing before it places portrait and
 * light, since placing them means measuring the result. Filling and animating are separate calls,
 * left to the derived window.
 */
#include "window/Presentation.h"

#include "app/GameData.h"
#include "manager/SoundManager.h"
#include "runtime/Shape.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "uiComponent/shine.h"

Presentation::Presentation(std::string_view symbol, std::string_view card) : Window(symbol), card_(card) {
    fit();
    placeCard(*this, inCard("portrait"), inCard("room"));
    // The room is measured in the card's coordinates because the light's position is relative to
    // the card.
    const rt::Rect room = child(inCard("room")).boundsIn(child(card_));
    child(inCard("light")).setPosition({room.x + room.width / 2, room.y + room.height / 2});
}

/// The drawing is as high as the screen and stands in its middle; its ground reaches the sides.
void Presentation::fit() {
    const rt::Point screen = GameData::gamesize;
    const double scale = std::min(screen.x / GameData::design.width, screen.y / GameData::design.height);
    // In units of the drawing: a design 600 wide on a screen 900 wide at scale 1.2 leaves (750 -
    // 600) / 2 = 75, so the drawing starts at 75 * 1.2 = 90 pixels.
    const double margin = (screen.x / scale - GameData::design.width) / 2;
    art().drawOut({GameData::design.width, screen.y / scale});
    art().setScale(scale);
    art().setX(margin * scale);
    rt::Node& ground = child("ground");
    ground.setPosition({-margin, 0});
    ground.setWidth(screen.x / scale);
    ground.setHeight(screen.y / scale);
    addAt(std::make_shared<rt::Shape>(rt::Rect{0, 0, screen.x, screen.y}, rt::Color::rgb(0)), 0);
}

void Presentation::present(const ObjectVo& who, int border, int badge) {
    text(inCard("portrait.plate.tf_name"), who.name());
    frame(inCard("portrait.picContainer"), border);
    picture(inCard("portrait.picContainer.pic"), who.getImg());
    show(inCard("portrait.pinjiMc"), badge > 0);
    frame(inCard("portrait.pinjiMc"), badge);
    shine(clip(inCard("light")), badge, false);
}

void Presentation::enter(std::string_view last) {
    constexpr double named = 0.4, sealed = 0.7, striking = 0.2;
    arrive(child(inCard("portrait.plate")), named);
    stamp(child(inCard("portrait.pinjiMc")), child(inCard("portrait")), sealed);
    // Sounds at 0.7 + 0.2 = 0.9 seconds, so it has to move along with `sealed`.
    after(sealed + striking, [] { SoundManager::getInstance().play("putequip"); });
    arrive(child(inCard("stats")), named + 0.1);
    arrive(child(inCard(last)), named + 0.2);
}
