#pragma once

#include "Tool/platform/StoreItem.h"
#include "runtime/Owner.h"

class IPlatform;

/// Loads the store's tiers once and tells them to the adapter that asks.
class ItemsXmlLoaderProxy : public rt::Owner {
public:
    /// The tiers in their order; none when the text is no XML.
    static std::optional<StoreItems> decodeItemsXml(std::string_view text);

    /// Tells `getItemDetailComplete` on the adapter: within this call when the tiers are known, never when
    /// they can't be loaded.
    void startLoad(IPlatform& plat, const std::string& url);
    /// None before they have come.
    const std::optional<StoreItems>& itemsArray() const { return items_; }

    // Not called by the game.
    /// The document in which they came.
    const std::string& itemsXml() const { return xml_; }

private:
    IPlatform* plat_ = nullptr;
    /// The calls of `startLoad` that the request under way answers.
    int asked_ = 0;
    std::optional<StoreItems> items_;
    std::string xml_;
};
