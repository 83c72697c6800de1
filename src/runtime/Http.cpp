/*
 * Runs web requests through one libcurl multi handle, driven by the clock's frames. `send` files a
 * transfer under a new number and hands its easy handle to libcurl. `poll` lets libcurl move the
 * bytes into the transfers, notes which have ended, and passes each to `deliver`, the one place
 * that runs callbacks: status first, then bytes, then the end. A callback may send or cancel
 * requests or destroy an owner, so transfers are looked up again by number after each step that
 * could have changed the map.
 */
#include "runtime/Http.h"

#include <curl/curl.h>

#include "runtime/Clock.h"
#include "runtime/SafetyNet.h"

namespace rt {

// All that libcurl points to while a request runs. It is held by shared pointer, so that `deliver`
// can go on using it after `cancel` has taken it out of the map.
struct Http::Transfer {
    Request request;
    std::weak_ptr<const void> owner;
    std::string form, arrived;
    // Counts the whole body, also the bytes that `onBytes` has already taken out of `arrived`.
    size_t loaded = 0;
    double started = 0;
    bool statusTold = false;
    // Empty while running, then the HTTP status, or 0 for a failure. A 404 is a whole answer and
    // stays 404.
    std::optional<int> ended;
    CURL* easy = nullptr;

    ~Transfer() { curl_easy_cleanup(easy); }
};

namespace {

bool sameIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(
        a, b, [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); });
}

std::string_view hostOf(std::string_view url) {
    url.remove_prefix(std::min(url.find("://") + 3, url.size()));
    return url.substr(0, url.find_first_of("/?#"));
}

bool isLoopback(std::string_view url) {
    const std::string_view host = hostOf(url);
    return host.starts_with("127.0.0.1") || host.starts_with("localhost") || host.starts_with("[::1]");
}

}  // namespace

Http& Http::gi() {
    static Http http;
    return http;
}

Http::Http() {
    Clock::gi();  // outlives this
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi_ = curl_multi_init();
    Clock::gi().eachFrame(frames_, [this](double) { poll(); });
}

Http::~Http() {
    // libcurl wants the easy handles taken out and cleaned up before the multi handle goes.
    for (auto& [call, transfer] : transfers_) curl_multi_remove_handle(multi_, transfer->easy);
    transfers_.clear();
    curl_multi_cleanup(multi_);
}

Http::Call Http::send(const Owner& owner, Request request) {
    auto transfer = std::make_shared<Transfer>();
    transfer->owner = owner.life();
    transfer->started = Clock::gi().now();
    transfer->request = std::move(request);
    const Request& wish = transfer->request;
    const Call call = ++last_;
    transfers_[call] = transfer;

    CURL* easy = transfer->easy = curl_easy_init();
    if (!isWebAddress(wish.url) || !easy) {
        // A refused address isn't reported here but by the next `poll`, so `onEnd` never runs
        // inside `send`. The easy handle may be null from here on; libcurl's calls then return an
        // error and the status stays 0.
        transfer->ended = 0;
        return call;
    }
    std::string url = wish.url;
    transfer->form = encoded(wish.variables);
    if (wish.post) {
        curl_easy_setopt(easy, CURLOPT_POST, 1L);
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(transfer->form.size()));
        // libcurl keeps this pointer without copying the text, so the form has to live in the
        // transfer. The address below is copied and may be a local.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, transfer->form.c_str());
    } else if (!transfer->form.empty()) {
        url += (url.find('?') == url.npos ? "?" : "&") + transfer->form;
    }
    curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "");
    if (isLoopback(url)) curl_easy_setopt(easy, CURLOPT_PROXY, "");
    // The number travels with the handle, so `poll` can find the transfer, or see that it is no
    // longer there.
    curl_easy_setopt(easy, CURLOPT_PRIVATE, call);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, transfer.get());
    const auto take = +[](const char* bytes, size_t one, size_t count, void* target) -> size_t {
        auto& to = *static_cast<Transfer*>(target);
        // `loaded` never exceeds `limit`, so the subtraction can't wrap. Taking fewer bytes than
        // offered makes libcurl fail the transfer, which then ends with status 0.
        if (count * one > to.request.limit - to.loaded) return 0;
        to.loaded += count * one;
        to.arrived.append(bytes, count * one);
        return count * one;
    };
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, take);
    curl_multi_add_handle(multi_, easy);
    return call;
}

void Http::cancel(Call call) {
    const auto found = transfers_.find(call);
    if (found == transfers_.end()) return;
    curl_multi_remove_handle(multi_, found->second->easy);
    transfers_.erase(found);
}

Http::Progress Http::progress(Call call) const {
    const auto found = transfers_.find(call);
    if (found == transfers_.end()) return {};
    curl_off_t total = 0;
    curl_easy_getinfo(found->second->easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
    // libcurl gives -1 for an unknown length, which becomes 0 here.
    return {found->second->loaded, size_t(std::max<curl_off_t>(total, 0))};
}

bool Http::poll() {
    if (transfers_.empty()) return false;
    int running = 0;
    curl_multi_perform(multi_, &running);
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi_, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        Call call = 0;
        long status = 0;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &call);
        curl_easy_getinfo(message->easy_handle, CURLINFO_RESPONSE_CODE, &status);
        if (const auto found = transfers_.find(call); found != transfers_.end())
            found->second->ended = message->data.result == CURLE_OK ? int(status) : 0;
    }

    // The numbers are copied first, because callbacks change the map while the loop runs. A
    // request sent by a callback waits for the next `poll`; one that was cancelled is skipped.
    std::vector<Call> calls;
    for (const auto& [call, transfer] : transfers_) calls.push_back(call);
    bool moved = false;
    for (const Call call : calls) {
        const auto found = transfers_.find(call);
        if (found == transfers_.end()) continue;
        moved |= !found->second->arrived.empty() || found->second->ended;
        deliver(call);
    }
    return moved;
}

void Http::deliver(Call call) {
    const std::shared_ptr<Transfer> transfer = transfers_.at(call);
    // Asked after each callback, since the callback may have destroyed the owner or cancelled this
    // very call.
    const auto gone = [&] { return transfer->owner.expired() || !transfers_.contains(call); };
    if (gone()) return cancel(call);

    long status = 0;
    curl_easy_getinfo(transfer->easy, CURLINFO_RESPONSE_CODE, &status);
    // While the transfer runs, a 3xx may still be followed by another answer and is held back;
    // once it has ended, whatever status it has is the final one.
    const bool final =
        transfer->ended ? *transfer->ended != 0 : status >= 200 && (status < 300 || status >= 400);
    if (final && !transfer->statusTold) {
        transfer->statusTold = true;
        if (transfer->request.onStatus) SafetyNet::run([&] { transfer->request.onStatus(int(status)); });
        if (gone()) return cancel(call);
    }
    if (transfer->request.onBytes && !transfer->arrived.empty()) {
        // `arrived` is emptied before the callback runs, and the piece lives only until the
        // callback returns.
        SafetyNet::run([&] { transfer->request.onBytes(std::exchange(transfer->arrived, {})); });
        if (gone()) return cancel(call);
    }
    const bool late = Clock::gi().now() - transfer->started > transfer->request.timeout;
    if (!transfer->ended && !late) return;
    // Taken out before `onEnd`, so that the end can't be told twice and `idle` already leaves this
    // request out. A late one reports status 0 with whatever body has come.
    cancel(call);
    const Reply reply{transfer->ended.value_or(0), std::move(transfer->arrived)};
    if (transfer->request.onEnd) SafetyNet::run([&] { transfer->request.onEnd(reply); });
}

std::string Http::encoded(std::string_view text) {
    constexpr std::string_view hex = "0123456789ABCDEF";
    std::string out;
    for (const char c : text) {
        const auto byte = uint8_t(c);
        if (std::isalnum(byte) || std::string_view("-._~").find(c) != std::string_view::npos)
            out += c;
        else
            (out += '%').append({hex[byte >> 4], hex[byte & 15]});
    }
    return out;
}

std::string Http::encoded(const Variables& variables) {
    std::string out;
    for (const auto& [name, value] : variables) {
        if (!out.empty()) out += '&';
        out += encoded(name) + '=' + encoded(value);
    }
    return out;
}

bool Http::isWebAddress(std::string_view url) {
    const std::string_view scheme = url.substr(0, url.find("://"));
    if (!sameIgnoringCase(scheme, "http") && !sameIgnoringCase(scheme, "https")) return false;
    const auto blank = [](unsigned char c) { return c <= ' ' || c == 127; };
    return !hostOf(url).empty() && std::ranges::none_of(url, blank);
}

}  // namespace rt
