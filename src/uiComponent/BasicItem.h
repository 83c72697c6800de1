#pragma once

#include "module/vo/ObjectVo.h"
#include "uiComponent/View.h"

/// A list row that shows an owned card: picture, name, level, worth, main effect and who wears it.
class BasicItem : public View {
public:
    using View::View;

    void setData(const ObjectPtr& record);
    /// Tells who wears it.
    void setOwner();
    const ObjectPtr& data() const { return data_; }

protected:
    /// A tap on the picture.
    virtual void showInfo() {}

private:
    ObjectPtr data_;
};
