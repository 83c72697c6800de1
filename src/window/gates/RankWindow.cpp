/*
 * Shows one ranking at a time, chosen by tabs for formations of five to nine. The constructor
 * wires the tabs, brings the rankings to one per tab, fixes the height for the longest of them and
 * opens the tab that fits the lord's own formation. After that, open does all the switching: it
 * presses the chosen tab, releases the others and refills the list.
 */
#include "window/gates/RankWindow.h"

#include "app/GameData.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "uiComponent/writeCaptions.h"
#include "util/Locales.h"
#include "util/Ranked.h"
#include "util/Words.h"
#include "window/shorten.h"

namespace {

constexpr std::array tabs = {"五人阵", "六人阵", "七人阵", "八人阵", "九人阵"};
// Ties a tab's index to a formation size: index 0 stands for five, index 4 for nine. It must
// change together with the captions above.
constexpr int smallest = 5;
constexpr size_t fewestRows = 3;

// Indexes count from 0 and clips from 1, so tab 0 is lable_1. The odd spelling is part of the
// clip's name and has to match the drawing.
std::string tabClip(size_t tab) { return numbered("lable_", tab + 1); }

class RankListItem : public View {
public:
    RankListItem() : View("xuezhan_msg_bar") {
        writeCaptions(*this, {{"const_level", "等级"},
                              {"const_stage", "闯关"},
                              {"const_star", "得星"},
                              {"const_continue", "连续上榜"},
                              {"const_day", "天"}});
    }

    void setData(const Ranked<protocol::BloodRankData>& ranked) {
        const protocol::BloodRankData& row = ranked.row;
        frame("medal", ranked.place);
        text("medal.tf_rank", ranked.place);
        text("tf_name", row.name);
        text("tf_lv", int(row.level));
        text("tf_levelCount", int(row.roundtotal));
        text("tf_star", int(row.startotal));
        text("tf_day", int(row.continueday));
        const std::string uid = row.uid;
        // The lord's own row offers no look at the formation.
        show("btn_view", uid != GameData::uid);
        button("btn_view", Locales::Get("阵容"), [uid] { WebManager::gi().callSceFriendInfo(uid); });
    }
};

}  // namespace

RankWindow::RankWindow(BloodData::Rankings rankings)
    : Window("xuezhan_ui_6"), rankings_(std::move(rankings)) {
    text("tf_info", Locales::Get("chuangGuan_rankTips"));
    button("btn_ok", Locales::Get("关闭"), [this] { close(); });
    for (size_t i = 0; i < tabs.size(); i++) {
        tab(tabClip(i), Locales::Get(tabs[i]), [this, i] { open(i); });
        // Tabs without a delivered ranking are hidden. This compares with the original size, so it
        // must happen before the resize below.
        show(tabClip(i), i < rankings_.size());
    }
    // Missing rankings are filled up with empty ones and surplus ones dropped, so each tab's index
    // is valid in open.
    rankings_.resize(tabs.size());
    // As high as the longest ranking needs, so that the tabs stay where they are.
    size_t rows = fewestRows;
    for (const auto& ranking : rankings_) rows = std::max(rows, ranking.size());
    fitToContent(*this, (child("item2").y() - child("item1").y()) * double(rows), {"btn_ok"});
    list("_mask").sayWhenEmpty(Locales::Get("此阵还没有主公上榜"));
    // On the lord's own size; any other belongs to the largest.
    const int own = HeroData::gi().maxArrange - smallest;
    // A largest formation of 7 gives index 2. One of 3 gives -2, which lies outside the tabs, so
    // the last one is opened.
    open(own >= 0 && own < int(tabs.size()) ? size_t(own) : tabs.size() - 1);
}

void RankWindow::open(size_t chosen) {
    for (size_t i = 0; i < tabs.size(); i++)
        button(tabClip(i)).changeButtonMode(i == chosen ? BaseButton::BTNMODE_DOWN : BaseButton::BTNMODE_UP);
    list<RankListItem>("_mask", ranked(rankings_[chosen]));
}

// Captions beyond the last tab are ignored, and tabs without a new caption keep their old one.
void RankWindow::setLabels(const std::vector<std::string>& captions) {
    for (size_t i = 0; i < std::min(captions.size(), tabs.size()); i++)
        button(tabClip(i)).setText(captions[i]);
}

void openRankWindow(const BloodData::Rankings& rankings) {
    WindowManager::gi().addWindow(std::make_shared<RankWindow>(rankings), true);
}
