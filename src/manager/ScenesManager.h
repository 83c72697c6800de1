#pragma once

#include "uiComponent/View.h"
#include "util/ClassName.h"

/// Shows one scene at a time and remembers the one before.
class ScenesManager {
public:
    using Action = std::function<void()>;
    using Pool = std::map<std::string, std::shared_ptr<Scene>, std::less<>>;

    static ScenesManager& gi();

    void setRoot(rt::Node& layer);

    /// Closes all windows and shows the scene of this class; `preload` prepares it hidden for `tweenScene`.
    template <class T>
    T& addScene(bool preload = false) {
        // First, so that a window which the new scene opens stays.
        closeWindows();
        const std::shared_ptr<Scene> scene = built<T>();
        show(scene, preload);
        return static_cast<T&>(*scene);
    }
    /// The scene of this class, which nobody needs to have seen yet.
    template <class T>
    std::shared_ptr<Scene> built() {
        std::shared_ptr<Scene>& scene = pool_[className<T>()];
        if (!scene) scene = named(std::make_shared<T>(), className<T>());
        return scene;
    }
    /// Shows a prepared scene: 0 at once, 1 sliding in.
    void tweenScene(int mode);
    void goBack();
    /// Heard once, in the next completed switch.
    void onSceneChange(Action fn) { onChange_ = std::move(fn); }

    /// None before the first one.
    Scene* getCurrentScene() const { return current_.get(); }
    /// The current scene, if it is of this class.
    template <class T>
    T* current() const {
        return dynamic_cast<T*>(current_.get());
    }
    /// All scenes that have been built, by the name of their class.
    const Pool& scenePool() const { return pool_; }
    /// The scene of this class, shown or not, if it has been built.
    template <class T>
    T* pooled() const {
        auto found = scenePool().find(className<T>());
        return found == scenePool().end() ? nullptr : static_cast<T*>(found->second.get());
    }
    /// The next `addScene` of this class builds a new one, and no way leads back to this one.
    template <class T>
    void removeScene() {
        pool_.erase(className<T>());
    }
    /// Gives up all scenes; the current one stays shown until the next `addScene`.
    void reset();

    // Not called by the game.
    rt::Node& getRoot() const { return *root_; }

private:
    static void closeWindows();
    static std::shared_ptr<Scene> named(std::shared_ptr<Scene> scene, std::string name);
    void show(const std::shared_ptr<Scene>& scene, bool preload);
    void prepare(const std::shared_ptr<Scene>& scene);
    void dropPreload();
    bool kept(const Scene& scene) const;
    void reveal(Scene& scene);
    static void retire(Scene& scene);
    void changed();

    std::shared_ptr<rt::Node> root_;
    /// `earlier_`: where one came from before a prepared scene.
    std::shared_ptr<Scene> current_, last_, earlier_;
    bool preloading_ = false;
    Action onChange_;
    Pool pool_;
};
