/*
 * Measures how much taller the screen is than the design, and stretches, moves or enlarges parts
 * of a view by given amounts. Most helpers add to the present size or place, so a second call adds
 * again; lengthen starts from a fixed size and placeCard from the measured room.
 */
#include "uiComponent/grow.h"

#include "app/GameData.h"

double spareHeight() {
    return std::max(0.0, GameData::gamesize.y / GameData::scaleX - GameData::design.height);
}

double growth(double most) {
    constexpr double tallest = 450;
    // With 225 spare, half of `tallest`, a `most` of 10 gives 5; from 450 on it stays at 10.
    return std::round(most * std::min(1.0, spareHeight() / tallest));
}

void drawOut(View& view, std::string_view part, double wider, double taller) {
    rt::Node& node = view.child(part);
    if (wider != 0) node.setWidth(node.width() + wider);
    if (taller != 0) node.setHeight(node.height() + taller);
}

void shift(View& view, std::string_view part, double right, double down) {
    rt::Node& node = view.child(part);
    node.setPosition(node.position() + rt::Point{right, down});
}

void enlargeText(rt::TextField& field, double size, double leading) {
    rt::TextFormat format = field.format();
    format.size += size;
    format.leading += leading;
    field.setFormat(format);
}

void lengthen(View& view, double longer) {
    constexpr rt::Size drawn{640, 660};
    view.art().drawOut({drawn.width, drawn.height + longer});
}

void placeCard(View& view, std::string_view frame, std::string_view room) {
    constexpr double shape = 3.0 / 4;
    rt::Clip& card = view.clip(frame);
    // Measured in the card's parent, because the card's position is set in that space.
    const rt::Rect space = view.child(room).boundsIn(*card.parent());
    // A room of 300 by 360 gives a card 270 wide and 360 high, 15 from the left: the tighter side
    // decides.
    const double width = std::min(space.width, space.height * shape), height = width / shape;
    card.drawOut({width, height});
    card.setPosition({space.x + (space.width - width) / 2, space.y + (space.height - height) / 2});
}

void heightenRow(View& row, double taller) {
    drawOut(row, "ground", 0, taller);
    // Just the direct children of the drawing are moved; what is nested in them goes along.
    for (const auto& part : row.art().children())
        if (part->name != "ground") part->setY(part->y() + taller / 2);
}
