#include "runtime/KeyStore.h"

#include <libsecret/secret.h>

#include <filesystem>

#include "runtime/Files.h"
#include "runtime/Seal.h"

namespace rt {
namespace {

bool serviceWanted = false;

const SecretSchema* schema() {
    static const SecretSchema made = [] {
        SecretSchema fresh{};
        fresh.name = "org.brimvale.Login";
        fresh.flags = SECRET_SCHEMA_NONE;
        fresh.attributes[0] = {"name", SECRET_SCHEMA_ATTRIBUTE_STRING};
        fresh.attributes[1] = {"folder", SECRET_SCHEMA_ATTRIBUTE_STRING};
        return fresh;
    }();
    return &made;
}

/// Whether the desktop has an open keyring. One that is missing or locked would ask the player for a
/// password, and hold the game until he answers.
bool keyringIsOpen() {
    if (!serviceWanted || !std::getenv("DBUS_SESSION_BUS_ADDRESS")) return false;
    g_autoptr(SecretService) service = secret_service_get_sync(SECRET_SERVICE_NONE, nullptr, nullptr);
    if (!service) return false;
    g_autoptr(SecretCollection) keyring = secret_collection_for_alias_sync(
        service, SECRET_COLLECTION_DEFAULT, SECRET_COLLECTION_NONE, nullptr, nullptr);
    return keyring && !secret_collection_get_locked(keyring);
}

std::string fileOf(const std::string& name) { return std::string(Files::storage) + "keys/" + name; }

/// Tells this private folder's entries in the service from those of another.
std::string folder() {
    std::error_code error;
    const auto keys = std::filesystem::absolute(Files::located(fileOf("")).value_or(""), error);
    return keys.lexically_normal();
}

}  // namespace

void KeyStore::useService() { serviceWanted = true; }

std::optional<std::string> KeyStore::get(const std::string& name) {
    // The file goes whenever the keyring takes a value, so one that is there is the newer of the two.
    if (const auto file = Files::read(fileOf(name))) return unsealed(*file);
    if (!keyringIsOpen()) return {};
    GError* error = nullptr;
    char* found = secret_password_lookup_sync(schema(), nullptr, &error, "name", name.c_str(), "folder",
                                              folder().c_str(), nullptr);
    g_clear_error(&error);
    if (!found) return {};
    std::string value = found;
    secret_password_free(found);
    return value;
}

void KeyStore::set(const std::string& name, const std::string& value) {
    if (keyringIsOpen()) {
        GError* error = nullptr;
        const bool kept = secret_password_store_sync(schema(), SECRET_COLLECTION_DEFAULT, name.c_str(),
                                                     value.c_str(), nullptr, &error, "name", name.c_str(),
                                                     "folder", folder().c_str(), nullptr);
        g_clear_error(&error);
        if (kept) {
            Files::remove(fileOf(name));
            return;
        }
    }
    if (const auto file = sealed(value)) Files::write(fileOf(name), *file);
}

void KeyStore::remove(const std::string& name) {
    const bool open = keyringIsOpen();
    if (open) {
        GError* error = nullptr;
        secret_password_clear_sync(schema(), nullptr, &error, "name", name.c_str(), "folder",
                                   folder().c_str(), nullptr);
        g_clear_error(&error);
    }
    // An empty file hides what a closed keyring still has.
    if (serviceWanted && !open)
        Files::write(fileOf(name), "");
    else
        Files::remove(fileOf(name));
}

}  // namespace rt
