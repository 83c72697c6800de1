#pragma once

/// A fight that a win before it opens: first unknown, then announced, then open for good.
class Unlockable {
public:
    /// It may be fought.
    bool isUnLock() const { return state_ == State::open; }
    /// It opens with the next win before it: shown, but closed.
    bool isWillUnlock() const { return state_ == State::next; }
    bool isShown() const { return state_ != State::closed; }

    void open() { state_ = State::open; }
    void announce() {
        if (!isUnLock()) state_ = State::next;
    }

private:
    enum class State { closed, next, open } state_ = State::closed;
};
