#pragma once

#include "net/core.h"

/// The adverts of limited events, in the order in which they are shown.
class AdData {
public:
    static AdData& gi();

    const std::vector<protocol::MainAd>& adList() const { return adList_; }
    void setAdList(std::vector<protocol::MainAd> ads);

private:
    AdData() = default;
    std::vector<protocol::MainAd> adList_;
};
