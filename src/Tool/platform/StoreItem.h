#pragma once

/// One tier of the store: what it costs and the ingots it brings. Amounts are texts, as they are shown.
struct StoreItem {
    std::string itemId, productName;
    /// In yuan, as "6" or "19.9".
    std::string salePrice;
    /// Base, bonus and both together.
    std::string line1, line2, line3;
    bool discount = false;
    int flag = 0;
    std::string platName = {};

    /// The price in fen, exactly; 0 for what is no price.
    static int fenOf(std::string_view yuan);
};

using StoreItems = std::vector<StoreItem>;
