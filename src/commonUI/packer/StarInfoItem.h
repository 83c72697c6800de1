#pragma once

#include "module/vo/GeneralStarVo.h"
#include "uiComponent/View.h"

/// One of the lord's general stars.
class StarInfoItem : public View {
public:
    StarInfoItem();
    void setData(const StarPtr& star);
};
