#pragma once

#include "module/MailsData.h"
#include "uiComponent/View.h"

/// A mail in the mailbox. Its paper is as high as what it says.
class MailItem : public View {
public:
    MailItem();
    void setData(const MailVo& mail);

private:
    void addButtons(const MailVo& mail);
    void offer(std::string_view label, Action action);
    void fitPaper(double height);
};
