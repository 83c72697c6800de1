/*
 * Shows the counts of raids and escorts left and opens the road window. Turning to this page asks
 * for the grain data; its arrival reaches loaded, which fills in the counts and sets ready_, and
 * from then on the button may open the road. Turning to another page closes the road, but the
 * window is kept in road_ and used again.
 */
#include "scenes/grain/GrainTab.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/GrainData.h"
#include "scenes/grain/GrainRoad.h"
#include "scenes/grain/writeCounts.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/home/NoticeInfoWindow.h"

GrainTab::GrainTab() : IEventTab("grain_ui") {
    name = "GrainTab";
    const double taller = dress("event/grain.jpg");
    heighten("main.convoy", 400, taller);
    shift(*this, "main.convoy", 0, taller / 2);
    enlarge("main.leader", {60, 372}, 1.18, taller);
    for (const auto part : {"main.leader", "main.foot"}) shift(*this, part, 0, taller);

    text("main.tf_title", Locales::Get("蜀道难，难于上青天"));
    writeCounts(*this, "main.foot.tf_snatch", "main.foot.tf_trans", "?", "?");
    // Until the first data has come the button does nothing, as the counts still read "?".
    button("main.foot.btn_enter", Locales::Get("进入粮道"), [this] {
        if (ready_) showRoad();
    });
    button("main.foot.btn_help", [] { openHelp(Locales::Get("grainHelp")); });

    on(EventData::gi(), EventData::PAGEUPDATE, [this] { turned(); });
    on(GrainData::gi(), GrainData::CARSDATAUPDATE, [this] { loaded(); });
    on(GrainData::gi(), GrainData::GRAINCOUNTUPDATE, [this] { showCounts(); });
}

void GrainTab::turned() {
    if (isCurrent()) return WebManager::gi().getGrainData();
    if (road_) WindowManager::gi().close(*road_);
}

void GrainTab::loaded() {
    showCounts();
    ready_ = true;
}

void GrainTab::showCounts() {
    const GrainData& grain = GrainData::gi();
    writeCounts(*this, "main.foot.tf_snatch", "main.foot.tf_trans", grain.snatchCount, grain.transCount);
}

void GrainTab::showRoad() {
    if (!road_) road_ = std::make_shared<GrainRoad>();
    WindowManager::gi().addDirect(road_);
}

/// After a raid the road lies open again, also when the page was built anew below it.
void GrainTab::shown() {
    // The order matters: needShowRoad is taken and cleared only when this page is the current one.
    // Shown under another page, the tab leaves the wish standing for later.
    if (!isCurrent() || !std::exchange(GrainData::gi().needShowRoad, false)) return;
    showRoad();
    // The road asks by itself only while it is open.
    if (GrainData::gi().needRefresh) WebManager::gi().getGrainData();
}
