/*
 * Builds a masked, scaled picture and puts it at the very back of its parent.
 */
#include "scenes/event/layGround.h"

#include "uiComponent/ItemSlot.h"
#include "uiComponent/View.h"

std::shared_ptr<rt::Node> layGround(rt::Node& home, std::string_view asset, const rt::Rect& area) {
    const auto ground = std::make_shared<View>("qiyu_boss_bg");
    ground->name = "ground";
    ground->setTouchable(false);
    const rt::Rect drawn = ground->bounds();
    showPicture(*ground, asset);
    // As large as it must be; what is too much is cut off evenly.
    const double scale = std::max(area.width / drawn.width, area.height / drawn.height);
    // The larger ratio covers both sides. For 600x400 drawn and an area of 600x800 the scale is 2;
    // 300 of the width is visible, from 150 on.
    const rt::Point corner{(drawn.width - area.width / scale) / 2, (drawn.height - area.height / scale) / 2};
    ground->setMask(rt::Rect{corner.x, corner.y, area.width / scale, area.height / scale});
    ground->setScale(scale);
    ground->setPosition({area.x - corner.x * scale, area.y - corner.y * scale});
    home.addAt(ground, 0);
    return ground;
}
