#include "scenes/union/UnionOfficial.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

/// So many offices beyond the player's own are shown.
constexpr int ahead = 5;
constexpr UnionTabs tabs{"official", "help"};

std::string cell(const TableRow& row, std::string_view column) { return std::string(row.text(column)); }

class OfficialItem : public View {
public:
    OfficialItem() : View("officialitem") { name = "OfficialItem"; }

    void setData(const TableRow& row, int own) {
        const int level = row.number("Level");
        text("msg1", Locales::Get("升级声望："));
        text("msg2", Locales::Get("每日俸禄："));
        text("txt1", Locales::Get(level == own ? "当前官衔" : "查看官衔"));
        text("txt2", Locales::Get(cell(row, "Name")));
        markup("txt3", prestige(cell(row, "Prestige"), level - own));
        text("txt4", Locales::Get("银两") + cell(row, "AwardItemNum1"));
        markup("txt5", gains(row));
    }

private:
    static std::string prestige(const std::string& needed, int above) {
        if (above == 0) return needed + colored("#1f7a3c", "(已拥有)");
        return above > 0 ? colored("#ca0000", needed + "(未满足)") : needed;
    }

    static std::string gains(const TableRow& row) {
        std::string list = colored("#000000", Locales::Get("官衔附加属性(上阵武将)"));
        const auto add = [&](const std::string& words, std::string_view column) {
            list += "\n" + words + cell(row, column);
        };
        add("攻+", "attack1");
        add("防+", "defence1");
        add("血+", "life1");
        add("智+", "Intelligence1");
        add(Locales::Get("装备可强化等级上限") + "+", "Equiplevel");
        for (const std::string_view column : {"damage", "avoid", "God", "Skilllevel"})
            if (row.number(column))
                list += "\n" + Locales::Get(column, {{"v1", row.text(column)}}) +
                        (column == "Skilllevel" ? "" : "%");
        return list;
    }
};

}  // namespace

UnionOfficial::UnionOfficial() : UnionScene("unionofficial", {}, 0) {
    tab("official", Locales::Get("官衔"), [this] { openOffices(); });
    tab("help", Locales::Get("帮助"), [this] { open(true); });
    homeButton("ret");
    text("dec", Locales::Get("unionDec"));

    ScrollContainer& pages = list("panel._mask");
    pages.setScrollDirect(true, false);
    pages.usePage([this](int page) { turn(page); });
    button("panel.btn_left", [&pages] { pages.gotoPage(pages.page() - 1); });
    button("panel.btn_right", [&pages] { pages.gotoPage(pages.page() + 1); });
    turn(0);
    answer<protocol::SseOffice>([this](const protocol::SseOffice& reply) {
        WindowManager::gi().hideWaiting();
        setData(reply.officelv);
    });
}

void UnionOfficial::shown() {
    UnionScene::shown();
    openOffices();
}

void UnionOfficial::openOffices() {
    open(false);
    WebManager::gi().unionOfficial();
}

void UnionOfficial::open(bool help) {
    tabs.choose(*this, help);
    show("panel", !help);
    show("dec", help);
}

void UnionOfficial::setData(int office) {
    ScrollContainer& pages = list("panel._mask");
    pages.clear();
    pages_ = 0;
    int own = 0;
    for (const TableRow* row : UnionData::getUnionOfficial()) {
        const int level = row->number("Level");
        if (level > office + ahead) break;
        if (level <= office) own = pages_;
        const auto page = std::make_shared<OfficialItem>();
        page->setData(*row, office);
        pages.addItem(page, pages.view().x + pages_++ * pages.view().width, pages.view().y);
    }
    pages.gotoPage(own);
}

void UnionOfficial::turn(int page) {
    show("panel.btn_left", page > 0);
    show("panel.btn_right", page + 1 < pages_);
}
