#pragma once

#include "runtime/Node.h"

/// The nearest descendants of a kind, in the order of the tree; a find is not searched further.
template <class T>
std::vector<std::shared_ptr<T>> searchChild(const rt::Node& container) {
    std::vector<std::shared_ptr<T>> found;
    for (const auto& child : container.children()) {
        if (auto typed = std::dynamic_pointer_cast<T>(child)) {
            found.push_back(std::move(typed));
            continue;
        }
        std::ranges::move(searchChild<T>(*child), std::back_inserter(found));
    }
    return found;
}
