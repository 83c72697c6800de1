#include "uiComponent/grow.h"

void drawOut(View& view, std::string_view part, double wider, double taller) {
    rt::Node& node = view.child(part);
    if (wider != 0) node.setWidth(node.width() + wider);
    if (taller != 0) node.setHeight(node.height() + taller);
}

void shift(View& view, std::string_view part, double right, double down) {
    rt::Node& node = view.child(part);
    node.setPosition(node.position() + rt::Point{right, down});
}
