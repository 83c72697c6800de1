#pragma once

/// What has been sent and not answered, for replies that need not say what they answer. Answers come in
/// order: whatever was sent before an answered wish gets none any more.
template <class Wish>
class Unanswered {
public:
    /// Sent again, a wish waits only once.
    void add(const Wish& wish) {
        std::erase_if(sent_, [&wish](const Sent& one) { return one.wish == wish; });
        sent_.push_back({wish});
    }
    /// An answer to these may still come.
    void timedOut() {
        for (Sent& one : sent_) one.late = true;
    }
    void clear() { sent_.clear(); }

    /// The next answer may be a late one, or that of a later wish.
    bool unclear() const { return sent_.size() > 1 && sent_[0].late; }
    /// The wish that an answer most likely belongs to: the oldest that is not late, or else the oldest.
    std::optional<Wish> take() {
        const auto inTime = std::ranges::find(sent_, false, &Sent::late);
        return take(inTime == sent_.end() ? sent_.begin() : inTime);
    }
    /// The first of which `is` holds.
    template <class Is>
    std::optional<Wish> takeIf(Is is) {
        return take(std::ranges::find_if(sent_, is, &Sent::wish));
    }

private:
    struct Sent {
        Wish wish;
        bool late = false;
    };

    std::optional<Wish> take(typename std::vector<Sent>::iterator answered) {
        if (answered == sent_.end()) return {};
        const Wish wish = answered->wish;
        sent_.erase(sent_.begin(), answered + 1);
        return wish;
    }

    std::vector<Sent> sent_;  // oldest first
};
