#include "commonUI/notice/NoticeItem.h"

#include "manager/openPlace.h"
#include "module/UserData.h"
#include "runtime/Markup.h"
#include "util/Locales.h"

namespace {

/// The server chooses its colours without knowing the paper: pale words get a dark plate.
std::string readable(std::string_view markup) {
    constexpr std::string_view attribute = " color=", plate = " bgcolor='#33180e'";
    std::string words(markup);
    for (size_t at = words.find(attribute); at != words.npos; at = words.find(attribute, at + 1)) {
        const size_t from = words.find_first_not_of("'\"", at + attribute.size());
        if (from == words.npos) break;
        const auto color = rt::Markup::colorOf(words.substr(from, words.find_first_of("'\" >", from) - from));
        if (!color || 0.2 * color->r + 0.7 * color->g + 0.1 * color->b < 0.6) continue;
        words.insert(at, plate);
        at += plate.size();
    }
    return words;
}

}  // namespace

NoticeItem::NoticeItem(const Entry& entry) : View("gonggao_ui") {
    name = "NoticeItem";
    for (const auto part : {"vip_bool", "bg_mc"}) hide(part);
    rt::TextField& title = markup("tf_gonggao", readable(entry.title));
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
    show("bg_mc", privileges.level == UserData::gi().vip);
    setHeightTo(showContent(privileges.content) + 30);
}

/// Below the title; returns where it ends.
double NoticeItem::showContent(std::string_view words) {
    const rt::TextField& title = text("tf_gonggao");
    rt::TextField& field = markup("tf_gonggao_neirong", readable(words));
    field.setY(title.y() + title.height() + 10);
    field.setHeight(field.textHeight() + 20);
    return field.y() + field.height();
}

void NoticeItem::setHeightTo(double height) {
    height_ = height;
    for (const auto part : {"ground", "bg_mc"}) child(part).setHeight(height);
}
