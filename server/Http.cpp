/*
 * Cuts whole HTTP requests out of the bytes that a connection has gathered, and writes replies as
 * bytes. takeRequest looks for the blank line that ends the head, sorts the header lines into a
 * map with lower-case keys and then waits for as many body bytes as Content-Length names. Only a
 * complete request is erased from the bytes, so a caller can append what arrives and call again
 * until it gets nothing.
 */
#include "server/Http.h"

namespace practice {
namespace {

constexpr size_t longestHead = 32 << 10, longestBody = 1 << 20;

std::string lower(std::string_view text) {
    std::string small(text);
    for (char& c : small)
        if (c >= 'A' && c <= 'Z') c = char(c - 'A' + 'a');
    return small;
}

/// The text up to the mark, which goes too; all of it without one.
std::string_view cut(std::string_view& text, std::string_view mark) {
    // Without the mark, find gives npos and min makes it the whole length. The text is then left
    // empty, which ends the loops that cut until nothing remains.
    const size_t end = std::min(text.find(mark), text.size());
    const std::string_view part = text.substr(0, end);
    text.remove_prefix(std::min(end + mark.size(), text.size()));
    return part;
}

std::string decoded(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); i++) {
        unsigned code = 0;
        // Both digits must lie inside the text and both must parse: "%41" becomes "A", while "%4g"
        // stops the parse early and keeps its percent sign.
        if (text[i] == '%' && i + 2 < text.size() &&
            std::from_chars(text.data() + i + 1, text.data() + i + 3, code, 16).ptr == text.data() + i + 3) {
            plain += char(code);
            i += 2;
        } else {
            plain += text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

void addValues(std::string_view query, WebRequest& request) {
    while (!query.empty()) {
        std::string_view pair = cut(query, "&");
        // The key is cut off first, which leaves only the value in the pair. In "a=1&a=2" the
        // later value wins.
        const std::string key = decoded(cut(pair, "="));
        if (!key.empty()) request.values[key] = decoded(pair);
    }
}

// Knows only small letters, so the caller lowers the name first. No comma gets through, which
// matters because Web::enter puts the host into a comma-separated reply.
bool isHostName(std::string_view text) {
    return !text.empty() && std::ranges::all_of(text, [](char c) {
        return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || c == '.' || c == '-' || c == ':' ||
               c == '[' || c == ']';
    });
}

}  // namespace

std::string_view WebRequest::value(std::string_view key) const {
    const auto entry = values.find(key);
    // The view points into this request and is good only as long as its values stay unchanged.
    return entry == values.end() ? "" : std::string_view(entry->second);
}

std::optional<WebRequest> takeRequest(std::string& bytes, bool& broken) {
    const size_t end = bytes.find("\r\n\r\n");
    // While the end is not found, min yields the number of bytes so far, so an endless head is
    // refused too.
    broken = std::min(end, bytes.size()) > longestHead;
    if (broken || end == bytes.npos) return std::nullopt;

    std::string_view head(bytes.data(), end);
    std::string_view line = cut(head, "\r\n");
    const std::string_view method = cut(line, " ");
    std::string_view address = cut(line, " ");
    std::map<std::string, std::string, std::less<>> heads;
    while (!head.empty()) {
        std::string_view value = cut(head, "\r\n");
        const std::string key = lower(cut(value, ":"));
        while (value.starts_with(' ')) value.remove_prefix(1);
        heads[key] = value;
    }

    size_t length = 0;
    // A missing header becomes an empty entry here; from_chars then leaves the length at 0.
    const std::string& size = heads["content-length"];
    std::from_chars(size.data(), size.data() + size.size(), length);
    broken = !address.starts_with('/') || length > longestBody || heads.contains("transfer-encoding");
    // Nothing has been erased yet, so the next call reads the same head again with more bytes
    // behind it.
    if (broken || bytes.size() < end + 4 + length) return std::nullopt;

    WebRequest request;
    address.remove_prefix(1);
    request.name = decoded(cut(address, "?"));
    addValues(address, request);
    if (method == "POST") addValues(std::string_view(bytes).substr(end + 4, length), request);

    const std::string host = lower(heads["host"]);
    const bool secure = lower(heads["x-forwarded-proto"]).starts_with("https");
    if (isHostName(host)) {
        // "localhost:80" loses its port. In "[::1]" the last colon is inside the brackets, so a
        // bracket follows it and the host stays whole.
        const size_t port = host.rfind(':');
        request.host =
            host.find(']', port == host.npos ? 0 : port) == host.npos ? host.substr(0, port) : host;
        request.base = (secure ? "https://" : "http://") + host + "/";
    }
    // Comes last because method and address are views into these bytes. What remains may be the
    // start of the next request.
    bytes.erase(0, end + 4 + length);
    return request;
}

std::string httpBytes(const WebReply& reply) {
    const std::string_view reason = reply.status == 200   ? " OK"
                                    : reply.status == 404 ? " Not Found"
                                                          : " Error";
    return "HTTP/1.1 " + std::to_string(reply.status) + std::string(reason) +
           "\r\nContent-Type: text/plain; charset=utf-8\r\nContent-Length: " +
           std::to_string(reply.body.size()) + "\r\n\r\n" + reply.body;
}

}  // namespace practice
