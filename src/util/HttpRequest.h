#pragma once

#include "runtime/Http.h"

/// Calls to the web server: each ends in one callback, with the reply or a small JSON text that tells the
/// failure.
///
/// {"code":"101","desc":"IOError"}, {"code":"102","desc":404} for a status, {"code":"103","desc":"time out"}
class HttpRequest {
public:
    using Variables = rt::Http::Variables;
    using Callback = std::function<void(const std::string& reply)>;

    static HttpRequest& getInstance();

    /// `timeout` in milliseconds; `reload` sends once more after the first time-out. Nothing is heard after
    /// the owner's end.
    void requestWeb_Get(const rt::Owner& owner, const std::string& url, const Variables& params,
                        Callback callback, int timeout = 60000, bool reload = false);
    void requestWeb_Post(const rt::Owner& owner, const std::string& url, const Variables& params,
                         Callback callback, int timeout = 60000, bool reload = false);

    // Not called by the game.
    void getRequest(const rt::Owner& owner, const std::string& url, const Variables& params,
                    Callback callback, int timeout = 60000, bool reload = false) {
        requestWeb_Get(owner, url, params, std::move(callback), timeout, reload);
    }

private:
    HttpRequest() = default;
};
