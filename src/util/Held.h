#pragma once

#include "runtime/Owner.h"

/// A value that one screen hands to another, or a request to its reply. It is set in an owner's name, such as
/// `View::visit` or `Asking::begin`, and is empty again when that owner ends.
template <class T>
class Held {
public:
    void set(const rt::Owner& owner, T value) {
        owner_ = owner.life();
        value_ = std::move(value);
    }
    /// Another value in the same name.
    void change(T value) { value_ = std::move(value); }
    /// Before its owner ends.
    void end() { owner_.reset(); }

    T get() const { return owner_.expired() ? T{} : value_; }

private:
    std::weak_ptr<const void> owner_;
    T value_{};
};
