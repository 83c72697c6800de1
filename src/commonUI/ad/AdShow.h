#pragma once

#include "net/core.h"
#include "uiComponent/View.h"

/// A list of adverts; a tap on one leads to a place of the game, a page of the activities, or the web.
class AdShow {
public:
    explicit AdShow(ScrollContainer& rows) : rows_(rows) {}

    void setData(const std::vector<protocol::MainAd>& ads);
    void reset() { rows_.clear(); }

private:
    ScrollContainer& rows_;
};
