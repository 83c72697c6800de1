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

constexpr int chips = 99;

std::string pathOf(const protocol::MainAd& ad) {
    return std::string(ConfigData::table(ConfigData::PathID).getValue(int{ad.picpath}, "Path").value_or(""));
}

/// Turns the activities to the first page of a kind, to the first one of all (-1), or to the skill chips.
void choosePage(int kind) {
    EventScene* scene = ScenesManager::gi().current<EventScene>();
    if (!scene) return;
    if (kind < 0) return scene->turnTo(0);
    if (kind == chips) return scene->jump(EventScene::getTotalPageNum);
    scene->turnTo(EventData::getClassNameFromId(kind));
}

class AdItem : public View {
public:
    AdItem() : View("ad_item") { name = "AdItem"; }

    void setData(const protocol::MainAd& ad) {
        const std::string path = pathOf(ad);
        if (!path.empty()) picture("pic", path);
        onTouch(rt::Touch::TAP, *this, [ad] {
            if (!UIManager::gi().dragMode) followAd(ad);
        });
    }
};

}  // namespace

void showAds(View& page, std::string_view path, const std::vector<protocol::MainAd>& ads) {
    constexpr double width = 560, height = 200, gap = 15;
    const rt::Rect& view = page.list(path).view();
    ScrollContainer::Grid& grid = page.grid(path);
    grid.start = {view.x + (view.width - width) / 2, view.y};
    grid.offset = {width, height + gap};
    page.list<AdItem>(path, ads);
}

void followAd(const protocol::MainAd& ad) {
    constexpr int lastKind = 13, kinds = 14;
    ZavarerLog::logCustom("click", {{"ad", pathOf(ad)}});
    const std::string& web = ad.ToWeb;
    if (const int code = rt::onlyNumber(ad.ToUI).value_or(0)) {
        // A notice leads to the activities as they are, an advert to what can be won there.
        if (Destination(code) == Destination::CHIP_FIGHTS)
            return Launch::getFunctionByType(Launch::SHOW_CAN_ZHANG)();
        openPlace(code);
        if (Destination(code) != Destination::EVENTS) return;
        const int page = rt::onlyNumber(web).value_or(0);
        if (page == chips || page <= kinds) choosePage(page < 0 || page == lastKind + 1 ? -1 : page);
        return;
    }
    if (!web.empty() && web != "0") rt::Device::gi().open("http://" + web);
}
