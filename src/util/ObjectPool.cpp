/*
 * Keeps objects in stacks by name, the last one returned being handed out first. The stacks hold
 * untyped pointers that `fetchCls` casts without a check, so a name must stand for one type.
 */
#include "util/ObjectPool.h"

#include <stdexcept>

namespace {

using Stack = std::vector<std::shared_ptr<void>>;

Stack& stack(std::string_view name) {
    // Never destroyed: kept windows would outlive what they were drawn with.
    static auto& pools = *new std::map<std::string, Stack, std::less<>>;
    const auto found = pools.find(name);
    return found != pools.end() ? found->second : pools[std::string(name)];
}

}  // namespace

std::shared_ptr<void> ObjectPool::take(std::string_view name) {
    Stack& kept = stack(name);
    if (kept.empty()) return nullptr;
    const auto object = std::move(kept.back());
    kept.pop_back();
    return object;
}

void ObjectPool::restoreCls(std::string_view name, std::shared_ptr<void> object) {
    if (!object) throw std::invalid_argument("对像池，还回来的东西是空的！");
    // An object must not be returned twice, or two takers would share it.
    stack(name).push_back(std::move(object));
}
