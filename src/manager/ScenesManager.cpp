/*
 * Switches the scene on the root layer and keeps the way back to the one before. show changes over
 * at once or hands a preload to prepare, which puts the new scene hidden beneath the old one until
 * tweenScene completes the switch or another show drops it. While a scene is prepared, current_
 * already names it and last_ the one still visible. setRoot must come before the first scene.
 */
#include "manager/ScenesManager.h"

#include "app/GameData.h"
#include "manager/UIManager.h"
#include "manager/WindowManager.h"

ScenesManager& ScenesManager::gi() {
    static auto& manager = *new ScenesManager;
    return manager;
}

void ScenesManager::setRoot(rt::Node& layer) { root_ = layer.shared_from_this(); }

void ScenesManager::closeWindows() { WindowManager::gi().closeAll(); }

std::shared_ptr<Scene> ScenesManager::named(std::shared_ptr<Scene> scene, std::string name) {
    scene->name = std::move(name);
    return scene;
}

void ScenesManager::reveal(Scene& scene) {
    scene.setVisible(true);
    scene.setTouchable(true);
}

void ScenesManager::retire(Scene& scene) {
    scene.setVisible(false);
    scene.setTouchable(false);
    scene.detach();
}

void ScenesManager::changed() {
    // Emptied before the call, so that the action may register a new one.
    if (const Action fn = std::exchange(onChange_, {})) fn();
}

void ScenesManager::show(const std::shared_ptr<Scene>& scene, bool preload) {
    if (preloading_) dropPreload();
    if (scene == current_) return reveal(*scene);
    if (preload && current_) return prepare(scene);

    UIManager::gi().hideSimpleUserInfo();
    const std::shared_ptr<Scene> before = std::exchange(current_, scene), earlier = last_;
    // The first scene becomes its own predecessor, which goBack recognises and refuses.
    last_ = before ? before : scene;
    scene->setVisible(true);
    root_->add(scene);
    changed();
    if (before) retire(*before);
    // No way leads back to a scene taken out of the pool: going from A to B to C with B removed,
    // last_ becomes A.
    if (before && last_ == before && !kept(*before)) last_ = earlier;
    // Its own arrival may have led on to another scene.
    if (scene == current_) reveal(*scene);
}

void ScenesManager::prepare(const std::shared_ptr<Scene>& scene) {
    preloading_ = true;
    earlier_ = last_;
    last_ = std::exchange(current_, scene);
    scene->setVisible(false);
    root_->addAt(scene, 0);
    // The old scene stays visible but takes no touches. show comes here only with a current scene,
    // so last_ is not null.
    last_->setTouchable(false);
    WindowManager::gi().showWaiting();
}

void ScenesManager::dropPreload() {
    preloading_ = false;
    // The action belonged to the switch that is now given up.
    onChange_ = {};
    retire(*current_);
    current_ = std::exchange(last_, earlier_);
    reveal(*current_);
}

void ScenesManager::tweenScene(int mode) {
    if (!preloading_) return;
    preloading_ = false;
    WindowManager::gi().hideWaiting();
    const std::shared_ptr<Scene> next = current_, before = last_;
    root_->setIndex(*next, root_->childCount() - 1);
    next->setVisible(true);
    if (mode == 0) {
        reveal(*next);
        retire(*before);
        return changed();
    }
    changed();
    next->setTouchable(false);
    const double home = next->y();
    next->setY(GameData::gamesize.y);
    tween(*next, 0.5).y(home).done([this, next, before] {
        // Another scene may have come meanwhile.
        if (before != current_) retire(*before);
        if (next == current_) reveal(*next);
    });
}

void ScenesManager::goBack() {
    if (!last_ || last_ == current_ || preloading_) return;
    std::swap(current_, last_);
    const std::shared_ptr<Scene> now = current_, before = last_;
    now->setVisible(true);
    root_->add(now);
    retire(*before);
    // After A, B and a prepared C, going back from a removed C leaves B current with A behind it.
    if (last_ == before && !kept(*before)) last_ = earlier_;
    if (now == current_) reveal(*now);
}

bool ScenesManager::kept(const Scene& scene) const {
    return std::ranges::any_of(pool_, [&](const auto& entry) { return entry.second.get() == &scene; });
}

void ScenesManager::reset() {
    // The pool is emptied first, so that kill may reach it without upsetting this loop.
    const auto scenes = std::exchange(pool_, {});
    for (const auto& [name, scene] : scenes) scene->kill();
}
