#pragma once

namespace rt {

/// Keeps credentials: in the desktop's keyring while that is open, or else sealed in private storage.
///
/// Each private folder has credentials of its own. One that can't be unsealed counts as absent.
class KeyStore {
public:
    /// From now on the desktop's keyring is asked too. The program says so at its start; tests never do.
    static void useService();

    static std::optional<std::string> get(const std::string& name);
    static void set(const std::string& name, const std::string& value);
    static void remove(const std::string& name);
};

}  // namespace rt
