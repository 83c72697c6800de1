#pragma once

#include "module/vo/ItemVo.h"
#include "uiComponent/View.h"

/// An entry of the bag, with the action that fits it.
class PackItem : public View {
public:
    PackItem();
    void setData(const ItemPtr& item);
};
