#include "Tool/platform/PlatformManager.h"

#include <openssl/evp.h>

#include "Tool/platform/PlatAdapt.h"
#include "util/Json.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

std::string fromBase64(std::string_view text) {
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    const int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                                     reinterpret_cast<const unsigned char*>(text.data()), int(text.size()));
    bytes.resize(size_t(std::max(size, 0)));
    // What fills up the last group decodes as zeros.
    while (bytes.ends_with('\0')) bytes.pop_back();
    return bytes;
}

/// What can't be read gives no friends.
std::vector<PlatformFriend> friendsIn(std::string_view encoded) {
    std::vector<PlatformFriend> friends;
    const auto list = parseJson(fromBase64(encoded));
    if (!list.is_array()) return friends;
    for (const auto& entry : list) {
        const auto say = [&](const char* key) {
            const auto found = entry.is_object() ? entry.find(key) : entry.end();
            return found != entry.end() && found->is_string() ? found->get<std::string>() : std::string();
        };
        friends.push_back({say("id"), say("gid")});
    }
    return friends;
}

}  // namespace

void PlatformUserInfo::setPlatFrieds(const std::vector<PlatformFriend>& friends) {
    friendsArray.clear();
    for (PlatformFriend one : friends) {
        if (one.gid.empty()) continue;
        if (const auto known = tempFriends.find(one.id); known != tempFriends.end()) one.pic = known->second;
        friendsArray.push_back(std::move(one));
    }
}

PlatformManager& PlatformManager::getInstance() {
    static auto& manager = *new PlatformManager;
    return manager;
}

IPlatform& PlatformManager::platformObj() {
    if (plat_) return *plat_;
    plat_ = PlatAdapt::createPlatform();
    plat_->on(PlatformEvent::GetItemDetailComplete, *this, [this](const rt::ParamEvent& event) {
        if (const auto* items = event.get<StoreItems>(); items && itemsFn_) itemsFn_(*items);
    });
    plat_->on(PlatformEvent::ShareFail, *this, [this] { shared(false); });
    plat_->on(PlatformEvent::ShareSuccess, *this, [this] { shared(true); });
    plat_->on(PlatformEvent::ChongziSuccess, *this, [](const rt::ParamEvent& event) {
        const auto* amount = event.get<std::string>();
        showTip("getCash", {{"v1", amount ? *amount : ""}});
    });
    return *plat_;
}

void PlatformManager::startLogin(IPlatform::LoginFn success, Action failure) {
    platformObj().setLoginFn(std::move(success), std::move(failure));
    platformObj().login();
}

bool PlatformManager::loginAtStart() {
    static constexpr std::array byButton{
        BAIDU, UC, DJ, MI, std::string_view("91_android"), std::string_view("pps_android"), YingYongBao};
    return std::ranges::find(byButton, getPlatCode()) == byButton.end();
}

void PlatformManager::getDetailItems(std::function<void(const StoreItems&)> fn) {
    itemsFn_ = std::move(fn);
    platformObj().getDetailItems();
}

void PlatformManager::showChongzhi() {
    if (getPlatName() == "qq" && getFlagByAttr(PlatExtrFlag::UsePlatPayPage)) platformObj().showChongzhi();
}

// ---- Friends ----

void PlatformManager::share(std::string_view comment, std::string_view summary, Action success,
                            Action failure) {
    shareSuccess_ = std::move(success);
    shareFailure_ = std::move(failure);
    platformObj().share(Locales::Get("shareGameTitle"), comment, summary);
}

void PlatformManager::shared(bool success) {
    const Action heard = success ? shareSuccess_ : shareFailure_;
    shareSuccess_ = shareFailure_ = {};
    if (heard) heard();
}

PlatformUserInfo* PlatformManager::getPlatUserInfo() {
    return platformObj().suportSocialInfo() ? platformObj().getPlatformUserInfo() : nullptr;
}

bool PlatformManager::suportPlatFriend() {
    const PlatformUserInfo* user = getPlatUserInfo();
    return user && user->suportPlatFriendInfo;
}

bool PlatformManager::suportPlatUserNickname() {
    const PlatformUserInfo* user = getPlatUserInfo();
    return user && user->suportPlatUsername;
}

bool PlatformManager::suportPlatHeadPic() {
    const PlatformUserInfo* user = getPlatUserInfo();
    return user && user->suportPlatHeadpic;
}

void PlatformManager::processOtherArg(const std::vector<std::string>& fields) {
    const bool firstLogin = fields.size() >= 6 && std::atoi(fields[5].c_str()) != 0;
    friends_.clear();
    if (suportPlatFriend() && fields.size() >= 7) {
        friends_ = friendsIn(fields[6]);
        getPlatUserInfo()->setPlatFrieds(friends_);
    }
    if (!firstLogin || !suportShare()) return;
    const PlatformUserInfo* user = getPlatUserInfo();
    share(Locales::Get("shareComment_firstLogin_" + getPlatCode(), {{"v1", user ? user->platUserName : ""}}),
          Locales::Get("shareSummary_firstLogin_" + getPlatCode()));
}
