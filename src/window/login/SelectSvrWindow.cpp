#include "window/login/SelectSvrWindow.h"

#include "manager/WindowManager.h"
#include "util/Locales.h"

namespace {

constexpr int fewest = 2, most = 5, margin = 16;

/// One server: number, name and whether it is new.
class ServerItem : public View {
public:
    ServerItem() : View("serverItem") { name = "server"; }

    void setData(const ServerEntry& server, const std::function<void(int)>& choose) {
        text("num", server.number());
        show("newlogo", server.isNew);
        show("hot", !server.isNew);
        button_.setData(art(), server.name, [choose, id = server.id] { choose(id); });
    }

private:
    BaseButton button_;
};

}  // namespace

SelectSvrWindow::SelectSvrWindow() : Window("selectSvr") {
    text("title", Locales::Get("选择服务器"));
    text("msg", Locales::Get("最近登录:"));
    closeButton();
}

void SelectSvrWindow::setServerList(const std::map<int, ServerEntry>& servers, const ServerEntry& current) {
    selectedState_ = current.id;
    text("nowSvr.num", current.number());
    button("nowSvr", current.name, [this] { close(); });

    // As high as its rows need, up to the height of the drawing.
    const int lines = std::clamp((int(servers.size()) + 1) / 2, fewest, most);
    ScrollContainer& rows = list("_mask");
    const double pitch = grid("_mask").offset.y, view = lines * pitch + margin;
    child("bg").setHeight(child("bg").height() + view - rows.view().height);
    rows.setViewRect({rows.view().x, rows.view().y, rows.view().width, view});

    std::vector<ServerEntry> entries;
    for (const auto& [id, server] : servers) entries.push_back(server);
    list<ServerItem>("_mask", entries, std::function<void(int)>([this](int id) {
                         selectedState_ = id;
                         close();
                     }));
}

void SelectSvrWindow::hidden() { WindowManager::gi().tell(CHOSEN, selectedState_); }
