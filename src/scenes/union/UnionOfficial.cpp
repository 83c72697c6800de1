/*
 * Lays out the offices as pages side by side and turns to the one that the player holds, with a
 * second tab for the help text. Each showing opens the offices tab and asks the server for the
 * player's office; the reply ends the waiting display and rebuilds the pages from the table in
 * UnionData. Offices are built up to a fixed distance above the player's own. Each page stretches
 * itself to the screen's added height when it is made and is then filled from its table row.
 */
#include "scenes/union/UnionOfficial.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

/// So many offices beyond the player's own are shown.
constexpr int ahead = 5;
constexpr std::string_view tabs[] = {"official", "help"};

std::string cell(const TableRow& row, std::string_view column) { return std::string(row.text(column)); }

class OfficialItem : public View {
public:
    /// Most of the height that the screen adds goes to the picture.
    explicit OfficialItem(double longer) : View("officialitem") {
        name = "OfficialItem";
        constexpr double middle = 302, leastHigh = 84, drawnHigh = 330;
        // The picture takes 70% of the added height until it reaches its drawn size, and the text
        // sheet gets the rest. Added 100 gives 70 and 30, so the picture's scale is (84 + 70) /
        // 330, about 0.47. Added 400 would give 280, which is cut to 246, leaving 154 and a scale
        // of exactly 1.
        const double higher = std::min(longer * 0.7, drawnHigh - leastHigh), rest = longer - higher;
        drawOut(*this, "paper", 0, longer);
        rt::Node& picture = child("robe");
        picture.setScale((leastHigh + higher) / drawnHigh);
        picture.setX(middle);
        // What lies below the picture moves down by as much as the picture grows, so that nothing
        // overlaps it.
        for (const auto part :
             {"txt1", "txt2", "line", "msg1", "held", "txt3", "msg2", "pay", "txt4", "sheet", "txt5"})
            shift(*this, part, 0, higher);
        drawOut(*this, "sheet", 0, rest);
        drawOut(*this, "txt5", 0, rest);
        // Both amounts follow the sheet's share: a rest of 90 gives 3 and 5. The first stops at 6,
        // reached at a rest of 180.
        enlargeText(text("txt5"), std::min(6.0, rest / 30), rest / 18);
    }

    void setData(const TableRow& row, int own) {
        const int level = row.number("Level");
        text("msg1", Locales::Get("升级声望："));
        text("msg2", Locales::Get("每日俸禄："));
        text("txt1", Locales::Get(level == own ? "当前官衔" : "查看官衔"));
        text("txt2", Locales::Get(cell(row, "Name")));
        show("held", level == own);
        // The difference is 0 for the office held, positive for those still to be reached and
        // negative for those already passed; prestige picks its colours and remark by that sign.
        markup("txt3", prestige(cell(row, "Prestige"), level - own));
        markup("txt4", Locales::Get("银两") + colored("#fde39e", cell(row, "AwardItemNum1")));
        markup("txt5", gains(row));
    }

private:
    static std::string prestige(const std::string& needed, int above) {
        if (above == 0) return colored("#ffffff", needed) + colored("#00ff00", "(已拥有)");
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
        // These columns double as translation keys, and a column whose number is 0 is left out. A
        // percent sign follows each but Skilllevel.
        for (const std::string_view column : {"damage", "avoid", "God", "Skilllevel"})
            if (row.number(column))
                list += "\n" + Locales::Get(column, {{"v1", row.text(column)}}) +
                        (column == "Skilllevel" ? "" : "%");
        return list;
    }
};

}  // namespace

UnionOfficial::UnionOfficial() : UnionScene("unionofficial", {"ground", "panel._mask"}) {
    // The list above it is drawn out by the same amount, so the hint keeps its distance.
    shift(*this, "panel.hint", 0, longer_);
    tab("official", Locales::Get("官衔"), [this] { openOffices(); });
    tab("help", Locales::Get("帮助"), [this] { open(true); });
    homeButton("ret");
    text("dec", Locales::Get("unionDec"));

    ScrollContainer& pages = list("panel._mask");
    pages.setScrollDirect(true, false);
    pages.usePage(true);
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
    chooseTab(*this, tabs, help);
    show("panel", !help);
    for (const auto part : {"sheet", "dec"}) show(part, help);
}

void UnionOfficial::setData(int office) {
    ScrollContainer& pages = list("panel._mask");
    pages.clear();
    int count = 0, own = 0;
    for (const TableRow* row : UnionData::getUnionOfficial()) {
        const int level = row->number("Level");
        // Stopping here relies on the table being in rising order of Level; a lower level after
        // this row would be missed.
        if (level > office + ahead) break;
        // Ends as the index of the last page whose level is not above the office. With levels from
        // 1 upwards and office 3, pages 1 to 8 are made and own is 2; with office 0 it stays 0,
        // the first page.
        if (level <= office) own = count;
        const auto page = std::make_shared<OfficialItem>(longer_);
        page->setData(*row, office);
        // The counter rises only after it has placed the page: the third page lies two widths to
        // the right of the first.
        pages.addItem(page, pages.view().x + count++ * pages.view().width, pages.view().y);
    }
    pages.gotoPage(own);
}
