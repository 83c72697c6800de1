#include "commonUI/formation/LineUp.h"

#include "app/GameData.h"
#include "manager/UIManager.h"
#include "module/FormationSlot.h"
#include "module/vo/GeneralStarVo.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"

namespace {

constexpr double drawnWidth = GameData::design.width;
constexpr int bonuses = 6;
/// What of a taller screen goes to the portrait; the rest gives the stats below more air.
constexpr double portraitPart = 0.72;
constexpr rt::Color fulfilled = rt::Color::rgb(0xffffff), open = rt::Color::rgb(0x999999);

std::string slotPath(int sid) {
    constexpr std::string_view names[] = {"skill1", "skill2", "skill3", "item1", "item2", "item3", "horse"};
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
        const rt::Rect drawn = art().bounds();
        const double scale = std::max(1.0, size.height / drawn.height);
        if (!hero) {
            art().setScaleY(scale);
            rt::Node& button = child("btn");
            button.setScaleY(1 / scale);
            button.setY((size.height - button.bounds().height) / 2 / scale);
            return;
        }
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

    slots_.reserve(FormationSlot::COUNT);
    for (int sid = 1; sid <= FormationSlot::COUNT; sid++) {
        const CardItem& slot = slots_.emplace_back(*this, slotPath(sid), sid);
        tap(slotPath(sid), [this, &slot] { actions_.slot(slot); });
    }
    for (const auto toggle : {"itemsMc.btn_star", "starMc.btn_hero"}) {
        const bool stars = std::string_view(toggle).ends_with("star");
        button(toggle).setData(
            child(toggle), "", [this, stars] { showStars(stars); }, false, false);
        frame(toggle, stars ? 1 : 2);
    }
    text("heroInfoMc.growth.const_value", Locales::Get("全部身价"));
    showNobody();
}

rt::Node& LineUp::slotClip(int sid) const { return child(slotPath(sid)); }

void LineUp::grow(double longer) {
    if (longer <= 0) return;
    const double taller = longer * portraitPart, air = longer - taller;
    for (const auto part : {"left", "right", "picFrame"}) {
        rt::Clip& drawn = clip(part);
        drawn.setHeight(drawn.height() + taller);
    }
    const rt::Rect view = pages_->view();
    pages_->setViewRect({view.x, view.y, view.width, view.height + taller});
    for (const auto panel : {"itemsMc", "starMc", "places"})
        for (const auto& slot : child(panel).children()) {
            // The first one keeps its distance to the top, the last one to the bottom.
            const double row = std::round(slot->y() / 103);
            slot->setY(slot->y() + taller * (row + 0.5) / 4);
        }
    child("ground").setY(child("ground").y() + taller);
    clip("ground").setHeight(clip("ground").height() + air);
    for (const auto panel : {"heroInfoMc", "nobody"}) child(panel).setY(child(panel).y() + taller);
    shift(*this, "heroInfoMc.stats", 0, air / 4);
    shift(*this, "heroInfoMc.growth", 0, air / 2);
    for (const std::string part : {"yuanIcon", "yuanfen_mc", "starInfo"})
        shift(*this, "heroInfoMc." + part, 0, air * 3 / 4);
}

void LineUp::makeList(const HeroData::Heroes& heroes, int pages, int page) {
    mode_ == TeamScroll::OWN ? strip_.update() : strip_.updateOther();
    pages_->killItems();
    pages_->clear();
    const rt::Rect& view = pages_->view();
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

    constexpr double full = 324, least = 20;
    const double part =
        hero.maxExp > 0 ? std::clamp(double(exp) / hero.maxExp, 0.0, 1.0) : mode_ == TeamScroll::OWN;
    show("heroInfoMc.growth.bar", part > 0);
    child("heroInfoMc.growth.bar").setWidth(std::max(least, full * part));

    setItems(cards, hero.level);
    showBonuses(cards);
    showDestinies(hero);
    if (std::exchange(shown_, hero.id) != hero.id) arriveSlots();
}

void LineUp::setItems(const FormationSlot::Cards& cards, int heroLevel) {
    for (CardItem& slot : slots_) {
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

void LineUp::showDestinies(HeroVo& hero) {
    hero.initYuanfen();
    const size_t count = hero.destinyName.size();
    const int layout = count <= 2 ? 1 : count <= 4 ? 2 : 3;
    const std::string panel = "heroInfoMc.yuanfen_mc";
    frame(panel, layout);
    for (size_t i = 0; i < size_t(layout) * 2; i++) {
        const std::string row = panel + ".y_" + std::to_string(i + 1);
        show(row, i < count);
        if (i >= count) continue;
        const HeroVo::Destiny& destiny = hero.destinyName[i];
        frame(row, destiny.flag ? 1 : 2);
        text(row + ".tf_des", destiny.name).setColor(destiny.flag ? fulfilled : open);
    }
}
