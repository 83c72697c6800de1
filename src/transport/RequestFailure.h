#pragma once

/// A request that will not be answered as hoped: refused with a code, or without one left unanswered or
/// answered in vain; or, with type 0, timed out or lost, and then nothing that was outstanding will be
/// answered.
struct RequestFailure {
    int type = 0;
    int code = 0;

    template <class Reply>
    bool concerns() const {
        return type == 0 || type == Reply::packetType;
    }
};
