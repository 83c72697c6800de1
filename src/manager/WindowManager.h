#pragma once

#include "runtime/Shape.h"
#include "uiComponent/View.h"

class WaitingWindow;

/// What the shared prompt says and does; it closes before an action runs.
struct Alert {
    std::string title = {};
    /// May have markup.
    std::string text = {};
    std::function<void()> onRight = {};
    /// 1 also shows the rewards of the first recharge.
    int type = 0;
    /// An empty one says "充值" and opens the recharge window, whatever `onRight` is.
    std::string right = {};
    std::function<void()> onLeft = {};
    /// An empty one says "关闭".
    std::string left = {};
};

/// Puts windows above the scenes and takes them away. What a window dims takes no taps; below a modal one
/// that is everything, below any other that is fitted to the screen the bars stay live.
///
/// A window's class has its own opener beside it; it ends in `addWindow`.
class WindowManager : public rt::Dispatcher, public rt::Owner {
public:
    /// A window or the waiting overlay has gone; told while it goes, and maybe just before the next one
    /// comes.
    static constexpr std::string_view CLOSED = "closed";

    static WindowManager& gi();

    void setLayer(rt::Node& layer);
    rt::Node& getLayer() const { return *layer_; }

    /// On top, also when it is open already.
    void addWindow(std::shared_ptr<rt::Node> window, bool modal = false, bool noScaling = false);
    /// On top as it stands: no mask, no scaling.
    void addDirect(std::shared_ptr<rt::Node> window);
    /// This open window is news: it has opened by itself, and only the player may take it away.
    void markNews(const std::shared_ptr<rt::Node>& window) { news_.push_back(window); }
    /// For a change of scene that the player didn't ask for. News that it takes off the screen comes back,
    /// the oldest first, once no other window is open and no fight under way.
    void keepNews(const std::function<void()>& change);
    /// Takes this window away; nothing when it is not open.
    void close(rt::Node& window);
    /// Takes this open window away from below others. Once they have gone it opens again, before all else
    /// that waits for that, and not during a fight.
    void postpone(const std::shared_ptr<rt::Node>& window);
    /// Takes away everything here, the waiting overlay too.
    void closeAll();
    /// Now when no window is open, else once the last one has gone, by whatever road.
    void afterWindows(std::function<void()> action);

    /// The topmost window; none when no window is open.
    rt::Node* getCurrentWindow() const;
    /// The one that has no other below it.
    rt::Node* getLowestWindow() const;
    /// The topmost window, if it is of this class.
    template <class T>
    T* current() const {
        return dynamic_cast<T*>(getCurrentWindow());
    }
    /// An open window of this class, wherever it lies.
    template <class T>
    T* find() const {
        if (!layer_) return nullptr;
        for (const auto& window : layer_->children())
            if (auto* found = dynamic_cast<T*>(window.get())) return found;
        return nullptr;
    }
    bool isOpen(const rt::Node& window) const { return layer_ && window.parent() == layer_.get(); }

    /// The one instance of a window that is never built twice.
    template <class T>
    static const std::shared_ptr<T>& single() {
        static const auto& window = *new std::shared_ptr<T>(std::make_shared<T>());
        return window;
    }

    /// The overlay that takes all taps while a request is on its way.
    void showWaiting();
    void hideWaiting();
    bool waiting() const;
    void unLockStage();

    /// A text with one button to close it.
    void simpleAlert(std::string_view title, std::string_view markup);
    /// The shared prompt; nothing while it is shown.
    void openAlertWindow(Alert alert);
    /// A box that stays for good: the player can only follow its button.
    void showForceUpdate();

    // Not called by the game.
    void closeTop();

private:
    /// Those on the layer that are no cover.
    std::vector<rt::Node*> windows() const;
    void put(const std::shared_ptr<rt::Node>& window);
    void gone(const rt::Node& window);
    void putBack(const std::shared_ptr<rt::Node>& window, bool modal, bool veiled);
    void placeMask();
    void placeBelow(const std::shared_ptr<rt::Node>& cover, const std::vector<const rt::Node*>& windows);

    std::shared_ptr<rt::Node> layer_;
    std::shared_ptr<rt::Shape> mask_, veil_;
    std::shared_ptr<WaitingWindow> waiting_;
    std::vector<std::function<void()>> afterWindows_;
    /// Open ones, the oldest first.
    std::vector<std::shared_ptr<rt::Node>> news_;
    /// Open ones that let no tap through to what lies below.
    std::vector<const rt::Node*> modal_;
    /// Open ones that only dim it.
    std::vector<const rt::Node*> veiled_;
};
