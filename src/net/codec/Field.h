#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace protocol {

struct MessageInfo;

/// An optional record of a message. Reading an absent one gives an empty record.
template <typename T, int Default = 0>
class Opt {
public:
    Opt() = default;
    Opt(T value) : value_(std::move(value)), present_(true) {}

    bool has() const { return present_; }
    void reset() { *this = Opt(); }

    const T& operator*() const { return value_; }
    const T* operator->() const { return &value_; }
    operator const T&() const { return value_; }

    /// For filling: the record counts as present from now on.
    T& edit() {
        present_ = true;
        return value_;
    }

private:
    T value_{};
    bool present_ = false;  // the codec finds it right behind the record
};

/// What the codec sees of an optional number.
template <typename T>
struct Number {
    T value = 0;
    bool present = false;
};

/// An optional number: reads as its declared default while absent; any assignment makes it present.
template <typename T, int Default>
    requires std::is_arithmetic_v<T>
class Opt<T, Default> : private Number<T> {
public:
    constexpr Opt() = default;
    constexpr Opt(T value) : Number<T>{value, true} {}

    constexpr bool has() const { return this->present; }
    constexpr void reset() { *this = Opt(); }

    constexpr T get() const { return this->present ? this->value : static_cast<T>(Default); }
    constexpr operator T() const { return get(); }

    constexpr Opt& operator+=(T change) { return *this = static_cast<T>(get() + change); }
    constexpr Opt& operator-=(T change) { return *this = static_cast<T>(get() - change); }
    constexpr Opt& operator++() { return *this += 1; }
    constexpr Opt& operator--() { return *this -= 1; }
};

/// An optional text. An empty one can be present; an absent one reads as empty.
template <>
class Opt<std::string> : public std::string {
public:
    Opt() = default;
    Opt(std::string value) : std::string(std::move(value)), present_(true) {}
    Opt(std::string_view value) : std::string(value), present_(true) {}
    Opt(const char* value) : std::string(value), present_(true) {}

    bool has() const { return present_ || !empty(); }
    void reset() { *this = Opt(); }

private:
    bool present_ = false;
};

}  // namespace protocol
