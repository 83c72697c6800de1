/*
 * Lists the game servers as buttons and tells the chosen id on `WindowManager`. `SelectSvrWindow`
 * keeps the choice in `selectedState_` and tells it from `hidden`; `SelectServerWindowFB` keeps
 * nothing and tells it straight from the button. In both, the rows follow the ascending keys of
 * the map.
 */
#include "window/login/SelectSvrWindow.h"

#include "manager/WindowManager.h"
#include "uiComponent/fitText.h"
#include "util/Locales.h"
#include "window/shorten.h"

namespace {

using Choose = std::function<void(int id)>;

/// A server as a button with its name.
class ServerName : public View {
public:
    explicit ServerName(std::string_view symbol = "serverListItem") : View(symbol) { name = "server"; }

    void setData(const ServerEntry& server, const Choose& choose) {
        fitText(text("tf"), server.name);
        // The handler copies `choose` and the id, so it needs neither `server` nor the list after
        // this call.
        button_.setData(art(), {}, [choose, id = server.fuwuqiId] { choose(id); });
    }

private:
    BaseButton button_;
};

/// The same with its number, and whether it is new.
class ServerItem : public ServerName {
public:
    ServerItem() : ServerName("serverItem") {}

    void setData(const ServerEntry& server, const Choose& choose) {
        text("num", server.number());
        show("newlogo", server.isNew);
        show("hot", !server.isNew);
        ServerName::setData(server, choose);
    }
};

std::vector<ServerEntry> inOrder(const std::map<int, ServerEntry>& servers) {
    std::vector<ServerEntry> entries;
    for (const auto& [id, server] : servers) entries.push_back(server);
    return entries;
}

}  // namespace

SelectSvrWindow::SelectSvrWindow() : Window("selectSvr") {
    text("title", Locales::Get("选择服务器"));
    text("msg", Locales::Get("最近登录:"));
    closeButton();
    ScrollContainer::Grid& places = grid("_mask");
    places.start = child("srv1").position();
    // The samples in the art set the grid: `srv2` gives the column step and `srv3` the row step.
    // At (10, 20), (210, 20) and (10, 80) the offset is (200, 60). They can be detached only after
    // this.
    places.offset = rt::Point{child("srv2").x(), child("srv3").y()} - places.start;
    places.perLine = 2;
    for (const auto sample : {"srv1", "srv2", "srv3"}) child(sample).detach();
}

void SelectSvrWindow::setServerList(const std::map<int, ServerEntry>& servers, const ServerEntry& current) {
    // Set before any tap, so that closing without a choice tells the current server again.
    selectedState_ = current.fuwuqiId;
    text("nowSvr.num", current.number());
    fitText(text("nowSvr.tf"), current.name);
    button("nowSvr", [this] { close(); });
    list<ServerItem>("_mask", inOrder(servers), Choose([this](int id) {
                         selectedState_ = id;
                         close();
                     }));
}

void SelectSvrWindow::hidden() { WindowManager::gi().tell(CHOSEN, selectedState_); }

SelectServerWindowFB::SelectServerWindowFB() : Window("daqu_xuanze_ui") {
    text("tf_title", Locales::Get("点击选区"));
}

void SelectServerWindowFB::setServerList(const std::map<int, ServerEntry>& servers) {
    // The height that the rows need: five servers at a pitch of 40 make 200.
    shorten(*this, double(servers.size()) * (child("item2").y() - child("item1").y()));
    list<ServerName>("_mask", inOrder(servers), Choose([this](int id) {
                         close();
                         WindowManager::gi().tell(SelectSvrWindow::CHOSEN, id);
                     }));
}
