#pragma once

#include "app/IDocumentClass.h"
#include "runtime/Geometry.h"

namespace rt {
class Stage;
}

/// Global values: the screen's measures, base paths, switches of the edition, results of the login.
struct GameData {
    /// The edition's constants; never none.
    static IDocumentClass* dc;

    // Screen
    static inline rt::Stage* gameStage = nullptr;
    /// What all drawings are made for.
    static constexpr rt::Size design{640, 960};
    /// Usable size in pixels; `scaleX` and `scaleY` measure it against `design`.
    static inline rt::Point gamesize{640, 960};
    static inline double scaleX = 1, scaleY = 1;
    /// Height by width: 1.5 is the design's.
    static inline double proportion = 1.5;
    /// Everything is drawn doubled, on a full screen of exactly 1536 × 2048.
    static inline bool xMode = false;
    static constexpr int frameRate = 60, battleFrameRate = 25;

    // Paths
    static inline std::string assetURL = "assets/", dataURL = "assets/data/", lang = "zh_CN.txt";
    static constexpr std::string_view APPSTORAGE = "app-storage:/";
    /// Lies in private storage among the downloaded tables.
    static constexpr std::string_view mailFile = "mail.txt";
    static inline bool needLoadAssetZip = false;

    // Web
    static inline std::string webURL, appURL, markURL, FACEBOOKHOMEPAGE;
    /// Not 0: the player may be asked for a rating.
    static inline int canMark = 0;

    // Login
    static inline std::string serverId, onlyId, server, uid, secret;
    static inline int serverPort = 5443;
    static inline int isBindAccount = 1;
    static inline bool isNewer = false, userIsExist = false;
    static inline std::map<std::string, std::string> postArgs;
    static inline std::string loginPostArg, platUserName;
    /// Where and as whom the Facebook edition's player has entered.
    static inline std::string SERVERNAME, USERID;

    // Edition
    static inline std::string QUDAO, TW;
    static inline bool isOpenInviteActivity = false, isOpenCdKeyActivity = false;
    static inline bool debug = false, payFn = true, realCharge = true;
    static inline bool GMmode = false;
    static inline std::string gmServer, gmUid;

    /// The build number: 1062 for "version: 1.6.2(1062)".
    static int appVersion();
    /// "pc", "ios" or "android".
    static std::string getDeviceCode();

    static std::string logServer() { return endpoint("statLog.card"); }
    static std::string loginServer() { return endpoint("login_server.card"); }
    static std::string registServer() { return endpoint("regist.card"); }
    static std::string bugServer() { return endpoint("user_complain.card"); }
    static std::string serverListURL() { return endpoint("getServerInfo.card"); }
    static std::string getEnterGameURL() { return endpoint("getInGame.card"); }
    static std::string getLoginURL() { return endpoint("loginGame.card"); }
    static std::string getRegistURL() { return endpoint("registGame.card"); }
    static std::string getBindURL() { return endpoint("bindAccount.card"); }

private:
    static std::string endpoint(std::string_view file) { return dc->serverHost().append(file); }
};
