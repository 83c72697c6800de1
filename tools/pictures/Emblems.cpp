/*
 * Queues icon pictures for two config tables and for the page groups of one SVG sheet. The
 * painters share that sheet through a shared pointer, so it outlives this call.
 */
#include "Emblems.h"

#include "Cards.h"
#include "Figures.h"
#include "util/ConfigData.h"

void addEmblems(std::vector<Picture>& pictures, const std::filesystem::path& figures) {
    const auto emblems = std::make_shared<const Figures>(figures / "emblems.svg");
    const auto add = [&](const std::string& path, const std::string& id) {
        pictures.push_back(inAllSizes({path, ICON, ICON, [emblems, id](Canvas& c, Dice&) {
                                           // The palette is empty, so a class on a shape of an
                                           // emblem would make draw() throw.
                                           emblems->draw(c, {{id}}, {}, ICON / 2, ICON / 2, 1);
                                       }}));
    };
    const auto addTable = [&](std::string_view table, const std::string& kind, const std::string& folder,
                              const std::string& ending) {
        // A name that matches no word falls back to the group kind + "any", such as "skill-any".
        for (const TableRow* row : ConfigData::table(table).sorted())
            add(folder + std::string(row->text("id")) + ending,
                emblems->named(kind, row->text("name")).value_or(kind + "any"));
    };
    addTable(ConfigData::SKILL_TXT, "skill-", "skills/", "_ico.jpg");
    addTable(ConfigData::CHEAT, "plan-", "cheat/", "_ico.png");

    constexpr std::string_view page = "page-";
    for (const std::string& id : emblems->ids(page)) add("event/" + id.substr(page.size()) + ".jpg", id);
}
