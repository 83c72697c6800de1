#pragma once

#include "runtime/Owner.h"

namespace rt {

/// An event's name and the one value it carries.
struct ParamEvent {
    std::string type;
    std::any param;

    /// The value, or none when the event carries something else.
    template <class T>
    const T* get() const {
        return std::any_cast<T>(&param);
    }
};

/// Tells named events to listeners, in the order in which they came.
///
/// The list may change while an event is told: a listener removed meanwhile hears nothing more, one added
/// meanwhile hears the next event. Of one event, owner and type of function the later one replaces the
/// earlier, also the same lambda in a loop. One that throws keeps neither the others nor the teller from
/// going on.
class Dispatcher {
public:
    using Handler = std::function<void(const ParamEvent&)>;

    Dispatcher() = default;
    Dispatcher(const Dispatcher&) = delete;
    Dispatcher& operator=(const Dispatcher&) = delete;

    /// `fn` takes nothing or a `const ParamEvent&`.
    template <class F>
    void on(std::string_view type, const Owner& owner, F fn) {
        add(type, owner, wrap(std::move(fn)), typeid(F).hash_code(), false);
    }
    /// Heard at most once.
    template <class F>
    void once(std::string_view type, const Owner& owner, F fn) {
        add(type, owner, wrap(std::move(fn)), typeid(F).hash_code(), true);
    }
    /// Ends what this owner hears of this type.
    void off(std::string_view type, const Owner& owner);
    void tell(std::string_view type, std::any param = {}) const;
    bool hasListener(std::string_view type) const;

protected:
    ~Dispatcher() = default;

private:
    struct Listener {
        std::string type;
        std::weak_ptr<const void> owner;
        Handler fn;
        size_t kind;
        bool once;
        bool gone = false;
        bool alive() const { return !gone && !owner.expired(); }
    };

    template <class F>
    static Handler wrap(F fn) {
        if constexpr (std::is_invocable_v<F, const ParamEvent&>)
            return fn;
        else
            return [fn = std::move(fn)](const ParamEvent&) mutable { fn(); };
    }
    void add(std::string_view type, const Owner& owner, Handler fn, size_t kind, bool once);

    mutable std::vector<std::shared_ptr<Listener>> listeners_;
};

/// `on(HeroData::gi(), HeroData::TRAIN_RESULT, *this, [this] { … })`
template <class F>
void on(Dispatcher& source, std::string_view type, const Owner& owner, F fn) {
    source.on(type, owner, std::move(fn));
}

}  // namespace rt
