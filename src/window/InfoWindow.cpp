/*
 * Shows the details of a hero, skill, piece of equipment, horse or any other thing, with up to two
 * buttons for what can be done with it. `openInfoWindow` sends general stars to a window of their
 * own and builds an `InfoWindow` for the rest. Its constructor picks the `describe` method for the
 * type, which fills the card, queues further blocks and sets `choices_`. Only then can `layOut`
 * stack the blocks, since it also needs to know whether there are buttons, and `place` comes last
 * to bind them. The actions mostly store a selection in a shared data object and then open the
 * scene that reads it.
 */
#include "window/InfoWindow.h"

#include "commonUI/equip/CardRow.h"
#include "commonUI/heroes/showPortrait.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "scenes/cards/EquipLevel.h"
#include "scenes/cards/SkillUpgrade.h"
#include "scenes/formation/ChangeItem.h"
#include "scenes/formation/ZhenXing.h"
#include "scenes/heroes/ChuanGong.h"
#include "scenes/heroes/HeroBreak.h"
#include "scenes/horses/HorseUpgrade.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/home/LordWindows.h"
#include "window/shorten.h"
#include "window/stars/GeneralStarInfoWindow.h"

namespace {

/// A heading with a text of any length.
class TextBlock : public View {
public:
    /// It is as wide as `room`, and at least as high.
    TextBlock(std::string_view heading, std::string_view words, rt::Size room = {552, 0})
        : View("info_text") {
        constexpr double margin = 20;
        text("const_dec", heading);
        rt::TextField& field = markup("tf_dec", words);
        field.setWidth(room.width - 2 * margin);
        // The height follows the width, because the width decides where the words wrap. With the
        // usual room of 552 the text gets 512.
        field.setHeight(field.textHeight() + margin);
        clip("ground").drawOut(
            {room.width, std::max(room.height, field.y() + field.box().y + field.height())});
    }
};

class StatsBlock : public View {
public:
    using Stat = std::pair<std::string_view, int>;

    // The stats fill the places by position, not by name: a horse passes its speed fourth, and it
    // appears in the place called `intelligence`.
    explicit StatsBlock(const std::array<Stat, 4>& stats) : View("info_stats") {
        static constexpr std::string_view places[] = {"life", "attack", "defence", "intelligence"};
        for (size_t i = 0; i < stats.size(); i++) {
            text("const_" + std::string(places[i]), Locales::Get(stats[i].first));
            text("tf_" + std::string(places[i]), stats[i].second);
        }
    }
};

class InfoWindow : public InformationWindow {
public:
    /// What it can tell about; whatever is none of the others is a `PACK`.
    static constexpr std::string_view HERO = "hero", EQUIP = "equip", SKILL = "skill", PACK = "pack",
                                      HORSE = "horse";

    InfoWindow(const ObjectPtr& object, InfoButtons btnType, InfoUse showType);

private:
    // One button: its label key, what a press does, and whether it looks disabled. A dull choice
    // still has an act, which can tell why it is refused.
    struct Choice {
        std::string_view label;
        Action act;
        bool dull = false;
    };

    // Describes the object if it really is a `Vo`. On false nothing has been drawn yet, so the
    // constructor can still fall back on `describePack`.
    template <class Vo>
    bool describeAs(const ObjectPtr& object) {
        const auto known = std::dynamic_pointer_cast<Vo>(object);
        if (known) describe(known);
        return bool(known);
    }
    void describe(const HeroPtr& hero);
    void describe(const SkillPtr& skill);
    void describe(const ItemPtr& item);
    void describe(const HorsePtr& horse);
    void describePack(const ObjectPtr& thing);
    void showNumber(const ObjectVo& thing);
    void head(std::string_view type, const ObjectVo& object);
    void squarePicture();
    void showEffect(std::string_view type, const std::string& value);
    void showTalent(const HeroVo& hero);
    void put(std::shared_ptr<View> block) { blocks_.push_back(std::move(block)); }
    void layOut();

    std::vector<Choice> heroChoices(const HeroPtr& hero);
    std::vector<Choice> soulChoices(const HeroPtr& soul);
    std::vector<Choice> skillChoices(const SkillPtr& skill);
    std::vector<Choice> equipChoices(const ItemPtr& item);
    std::vector<Choice> packChoices(const ItemPtr& item);
    std::vector<Choice> horseChoices(const HorsePtr& horse);
    Choice closing() {
        return {"关闭", [this] { close(); }};
    }
    void place(std::vector<Choice> choices);

    // These two narrow the choices: ONE_BTN leaves a single button, and `showType_` tells whether
    // the thing is only looked at, may be improved or may also be exchanged.
    InfoButtons btnType_;
    InfoUse showType_;
    // Filled by `head`, which also queues it as the first block. The other methods may change it
    // afterwards.
    std::shared_ptr<View> card_ = std::make_shared<View>("info_card");
    // From top to bottom, in the order in which they were put.
    std::vector<std::shared_ptr<View>> blocks_;
    // Set while describing. `layOut` only checks whether it is empty, then the constructor moves
    // it into `place`.
    std::vector<Choice> choices_;
};

InfoWindow::InfoWindow(const ObjectPtr& object, InfoButtons btnType, InfoUse showType)
    : InformationWindow("info_ui"), btnType_(btnType), showType_(showType) {
    name = "InfoWindow";
    closeButton();
    const std::string_view type = DataUtil::getTypeString(DataUtil::getType(object->cid));
    // Both the type of the id and the class of the object have to match. If either doesn't, the
    // thing is told about as a pack.
    const bool told =
        (type == HERO && describeAs<HeroVo>(object)) || (type == EQUIP && describeAs<ItemVo>(object)) ||
        (type == SKILL && describeAs<SkillVo>(object)) || (type == HORSE && describeAs<HorseVo>(object));
    // `describePack` places the description itself, beside the picture. For the others it becomes
    // the last block, and is left out when empty.
    if (!told)
        describePack(object);
    else if (!object->dec().empty())
        put(std::make_shared<TextBlock>(Locales::Get("简介"), object->dec()));
    layOut();
    place(std::move(choices_));
}

// ---- What there is to tell ----

void InfoWindow::head(std::string_view type, const ObjectVo& object) {
    static const std::map<std::string_view, std::string_view> titles{{HERO, "武将信息"},
                                                                     {EQUIP, "装备信息"},
                                                                     {SKILL, "技能信息"},
                                                                     {PACK, "道具信息"},
                                                                     {HORSE, "坐骑信息"}};
    // `at` throws for a type that is missing from the map, so a new type needs a title here too.
    text("tf_title", Locales::Get(titles.at(type)));
    View& card = *card_;
    // Everything optional starts hidden, and each description shows what it needs. `head` must
    // therefore run before anything else touches the card.
    for (const auto part : {"exp", "effect", "tier", "mark", "purpose", "tf_break"}) card.hide(part);
    lightByQuality(card.text("tf_name", object.name()), object.quality);
    card.text("level.const_lv", Locales::Get("等级:"));
    card.text("level.tf_lv", object.level);
    card.text("worth.const_value", Locales::Get("身价："));
    card.text("worth.tf_value", object.value);
    card.frame("pic_mc", object.quality + 1);
    card.show("pinji", object.quality > 0);
    card.frame("pinji", object.quality);
    card.picture("pic_mc.pic", object.getImg());
    put(card_);
}

/// Puts the blocks below each other; a short story makes a small window.
void InfoWindow::layOut() {
    constexpr double gap = 12;
    // Starts one gap below zero, so that gaps only count between blocks: heights of 100 and 50
    // give 162.
    double high = -gap;
    for (const auto& block : blocks_) high += block->height() + gap;
    rt::Node& view = child("_mask");
    // Without buttons, their row is added to the room for the blocks. `place` hides the buttons
    // afterwards.
    if (choices_.empty()) view.setHeight(view.height() + child("btn_right").height());
    fitToContent(*this, high, {"btn_left", "btn_right"});
    double y = view.y();
    for (const auto& block : blocks_) {
        list("_mask").addItem(block, view.x(), y);
        y += block->height() + gap;
    }
}

/// Some things only have a small picture, which is as wide as high.
void InfoWindow::squarePicture() {
    const rt::Node& picture = card_->child("pic_mc");
    // A picture 200 high and 140 wide loses 60 of its height, and the badge below follows by the
    // same 60.
    const double shorter = picture.height() - picture.width();
    drawOut(*card_, "pic_mc", 0, -shorter);
    shift(*card_, "pinji", 0, -shorter);
}

void InfoWindow::showEffect(std::string_view type, const std::string& value) {
    card_->show("effect");
    card_->text("effect.tf_type", type);
    card_->text("effect.tf_effect", value);
}

void InfoWindow::describe(const HeroPtr& hero) {
    head(HERO, *hero);
    View& card = *card_;
    // Heroes have frames of their own for border and badge, which replace those that `head`
    // derived from the quality.
    card.frame("pic_mc", hero->borderFrame());
    card.frame("pinji", hero->badgeFrame());
    card.show("mark", hero->group >= 1 && hero->group <= 4);
    card.frame("mark", hero->group);
    // Souls have no experience to show, and a hero without a maximum would leave the bar nothing
    // to measure against.
    if (hero->isHero && hero->maxExp) {
        card.show("tf_break");
        card.text("tf_break", "+" + std::to_string(hero->breakNum));
        card.show("exp");
        card.text("exp.tf_exp", std::to_string(hero->exp) + " / " + std::to_string(hero->maxExp));
        rt::Node& bar = card.child("exp.bar");
        fillBar(bar, bar.width(), hero->exp, hero->maxExp);
    }
    put(std::make_shared<StatsBlock>(std::array<StatsBlock::Stat, 4>{{{"生命", hero->life},
                                                                      {"攻击", hero->attack},
                                                                      {"防御", hero->defence},
                                                                      {"智力", hero->intelligence}}}));
    showTalent(*hero);
    hero->initYuanfen();
    if (!hero->destinyDec.empty()) put(std::make_shared<TextBlock>(Locales::Get("缘分"), hero->destinyDec));
    // `HeroPtr` stands for heroes and for souls alike; `isHero` decides which actions make sense.
    choices_ = hero->isHero ? heroChoices(hero) : soulChoices(hero);
}

void InfoWindow::showTalent(const HeroVo& hero) {
    // A skill id of 0 means no talent, and then no block is queued.
    if (!hero.skillId) return;
    const auto block = std::make_shared<View>("info_talent");
    block->text("const_skill", Locales::Get("天赋技能："));
    const int quality = SkillData::getSkillQualityById(hero.skillId);
    lightByQuality(block->text("tf_skill", SkillData::getSkillNameById(hero.skillId)), quality);
    block->frame("pic_mc", quality + 1);
    block->picture("pic_mc.pic", SkillData::getIconUrlById(hero.skillId));
    // Over the hero's own window, which is there again when this one closes.
    if (hero.isHero)
        block->tap("pic_mc", [skill = hero.skill] {
            // A tap during drag mode opens nothing.
            if (UIManager::gi().dragMode) return;
            // Built directly, because `openInfoWindow` returns at once while an information window
            // is open, and this one still is.
            WindowManager::gi().addWindow(std::make_shared<InfoWindow>(skill, ONE_BTN, InfoUse::look));
        });
    put(block);
}

void InfoWindow::describe(const SkillPtr& skill) {
    head(SKILL, *skill);
    squarePicture();
    // The effect has no room beside it, and gets the whole line below.
    const double beside = card_->child("effect").x();
    shift(*card_, "effect", -beside, 12);
    drawOut(*card_, "effect", beside, 0);
    card_->show("purpose", skill->type > 0);
    showMark(card_->clip("purpose"), *skill);
    // Type 1 shows the plain value beside the name of the type. The other types show a percentage
    // without a name, such as "+ 15%".
    const std::string value = std::to_string(skill->getMainEffect().value);
    if (skill->type == 1)
        showEffect(skill->typeName(), value);
    else
        showEffect("", "+ " + value + "%");
    choices_ = skillChoices(skill);
}

void InfoWindow::describe(const ItemPtr& item) {
    head(EQUIP, *item);
    card_->show("purpose", item->type > 0);
    showMark(card_->clip("purpose"), *item);
    showEffect(item->typeName(), " +" + std::to_string(item->getMainEffect().value));
    showStep(*card_, "tier", refinedStep(item));
    choices_ = equipChoices(item);
}

// Takes whatever no other description fits, so `item` may be null. Such a thing has a picture, a
// number and a description, but only the button to close.
void InfoWindow::describePack(const ObjectPtr& thing) {
    const auto item = std::dynamic_pointer_cast<ItemVo>(thing);
    head(PACK, *thing);
    showNumber(*thing);
    // The value of a gift pack names its contents.
    card_->show("worth", thing->value != 0 && !(item && item->type == ItemVo::GIFT_PACK));
    choices_ = item ? packChoices(item) : std::vector{closing()};

    // So little is told that the description has room beside the picture.
    for (const auto part : {"effect", "exp"}) card_->child(part).detach();
    // Closes the rows up, which needs their visibility settled above. With `level` at 40 and 30
    // high, `worth` goes to 70; with `level` hidden it takes 40 itself. Afterwards `y` is where
    // the description starts.
    double y = card_->child("level").y();
    for (const auto part : {"level", "worth"}) {
        rt::Node& row = card_->child(part);
        if (row.visible()) row.setY(std::exchange(y, y + row.height()));
    }
    if (thing->dec().empty()) return;
    const rt::Node& beside = card_->child("level");
    // Made inside the card and not queued as a block. Its least height reaches from `y` to the
    // bottom of the card: 100 for a card of 200 with `y` at 100.
    card_->make<TextBlock>(Locales::Get("简介"), thing->dec(), rt::Size{beside.width(), card_->height() - y})
        .setPosition({beside.x(), y});
}

/// A level says nothing here; for what the bag holds, its number stands in that place.
void InfoWindow::showNumber(const ObjectVo& thing) {
    const bool inBag = DataUtil::getType(thing.cid) == DataUtil::ITEM;
    // A reward that is only shown tells its own number.
    const bool isReward = thing.id == 0 && thing.count > 0;
    // The row stays hidden for things that are neither kept in the bag nor shown as a reward.
    card_->show("level", inBag || isReward);
    card_->text("level.const_lv", Locales::Get("数量："));
    card_->text("level.tf_lv", thing.count);
    if (isReward || !inBag) return;
    // The closure stays registered after this method returns, so it copies the id and doesn't hold
    // on to `thing`.
    const auto showHeld = [this, cid = thing.cid] {
        card_->text("level.tf_lv", ItemData::gi().getItemNumByCid(cid));
    };
    showHeld();
    // Keeps the number right while the window is open, for instance after one of the items has
    // been used.
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, showHeld);
}

void InfoWindow::describe(const HorsePtr& horse) {
    head(HORSE, *horse);
    put(std::make_shared<StatsBlock>(std::array<StatsBlock::Stat, 4>{
        {{"生命", horse->life}, {"攻击", horse->attack}, {"防御", horse->defence}, {"速度", horse->speed}}}));
    choices_ = horseChoices(horse);
}

// ---- What there is to do ----

std::vector<InfoWindow::Choice> InfoWindow::heroChoices(const HeroPtr& hero) {
    if (btnType_ == ONE_BTN) return {closing()};
    const Choice transfer{"传承", [this, id = hero->id] {
                              // Selected before the scene is added, so that the choice is in place
                              // when the scene is built.
                              HeroData::gi().selectHero = id;
                              close();
                              ScenesManager::gi().addScene<ChuanGong>();
                          }};
    if (!ScenesManager::gi().current<ZhenXing>()) return {transfer, closing()};
    return {{"更换",
             [this] {
                 // Checked at the press. With nobody to swap in, the window stays open under the
                 // tip.
                 if (HeroData::gi().notInTeam().empty()) return showTip("没有可以上阵的武将");
                 close();
                 // The scene is looked up again, as it may no longer be the current one when the
                 // button is pressed.
                 if (auto* formation = ScenesManager::gi().current<ZhenXing>()) formation->changeHero();
             }},
            transfer};
}

// A soul either recruits its hero or, when the hero is already there, serves for a breakthrough.
std::vector<InfoWindow::Choice> InfoWindow::soulChoices(const HeroPtr& soul) {
    if (btnType_ == ONE_BTN) return {closing()};
    const HeroPtr hero = HeroData::gi().getHeroById(soul->id);
    // The hero's own count is only as fresh as the list that set it last.
    const int missing = hero ? hero->breakNeedSoulNum - soul->count : soul->callNeed();
    // With 30 needed and 20 collected, 10 are missing and there are no buttons at all, which
    // `layOut` answers with more room for the blocks. At 30 of 30 the action appears.
    if (missing > 0) return {};
    if (!hero) return {{"招募", [id = soul->id] { WebManager::gi().roleReCall(id); }}, closing()};
    return {{"突破",
             [id = soul->soulId] {
                 HeroData::gi().selectHero = id;
                 ScenesManager::gi().addScene<HeroBreak>();
             }},
            closing()};
}

// Looking allows only closing. Improving adds the upgrade, and any other use replaces closing with
// an exchange.
std::vector<InfoWindow::Choice> InfoWindow::skillChoices(const SkillPtr& skill) {
    if (showType_ == InfoUse::look) return {closing()};
    const Choice upgrade{"升级", [this, skill] {
                             SkillData::gi().selectSkill = skill;
                             close();
                             ScenesManager::gi().addScene<SkillUpgrade>();
                         }};
    if (showType_ == InfoUse::improve) return {upgrade, closing()};
    // The place to change is read from `lookType` at the press, not when the window is built.
    return {upgrade, {"更换", [] { ChangeItem::open(DataUtil::lookType.get()); }}};
}

std::vector<InfoWindow::Choice> InfoWindow::equipChoices(const ItemPtr& item) {
    if (showType_ == InfoUse::look) return {closing()};
    // Decided once, when the window is built; both the look of the button and its act go by this
    // value.
    const bool allowed = ItemData::canEnhance(*item);
    const Choice strengthen{"强化",
                            [this, item, allowed] {
                                // The tip explains the refusal and leaves the window open.
                                if (!allowed) return showTip("upgradeAlert");
                                ItemData::gi().selectEquip = item;
                                close();
                                ScenesManager::gi().addScene<EquipLevel>();
                            },
                            !allowed};
    if (showType_ == InfoUse::improve) return {strengthen, closing()};
    return {strengthen, {"更换", [] { ChangeItem::open(DataUtil::lookType.get()); }}};
}

// The type of the item decides what its first button does; types that are not listed can only be
// closed.
std::vector<InfoWindow::Choice> InfoWindow::packChoices(const ItemPtr& item) {
    if (showType_ == InfoUse::look) return {closing()};
    switch (item->type) {
        case ItemVo::NAME_CARD:
            return {{"使用",
                     [this] {
                         close();
                         openRename();
                     }},
                    closing()};
        case ItemVo::PLAIN:
        case ItemVo::ENERGY_GIFT:
        case ItemVo::GOOD_CARD:
            return {{"使用",
                     [this, id = item->id] {
                         close();
                         WebManager::gi().callRceInventoryUse(id);
                     }},
                    closing()};
        case ItemVo::CHEST:
        case ItemVo::KEY:
        case ItemVo::GIFT_PACK:
            // Captures the shared pointer, so the item still exists when the button is pressed.
            return {{"开启", [item] { DataUtil::openBox(*item); }}, closing()};
        case ItemVo::TRAINING_PILL:
            return {{"培养", FunctionLaunchManager::getFunctionByType(FunctionLaunchManager::SHOW_HERO)},
                    closing()};
        default:
            return {closing()};
    }
}

std::vector<InfoWindow::Choice> InfoWindow::horseChoices(const HorsePtr& horse) {
    const Choice upgrade{"升级", [this, horse] {
                             HorseData::gi().selectedHorse = horse;
                             close();
                             ScenesManager::gi().addScene<HorseUpgrade>();
                         }};
    // A single button closes the window when the horse is only looked at, and otherwise leads to
    // the upgrade.
    if (btnType_ == ONE_BTN) return {showType_ == InfoUse::look ? closing() : upgrade};
    return {{"更换", [] { ChangeItem::open("horse"); }}, upgrade};
}

// The first choice goes left and the last one right, so a list should hold no more than two. A
// single choice takes the right button, moved to the middle of the ground.
void InfoWindow::place(std::vector<Choice> choices) {
    // Keeps the first choice, so the lists start with the action that matters more: upgrading
    // stays and closing goes.
    if (btnType_ == ONE_BTN && choices.size() > 1) choices.resize(1);
    const auto put = [this](std::string_view path, const Choice& choice) {
        button(path, Locales::Get(choice.label), choice.act).setIsDisable(choice.dull);
    };
    show("btn_left", choices.size() > 1);
    show("btn_right", !choices.empty());
    if (choices.size() > 1) put("btn_left", choices.front());
    if (!choices.empty()) put("btn_right", choices.back());
    if (choices.size() == 1) {
        rt::Node& only = child("btn_right");
        only.setX((child("ground").width() - only.width()) / 2);
    }
}

}  // namespace

// Does nothing without an object or while another information window is open. For a star,
// `showType` plays no part.
void openInfoWindow(const ObjectPtr& object, InfoButtons btnType, InfoUse showType) {
    if (!object || InformationWindow::isOpen()) return;
    if (const auto star = std::dynamic_pointer_cast<GeneralStarVo>(object))
        return openGeneralStarInfoWindow(star, btnType);
    WindowManager::gi().addWindow(std::make_shared<InfoWindow>(object, btnType, showType));
}

// With these two settings, each list of choices in `InfoWindow` comes down to the closing button.
void openItemInfo(const ObjectPtr& object) { openInfoWindow(object, ONE_BTN, InfoUse::look); }
