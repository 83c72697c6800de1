#pragma once

#include "module/vo/ObjectVo.h"
#include "uiComponent/View.h"

/// The choice of the card for the formation slot `HeroData::sid`.
class ChangeItem : public Scene {
public:
    ChangeItem();

    /// Shows the cards of this kind: "skill", "weapon", "armor", "jewelry", "horse" or "star".
    static void open(std::string_view kind);
    void setType(std::string_view kind);
    /// Marks this card alone; 0 marks none.
    void setSelectId(int cardId);

protected:
    void shown() override;

private:
    void build();
    void confirm();

    std::string kind_;
    /// The slot, and the card that is marked for it.
    int sid_ = 0, _selectId = 0;
    /// The whole view of the list, and the one that leaves room below it.
    rt::Rect view_, shortView_;
};
