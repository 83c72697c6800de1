/*
 * Shows the chat of one channel at a time. open() stores the channel in `MessageData::type`,
 * empties the list and asks for the lines; CHAT_LOADED then fills the list by setData(), and a
 * later CHAT_LINE adds one by addMsg(). Both listeners compare their event's channel with `type`,
 * so what belongs to the other channel is dropped. When the user's state is filled again, the open
 * channel is loaded anew.
 */
#include "scenes/social/TalkScene.h"

#include "commonUI/UIBottom.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/MessageData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "uiComponent/appendRow.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/CheckBanWords.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/social/SendMsgWindow.h"

namespace {

/// By channel.
constexpr std::string_view tabs[] = {"label1", "label2"};

/// Who has spoken, and what, as high as the words.
class ChatLine : public View {
public:
    explicit ChatLine(const protocol::ChatData& line) : View("chat_line") {
        name = "ChatLine";
        enlargeText(text("content_txt"), growth(3), 0);
        shift(*this, "content_txt", 0, growth(8));
        rt::TextField& words =
            markup("content_txt", TalkScene::lineOf(line.name, CheckBanWords::check(line.content)));
        // The height can be measured once the words are in. With the words at 10 and a text height
        // of 40, the field gets 42 and the ground 62, the same margin below as above.
        words.setHeight(words.textHeight() + 2);
        child("ground").setHeight(2 * words.y() + words.height());
    }
};

}  // namespace

TalkScene::TalkScene() : Scene("liaotian_bar_ui", Fit::none) {
    lengthen(*this, fillSpace());
    // They show the price of a message, and there is none.
    for (const auto part : {"info_mc", "labaLogo"}) hide(part);
    tab("label1", Locales::Get("聊天"), [this] { open(MessageData::WORLD); });
    tab("label2", Locales::Get("联盟聊天"), [this] { openLeague(); });
    button("ret", Locales::Get("返回联盟"),
           FunctionLaunchManager::getFunctionByType(FunctionLaunchManager::SHOW_UNION));
    button("btn_1", Locales::Get("发言"), [] { openSendMsgWindow({}, Writing::chat); });

    on(MessageData::gi(), MessageData::CHAT_LOADED, [this](const rt::ParamEvent& event) {
        if (onStage() && *event.get<int>() == MessageData::gi().type) setData();
    });
    on(MessageData::gi(), MessageData::CHAT_LINE, [this](const rt::ParamEvent& event) {
        const auto& said = *event.get<MessageData::ChatLine>();
        if (onStage() && said.channel == MessageData::gi().type) addMsg(said.line);
    });
    // Some lines may have got lost with the connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) WebManager::gi().callSceLoadChat(MessageData::gi().type);
    });
}

std::string TalkScene::lineOf(const std::string& speaker, std::string_view words) {
    // Names and words are escaped before the tags go around them, so a "<" typed by a player shows
    // as a sign and starts no tag.
    return "<textformat leading='4'>" + colored(NAME_COLOR, rt::TextField::escaped(speaker + " :    ")) +
           colored(CONTENT_COLOR, rt::TextField::escaped(words)) + "</textformat>";
}

void TalkScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->resetButtons();
    // Nobody speaks before a channel has come.
    button("btn_1").setEnabled(false);
    // A type other than WORLD opens the league's channel.
    open(MessageData::gi().type == MessageData::WORLD ? MessageData::WORLD : MessageData::LEAGUE);
}

void TalkScene::hidden() {
    empty();
    MessageData::gi().chatDataHandler();
}

void TalkScene::open(int channel) {
    const bool world = channel == MessageData::WORLD;
    // Set before the request, because the reply is compared with it.
    MessageData::gi().type = channel;
    // The channel is also the index in `tabs`.
    chooseTab(*this, tabs, size_t(channel));
    show("ret", !world);
    empty();
    WebManager::gi().callSceLoadChat(channel);
}

void TalkScene::openLeague() {
    // The open channel stays as it was unless the level is high enough and the league's id is not
    // negative.
    if (UserData::gi().level < UnionData::unlockLevel || UnionData::gi().myUnionId < 0)
        return showTip("您当前还没有联盟哦");
    open(MessageData::LEAGUE);
}

/// While a channel is on its way, nobody knows whether it is silent.
void TalkScene::empty() {
    list("_mask").clear();
    list("_mask").sayWhenEmpty({});
}

void TalkScene::setData() {
    button("btn_1").setEnabled(true);
    // What was said while the channel was loading comes again with it.
    list("_mask").clear();
    list("_mask").sayWhenEmpty(Locales::Get("还没有人发言"));
    for (const protocol::ChatData& line : MessageData::gi().chatData) append(line);
    // Called after the rows are in, so that the end it shows is the last line of the buffer.
    list("_mask").showEnd();
    arriveInTurn(list("_mask").getNode());
}

void TalkScene::addMsg(const protocol::ChatData& line) {
    append(line);
    list("_mask").showEnd();
    // append() has just added the row at the back, so there is one, and it alone arrives.
    arrive(*list("_mask").getNode().children().back());
}

void TalkScene::append(const protocol::ChatData& line) {
    constexpr double gap = 8;
    appendRow(list("_mask"), std::make_shared<ChatLine>(line), gap);
}
