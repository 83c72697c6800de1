/*
 * One input window serves letters, chat lines and feedback. `purposeOf` turns the mode into a
 * title, a length limit, a send function and perhaps a hint, and the window works from these
 * without knowing the mode. To send, it reads the field, refuses empty or untouched text, closes
 * and then calls the function.
 */
#include "window/social/SendMsgWindow.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/MessageData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

/// What a text is written for. Lengths are in half characters.
struct Purpose {
    std::string title;
    int length;
    std::function<void(const std::string&)> send;
    /// Stands in the field until the player begins to write.
    std::string hint = {};
};

void speak(const std::string& words) {
    const int channel = MessageData::gi().type;
    if (channel != MessageData::NONE) WebManager::gi().callSceChatSend(words, channel);
}

Purpose purposeOf(const Addressee& target, Writing mode) {
    // A full-width character counts as two halves, so the 60 characters named in the title make
    // 120.
    if (mode == Writing::chat)
        return {.title = Locales::Get("聊天（最多60个字）"), .length = 120, .send = speak};
    if (mode == Writing::feedback)
        return {.title = Locales::Get("反馈"),
                .length = 300,
                .send = [](const std::string& words) { WebManager::gi().sendBug(words); },
                .hint = Locales::Get("建议或问题反馈（300字内）")};
    // The uid is copied into the function, because `target` is a reference that may be gone by the
    // time the player sends.
    return {.title = Locales::Get("mailTitle", {{"v1", target.name}}),
            .length = 150,
            .send = [uid = target.uid](const std::string& words) {
                WebManager::gi().callSceSendMail(uid, words);
            }};
}

class SendMsgWindow : public Window {
public:
    explicit SendMsgWindow(Purpose purpose) : Window("shuru_bar"), purpose_(std::move(purpose)) {
        name = "SendMsgWindow";
        text("tf_title", purpose_.title);
        closeButton();
        button("btn_close_1", Locales::Get("关闭"), [this] { close(); });
        button("btn_fasong", Locales::Get("发送"), [this] { send(); });

        input_.setText(purpose_.hint);
        input_.setEditable(true);
        // The hint is real text in the field, so it has to be taken out before the player writes.
        // Words of his own stay when he comes back to the field.
        input_.on(rt::TextField::FOCUS_IN, *this, [this] {
            if (untouched()) input_.setText("");
        });
        // `stringHandler` gives the text that fits the limit, and its size tells where to cut.
        input_.on(rt::TextField::CHANGE, *this,
                  [this] { input_.cutTo(DataUtil::stringHandler(input_.text(), purpose_.length).size()); });
    }

private:
    bool untouched() const { return !purpose_.hint.empty() && input_.text() == purpose_.hint; }

    void send() {
        const std::string words = input_.text();
        if (words.empty() || untouched()) return showTip("内容不能为空！");
        // The send function is a part of the window, so the window must outlive `close` until the
        // call below is done.
        const auto self = shared_from_this();
        close();
        purpose_.send(words);
    }

    Purpose purpose_;
    rt::TextField& input_ = text("tf_content");
};

}  // namespace

void openSendMsgWindow(const Addressee& target, Writing mode) {
    const auto window = std::make_shared<SendMsgWindow>(purposeOf(target, mode));
    // Added first, then raised by a third of its height, but not beyond the top: y 100 with a
    // height of 240 becomes 20, and y 50 becomes 0.
    WindowManager::gi().addWindow(window);
    // A soft keyboard has room below.
    window->setY(std::max(0.0, window->y() - window->height() / 3));
}
