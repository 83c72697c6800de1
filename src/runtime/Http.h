#pragma once

#include "runtime/Owner.h"

namespace rt {

/// Web requests, any number at once, handled between frames.
///
/// Only http and https are spoken. A request ends with exactly one `onEnd`, or silently with its owner.
class Http {
public:
    using Variables = std::vector<std::pair<std::string, std::string>>;
    using Call = uint64_t;

    struct Reply {
        /// 0 when no whole answer came.
        int status = 0;
        std::string body = {};
        bool ok() const { return status == 200; }
    };

    struct Request {
        std::string url = {};
        /// Goes with the address, or as the form of a `post`.
        Variables variables = {};
        bool post = false;
        /// Seconds of the clock until an unfinished request ends.
        double timeout = 60;
        /// A longer body ends the request.
        size_t limit = size_t(64) << 20;
        std::function<void(const Reply&)> onEnd = {};
        /// As soon as the status is known, before the body.
        std::function<void(int status)> onStatus = {};
        /// Takes the body piece by piece; `Reply::body` then stays empty.
        std::function<void(std::string_view bytes)> onBytes = {};
    };

    struct Progress {
        size_t loaded = 0;
        /// 0 while unknown.
        size_t total = 0;
    };

    static Http& gi();

    /// The callbacks run on later frames, never inside this call.
    Call send(const Owner& owner, Request request);
    /// Nothing more is heard of it.
    void cancel(Call call);
    Progress progress(Call call) const;

    /// Handles what has arrived; the clock does so once a frame. True when anything moved.
    bool poll();
    bool idle() const { return transfers_.empty(); }

    /// `a=1&b=%E5%88%98`
    static std::string encoded(const Variables& variables);
    static std::string encoded(std::string_view text);
    /// Whether the address begins with http:// or https:// and names a host.
    static bool isWebAddress(std::string_view url);

    Http(const Http&) = delete;
    Http& operator=(const Http&) = delete;

private:
    struct Transfer;
    struct Frames : Owner {};

    Http();
    ~Http();
    void deliver(Call call);

    void* multi_;
    Call last_ = 0;
    std::map<Call, std::shared_ptr<Transfer>> transfers_;
    Frames frames_;
};

}  // namespace rt
