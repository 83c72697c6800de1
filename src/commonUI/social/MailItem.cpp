/*
 * Shows one mail on paper that grows with its text, with a delete button and, for some types, a
 * second one that responds to it. The order in setData() matters: the words are written and
 * measured, then the buttons are chosen, and only then can fitPaper() work out the height from
 * both.
 */
#include "commonUI/social/MailItem.h"

#include "commonUI/social/mailWords.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/WebManager.h"
#include "module/FriendsData.h"
#include "module/TimerData.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/readableOnPaper.h"
#include "window/social/SendMsgWindow.h"

namespace {

std::string_view sealOf(const MailVo& mail) {
    if (mail.group() == MailVo::Group::battle) return "battle";
    return mail.group() == MailVo::Group::friends ? "friend" : "system";
}

}  // namespace

MailItem::MailItem() : View("help_msg_bar") {
    name = "MailItem";
    enlargeText(text("tf_msg"), growth(3), growth(6));
}

void MailItem::setData(const MailVo& mail) {
    const double foot = 18 + growth(8);
    frame("seal", sealOf(mail));
    text("tf_name", mail.name);
    text("tf_day", mailHasAge(mail) ? TimerData::gi().getMailTime(mail.time) : "");
    rt::TextField& words = readableOnPaper(markup("tf_msg", mailWords(mail)));
    // The field is cut to its text, since its lower edge decides how high the paper becomes.
    words.setHeight(words.textHeight() + 2);
    addButtons(mail);
    fitPaper(words.y() + words.height() + foot);
}

void MailItem::addButtons(const MailVo& mail) {
    button("btn_1", Locales::Get("删除"), [id = mail.id] { MailsData::gi().delMail(id); });
    // Hidden first, so that types without a response show only the delete button; offer() brings
    // it back.
    hide("btn_2");
    if (mail.type == MailVo::RANK_LOST) {
        offer("征战", [] { FunctionLaunchManager::open(FunctionLaunchManager::SHOW_ZHENG_TAO); });
    } else if (mail.type == MailVo::LETTER) {
        offer("回复", [to = Addressee{mail.uid, mail.name}] { openSendMsgWindow(to); });
    } else if (mail.type == MailVo::INVITATION && !mail.isAgree) {
        // It counts as accepted only when the server has agreed.
        offer("同意", [this, uid = mail.uid] {
            // Hidden at once, so the same row cannot send the acceptance twice.
            hide("btn_2");
            WebManager::gi().callSceAddFriend(uid, FriendsData::BEFRIEND);
        });
    }
}

void MailItem::offer(std::string_view label, Action action) {
    show("btn_2");
    button("btn_2", Locales::Get(label), std::move(action));
}

/// The buttons stand one below the other beside the words, in the middle.
void MailItem::fitPaper(double height) {
    constexpr double gap = 4, margin = 10;
    const double one = child("btn_1").height();
    const bool two = child("btn_2").visible();
    const double buttons = two ? 2 * one + gap : one;
    // Short mails still get room for the buttons: two of height 30 need 64, and with the margins
    // the paper is at least 84 high.
    height = std::max(height, buttons + 2 * margin);
    double y = (height - buttons) / 2 - 2;
    // The exchange places btn_2 at the old y and moves y on for btn_1. For a height of 100 and
    // buttons of 30, y starts at 16, so btn_2 stands at 16 and btn_1 below it at 50.
    if (two) child("btn_2").setY(std::exchange(y, y + one + gap));
    child("btn_1").setY(y);
    child("ground").setHeight(height);
}
