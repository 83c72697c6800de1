/*
 * Turns a secret into one self-contained string and back. The encryption key is not stored: each
 * call derives it from a random salt and a text made of machine and user id. Sealing puts salt,
 * nonce and tag in front of the encrypted bytes; unsealing copies them out again and runs the same
 * cipher routine the other way. A failed step gives an empty optional, not partial output.
 */
#include "runtime/Seal.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>
#include <unistd.h>

#include <fstream>

namespace rt {
namespace {

/// What stands before the encrypted bytes.
struct Head {
    // Written and read as raw memory: 16 + 12 + 16 = 44 bytes without padding. Another order or
    // size would make strings sealed earlier unreadable.
    unsigned char salt[16], nonce[12], tag[16];
};

std::string machineAndUser() {
    std::string machine;
    // The second file is read only if the first gave no word.
    for (const char* file : {"/etc/machine-id", "/var/lib/dbus/machine-id"})
        if (machine.empty()) std::ifstream(file) >> machine;
    return machine + ":" + std::to_string(::getuid());
}

const unsigned char* raw(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

/// AES-256-GCM in either direction: sealing writes the head's tag, opening checks it.
std::optional<std::string> crypt(Head& head, std::string_view in, bool sealing) {
    const std::string holder = machineAndUser();
    unsigned char key[32];
    // The salt serves as HMAC key and the holder as message; SHA-256 fills exactly the 32 bytes
    // that AES-256 takes.
    if (!HMAC(EVP_sha256(), head.salt, sizeof head.salt, raw(holder), holder.size(), key, nullptr)) return {};

    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(),
                                                                             EVP_CIPHER_CTX_free);
    EVP_CIPHER_CTX* cipher = context.get();
    const auto tag = [&](int what) {
        return EVP_CIPHER_CTX_ctrl(cipher, what, sizeof head.tag, head.tag) > 0;
    };
    std::string out(in.size(), '\0');
    auto* to = reinterpret_cast<unsigned char*>(out.data());
    int size = 0;
    // The order matters: opening must set the expected tag before the final call, which compares
    // it, while sealing can fetch the tag only after that call.
    const bool done = cipher &&
                      EVP_CipherInit_ex(cipher, EVP_aes_256_gcm(), nullptr, key, head.nonce, sealing) &&
                      EVP_CipherUpdate(cipher, to, &size, raw(in), int(in.size())) &&
                      (sealing || tag(EVP_CTRL_GCM_SET_TAG)) &&
                      EVP_CipherFinal_ex(cipher, to + size, &size) && (!sealing || tag(EVP_CTRL_GCM_GET_TAG));
    if (!done) return {};
    // GCM's output is as long as its input, so nothing is cut off.
    return out;
}

}  // namespace

std::optional<std::string> sealed(std::string_view secret) {
    Head head{};
    // Fresh values each time, so that sealing the same secret twice gives different strings.
    if (RAND_bytes(head.salt, sizeof head.salt) != 1 || RAND_bytes(head.nonce, sizeof head.nonce) != 1)
        return {};
    const auto body = crypt(head, secret, true);
    if (!body) return {};
    return std::string(reinterpret_cast<const char*>(&head), sizeof head) + *body;
}

std::optional<std::string> unsealed(std::string_view bytes) {
    Head head{};
    // Fewer than 44 bytes cannot hold a head, and the copy below would read past their end.
    if (bytes.size() < sizeof head) return {};
    std::memcpy(&head, bytes.data(), sizeof head);
    return crypt(head, bytes.substr(sizeof head), false);
}

}  // namespace rt
