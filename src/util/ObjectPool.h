#pragma once

/// Named stacks of windows and rows that are opened again and again, so that each is built once.
class ObjectPool {
public:
    // Not called by the game.
    /// The object given back last under this name, or a new one.
    template <class T>
    static std::shared_ptr<T> fetchCls(std::string_view name) {
        if (auto kept = std::static_pointer_cast<T>(take(name))) return kept;
        return std::make_shared<T>();
    }
    /// Throws `std::invalid_argument` for an absent object.
    static void restoreCls(std::string_view name, std::shared_ptr<void> object);

private:
    static std::shared_ptr<void> take(std::string_view name);
};
