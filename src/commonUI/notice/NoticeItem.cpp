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
    for (const auto part : {"vip_bool", "bg_mc", "btn_high"}) hide(part);
    const double top = text("tf_gonggao", "").y();
    // Without a title the text begins there.
    double below = top;
    if (!entry.title.empty()) below = fill("tf_gonggao", entry.title, top, 10);
    below = fill("tf_gonggao_neirong", entry.content, below, 14);
    if (entry.flag) {
        show("btn_high");
        rt::Node& forward = child("btn_high");
        forward.setY(below);
        button("btn_high", Locales::Get("前往"), [flag = entry.flag] { openPlace(flag); });
        below += forward.height() + 14;
    }
    setHeightTo(below);
}

NoticeItem::NoticeItem(const Privileges& privileges) : View("gonggao_ui") {
    name = "NoticeItem";
    for (const auto part : {"btn_high", "tf_gonggao", "bg_mc"}) hide(part);
    frame("vip_bool", privileges.level);
    const double badge = child("vip_bool").y() + child("vip_bool").height();
    setHeightTo(fill("tf_gonggao_neirong", privileges.content, badge + 10, 14));
    show("bg_mc", privileges.level == UserData::gi().vip);
}

/// Returns where the next part may begin.
double NoticeItem::fill(std::string_view path, std::string_view words, double top, double room) {
    rt::TextField& field = markup(path, readable(words));
    field.setY(top);
    field.setHeight(field.textHeight() + 4);
    return top + field.height() + room;
}

void NoticeItem::setHeightTo(double height) {
    height_ = height;
    for (const auto part : {"ground", "bg_mc"}) child(part).setHeight(height);
}
