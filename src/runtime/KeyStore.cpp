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

/// Whether a secret service answers on this desktop; asked once.
bool service() {
    if (!serviceWanted) return false;
    static const bool answers = [] {
        if (!std::getenv("DBUS_SESSION_BUS_ADDRESS")) return false;
        GError* error = nullptr;
        SecretService* found = secret_service_get_sync(SECRET_SERVICE_OPEN_SESSION, nullptr, &error);
        g_clear_error(&error);
        if (!found) return false;
        g_object_unref(found);
        return true;
    }();
    return answers;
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
    // The file goes whenever the service takes a value, so one that is there is the newer of the two.
    if (const auto file = Files::read(fileOf(name))) return unsealed(*file);
    if (!service()) return {};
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
    if (service()) {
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
    if (service()) {
        GError* error = nullptr;
        secret_password_clear_sync(schema(), nullptr, &error, "name", name.c_str(), "folder",
                                   folder().c_str(), nullptr);
        g_clear_error(&error);
    }
    Files::remove(fileOf(name));
}

}  // namespace rt
