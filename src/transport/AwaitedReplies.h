#pragma once

#include "runtime/Clock.h"

/// The one limit on waiting: each request that has a reply waits for it so long, whatever else arrives.
class AwaitedReplies : public rt::Owner {
public:
    /// `overtaken`: a later request has been answered meanwhile, so the line itself is sound.
    using Late = std::function<void(int reply, bool overtaken)>;

    AwaitedReplies(double limit, Late late) : limit_(limit), late_(std::move(late)) {}

    /// A reply that is awaited already keeps its time, unless the server has passed over it.
    void expect(int reply);
    /// Its first bytes are here: their time begins anew, so that a slow line can bring the rest.
    void arriving(int reply);
    void arrived(int reply);
    void clear();
    bool awaits(int reply) const { return std::ranges::count(waits_, reply, &Wait::reply) > 0; }

private:
    struct Wait {
        int reply;
        rt::Clock::Call timer;
        bool overtaken = false;
    };

    rt::Clock::Call timerFor(int reply);
    std::vector<Wait>::iterator find(int reply) { return std::ranges::find(waits_, reply, &Wait::reply); }
    void expired(int reply);

    double limit_;
    Late late_;
    std::vector<Wait> waits_;  // oldest first
};
