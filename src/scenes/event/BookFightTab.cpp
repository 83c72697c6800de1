/*
 * Shows players to win a chip from, with a last row that asks for other players. `another()` sets
 * `asked_` and sends the request; the answer or the failure clears it and calls `fill()` again.
 * The constructor fills the rows at once, so `EventData` needs its list before `open()`. While the
 * window is shown, the current scene is invisible.
 */
#include "scenes/event/BookFightTab.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/EventData.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

/// What a row gains in its second frame.
constexpr double mostTaller = 56;

class BookFightListItem : public View {
public:
    BookFightListItem(const protocol::FragmentUser& user, int chip, double taller)
        : View("canzhang_duiwu_xuanze_bar") {
        name = "BookFightListItem";
        // A row short of the full gain is stretched; at 56 the second frame, drawn taller, takes
        // over.
        taller < mostTaller ? heightenRow(*this, taller) : art().gotoFrame(2);
        text("tf_name", user.username);
        text("tf_lv", user.level.get());
        text("const_lv", Locales::Get("等级:"));
        // The row has three places, so further heroes are left out.
        const size_t shown = std::min<size_t>(user.heros.size(), 3);
        for (size_t i = 0; i < shown; i++) item(numbered("hero_", i + 1), user.heros[i]);
        // The uid is copied, because `user` is only a reference and the tap comes long after the
        // constructor. With no `curYuanqi` left, the tap leads to buying instead of fighting.
        button("btn_tiaozhan", Locales::Get("夺取"), [uid = std::string(user.uid), chip] {
            if (UserData::gi().curYuanqi <= 0) return DataUtil::buyItemById(DataUtil::TIAN_ZI_LING_ID, 2);
            WebManager::gi().fragFight(uid, chip);
        });
    }
};

}  // namespace

BookFightTab::BookFightTab(int chip) : Window("canzhang_duoqu_ui"), chip_(chip) {
    name = "BookFightTab";
    const double taller = ViewManager::fillSpace(art(), 660);
    drawOut(*this, "window", 0, taller);
    drawOut(*this, "_mask", 0, taller);
    shift(*this, "btn_ok", 0, taller);
    // Where five rows and the button below them have room, the rows grow.
    rowTaller_ = std::clamp((taller - 160) / 5, 0.0, mostTaller);
    // The rows lie further apart by what each one gains. An extra height of 300 gives (300 - 160)
    // / 5 = 28, below 160 it gives 0, and from 440 on it stays at 56.
    grid("_mask").offset.y += rowTaller_;
    text("label.tf", Locales::Get("夺取残章"));
    button("btn_ok", Locales::Get("返回"), [this] { close(); });
    fill();
    on(EventData::gi(), EventData::FRAGUSERLIST, [this] {
        // Only an answer this window asked for redraws the rows, and clearing the flag in the same
        // step lets it count once.
        if (std::exchange(asked_, false)) fill();
    });
    WebManager::gi().onFailed<protocol::SseFragUser>(*this, [this] {
        // After a failure the rows are built again from the list `EventData` still has.
        if (std::exchange(asked_, false)) fill();
    });
}

void BookFightTab::open(int chip) { WindowManager::gi().addDirect(std::make_shared<BookFightTab>(chip)); }

void BookFightTab::fill() {
    ScrollContainer& rows = list("_mask");
    rows.clear();
    // The row builder keeps a copy of this list, so its indices stay right even if `EventData`
    // gets new players before a row is made.
    const auto users = EventData::gi().getFragUserList();
    rows.dynamicBuild(
        users.size() + 1,
        [this, users](size_t i) -> std::shared_ptr<rt::Node> {
            // The index after the last player is the button row, so an empty list still offers
            // other players.
            if (i < users.size()) return std::make_shared<BookFightListItem>(users[i], chip_, rowTaller_);
            auto next = std::make_shared<View>("btn_jixu");
            next->name = "btn_jixu";
            next->button("btn", Locales::Get("换一批"), [this] { another(); });
            return next;
        },
        grid("_mask"));
}

void BookFightTab::another() {
    asked_ = true;
    WebManager::gi().getFragUserList(chip_);
}

void BookFightTab::shown() {
    UIManager::gi().showEnergyUserInfo();
    if (Scene* scene = ScenesManager::gi().getCurrentScene()) {
        // Held weakly: the scene may be gone by the time this window closes, and `hidden()` then
        // has nothing to bring back.
        scene_ = scene->weak_from_this();
        scene->setVisible(false);
    }
}

void BookFightTab::hidden() {
    UIManager::gi().hideEnergyUserInfo();
    if (const auto scene = scene_.lock()) scene->setVisible(true);
}
