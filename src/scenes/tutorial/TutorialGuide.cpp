#include "scenes/tutorial/TutorialGuide.h"

#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/WindowManager.h"
#include "module/BattleData.h"
#include "runtime/Tween.h"
#include "scenes/home/Shouye.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

/// From this step on the player can press nothing but what is lit.
constexpr int lockedFrom = 8;
/// Seconds between two looks, and how long an aim may stay away for no reason.
constexpr double lookTime = 0.05, patience = 1.5;

rt::Point screen() { return GameData::gamesize; }
rt::Point middleOf(const rt::Rect& area) { return {area.x + area.width / 2, area.y + area.height / 2}; }
bool near(rt::Point a, rt::Point b, double distance) { return std::hypot(a.x - b.x, a.y - b.y) <= distance; }

std::shared_ptr<rt::Node> nodeOf(Aim aim) {
    const auto bar = [](UIBottom::Place place) {
        return UIManager::gi().uiBottom->buttonOf(place).mc().shared_from_this();
    };
    switch (aim) {
        case Aim::home:
            return bar(UIBottom::HOME);
        case Aim::campaign:
            return bar(UIBottom::CAMPAIGN);
        case Aim::shop:
            return bar(UIBottom::SHOP);
        case Aim::more:
            return bar(UIBottom::MORE);
        case Aim::firstHero:
        case Aim::secondHero:
        case Aim::thirdHero:
            // The formation has such a strip, too.
            return ScenesManager::gi().current<Shouye>() ? TutorialManager::gi().offered(aim) : nullptr;
        default:
            return TutorialManager::gi().offered(aim);
    }
}

rt::Rect areaOf(Aim aim, const rt::Node& node) {
    const double portrait = 300 * GameData::scaleX;
    const rt::Rect area = node.boundsIn(TutorialManager::gi().getLayer());
    if (aim != Aim::addHero) return area;
    const rt::Point middle = middleOf(area);
    return {middle.x - portrait / 2, middle.y - portrait / 2, portrait, portrait};
}

/// The aim, if it can be seen and nothing lies over it.
std::shared_ptr<rt::Node> withinReach(Aim aim) {
    const std::shared_ptr<rt::Node> node = nodeOf(aim);
    if (!node || !node->onStage() || WindowManager::gi().waiting()) return nullptr;
    for (const rt::Node* part = node.get(); part; part = part->parent())
        if (!part->visible()) return nullptr;
    const rt::Node* window = WindowManager::gi().getCurrentWindow();
    if (window && !window->contains(*node)) return nullptr;
    return rt::Rect{0, 0, screen().x, screen().y}.contains(middleOf(areaOf(aim, *node))) ? node : nullptr;
}

}  // namespace

TutorialGuide::TutorialGuide()
    : light_(std::make_shared<Spotlight>([this](const rt::Node& window) { return awaits(window); })) {}

bool TutorialGuide::run(const TutorialStep& step) {
    step_ = &step;
    if (step.aim == Aim::nothing) {
        rt::Clock::gi().cancel(patience_);
        unlock();
        say(step, {});
        close();
        return true;
    }
    if (!look(step)) return false;
    watching_ = rt::every(*this, lookTime, [this, &step] { watch(step); });
    return true;
}

// ---- Looking ----

void TutorialGuide::watch(const TutorialStep& step) {
    if (step.until == Deed::nextAim && withinReach(TutorialStep::of(step.number + 1)->aim))
        return TutorialManager::gi().happened(Deed::nextAim);
    look(step);
}

bool TutorialGuide::look(const TutorialStep& step) {
    constexpr double resting = 2, astray = 12;
    const std::shared_ptr<rt::Node> target = withinReach(step.aim);
    if (!target) {
        miss(step);
        return false;
    }
    missed_ = nullptr;
    rt::Clock::gi().cancel(patience_);
    const rt::Rect area = areaOf(step.aim, *target);
    if (target == lit_.lock() && near(middleOf(area), middleOf(light_->hole()), astray)) return true;
    dim();
    // What is still arriving is lit where it comes to rest.
    const std::optional<rt::Point> before = std::exchange(seenAt_, middleOf(area));
    if (!before || !near(*before, *seenAt_, resting)) return false;
    highlight(step, *target, area);
    return true;
}

/// Its other buttons must not be pressed in the moment before the light goes on.
bool TutorialGuide::awaits(const rt::Node& window) const {
    const auto holds = [&window](const TutorialStep* step) {
        const std::shared_ptr<rt::Node> aim = step ? nodeOf(step->aim) : nullptr;
        return aim && window.contains(*aim);
    };
    return step_ && (holds(step_) || holds(TutorialStep::of(step_->number + 1)));
}

void TutorialGuide::miss(const TutorialStep& step) {
    dim();
    seenAt_.reset();
    const WindowManager& windows = WindowManager::gi();
    const bool fight = BattleData::gi().underWay();
    // A fight that the script has not asked for is the player's to close.
    if (fight && step.aim != Aim::taskFight && step.aim != Aim::resultClose) unlock();
    const bool explained = fight || windows.waiting() || windows.getCurrentWindow();
    if (!explained && missed_ == &step) return;
    missed_ = &step;
    rt::Clock::gi().cancel(patience_);
    patience_ = rt::after(*this, patience,
                          [this] { TutorialManager::gi().retreat(*std::exchange(missed_, nullptr)); });
}

// ---- The highlight ----

void TutorialGuide::highlight(const TutorialStep& step, rt::Node& target, const rt::Rect& area) {
    TutorialManager::gi().getLayer().add(light_);
    light_->open(area);
    lit_ = target.weak_from_this();
    rt::Rect avoided = light_->hole();
    if (step.aim != Aim::newHeroClose) {
        // Above these stands what is to be read.
        pointAt(light_->hole(), step.aim == Aim::firstHero || step.aim == Aim::rewardClose);
        avoided = avoided.united(arrow_->matrix() * arrow_->bounds());
    }
    say(step, avoided);
    // Heard before the button acts.
    target.onTouch(rt::Touch::PRESS, ear_, [] { TutorialManager::gi().happened(Deed::press); });
}

/// Nothing is lit, and nothing but a window can be pressed.
void TutorialGuide::dim() {
    ear_.endAll();
    lit_.reset();
    light_->close();
    if (arrow_) rt::stopTweens(*arrow_), arrow_->detach();
    if (box_) box_->detach();
    if (!light_->onStage()) TutorialManager::gi().getLayer().add(light_);
}

/// Stands over the light and points down at it, or below it where there is no room above.
void TutorialGuide::pointAt(const rt::Rect& lit, bool below) {
    constexpr double way = 20, size = 1.35;
    if (!arrow_) arrow_ = std::make_shared<rt::Clip>("jiaoxue_arrow");
    arrow_->setScale(GameData::scaleX * size);
    arrow_->setRotation(0);
    const double height = arrow_->height();
    const bool under = below || lit.y < height + way;
    const double side = under ? 1 : -1;
    arrow_->setRotation(under ? 0 : 180);
    arrow_->setPosition({lit.x + lit.width / 2, under ? lit.bottom() + height / 2 : lit.y - height / 2});
    TutorialManager::gi().getLayer().add(arrow_);
    tween(*arrow_, 0.5).y(arrow_->y() + side * way).ease(rt::ease::quadInOut).repeat(0, true);
}

void TutorialGuide::say(const TutorialStep& step, const rt::Rect& avoided) {
    constexpr int firstScriptEnd = 35;
    constexpr double gap = 28;
    const int line = step.number > firstScriptEnd ? step.number : step.number - 1;
    const std::string words = Locales::Get(numbered("tutorial_step_", line));
    if (!box_) box_ = std::make_shared<TutorialNpcWindow>();
    step.right ? box_->setTopInfo(words) : box_->setInfo(words);

    const double height = box_->height(), room = screen().y - height;
    const double info = UIManager::gi().getTopOffset(1), bar = UIManager::gi().getBottomHeight();
    const std::array places{0.0, info, room / 2 + info, room - bar, room};
    double y = places[step.place];
    // She never stands in the light, but just above it, or below it.
    const double top = avoided.y - gap, bottom = avoided.bottom() + gap;
    if (!avoided.empty() && y < bottom && y + height > top)
        y = top >= height ? top - height : std::min(bottom, room);
    box_->setPosition({std::trunc((screen().x - box_->width()) / 2), std::trunc(y)});
    TutorialManager::gi().getLayer().add(box_);
    if (arrow_ && arrow_->onStage()) TutorialManager::gi().getLayer().add(arrow_);
}

void TutorialGuide::clear() {
    rt::Clock::gi().cancel(watching_);
    dim();
    if (TutorialManager::gi().getStep() < lockedFrom) unlock();
}

void TutorialGuide::end() {
    endAll();
    step_ = missed_ = nullptr;
    if (!box_ && !light_->onStage()) return;
    dim();
    unlock();
    arrow_.reset();
    box_.reset();
}

/// The last press also reaches whatever lies below the finger.
void TutorialGuide::close() {
    TutorialManager::gi().getLayer().onTouch(
        rt::Touch::PRESS, ear_,
        [this](const rt::Touch& touch) {
            // The one that the last lit button has taken already.
            if (touch.later) return;
            ear_.endAll();
            TutorialManager::gi().finish();
        },
        rt::Touch::capture);
}
