#include "commonUI/ad/AdShow.h"

#include <nlohmann/json.hpp>

#include "Tool/ZavarerLog.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/openPlace.h"
#include "runtime/Device.h"
#include "runtime/Numbers.h"
#include "scenes/event/EventScene.h"
#include "util/ConfigData.h"

namespace {

using Launch = FunctionLaunchManager;

std::string pathOf(const protocol::MainAd& ad) {
    return std::string(ConfigData::table(ConfigData::PathID).row(int{ad.picpath}).text("Path"));
}

/// Turns the activities to the first page of a kind, or to the skill chips.
void choosePage(int kind) {
    constexpr int lastKind = 14, chips = 99;
    EventScene* scene = ScenesManager::gi().current<EventScene>();
    if (!scene) return;
    if (kind == chips) return scene->jump(EventScene::getTotalPageNum);
    if (kind <= lastKind) scene->turnTo(EventData::getClassNameFromId(kind));
}

void follow(const protocol::MainAd& ad) {
    ZavarerLog::logCustom("click", {{"ad", pathOf(ad)}});
    const std::string& web = ad.ToWeb;
    const int code = rt::onlyNumber(ad.ToUI).value_or(0);
    if (code == 0) {
        if (!web.empty() && web != "0") rt::Device::gi().open("http://" + web);
        return;
    }
    // A notice leads to the activities as they are, an advert to what can be won there.
    if (Destination(code) == Destination::CHIP_FIGHTS)
        return Launch::getFunctionByType(Launch::SHOW_CAN_ZHANG)();
    openPlace(code);
    if (Destination(code) == Destination::EVENTS) choosePage(rt::onlyNumber(web).value_or(0));
}

class AdItem : public View {
public:
    explicit AdItem(const protocol::MainAd& ad) : View("ad_item") {
        name = "AdItem";
        picture("pic", pathOf(ad));
        onTouch(rt::Touch::TAP, *this, [ad] {
            if (!UIManager::gi().dragMode) follow(ad);
        });
    }
};

}  // namespace

void AdShow::setData(const std::vector<protocol::MainAd>& ads) {
    constexpr double gap = 15;
    reset();
    const rt::Rect view = rows_.view();
    // Two are seen whole, and of a third one enough to tell that it is there.
    const double high = (view.height + gap) / (ads.size() > 2 ? 2.3 : 2) - gap;
    double y = view.y;
    for (const protocol::MainAd& ad : ads) {
        const auto row = std::make_shared<AdItem>(ad);
        row->setScale(std::min(view.width / row->width(), high / row->height()));
        rows_.addItem(row, view.x + (view.width - row->width()) / 2, y);
        y += row->height() + gap;
    }
}
