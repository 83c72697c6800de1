/*
 * Keeps listeners in one list and tells an event to a copy of those that match. The listeners
 * themselves are shared with that copy, so marking one as `gone` silences it even while an event
 * is being told. Dead ones stay in the list until the next `add` sweeps them out.
 */
#include "runtime/Dispatcher.h"

#include "runtime/SafetyNet.h"

namespace rt {

void Dispatcher::add(std::string_view type, const Owner& owner, Handler fn, size_t kind, bool once) {
    std::erase_if(listeners_, [](const auto& l) { return !l->alive(); });
    const std::weak_ptr<const void> life = owner.life();
    for (const auto& l : listeners_) {
        // Neither ordered before the other means the same owner, without locking either pointer.
        const bool sameOwner = !l->owner.owner_before(life) && !life.owner_before(l->owner);
        if (!sameOwner || l->kind != kind || l->type != type) continue;
        l->fn = std::move(fn);
        l->once = once;
        return;
    }
    listeners_.push_back(
        std::make_shared<Listener>(Listener{std::string(type), life, std::move(fn), kind, once}));
}

void Dispatcher::off(std::string_view type, const Owner& owner) {
    const std::weak_ptr<const void> life = owner.life();
    std::erase_if(listeners_, [&](const auto& l) {
        const bool matches = l->type == type && !l->owner.owner_before(life) && !life.owner_before(l->owner);
        if (matches) l->gone = true;
        return matches;
    });
}

void Dispatcher::tell(std::string_view type, std::any param) const {
    std::vector<std::shared_ptr<Listener>> hearing;
    for (const auto& l : listeners_)
        if (l->type == type && l->alive()) hearing.push_back(l);
    if (hearing.empty()) return;
    // From here on this object may die in one of its own handlers.
    const ParamEvent event{std::string(type), std::move(param)};
    for (const auto& l : hearing) {
        if (!l->alive()) continue;
        // Marked before the call, so that the same event told from within the handler doesn't
        // reach it again.
        if (l->once) l->gone = true;
        // The handler may register itself anew, which replaces `l->fn`; the copy keeps the running
        // function alive.
        const Handler fn = l->fn;
        SafetyNet::run([&] { fn(event); });
    }
}

bool Dispatcher::hasListener(std::string_view type) const {
    return std::ranges::any_of(listeners_, [&](const auto& l) { return l->type == type && l->alive(); });
}

}  // namespace rt
