#pragma once

namespace practice {

/// What a client asks of the web server.
struct WebRequest {
    std::string name;                                        // the path without its first slash
    std::map<std::string, std::string, std::less<>> values;  // of the address and of a form
    std::string host;                                        // as the client wrote it, without the port
    std::string base;  // the address of this server as the client knows it, with a slash at its end

    std::string_view value(std::string_view key) const;
};

struct WebReply {
    int status = 200;
    std::string body;
};

/// Takes the first whole request from the bytes; nothing while it is not complete. `broken` tells that
/// the bytes will never be one.
std::optional<WebRequest> takeRequest(std::string& bytes, bool& broken);

std::string httpBytes(const WebReply& reply);

}  // namespace practice
