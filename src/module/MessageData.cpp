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

/// One value of a broadcast; a list that is too short gives an empty text or 0.
std::string valueOf(const protocol::SseBroadCast& cast, std::string_view what) {
    if (what.empty()) return {};
    const auto place = static_cast<size_t>(what[1] - '0');
    if (what[0] == 's') return place < cast.spara.size() ? rt::TextField::escaped(cast.spara[place]) : "";
    const int number = place < cast.para.size() ? cast.para[place] : 0;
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

void MessageData::addWorldNotice(const protocol::SseBroadCast& cast) {
    if (cast.type >= 0 && cast.type < static_cast<int>(std::size(news))) {
        const News& kind = news[static_cast<size_t>(cast.type)];
        noticeData[static_cast<size_t>(kind.queue)].push_back(
            Locales::Get(kind.key, {{"v1", rt::TextField::escaped(cast.username)},
                                    {"v2", valueOf(cast, kind.v2)},
                                    {"v3", valueOf(cast, kind.v3)},
                                    {"v4", valueOf(cast, kind.v4)}}));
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
