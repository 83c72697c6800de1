#include "module/MessageData.h"

#include "module/Face.h"
#include "runtime/TextField.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

constexpr size_t KEPT_LINES = 10;

/// What one kind of news says: its text, the queue that it joins and the values after the player's name.
struct News {
    std::string_view key;
    int queue;
    /// For v2, v3 and v4: a letter for the kind and the place in its list. s text, n number, c colour of a
    /// quality, b name of a world boss.
    std::string_view v2, v3, v4;
};

constexpr News news[] = {{"worldNotice_getItem", 4, "s0", "", "c0"},
                         {"worldNotice_getItem", 5, "s0", "", "c0"},
                         {"worldNotice_getItem", 6, "s1", "", "c1"},
                         {"worldNotice_getHero", 1, "s0", "", "c0"},
                         {"worldNotice_getHero", 2, "s0", "", "c0"},
                         {"worldNotice_upgradeEquip", 3, "s0", "n0", "c1"},
                         {"worldNotice_upgradeSkill", 7, "s0", "n0", "c1"},
                         {"worldNotice_vip", 0, "n0", "", ""},
                         {"worldNotice_meinv", 0, "s0", "", ""},
                         {"worldNotice_grain", 0, "", "", ""},
                         {"worldNotice_mingjiang", 0, "s0", "c0", ""},
                         {"worldNotice_worldBoss", 0, "b0", "", ""},
                         {"worldNotice_cornucopia", 0, "n0", "n1", ""}};

/// One value of a broadcast; a list that is too short gives an empty text.
std::string valueOf(std::string_view what, const std::vector<std::string>& texts,
                    const std::vector<int>& numbers) {
    if (what.empty()) return {};
    const auto place = static_cast<size_t>(what[1] - '0');
    if (what[0] == 's') return place < texts.size() ? rt::TextField::escaped(texts[place]) : "";
    if (place >= numbers.size()) return {};
    const int number = numbers[place];
    if (what[0] == 'c') return std::string(DataUtil::getQualityColor(number));
    if (what[0] == 'b') return Locales::Get(number == 1 ? "南蛮入侵" : "北伐乌桓");
    return std::to_string(number);
}

}  // namespace

MessageData& MessageData::gi() {
    static MessageData data;
    return data;
}

void MessageData::setData(std::vector<protocol::ChatData> lines, int channel) {
    chatData = std::move(lines);
    chatDataHandler();
    tell(CHAT_LOADED, channel);
}

void MessageData::addChat(const protocol::ChatData& line, int channel) {
    chatData.push_back(line);
    tell(CHAT_LINE, ChatLine{line, channel});
}

void MessageData::chatDataHandler() {
    if (chatData.size() > KEPT_LINES) chatData.erase(chatData.begin(), chatData.end() - KEPT_LINES);
}

void MessageData::addWorldNotice(std::string_view username, const std::vector<std::string>& spara,
                                 const std::vector<int>& para, int kindOfNews) {
    if (kindOfNews >= 0 && kindOfNews < static_cast<int>(std::size(news))) {
        const News& kind = news[static_cast<size_t>(kindOfNews)];
        noticeData[static_cast<size_t>(kind.queue)].push_back(
            Locales::Get(kind.key, {{"v1", rt::TextField::escaped(username)},
                                    {"v2", valueOf(kind.v2, spara, para)},
                                    {"v3", valueOf(kind.v3, spara, para)},
                                    {"v4", valueOf(kind.v4, spara, para)}}));
    }
    Face::gi().notice();
}

void MessageData::setTips(const std::vector<protocol::LoginTips>& tips) {
    tipData.clear();
    for (const protocol::LoginTips& tip : tips) tipData.push_back(tip.content);
    Face::gi().notice();
}

bool MessageData::check() const {
    return std::ranges::any_of(noticeData, [](const auto& queue) { return !queue.empty(); });
}
