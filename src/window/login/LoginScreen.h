#pragma once

#include "manager/DataLoader.h"
#include "manager/net/LoginReply.h"
#include "uiComponent/View.h"
#include "util/HttpRequest.h"

/// What the login screens of all editions share: the loading picture, a panel at the screen's foot, the
/// chosen server, and the way into the game.
class LoginScreen : public Window {
public:
    /// Comes back after a form or the server list lay over it.
    void showAsset() { panel_->setVisible(true); }

    /// As wide as the screen allows, and just above its lower edge.
    static void standAtFoot(rt::Node& node);

protected:
    LoginScreen(const LoginRoad& road, std::string_view panel);

    /// The first time that it is seen.
    virtual void begin() = 0;
    /// With the stored login, unless an edition asks differently.
    virtual void askForServers();
    /// The servers are known and the data loaded.
    virtual void ready() = 0;
    virtual void openServers();
    /// The game server is being called; what this screen keeps of the answer.
    virtual void entered(const EnterReply&) {}
    /// The web server doesn't let the stored login in.
    virtual void refused() {}

    void shown() override;
    void hidden() override;

    const LoginRoad& road() const { return road_; }
    View& panel() const { return *panel_; }
    /// Takes the present panel away for a new one, which is not shown yet.
    void usePanel(std::string_view symbol);
    void showPanel(double fadeIn = 0);
    void showVersion(std::string_view version);
    /// Shows this button alone, which runs the store's login; then the servers are asked for.
    void offerStoreLogin(std::string_view button, std::string_view label);
    /// The buttons for the fan page and for a mail to customer service.
    void offerContact();

    /// Goes on with these servers, or to the update without which the player may not play. False for an
    /// answer that leads nowhere.
    bool take(const std::string& reply);
    /// Shows this, in the middle, until the player presses `button` and the servers are asked for again.
    void offerRetry(const std::shared_ptr<View>& box, rt::Node& button, std::string_view label);

    const std::map<int, ServerEntry>& fuwuqiArray() const { return info_.fuwuqiArray; }
    /// The chosen server, once the screen is ready.
    const ServerEntry& nowFuwuqi() const;

    /// False while the player is on his way into the game.
    bool mayEnter() const;
    void enter(const std::string& url, const HttpRequest::Variables& args, bool post = false);

private:
    void showServer(int id);
    void answered(const std::string& reply);
    void followState();

    const LoginRoad& road_;
    std::shared_ptr<View> panel_, retry_;
    BaseButton retryButton_;
    /// Turns, and takes all taps, once the overlay is gone, until the player's state has come or the
    /// connection has stopped trying.
    std::shared_ptr<rt::Node> entering_;
    DataLoader loader_;
    ServerInfo info_;
    bool started_ = false;
};

/// Opens the login screen of this edition's channel.
void openLogin();

// Not called by the game.
/// Opens the older login screen of this kind of build.
void openUserLogin();
