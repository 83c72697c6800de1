#pragma once

#include "app/IDocumentClass.h"

/// What differs between the editions of the game: one file each under "assets/editions/", which holds only
/// its differences from "default". Keys and salts stand nowhere else.
struct Edition {
    /// How the stand-in for the store's own login answers.
    struct Store {
        std::string userId, userName, token;
        /// So many logins are refused first.
        int refusals = 0;
    };

    /// 1: a store channel, which may log in before the game does; 0: a plain build.
    int plaType = 1;
    /// The channel: the adapter's code and name.
    std::string adapter;
    std::string platformName, version, dataURL, lang;
    bool isPushNotification = true, canRegist = false;
    /// "older": logs in over the older web address also in a plain build; "accounts": with accounts there.
    std::string login;
    /// Starts with a picture, before the drawings are there.
    bool loader = false;
    /// Features that the adapter switches on.
    std::vector<std::string> flags;

    std::string serverHost, webURL, server;
    int serverPort = 5443;
    std::string markURL, fanPage, moreGames, supportPhone, supportMail;

    std::string TW, QUDAO;
    bool needLoadAssetZip = false, payFn = true, realCharge = true, debug = false, GMmode = false;

    std::string passwordSalt, tokenSuffix, gmSecret;
    /// Tester's code → web server; "" stands for any other code.
    std::map<std::string, std::string> gmServers;
    std::string analyticsKeyIos, analyticsKeyAndroid, debugDeviceId;
    Store store;

    /// The edition in use; the default one when none was chosen.
    static const Edition& gi();
    /// Chooses an edition by name and gives `GameData` its values. False for an unknown name: nothing
    /// changes.
    static bool use(std::string_view name);
    /// Talks to this web server (an address ending in "/") instead of the edition's.
    static void useServer(std::string_view base);
};

/// The document of an edition that is described by its file alone.
class EditionDocument : public IDocumentClass {
public:
    std::string platformName() const override;
    std::string lang() const override;
    std::string version() const override;
    std::string serverHost() const override;
    bool isPushNotification() const override;
};
