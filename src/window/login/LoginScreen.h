#pragma once

#include "manager/DataLoader.h"
#include "manager/net/LoginReply.h"
#include "uiComponent/View.h"
#include "util/HttpRequest.h"

class RegistWindow;

/// What the login screens of all editions share: the loading picture, a panel at the screen's foot, the
/// chosen server, and the way into the game.
class LoginScreen : public Window {
public:
    /// Comes back after a form or the server list lay over it.
    virtual void showAsset() { panel_->setVisible(true); }

protected:
    explicit LoginScreen(std::string_view panel);

    /// The first time that it is seen.
    virtual void begin() = 0;
    /// With the stored login, unless an edition asks differently.
    virtual void askForServers();
    /// The servers are known and the data loaded.
    virtual void ready() = 0;
    /// The game server is being called; what this edition keeps of the answer.
    virtual void entered(const EnterReply& reply) = 0;

    void shown() override;
    void hidden() override;

    View& panel() const { return *panel_; }
    void showVersion(std::string_view version);
    /// Brings the panel up from the screen's lower edge.
    void raise();
    /// Shows one button, which runs the store's login; then the servers are asked for.
    void offerStoreLogin(std::string_view label);

    /// Goes on with these servers, or to the update without which the player may not play. False for an
    /// answer that leads nowhere.
    bool take(const std::optional<ServerInfo>& info);
    /// Asks for the servers again, by itself.
    void askLater();
    /// The same when the player wants it.
    void offerRetry(std::string_view why, std::string_view label);

    void openServers();
    void openForm(const std::shared_ptr<RegistWindow>& form, bool fresh);

    /// False while the player is on his way into the game.
    bool mayEnter() const;
    void enter(const std::string& url, const HttpRequest::Variables& args, bool post = false);

    /// Whether the chosen server is marked as a new or a busy one.
    bool marks_ = true;

private:
    void showServer(int id);
    void answered(const std::string& reply);

    std::shared_ptr<View> panel_;
    std::shared_ptr<Window> retry_;
    DataLoader loader_;
    ServerInfo info_;
    bool started_ = false;
    /// The player has pressed the button, and nothing has failed since.
    bool entering_ = false;
};

/// Opens the login screen of this edition's channel.
void openLogin();
