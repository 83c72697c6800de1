/*
 * Runs one text at a time from the right edge of its window out past the left one. `showInfo`
 * picks the text, news before tips, and the frame callback moves it. At the end `finished` takes
 * shown news out of its queue and calls `showInfo` again, so after the first call the line feeds
 * itself.
 */
#include "commonUI/UITopNotice.h"

#include "module/MessageData.h"
#include "runtime/Shape.h"
#include "util/EmbedFontUtil.h"

namespace {
constexpr double speed = 1.2;
}

UITopNotice::UITopNotice()
    : View("ui_top_gonggao"),
      field_(text("tf_notice")),
      start_(field_.x() + field_.width()),
      visibleWidth_(field_.width()) {
    name = "UITopNotice";
    rt::Node& drawing = *field_.parent();
    const rt::Rect window = field_.boundsIn(drawing);
    field_.setMask(
        std::static_pointer_cast<rt::Node>(drawing.make<rt::Shape>(window, rt::Color{}).shared_from_this()));
    field_.setText("");
    rt::Clock::gi().eachFrame(*this, [this](double) { move(); });
}

void UITopNotice::showInfo() {
    if (!complete_) return;
    const MessageData& messages = MessageData::gi();
    std::string next;
    if (messages.check()) {
        const auto full = std::ranges::find_if(messages.noticeData, [](const auto& q) { return !q.empty(); });
        queue_ = int(full - messages.noticeData.begin());
        // Read unchecked: `check()` may be true only while some queue holds a text.
        next = full->front();
    } else {
        queue_ = -1;
        if (nextTip_ >= messages.tipData.size()) nextTip_ = 0;
        if (!messages.tipData.empty()) next = messages.tipData[nextTip_];
        ++nextTip_;
    }
    // A wide box first: a text too long for its box would be drawn smaller.
    field_.setWidth(1e5);
    EmbedFontUtil::setHtmlText(field_, "<font size ='18' color = '#ffffff'>" + next + "</font>");
    field_.setWidth(field_.textWidth() + 10);
    at_ = start_;
    if (!field_.text().empty()) field_.setX(at_);
    moving_ = true;
}

void UITopNotice::move() {
    if (!moving_ || !onStage()) return;
    complete_ = false;
    at_ -= speed;
    // An empty line moves unseen, and nothing is drawn for it.
    if (!field_.text().empty()) field_.setX(at_);
    // Over once the text's right edge has passed the window's left one. With a window from 100 to
    // 400 and a text 200 wide, `at_` runs from 400 to below −100, in 417 frames.
    if (at_ < start_ - field_.width() - visibleWidth_) finished();
}

void UITopNotice::finished() {
    // Comes first, as `showInfo` turns calls away while this is false.
    complete_ = true;
    if (queue_ >= 0) {
        auto& shown = MessageData::gi().noticeData[size_t(queue_)];
        if (!shown.empty()) shown.erase(shown.begin());
    }
    showInfo();
}
