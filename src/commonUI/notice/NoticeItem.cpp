/*
 * Lays out a notice from top to bottom and then fits the background to the result. The title's
 * height places the content, the end of the content places the button, and the last of them gives
 * the height that getHeight reports. A row of privileges takes the same path through showContent,
 * with a badge instead of a title and without the button.
 */
#include "commonUI/notice/NoticeItem.h"

#include "manager/openPlace.h"
#include "module/UserData.h"
#include "util/Locales.h"
#include "util/readableOnPaper.h"

NoticeItem::NoticeItem(const Entry& entry) : View("gonggao_ui") {
    name = "NoticeItem";
    for (const auto part : {"vip_bool", "bg_mc"}) hide(part);
    rt::TextField& title = readableOnPaper(markup("tf_gonggao", entry.title));
    // An empty title still keeps a height of 10, so the content then starts 20 below the title's
    // top.
    title.setHeight((entry.title.empty() ? 0 : title.textHeight()) + 10);
    const double bottom = showContent(entry.content);
    rt::Node& forward = child("btn_high");
    if (!entry.flag) {
        forward.detach();
        setHeightTo(bottom + 30);
        return;
    }
    button("btn_high", Locales::Get("前往"), [flag = entry.flag] { openPlace(flag); });
    forward.setY(bottom + 20);
    setHeightTo(forward.y() + forward.height() + 20);
}

NoticeItem::NoticeItem(const Privileges& privileges) : View("gonggao_ui") {
    name = "NoticeItem";
    hide("tf_gonggao");
    child("btn_high").detach();
    frame("vip_bool", privileges.level);
    // bg_mc is the highlight behind the row, shown only when the level equals the user's VIP
    // level.
    show("bg_mc", privileges.level == UserData::gi().vip);
    setHeightTo(showContent(privileges.content) + 30);
}

/// Below the title; returns where it ends.
double NoticeItem::showContent(std::string_view words) {
    // The title is only looked up here; its height must be final before this call, because the
    // content is placed from it. Even hidden, it still sets the starting point.
    const rt::TextField& title = text("tf_gonggao");
    rt::TextField& field = readableOnPaper(markup("tf_gonggao_neirong", words));
    field.setY(title.y() + title.height() + 10);
    field.setHeight(field.textHeight() + 20);
    return field.y() + field.height();
}

void NoticeItem::setHeightTo(double height) {
    height_ = height;
    for (const auto part : {"ground", "bg_mc"}) child(part).setHeight(height);
}
