#pragma once

#include "uiComponent/View.h"

namespace protocol {
struct ChatData;
}

/// The chat, on the channel `MessageData::type`: of the whole world, or of the player's league.
class TalkScene : public Scene {
public:
    /// Of who speaks, and of what he says.
    static constexpr std::string_view NAME_COLOR = "#ffcc00", CONTENT_COLOR = "#ffffff";

    TalkScene();

    /// Who has spoken and what, as markup; both are taken as plain words.
    static std::string lineOf(const std::string& speaker, std::string_view words);

    /// Shows the lines of the buffer, and lets the player speak.
    void setData();
    /// Adds one line, and shows it when it does not fit any more.
    void addMsg(const protocol::ChatData& line);

    // Not called by the game.
    /// The speaker item; speaking costs none.
    static constexpr int SPEAKER_NUM = 210019;

protected:
    void shown() override;
    void hidden() override;

private:
    void open(int channel);
    void openLeague();
    void empty();
    void append(const protocol::ChatData& line);
};
