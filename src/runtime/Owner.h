#pragma once

namespace rt {

/// Anything in whose name listeners, delayed calls and tweens are registered; when it dies, they are gone.
class Owner {
public:
    Owner() = default;
    Owner(const Owner&) {}
    Owner& operator=(const Owner&) { return *this; }

    /// Expires with this owner, or with `endAll`.
    std::weak_ptr<const void> life() const {
        if (!token_) token_ = std::make_shared<char>();
        return token_;
    }
    /// Ends everything that was registered in this name so far.
    void endAll() { token_.reset(); }

protected:
    ~Owner() = default;

private:
    mutable std::shared_ptr<char> token_;
};

/// An owner that is nothing else: a stretch of time, such as a visit or a request.
class Span : public Owner {};

/// For a callback that is handed to whoever knows no owners: it does nothing after the owner's end.
template <class F>
auto whileAlive(const Owner& owner, F fn) {
    return [life = owner.life(), fn = std::move(fn)](auto&&... values) {
        if (!life.expired()) fn(std::forward<decltype(values)>(values)...);
    };
}

}  // namespace rt
