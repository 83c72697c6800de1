#pragma once

#include "net/core.h"
#include "net/social.h"
#include "runtime/Dispatcher.h"

/// Chat lines, news about players, and the tips that the notice bar repeats.
class MessageData : public rt::Dispatcher {
public:
    /// The buffer was replaced; carries the channel, an int.
    static constexpr std::string_view CHAT_LOADED = "chatLoaded";
    /// One line was said; carries a ChatLine.
    static constexpr std::string_view CHAT_LINE = "chatLine";

    struct ChatLine {
        protocol::ChatData line;
        int channel;
    };

    static MessageData& gi();

    std::vector<protocol::ChatData> chatData;
    enum Channel { WORLD, LEAGUE, NONE };
    /// The channel of the chat screen.
    int type = NONE;

    void setData(std::vector<protocol::ChatData> lines, int channel);
    void addChat(const protocol::ChatData& line, int channel);
    /// Keeps the last ten lines.
    void chatDataHandler();

    /// Eight queues of rich text, the first goes first; each text is shown once.
    std::array<std::vector<std::string>, 8> noticeData;
    /// Shown in turn while no news waits.
    std::vector<std::string> tipData{""};

    /// The kind says which of the texts and numbers it reads; one that is lacking leaves its place empty.
    void addWorldNotice(std::string_view username, const std::vector<std::string>& spara,
                        const std::vector<int>& para, int kindOfNews);
    void setTips(const std::vector<protocol::LoginTips>& tips);
    /// Whether news waits.
    bool check() const;

private:
    MessageData() = default;
};
