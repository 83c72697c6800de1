/*
 * Pages through the heroes of a formation, with the portraits in a scroll container linked to the
 * strip of all heroes. A page turn lights its place in the strip and calls actions_.turned; the
 * listener answers with showHero or showNobody, which set the panels. A tap on a slot passes its
 * CardItem on through actions_.slot. Call grow before makeList, because pages take their size from
 * the container's view when they are built. The panels follow two flags, whether a hero is shown
 * and whether stars are chosen, so either can change alone.
 */
#include "commonUI/formation/LineUp.h"

#include "app/GameData.h"
#include "commonUI/heroes/showPortrait.h"
#include "manager/UIManager.h"
#include "module/FormationSlot.h"
#include "module/vo/GeneralStarVo.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"

namespace {

constexpr double drawnWidth = GameData::design.width;
constexpr int bonuses = 6;
/// What of a taller screen goes to the portrait; the rest gives the stats below more air.
constexpr double portraitPart = 0.72;
/// With so much more height the slots have room below the portrait.
constexpr double stackedFrom = 340;
constexpr std::string_view slotPanels[] = {"itemsMc", "starMc", "places"};

/// Where a slot is drawn in its column, from 0.
int rowOf(const rt::Node& slot) {
    // Rounded, so a slot drawn a little off its row still counts: y 210 gives row 2.
    constexpr double pitch = 103;
    return int(std::lround(slot.y() / pitch));
}

std::string slotPath(int sid) {
    constexpr std::string_view names[] = {"skill1", "skill2", "skill3", "item1", "item2", "item3", "horse"};
    // sid counts from 1 and the names cover seven slots, so a sid below FIRST_STAR must lie in 1
    // to 7.
    if (sid < FormationSlot::FIRST_STAR) return "itemsMc." + std::string(names[sid - 1]);
    return numbered("starMc.star", sid - FormationSlot::FIRST_STAR + 1);
}

}  // namespace

/// A portrait that fills the page, or the invitation to send somebody.
class LineUp::PicItem : public View {
public:
    PicItem(const HeroPtr& hero, rt::Size size) : View("formation_page") {
        name = "PicItem";
        setMask({0, 0, size.width, size.height});
        art().gotoFrame(hero ? 1 : 2);
        if (!hero) {
            art().drawOut(size);
            return;
        }
        const rt::Rect drawn = art().bounds();
        // The larger ratio lets the portrait cover the page: 200 by 300 on a page of 300 by 600 is
        // scaled by 2 to 400 by 600. It then stands at x -50, and the mask cuts 50 from each side.
        const double scale = std::max(size.width / drawn.width, size.height / drawn.height);
        art().setScale(scale);
        art().setX((size.width - drawn.width * scale) / 2);
        picture("pic", hero->getImg());
    }

    void onTap(Action action) {
        if (art().currentFrame() == 1)
            tap("pic", std::move(action));
        else
            button("btn", Locales::Get("选择武将上阵"), std::move(action));
    }
};

LineUp::LineUp(rt::Clip& drawing, TeamScroll::Mode mode, Actions actions)
    : View("line_up"),
      strip_(drawing.child<rt::Clip>("wujiangList"), mode),
      mode_(mode),
      actions_(std::move(actions)),
      pages_(std::make_shared<ScrollContainer>()) {
    const rt::Node& place = drawing.child("lineUp");
    setPosition(place.position());
    setScale(place.width() / drawnWidth);
    // Inserted at the index of the frame, so the frame lies above the pages. It and the hero's
    // details take no touches, which leaves taps and swipes to the pages.
    art().addAt(pages_, art().indexOf(child("picFrame")));
    pages_->name = "pages";
    pages_->setScrollDirect(true, false);
    pages_->usePage([this](int page) {
        strip_.light(page);
        actions_.turned(page);
    });
    pages_->setLinkContainer(
        std::static_pointer_cast<ScrollContainer>(strip_.getContainer().shared_from_this()));
    pages_->setViewRectByAsset(child("picContainer"));
    for (const auto above : {"picFrame", "heroInfoMc"}) child(above).setTouchable(false);

    // The tap handlers below keep references to elements of slots_. Without this reserve the
    // growing vector would move its elements and leave those references dangling.
    slots_.reserve(FormationSlot::COUNT);
    for (int sid = 1; sid <= FormationSlot::COUNT; sid++) {
        const CardItem& slot = slots_.emplace_back(*this, slotPath(sid), sid);
        tap(slotPath(sid), [this, &slot] { actions_.slot(slot); });
    }
    for (const auto toggle : {"itemsMc.btn_star", "starMc.btn_hero"}) {
        const bool stars = std::string_view(toggle).ends_with("star");
        button(toggle).setData(child(toggle), "", [this, stars] { showStars(stars); }, false, false);
        frame(toggle, stars ? 1 : 2);
    }
    text("heroInfoMc.growth.const_value", Locales::Get("全部身价"));
    showNobody();
}

rt::Node& LineUp::slotClip(int sid) const { return child(slotPath(sid)); }

void LineUp::grow(double longer) {
    // From 340 on the slots go below the portrait; under that the portrait grows between them, and
    // zero or less changes nothing. Both ways start from the present positions, so a second call
    // adds to the first.
    if (longer > 0) longer < stackedFrom ? stretch(longer) : stack(longer);
}

void LineUp::placePortrait(const rt::Rect& place) {
    pages_->setViewRect(place);
    clip("picFrame").drawOut({place.width, place.height});
    child("picFrame").setPosition({place.x, place.y});
}

/// The portrait grows between the slots, which part.
void LineUp::stretch(double longer) {
    const double taller = longer * portraitPart, air = longer - taller;
    for (const auto part : {"left", "right"}) drawOut(*this, part, 0, taller);
    const rt::Rect view = pages_->view();
    placePortrait({view.x, view.y, view.width, view.height + taller});
    // The four rows share the growth, each moved with the middle of its quarter. Of 100 more
    // height the portrait gets 72, so row 0 goes down 9 and row 3 goes down 63.
    for (const auto panel : slotPanels)
        for (const auto& slot : child(panel).children())
            slot->setY(slot->y() + taller * (rowOf(*slot) + 0.5) / 4);
    for (const auto part : {"ground", "heroInfoMc", "nobody"}) shift(*this, part, 0, taller);
    drawOut(*this, "ground", 0, air);
    shift(*this, "heroInfoMc.stats", 0, air / 4);
    shift(*this, "heroInfoMc.growth", 0, air / 2);
    for (const std::string part : {"yuanIcon", "yuanfen_mc", "starInfo"})
        shift(*this, "heroInfoMc." + part, 0, air * 3 / 4);
}

/// The portrait takes the whole width; each column of slots becomes a square below it.
void LineUp::stack(double longer) {
    constexpr rt::Size square{314, 264};
    constexpr rt::Point first{30, 13}, pitch{138, 121};
    constexpr double edge = 4, gap = 2, enlarged = 1.2;
    // This copy keeps the old left edge of the portrait, which placePortrait changes and by which
    // the loop below tells left slots from right ones.
    const rt::Rect view = pages_->view();
    const double top = view.height + longer - square.height + gap, outward = view.x - edge;
    placePortrait({edge, 0, drawnWidth - 2 * edge, top - gap});
    const rt::Point left{edge, top}, right{drawnWidth - edge - square.width, top};
    for (const auto& [part, corner] : {std::pair("left", left), std::pair("right", right)}) {
        clip(part).drawOut(square);
        child(part).setPosition(corner);
    }
    for (const auto panel : slotPanels)
        for (const auto& slot : child(panel).children()) {
            // Read before the slot moves, as it comes from the old y. Place 3 lands in the second
            // column and second row, 168 right of and 134 below the corner of its square.
            const int place = rowOf(*slot);
            slot->setPosition((slot->x() < view.x ? left : right) + first +
                              rt::Point{pitch.x * (place % 2), pitch.y * (place / 2)});
            slot->setScale(enlarged);
        }
    for (const auto part : {"ground", "heroInfoMc", "nobody"}) shift(*this, part, 0, longer);
    // These went down by the full extra height with their panel, but the portrait now ends above
    // the squares, so they go back up by the 264 of a square.
    for (const std::string part : {"pinji", "tf_name", "tf_tupo"})
        shift(*this, "heroInfoMc." + part, -outward, -square.height);
    for (const std::string part : {"tf_lv", "typeMc"})
        shift(*this, "heroInfoMc." + part, outward, -square.height);
}

void LineUp::makeList(const HeroData::Heroes& heroes, int pages, int page) {
    mode_ == TeamScroll::OWN ? strip_.update() : strip_.updateOther();
    pages_->killItems();
    pages_->clear();
    const rt::Rect& view = pages_->view();
    // The number of pages is a minimum: 3 heroes with pages 5 give two empty pages, 4 heroes with
    // pages 3 give four pages.
    const int count = std::max(int(heroes.size()), pages);
    for (int i = 0; i < count; i++) {
        const HeroPtr hero = i < int(heroes.size()) ? heroes[size_t(i)] : nullptr;
        const auto item = std::make_shared<PicItem>(hero, rt::Size{view.width, view.height});
        item->page = i;
        item->onTap([this, hero] {
            if (!UIManager::gi().dragMode && actions_.hero) actions_.hero(hero);
        });
        pages_->addItem(item, view.x + i * view.width, view.y);
    }
    const int free = count - int(heroes.size());
    text("nobody.tf_free", free ? Locales::Get("freePlaces", {{"v1", free}}) : Locales::Get("尚无武将上阵"));
    text("nobody.tf_why", free ? Locales::Get("武将缘分齐聚，战力更上层楼") : "");
    if (!count) showNobody();
    pages_->gotoPage(page);
}

void LineUp::clear() {
    strip_.clear();
    pages_->killItems();
    pages_->clear();
}

// ---- The hero of the page ----

void LineUp::showNobody() {
    somebody_ = false;
    showPanels(false);
}

void LineUp::showStars(bool on) {
    stars_ = on;
    showPanels(somebody_);
    arriveSlots();
}

void LineUp::arriveSlots() {
    // exchange hands over the old delay and raises the stored one, so the slots start at 0, 0.02,
    // 0.04 and so on.
    double delay = 0;
    for (const auto& slot : child(stars_ ? "starMc" : "itemsMc").children())
        arrive(*slot, std::exchange(delay, delay + 0.02));
}

void LineUp::showPanels(bool on) {
    show("itemsMc", on && !stars_);
    show("starMc", on && stars_);
    show("heroInfoMc", on);
    show("places", !on);
    show("nobody", !on);
    show("heroInfoMc.starInfo", stars_);
    show("heroInfoMc.yuanIcon", !stars_);
    show("heroInfoMc.yuanfen_mc", !stars_);
}

void LineUp::showHero(HeroVo& hero, const FormationSlot::Cards& cards, int exp) {
    somebody_ = true;
    showPanels(true);
    const auto field = [this](std::string_view name, auto value) {
        text("heroInfoMc." + std::string(name), value);
    };
    field("tf_name", std::string_view(hero.name()));
    // The joined string is a temporary that lives until the call ends, so field must pass the view
    // on and not keep it.
    field("tf_tupo", std::string_view("+" + std::to_string(hero.breakNum)));
    field("tf_lv", std::string_view(Locales::Get("numLevel", {{"v1", hero.level}})));
    field("stats.tf_atk", hero.attack);
    field("stats.tf_def", hero.defence);
    field("stats.tf_hp", hero.life);
    field("stats.tf_neili", hero.intelligence);
    field("growth.tf_value", hero.value);
    field("growth.tf_exp", std::string_view(std::to_string(exp) + " / " + std::to_string(hero.maxExp)));
    frame("heroInfoMc.pinji", hero.badgeFrame());
    frame("heroInfoMc.typeMc", hero.group);

    constexpr double full = 324;
    rt::Node& bar = child("heroInfoMc.growth.bar");
    fillBar(bar, full, exp, hero.maxExp);
    if (mode_ == TeamScroll::OTHER) bar.setVisible(false);

    setItems(cards, hero.level);
    showBonuses(cards);
    showDestinies(*this, "heroInfoMc.yuanfen_mc", hero);
    // The slots arrive when the hero differs from the last one shown, not at a refresh of the same
    // one. showNobody leaves shown_ alone, so an empty page in between doesn't count.
    if (std::exchange(shown_, hero.id) != hero.id) arriveSlots();
}

void LineUp::setItems(const FormationSlot::Cards& cards, int heroLevel) {
    for (CardItem& slot : slots_) {
        // cards needs one entry for each slot in order of sid, null for an empty one. This call
        // shows the plus of an empty slot again, so hiding it has to come afterwards.
        slot.setData(cards[size_t(slot.sid() - 1)], heroLevel);
        // Nothing can be put in there.
        if (mode_ == TeamScroll::OTHER) hide(slotPath(slot.sid()) + ".plus");
    }
}

void LineUp::showBonuses(const FormationSlot::Cards& cards) {
    int line = 0;
    for (const ObjectPtr& card : cards) {
        const auto* star = dynamic_cast<const GeneralStarVo*>(card.get());
        if (!star) continue;
        const std::string path = numbered("heroInfoMc.starInfo.value", ++line);
        show(path);
        frame(path + ".typeIcon", star->type);
        text(path + ".tf_value", "+" + std::to_string(star->mainValue()));
    }
    while (line < bonuses) hide(numbered("heroInfoMc.starInfo.value", ++line));
}
