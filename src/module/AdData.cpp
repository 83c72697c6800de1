/*
 * Holds the main adverts, replaced as a whole and sorted by stage.
 */
#include "module/AdData.h"

AdData& AdData::gi() {
    static AdData data;
    return data;
}

void AdData::setAdList(std::vector<protocol::MainAd> ads) {
    // Stable, so adverts with the same stage keep the order they came in.
    std::ranges::stable_sort(ads, {}, &protocol::MainAd::stage);
    adList_ = std::move(ads);
}
