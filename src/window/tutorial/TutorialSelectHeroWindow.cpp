/*
 * Lets a new player pick one of three heroes on a page as large as the game. `select` marks the
 * tapped card, remembers its hero and shows the confirm button, which is hidden until then so that
 * `confirm` has a real id to send. The page then waits for `SELECTHEROCOMPLETE`, upon which
 * `chosen` fades the other cards and starts the next tutorial step.
 */
#include "window/tutorial/TutorialSelectHeroWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/TutorialManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "runtime/Shape.h"
#include "scenes/tutorial/openingFight.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"

namespace {

struct Entry {
    int id;
    std::string_view dec;
};

class TutorialSelectHeroWindow : public Window {
public:
    // The resting height is read from the first card before a card has begun to move. `select`
    // applies it to each card, so they have to stand in one row.
    explicit TutorialSelectHeroWindow(const std::vector<Entry>& heroes)
        : Window("tutorial_selectHero"), rest_(child("hero1").y()) {
        name = "TutorialSelectHeroWindow";
        const auto ground = std::make_shared<rt::Shape>(
            rt::Rect{0, 0, GameData::gamesize.x, GameData::gamesize.y}, rt::Color::rgb(0x120806));
        AssetManager::getInstance().getAsset("tutorial/tutorial_bg.jpg", *ground);
        // Index 0 puts the ground behind the art that the window already holds.
        addAt(ground, 0);
        MoviClipUtil::goToPlatFormFrame(art());
        ViewManager::changeScale(art(), 0, true);
        // On a screen with 200 to spare, plate and title move up by 30 and the button down by 80.
        for (const auto part : {"plate", "tf_title"}) shift(*this, part, 0, -0.15 * spareHeight());
        shift(*this, "btn_ok", 0, 0.4 * spareHeight());
        text("tf_title", Locales::Get("选择你的第一位武将"));
        button("btn_ok", Locales::Get("确认选择"), [this] { confirm(); });
        hide("btn_ok");
        setHeros(heroes);
        on(TutorialManager::gi(), TutorialManager::SELECTHEROCOMPLETE, [this] { chosen(); });
    }

private:
    void setHeros(const std::vector<Entry>& heroes) {
        for (size_t i = 0; i < heroes.size(); i++) {
            const Entry& hero = heroes[i];
            // Cards count from 1: the first entry fills `hero1`, and the art needs a card for each
            // entry.
            const std::string card = numbered("hero", i + 1);
            cards_.push_back(card);
            text(card + ".tf_name", Locales::Get(HeroData::getHeroNameById(hero.id)));
            text(card + ".tf_hero_shuoming", Locales::Get(hero.dec));
            text(card + ".tf_skill", Locales::Get("天赋技能"));
            text(card + ".tf_hero_skill", Locales::Get(HeroData::getSkillNameByHeroId(hero.id)));
            picture(card + ".heroContainer", "tutorial/" + std::to_string(hero.id) + ".png");
            // Card and id are copied, since the loop's variables are gone when the tap comes.
            child(card).onTouch(rt::Touch::TAP, *this, [this, card, id = hero.id] { select(card, id); });
            arrive(child(card), 0.15 * double(i));
        }
    }

    void select(const std::string& chosen, int id) {
        for (const std::string& card : cards_) {
            // A card may still be arriving or rising from an earlier tap. Without the stop, that
            // tween could go on moving a card that belongs back in its row.
            rt::stopTweens(child(card));
            child(card).setY(rest_);
            frame(card + ".ground", card == chosen ? 2 : 1);
        }
        chosen_ = id;
        card_ = chosen;
        // Starts from `rest_`, so a second tap on the same card lifts it by 20 again and not by 40
        // in all.
        tween(child(chosen), 0.2).y(rest_ - 20).ease(rt::ease::quadOut);
        show("btn_ok");
    }

    void confirm() {
        // Stored before the request goes out, so the choice is already known when the answer
        // arrives.
        TutorialManager::gi().selectHeroId = chosen_;
        WebManager::gi().selectFirstHero(chosen_);
        PlatformManager& channel = PlatformManager::getInstance();
        if (channel.getPlatCode() == "pps_android") channel.platformObj().logCreateRole();
    }

    /// The next step opens home, which closes this window.
    void chosen() {
        constexpr double fading = 0.5;
        hide("btn_ok");
        for (const std::string& card : cards_)
            if (card != card_) tween(child(card), fading).alpha(0);
        // Waits as long as the fade lasts, so that the other cards are gone before the step
        // changes the page.
        after(fading, [] { TutorialManager::gi().doStep(); });
    }

    double rest_;
    int chosen_ = 0;
    std::string card_;
    std::vector<std::string> cards_;
};

}  // namespace

void openTutorialSelectHeroWindow(const StarterHeroes& heroes) {
    // The order of this list decides the cards: `b` goes to `hero1`, `c` to `hero2` and `a` to
    // `hero3`.
    WindowManager::gi().addDirect(std::make_shared<TutorialSelectHeroWindow>(std::vector<Entry>{
        {heroes.b, "良将.攻无不克"}, {heroes.c, "秘策.算无遗漏"}, {heroes.a, "勇猛.战无不胜"}}));
}
