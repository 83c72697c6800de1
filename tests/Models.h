#pragma once

#include "Fresh.h"
#include "manager/WindowManager.h"
#include "manager/handlers/Handlers.h"
#include "module/Face.h"
#include "net/PkgMap.h"
#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/Device.h"
#include "util/ConfigData.h"
#include "util/Locales.h"

/// The models with the real tables and texts, no server and no screen: a test plays the server's part and
/// reads what the player would be told.
class Models : public Fresh {
protected:
    Models() {
        rt::Device::gi().driveTime(1'700'000'000'000);
        EXPECT_TRUE(ConfigData::load("assets/data/").empty());
        Locales::Setup([] {});
        rt::Clip::openLibrary("assets/clips");
        WindowManager::gi().setLayer(*windows_);
        registerHandler(replies_);

        Face& face = Face::gi();
        face.afterWindows = [](const std::function<void()>& action) { action(); };
        face.tip = [this](const std::string& text) { told += "[" + text + "]"; };
        face.levelUp = [this] { told += "[level up]"; };
        face.reward = [this](int id, int count, const std::string& title) {
            told += "[" + title + " " + std::to_string(id) + "*" + std::to_string(count) + "]";
        };
    }

    /// What the server says arrives.
    template <class M>
    void server(M message) {
        protocol::Message packet(std::move(message));
        replies_.GetPkgHandler(M::packetType)(packet);
    }

    /// What has been shown since the last look.
    std::string shown() { return std::exchange(told, {}); }

    static void pass(double seconds) { rt::Clock::gi().advance(seconds); }

    std::string told;

private:
    std::shared_ptr<rt::Node> windows_ = std::make_shared<rt::Node>();
    PkgMap replies_ = ProtocolMgr::GetPkgMap();
};

/// An owned card: 0 equipment, 1 skill, 2 horse, 3 general star.
inline protocol::CardData card(int type, int id, int cid, int level = 1) {
    protocol::CardData data;
    data.type = type;
    data.id = id;
    data.cid = cid;
    data.level = level;
    return data;
}

inline protocol::RoleData role(int id, int level = 1) {
    protocol::RoleData data;
    data.rid = id;
    data.level = level;
    return data;
}

inline protocol::ArrangeData place(int position, int hero) {
    protocol::ArrangeData data;
    data.position = position;
    data.rid = hero;
    return data;
}
