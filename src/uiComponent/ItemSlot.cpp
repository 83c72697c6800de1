#include "uiComponent/ItemSlot.h"

#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/MovieManager.h"
#include "manager/UIManager.h"
#include "module/Face.h"
#include "module/vo/GeneralStarVo.h"
#include "module/vo/ItemVo.h"
#include "runtime/Files.h"
#include "runtime/Utf8.h"
#include "uiComponent/View.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Downloads.h"
#include "util/OtherSize.h"

namespace {

/// How many pixels of the screen the frame is wide once its view is in place. The view's own scale is not
/// asked: it may not be fitted yet, or be on its way in.
double pixelsAcross(const rt::Node& frame) {
    double width = frame.width();
    for (const rt::Node* part = frame.parent(); part && part->parent(); part = part->parent()) {
        if (dynamic_cast<const View*>(part->parent()) || dynamic_cast<const View*>(part)) break;
        width *= std::abs(part->scaleX());
    }
    return width * GameData::scaleX * (GameData::xMode ? 2 : 1);
}

/// Holds the one thing shown in a frame. A picture that arrives after it was replaced finds it gone.
class Shown : public rt::Node {
public:
    explicit Shown(const rt::Node& frame) : frame_(frame.bounds()), pixels_(pixelsAcross(frame)) {
        setTouchable(false);
    }

    void load(const std::string& asset, bool once) {
        AssetManager::getInstance().getAsset(asset, *this,
                                             [=, this] {
                                                 const OtherSize* better = betterSize(asset);
                                                 if (!better) return fit();
                                                 removeAll();
                                                 load(better->of(asset), once);
                                             },
                                             {.noCache = once});
    }

protected:
    /// The size in the package that suits the frame better than what has just come, if any. A downloaded
    /// picture has none.
    const OtherSize* betterSize(const std::string& asset) const {
        constexpr double grainy = 0.5, soft = 1.35;
        const double zoom = pixels_ / bounds().width;
        if (frame_.empty() || (zoom >= grainy && zoom <= soft)) return nullptr;
        const OtherSize* size = zoom < grainy ? &HALF_SIZE : &DOUBLE_SIZE;
        const std::string path = GameData::assetURL + asset;
        return rt::Files::exists(size->of(path)) && !Downloads::has(path) ? size : nullptr;
    }

    void fit() {
        const rt::Rect own = bounds();
        if (frame_.empty() || own.empty()) return;
        setScale(frame_.width / own.width, frame_.height / own.height);
        setPosition({frame_.x - own.x * scaleX(), frame_.y - own.y * scaleY()});
    }

private:
    rt::Rect frame_;
    double pixels_;
};

/// The moving picture of one of the best stars.
class GeneralStarItem : public Shown {
public:
    using Shown::Shown;

    void setData(const GeneralStarVo& star) { play(star.getMc()); }

private:
    void play(const std::string& atlas) {
        MovieManager::getSkillBitmapMovieByPng(
            "assets/generalStar/", atlas, *this, [=, this](const std::shared_ptr<BitmapMovie>& movie) {
                movie->frameRate = 10;
                add(movie);
                const OtherSize* better = betterSize("generalStar/" + atlas + ".png");
                if (!better) return fit();
                removeAll();
                play(better->of(atlas));
            });
    }
};

template <class T = Shown>
std::shared_ptr<T> emptied(rt::Node& frame) {
    removePic(frame);
    auto shown = std::make_shared<T>(frame);
    frame.add(shown);
    return shown;
}

/// Takes off what a slot has from its last object, besides frame and picture.
void unmark(rt::Clip& slot) {
    for (const auto name : {"ghostIcon", "packRibbon"})
        if (rt::Node* mark = slot.find(name)) mark->setVisible(false);
    slot.offTouch(rt::Touch::TAP, slot);
}

/// All gift packs have one picture: a ribbon with the start of its name tells which one it is.
void markPack(rt::Clip& slot, const ObjectVo& object) {
    const auto* pack = dynamic_cast<const ItemVo*>(&object);
    auto* ribbon = dynamic_cast<rt::Clip*>(slot.find("packRibbon"));
    if (!ribbon || !pack || pack->type != ItemVo::GIFT_PACK) return;
    const std::string name = pack->name();
    ribbon->gotoFrame(pack->quality);
    ribbon->child<rt::TextField>("tf_pack").setText(
        name.substr(0, rt::utf8::next(name, rt::utf8::next(name, 0))));
    // It keeps its share of the picture in a slot that is drawn out.
    constexpr double drawnPicture = 86;
    const rt::Rect picture = slot.child("pic").boundsIn(slot);
    ribbon->setScale(picture.width / drawnPicture);
    ribbon->setPosition(
        {picture.x + (picture.width - ribbon->width()) / 2, picture.bottom() - ribbon->height()});
    ribbon->setVisible(true);
}

}  // namespace

void removePic(rt::Node& frame) {
    const auto children = frame.children();
    for (const auto& child : children)
        if (dynamic_cast<Shown*>(child.get())) child->detach();
}

void showPicture(rt::Node& frame, std::string_view asset, bool once) {
    if (asset.empty()) return removePic(frame);
    emptied(frame)->load(std::string(asset), once);
}

void showStarPicture(rt::Node& frame, const GeneralStarVo& star) {
    if (!star.animated()) return showPicture(frame, "generalStar/" + star.getMc() + ".png");
    emptied<GeneralStarItem>(frame)->setData(star);
}

void setPicById(int id, rt::Clip& slot, bool canOpen) {
    if (id == 0) return clearItem(slot);
    unmark(slot);
    if (DataUtil::getType(id) == DataUtil::PATH)
        return showPicture(slot.child("pic"), ConfigData::table(ConfigData::PathID).row(id).text("Path"));

    const ObjectPtr object = DataUtil::getItemDataById(id);
    if (rt::Node* soul = slot.find("ghostIcon")) soul->setVisible(DataUtil::getType(id) == DataUtil::SOUL);
    if (const auto* star = dynamic_cast<const GeneralStarVo*>(object.get())) {
        slot.gotoFrame(6);
        showStarPicture(slot.child("pic"), *star);
    } else {
        slot.gotoFrame(object->quality + 1);
        showPicture(slot.child("pic"), object->getIcon());
        markPack(slot, *object);
    }
    if (!canOpen) return;
    slot.onTouch(rt::Touch::TAP, slot, [object] {
        if (!UIManager::gi().dragMode) Face::gi().itemInfo(object);
    });
}

void clearItem(rt::Clip& slot) {
    slot.gotoFrame(1);
    removePic(slot.child("pic"));
    unmark(slot);
}

void colorByQuality(rt::TextField& name, int quality) {
    rt::TextFormat format = name.format();
    format.color = rt::Color::rgb(DataUtil::getQualityColorValue(quality));
    format.bold = true;
    name.setFormat(format);
}

void lightByQuality(rt::TextField& name, int quality) {
    // The best cards' rows are purple themselves.
    constexpr rt::Color lilac = rt::Color::rgb(0xefc4ff);
    rt::TextFormat format = name.format();
    format.color = quality == 1 ? lilac : qualityColor(quality);
    format.bold = true;
    format.outline = rt::Color::rgb(0x050205);
    format.outlineWidth = std::max(2.0, format.size / 10);
    name.setFormat(format);
}

rt::Color qualityColor(int quality) {
    const rt::Color full = rt::Color::rgb(DataUtil::getQualityColorValue(quality));
    const auto light = [](float part) { return part + (1 - part) * 0.4f; };
    return {light(full.r), light(full.g), light(full.b), 1};
}
