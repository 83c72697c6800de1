/*
 * Shows a book with a chapter each for heroes, equipment and skills. The table `chapters` tells
 * for each tab where its entries come from, which lists of `UserData` record them, how to ask
 * whether the player holds one and how to make an object to show. `open` walks through the sorted
 * rows of a chapter, adds to `owned_` and `met_`, and passes an `Entry` for each row to `LibItem`.
 */
#include "scenes/heroes/LibraryScene.h"

#include "commonUI/UIBottom.h"
#include "manager/UIManager.h"
#include "module/HeroData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "uiComponent/grow.h"
#include "util/ConfigData.h"
#include "util/Locales.h"
#include "window/InfoWindow.h"

namespace {

using Ids = std::vector<int>;

// The pointers to members and functions let `open` treat the chapters alike, so another chapter
// needs a line in the table and no new branch.
struct Chapter {
    std::string_view tab, label, table;
    Ids UserData::*owned, UserData::*met;
    bool (*holds)(int id);
    ObjectPtr (*make)(int id);
};

const Chapter chapters[] = {
    {"tab_hero", "武将", ConfigData::HERO_TXT, &UserData::collectionHero, &UserData::meetHero,
     [](int id) { return HeroData::gi().getHeroById(id) != nullptr; },
     [](int id) -> ObjectPtr {
         // The object is made anew from its id, so the book shows the entry itself and not the
         // player's own hero.
         const auto hero = std::make_shared<HeroVo>(id);
         hero->isHero = true;
         return hero;
     }},
    {"tab_equip", "装备", ConfigData::EQUIP_TXT, &UserData::collectionEquip, &UserData::meetEquip,
     [](int id) { return ItemData::gi().hasItem(id); },
     [](int id) -> ObjectPtr { return std::make_shared<ItemVo>(id); }},
    {"tab_skill", "技能", ConfigData::SKILL_TXT, &UserData::collectionSkill, &UserData::meetSkill,
     [](int id) { return SkillData::gi().getSkillCountById(id) > 0; },
     [](int id) -> ObjectPtr { return std::make_shared<SkillVo>(0, id); }},
};

/// Best quality first; equipment then by its kind.
std::vector<const TableRow*> entriesOf(const Chapter& chapter) {
    std::vector<const TableRow*> rows = ConfigData::table(chapter.table).sorted();
    // A row without a `display` value counts as shown; a value other than "1" leaves it out.
    std::erase_if(rows, [](const TableRow* row) { return row->find("display").value_or("1") != "1"; });
    const bool kinds = chapter.table == ConfigData::EQUIP_TXT;
    // Pairs compare by quality first, smaller numbers in front: equipment with (1, 3) comes before
    // (2, 1) but after (1, 1). Equal pairs keep the order of `sorted()`, because the sort is
    // stable.
    std::ranges::stable_sort(rows, {}, [kinds](const TableRow* row) {
        return std::pair(row->number("quality"), kinds ? row->number("type") : 0);
    });
    return rows;
}

/// None while the player has not met it.
struct Entry {
    ObjectPtr object;
    bool owned = false;
};

class LibItem : public View {
public:
    LibItem() : View("lib_item") { name = "LibItem"; }

    void setData(const Entry& entry) {
        // Frame 1 stands for what has not been met and needs no more work; frame 2 is chosen
        // before its parts are filled.
        art().gotoFrame(entry.object ? 2 : 1);
        if (!entry.object) return;
        const ObjectVo& object = *entry.object;
        frame("pic_mc", object.quality + 1);
        frame("pic_mc.pinji", object.quality);
        text("pic_mc.tf_name", object.name());
        text("pic_mc.tf_lv", "");
        picture("pic_mc.pic", object.getIcon());
        constexpr float dark = 0.3f;
        // What the player never had keeps its shape but loses brightness: a channel of 200 becomes
        // 60, and the alpha stays.
        if (!entry.owned) child("pic_mc.pic").setMultiply({dark, dark, dark, 1});
        tap("pic_mc", [object = entry.object] {
            if (!UIManager::gi().dragMode) openInfoWindow(object, ONE_BTN, InfoUse::look);
        });
    }
};

bool lists(const Ids& ids, int id) { return std::ranges::find(ids, id) != ids.end(); }

}  // namespace

LibraryScene::LibraryScene() : Scene("library_ui", Fit::none) {
    lengthen(*this, fillSpace());
    for (int i = 0; i < int(std::size(chapters)); i++)
        tab(chapters[i].tab, Locales::Get(chapters[i].label), [this, i] { open(i); });
}

void LibraryScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->resetButtons();
    open(0);
}

void LibraryScene::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

void LibraryScene::open(int tab) {
    const Chapter& chapter = chapters[tab];
    // `chapter` refers into the same array, so comparing addresses finds the chosen tab.
    for (const Chapter& other : chapters)
        button(other.tab).changeButtonMode(&other == &chapter ? BaseButton::BTNMODE_DOWN
                                                              : BaseButton::BTNMODE_UP);
    const UserData& user = UserData::gi();
    std::vector<Entry> entries;
    for (const TableRow* row : entriesOf(chapter)) {
        const int id = row->number("id");
        // What is recorded or held now goes into `owned_` first, because the next line counts
        // everything owned as met. An owned entry therefore has an object to show.
        if (lists(user.*chapter.owned, id) || chapter.holds(id)) owned_.insert(id);
        if (owned_.contains(id) || lists(user.*chapter.met, id)) met_.insert(id);
        entries.push_back({met_.contains(id) ? chapter.make(id) : nullptr, owned_.contains(id)});
    }
    list<LibItem>("_mask", std::move(entries));
}
