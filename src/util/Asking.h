#pragma once

#include "manager/WebManager.h"

/// The request that waits for this reply, as an owner: it ends when the reply's handler says so, when it is
/// refused, times out or gets lost, and with the next such request.
template <class Reply>
class Asking {
public:
    /// Before the request is sent.
    static const rt::Owner& begin() {
        end();
        WebManager::gi().onFailed<Reply>(request_, [] { end(); });
        return request_;
    }
    static void end() { request_.endAll(); }

private:
    static inline rt::Span request_;
};
