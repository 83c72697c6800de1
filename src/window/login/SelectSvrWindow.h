#pragma once

#include "manager/net/LoginReply.h"
#include "uiComponent/View.h"

/// Lets the player choose a game server. However it closes, it tells the chosen one.
class SelectSvrWindow : public Window {
public:
    /// Told on `WindowManager`, with the server's id.
    static constexpr std::string_view CHOSEN = "loginInfoChange";

    SelectSvrWindow();
    void setServerList(const std::map<int, ServerEntry>& servers, const ServerEntry& current);

protected:
    void hidden() override;

private:
    int selectedState_ = 0;
};

/// The Facebook edition's plain list of names, which only a choice closes.
class SelectServerWindowFB : public Window {
public:
    SelectServerWindowFB();
    void setServerList(const std::map<int, ServerEntry>& servers);
};
