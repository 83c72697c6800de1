#pragma once

#include <set>

#include "runtime/Clip.h"
#include "runtime/Clock.h"

class UIBottom;
class UITopNotice;
class UIUserInfo;

/// Owns what stays on the screen while scenes change: notice line, player info bar, bottom bar.
class UIManager : public rt::Owner {
public:
    static UIManager& gi();

    /// Builds them on their layer.
    void initUI(rt::Node& layer);

    std::shared_ptr<UIBottom> uiBottom;
    std::shared_ptr<UITopNotice> uiTopNotice;
    std::shared_ptr<UIUserInfo> userInfo;
    /// The one selection frame: added to an item, it leaves the last one.
    std::shared_ptr<rt::Clip> selectMc;
    /// A list is being dragged, or was just now: no button clicks.
    bool dragMode = false;
    /// Sets it until 0.4 s after the finger has been lifted, wherever and whenever that is.
    void beginDrag();

    /// The info bar with the player's energy, or with the number of heroes in the formation.
    void showSimpleUserInfo();
    void showEnergyUserInfo();
    void hideSimpleUserInfo();
    void hideEnergyUserInfo() { hideSimpleUserInfo(); }
    /// The bars are away for as long as any scene wants the whole screen.
    void battleMode(const rt::Node& scene, bool on);

    /// Whether a finger at this point of the stage meets a bar.
    bool barAt(rt::Point p) const;

    /// The free area: its top below the info bar (mode 1) or the notice line (mode 0) …
    int getTopOffset(int mode) const;
    /// … and its bottom, the upper edge of the bottom bar.
    int getBottomOffset() const;
    /// The part of the bottom bar that covers the screen.
    int getBottomHeight() const;
    int getMidSpace(int mode) const;

private:
    void showUserInfo(bool formation);

    rt::Node* layer_ = nullptr;
    rt::Clock::Call dragEnding_ = 0;
    std::set<const rt::Node*> wholeScreen_;
};
