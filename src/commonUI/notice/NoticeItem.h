#pragma once

#include "uiComponent/View.h"

/// A text with a title, as high as it has to say; as a row of privileges it has a VIP badge for its title.
class NoticeItem : public View {
public:
    struct Entry {
        std::string title, content;
        /// Where its button leads (see `openPlace`), 0 for no button.
        int flag = 0;
    };
    struct Privileges {
        int level;
        std::string content;
    };

    explicit NoticeItem(const Entry& entry);
    /// Stands out when it is the lord's own level.
    explicit NoticeItem(const Privileges& privileges);

    double getHeight() const { return height_; }

private:
    double showContent(std::string_view words);
    void setHeightTo(double height);

    double height_ = 0;
};
