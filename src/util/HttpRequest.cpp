/*
 * Sends a web request and turns its outcome into one callback. `start` puts the request and the
 * callback into a shared `Call`, and the handlers that `send` attaches answer through it. A status
 * other than 200 is answered as soon as it is known, other failures when the request ends.
 */
#include "util/HttpRequest.h"

#include "runtime/Clock.h"

namespace {

struct Call {
    rt::Http::Request request;
    HttpRequest::Callback callback;
    double started = 0;
    int sendsLeft = 1;

    void answer(const std::string& reply) {
        // Emptied before it is called, so when a status such as 404 has been answered, the answer
        // from `onEnd` finds no callback.
        if (const auto hear = std::exchange(callback, {})) hear(reply);
    }
};

void send(const rt::Owner& owner, const std::shared_ptr<Call>& call) {
    call->sendsLeft--;
    call->started = rt::Clock::gi().now();
    // The handlers go on a copy: kept in `call->request` they would hold the `Call` that holds
    // them, and it would never be freed.
    rt::Http::Request request = call->request;
    request.onStatus = [call](int status) {
        if (status != 200) call->answer(R"({"code":"102","desc":)" + std::to_string(status) + "}");
    };
    request.onEnd = [&owner, call](const rt::Http::Reply& reply) {
        if (reply.status) return call->answer(reply.body);
        // `started` is set by each send, so a second try has the full time again.
        if (rt::Clock::gi().now() - call->started <= call->request.timeout)
            return call->answer(R"({"code":"101","desc":"IOError"})");
        if (call->sendsLeft > 0) return send(owner, call);
        call->answer(R"({"code":"103","desc":"time out"})");
    };
    rt::Http::gi().send(owner, std::move(request));
}

void start(const rt::Owner& owner, rt::Http::Request request, HttpRequest::Callback callback, bool reload) {
    auto call = std::make_shared<Call>();
    call->request = std::move(request);
    call->callback = std::move(callback);
    call->sendsLeft = reload ? 2 : 1;
    send(owner, call);
}

}  // namespace

HttpRequest& HttpRequest::getInstance() {
    static HttpRequest request;
    return request;
}

void HttpRequest::requestWeb_Get(const rt::Owner& owner, const std::string& url, const Variables& params,
                                 Callback callback, int timeout, bool reload) {
    start(owner, {.url = url, .variables = params, .timeout = timeout / 1000.0}, std::move(callback), reload);
}

void HttpRequest::requestWeb_Post(const rt::Owner& owner, const std::string& url, const Variables& params,
                                  Callback callback, int timeout, bool reload) {
    start(owner, {.url = url, .variables = params, .post = true, .timeout = timeout / 1000.0},
          std::move(callback), reload);
}
