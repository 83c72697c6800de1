#pragma once

/// The settings kept on the device between runs. Every change is written at once, but for `setFileVersion`.
class ConfigManager {
public:
    /// The saved login; what was never saved is absent.
    struct LoginInfo {
        std::optional<std::string> username, password, way;
        /// Whether there is a login to go on with.
        bool saved() const { return way && !way->empty(); }
    };

    /// Opens the store; before it, and when the device refuses, settings live in memory alone.
    static void setup();
    static void clear();

    static LoginInfo getUserLoginInfo();
    static void setUserLoginInfo(const std::string& username, const std::string& credential,
                                 const std::string& way = "");

    /// The device's id, made when first asked for or when a new one is wanted.
    static std::string getUid(bool renew = false);
    /// An id that nobody has yet; nothing is stored.
    static std::string madeId();
    static void setUid(const std::string& id);
    static std::string getDeviceOpenId();
    static void saveOpenId(const std::string& id);
    static std::string getFbID();
    static void setFbID(const std::string& id);

    static bool getMusic();
    static void setMusic(bool on);
    static bool getSound();
    static void setSound(bool on);

    /// Application version for which tables and asset package were last loaded.
    static int version();
    static void version(int number);
    /// 0 for a file that was never downloaded.
    static int getFileVersion(const std::string& path);
    /// Reaches the device with the next change of anything else.
    static void setFileVersion(const std::string& path, int version);
    /// Data files still to be downloaded; none before the first update.
    static std::optional<std::vector<std::string>> getNeedLoad();
    static void setNeedLoad(const std::vector<std::string>& paths);

    static bool isLoadedRemoteAssets();
    static void setLoadedRemoteAssets(bool on);
    static int remoteAssetsIndex();
    static void remoteAssetsIndex(int index);
};
