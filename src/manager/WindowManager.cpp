/*
 * Stacks windows as children of one layer, where the order of the children is the order on the
 * screen. `addWindow` notes whether a window is modal or only veiled, fits it to the screen and
 * hands it to `put`, which places the mask and the veil below the topmost window of each kind.
 * When a window leaves the layer by any way, its listener calls `gone`, which forgets it, moves
 * the covers and lets waiting actions run on a later tick. News windows are remembered apart, so
 * that `keepNews` can bring them back after a change of scene.
 */
#include "manager/WindowManager.h"

#include "app/GameData.h"
#include "app/GameMain.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "module/BattleData.h"
#include "runtime/Stage.h"
#include "uiComponent/arrive.h"
#include "util/ClassName.h"
#include "util/Locales.h"
#include "window/AlertWindow.h"
#include "window/SimpleAlertWindow.h"
#include "window/WaitingWindow.h"
#include "window/payment/RechargeWindow.h"

namespace {

/// Dims the screen and takes its taps, but for the bars where no older window covers them.
struct Veil : rt::Shape {
    using Shape::Shape;
    bool ownHit(rt::Point p) const override {
        for (const auto& below : parent()->children()) {
            // Children from here on lie above the veil and have no say in what it takes.
            if (below.get() == this) break;
            // An older window under the finger makes the veil take the tap, even where a bar lies.
            // The inverse matrix turns the point into that window's own measure.
            if (below->hit(below->matrix().inverted() * p)) return true;
        }
        return !UIManager::gi().barAt(toStage(p));
    }
};

}  // namespace

WindowManager& WindowManager::gi() {
    static auto& manager = *new WindowManager;
    return manager;
}

void WindowManager::setLayer(rt::Node& layer) {
    // Both covers are made together, so testing one is enough. They leave the old layer before new
    // ones are built for the new layer.
    if (mask_) mask_->detach(), veil_->detach();
    layer_ = layer.shared_from_this();
    mask_ = std::make_shared<rt::Shape>(rt::Rect{0, 0, GameData::gamesize.x, GameData::gamesize.y},
                                        rt::Color::rgb(0, 0.5f));
    mask_->name = "mask";
    veil_ = std::make_shared<Veil>(mask_->bounds(), rt::Color::rgb(0x08040c, 0.42f));
    veil_->name = "veil";
    // Stopping all three kinds keeps a press on a cover from reaching anything beneath it.
    for (const auto& cover : {mask_, veil_})
        for (const auto kind : {rt::Touch::PRESS, rt::Touch::RELEASE, rt::Touch::TAP})
            cover->onTouch(kind, *this, [](rt::Touch& touch) { touch.stop(); });
}

// ---- Opening and closing ----

void WindowManager::addWindow(std::shared_ptr<rt::Node> window, bool modal, bool noScaling) {
    // A modal window may be added again while open and is listed once. One that is neither modal
    // nor scaled enters no list and so gets no cover.
    if (modal && std::ranges::find(modal_, window.get()) == modal_.end()) modal_.push_back(window.get());
    if (!modal && !noScaling) veiled_.push_back(window.get());
    if (!noScaling) ViewManager::changeScale(*window, 0, true);
    // Asked before `put`, which makes the window open; one that is merely raised to the top does
    // not arrive a second time.
    if (!isOpen(*window)) arrive(*window);
    put(window);
}

void WindowManager::addDirect(std::shared_ptr<rt::Node> window) { put(window); }

void WindowManager::put(const std::shared_ptr<rt::Node>& window) {
    const rt::Node& opened = *window;
    // Read through a reference, so that `typeid` yields the window's real class and not
    // `rt::Node`.
    if (opened.name.empty()) window->name = className(typeid(opened));
    // The listener takes a plain pointer, since a shared one kept by the window itself would hold
    // it alive for good.
    window->on(rt::Node::LEFT, *this, [this, left = window.get()] {
        // What closes a window is often its own button, which has more to do.
        rt::after(*this, 0, [kept = left->shared_from_this()] {});
        gone(*left);
    });
    layer_->add(window);
    rt::Stage::gi().prepare(window, *layer_);
    // Comes after `add`, because the covers are placed by the window's index on the layer.
    placeMask();
}

void WindowManager::close(rt::Node& window) {
    if (isOpen(window)) layer_->remove(window);
}

void WindowManager::postpone(const std::shared_ptr<rt::Node>& window) {
    close(*window);
    const auto again = [this, window] { addWindow(window); };
    // Put in front of what already waits. The action holds the window alive meanwhile, and
    // `addWindow` with its defaults brings it back scaled and not modal.
    afterWindows_.insert(afterWindows_.begin(), [again] { BattleData::gi().afterFight(again); });
}

void WindowManager::closeTop() {
    if (rt::Node* top = getCurrentWindow()) close(*top);
}

void WindowManager::closeAll() {
    if (layer_) layer_->removeAll();
    // `afterWindows_` is left alone: actions that wait for the last window outlive the clearing.
    modal_.clear(), veiled_.clear(), news_.clear();
}

void WindowManager::gone(const rt::Node& window) {
    // A window that is on the layer when its leaving is told keeps its entries and its cover.
    if (isOpen(window)) return;
    std::erase(modal_, &window), std::erase(veiled_, &window);
    std::erase_if(news_, [&](const auto& news) { return news.get() == &window; });
    placeMask();
    tell(CLOSED);
    if (afterWindows_.empty()) return;
    // Not in the middle of a change of scene, nor between a window and the one that it leads to.
    rt::after(*this, 0, [this] {
        // The queue is emptied first, then each action is tested anew. If the first of two opens a
        // window, the second goes back into the queue until that one has gone.
        for (auto& action : std::exchange(afterWindows_, {})) afterWindows(std::move(action));
    });
}

void WindowManager::keepNews(const std::function<void()>& change) {
    std::vector<std::function<void()>> kept;
    // The guide counts on what a fight clears away.
    if (!TutorialManager::gi().tutorialMode)
        for (const auto& window : news_)
            kept.push_back(
                [this, window, modal = std::ranges::count(modal_, window.get()) > 0,
                 veiled = std::ranges::count(veiled_, window.get()) > 0] { putBack(window, modal, veiled); });
    change();
    // Each one waits for the windows before it, so several news items come back one after another
    // and not in a heap.
    for (const auto& back : kept) afterWindows([back] { BattleData::gi().afterFight(back); });
}

void WindowManager::putBack(const std::shared_ptr<rt::Node>& window, bool modal, bool veiled) {
    // The lists are filled before `put`, which places the covers by them. Going past `addWindow`
    // leaves out a second fitting and arrival.
    if (modal) modal_.push_back(window.get());
    if (veiled) veiled_.push_back(window.get());
    put(window);
    markNews(window);
}

void WindowManager::afterWindows(std::function<void()> action) {
    // The waiting overlay is no window here, so it does not hold an action back.
    if (getCurrentWindow())
        afterWindows_.push_back(std::move(action));
    else
        action();
}

void WindowManager::placeMask() {
    placeBelow(mask_, modal_);
    placeBelow(veil_, veiled_);
}

void WindowManager::placeBelow(const std::shared_ptr<rt::Node>& cover,
                               const std::vector<const rt::Node*>& windows) {
    int top = -1;
    // Taken off first, so that the indexes below are counted without it.
    cover->detach();
    for (const rt::Node* window : windows) top = std::max(top, layer_->indexOf(*window));
    // With windows A, B, C at 0, 1, 2 and only A and B listed, `top` is 1 and the order becomes A,
    // cover, B, C. With none listed it stays -1 and the cover stays off.
    if (top >= 0) layer_->addAt(cover, top);
}

std::vector<rt::Node*> WindowManager::windows() const {
    std::vector<rt::Node*> open;
    if (!layer_) return open;
    // Keeps the layer's order, lowest first, on which `getCurrentWindow` and `getLowestWindow`
    // rely.
    for (const auto& node : layer_->children())
        if (node != mask_ && node != veil_ && node != waiting_) open.push_back(node.get());
    return open;
}

rt::Node* WindowManager::getCurrentWindow() const {
    const auto open = windows();
    return open.empty() ? nullptr : open.back();
}

rt::Node* WindowManager::getLowestWindow() const {
    const auto open = windows();
    return open.empty() ? nullptr : open.front();
}

// ---- Waiting ----

void WindowManager::showWaiting() {
    if (!waiting_) {
        waiting_ = std::make_shared<WaitingWindow>();
        // Set once, as the overlay is built once and used again. It tells `CLOSED` without passing
        // through `gone`, so its leaving does not start the waiting actions.
        waiting_->on(rt::Node::LEFT, *this, [this] { tell(CLOSED); });
    }
    // Added on every call, so that the overlay is put above windows opened since the last one.
    layer_->add(waiting_);
}

void WindowManager::hideWaiting() {
    if (waiting_) close(*waiting_);
}

bool WindowManager::waiting() const { return waiting_ && isOpen(*waiting_); }

void WindowManager::unLockStage() { rt::Stage::gi().setTouchable(true); }

// ---- Windows of the shell ----

void WindowManager::simpleAlert(std::string_view title, std::string_view markup) {
    addWindow(std::make_shared<SimpleAlertWindow>(title, markup), true);
}

void WindowManager::openAlertWindow(Alert alert) {
    const std::shared_ptr<AlertWindow>& window = single<AlertWindow>();
    // A second prompt is dropped with its actions, and the one on the screen keeps its text.
    if (isOpen(*window)) return;
    if (alert.title.empty()) alert.title = Locales::Get("提示");
    // An alert with nothing but a text gets the title "提示", "充值" on the right and "关闭" on the
    // left.
    if (alert.right.empty()) {
        alert.right = Locales::Get("充值");
        alert.onRight = openRechargeWindow;
    }
    if (alert.left.empty()) alert.left = Locales::Get("关闭");
    // Filled before `addWindow`, which measures the window to fit and centre it.
    window->show(std::move(alert));
    addWindow(window, true);
}

void WindowManager::showForceUpdate() {
    const auto box = std::make_shared<Window>("tuichu_ui");
    box->name = "ForceUpdate";
    box->button("btn_1", Locales::Get("前往更新"),
                FunctionLaunchManager::getFunctionByType(FunctionLaunchManager::FORCEUPDATE));
    box->text("content_txt", Locales::Get("主公您好，很高兴的通知您，游戏版本已更新，请您前往下载更新"));
    ViewManager::changeScale(*box, 0, true);
    close(*single<AlertWindow>());
    // Hangs on `GameMain` and not on the window layer, so `closeAll` does not reach it.
    GameMain::gi().add(box);
    // What can still come is the question whether to leave, and that must be seen.
    setLayer(GameMain::gi().make<rt::Node>());
}
