/*
 * Shows how the members took part in the war with the number of chests, and on a second tab the
 * record of how chests were given out. Each tab asks the server when it is opened, and the replies
 * fill the list, the count or the log. The leader alone can tap a member to open the window for
 * rewards; the others see the same list without that mark. The count of chests can also be renewed
 * by a reply of its own, without rebuilding the list.
 */
#include "scenes/union/fight/FightRewards.h"

#include "commonUI/union/LogLine.h"
#include "commonUI/union/SinglePanel.h"
#include "commonUI/union/rows.h"
#include "manager/WebManager.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "util/CommaFields.h"
#include "util/Dates.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/union/RewardsTip.h"

namespace {

constexpr std::string_view tabs[] = {"tab1", "tab2"};

bool allots() { return UnionData::gi().myUnionTitle == UnionData::LEADER; }

class MemberRow : public SinglePanel {
public:
    void setData(const protocol::info& member) {
        SinglePanel::setData(member.uid, member.name, std::to_string(member.count),
                             std::to_string(member.socre));
        onRowTap(*this, [this] {
            // The post is asked for at the tap and not when the row is made, so a change of leader
            // in between counts.
            if (allots()) openRewardsTip(id, mastername);
        });
        show("more", allots());
    }
};

std::string record(const CommaFields& parts) {
    // The first field is the time; the next three go in their order into v1, v2 and v3 of the
    // translated sentence.
    return dateText(parts.number(0)) + "   " +
           Locales::Get("recordDec", {{"v1", parts.text(1)}, {"v2", parts.text(2)}, {"v3", parts.text(3)}});
}

}  // namespace

FightRewards::FightRewards() : UnionScene("unionbox", {"ground", "layer._mask", "msg.txt"}) {
    tab("tab1", Locales::Get("秘宝分配"), [this] { openMembers(); });
    tab("tab2", Locales::Get("分配记录"), [this] { openRecords(); });
    homeButton("back");
    text("layer.txt").setText("");
    constexpr std::string_view heads[] = {"主公名称", "本周参与城池战次数", "本周贡献积分数"};
    for (size_t i = 0; i < std::size(heads); i++) text(numbered("layer.txt", i + 1), Locales::Get(heads[i]));

    answer<protocol::SseLeagueWarBoxList>(
        [this](const protocol::SseLeagueWarBoxList& reply) { setData(reply.list, reply.boxcount); });
    answer<protocol::SseLeagueWarBox>(
        [this](const protocol::SseLeagueWarBox& reply) { flushBox(reply.count); });
    answer<protocol::SseLeagueWarLog>([this](const protocol::SseLeagueWarLog& reply) {
        // One reply type carries several logs, told apart by type. The war log is not meant for
        // this screen and would be misread as records of chests.
        if (reply.type != UnionData::WAR_LOG) setRecord(reply.loglist);
    });
}

void FightRewards::shown() {
    UnionScene::shown();
    // Set at each showing, since the player's post may have changed since the screen was built.
    show("layer.hint", allots());
    openMembers();
}

void FightRewards::openMembers() {
    open(false);
    WebManager::gi().unionWarBoxList();
}

void FightRewards::openRecords() {
    open(true);
    WebManager::gi().unionWarLog(UnionData::BOX_LOG);
}

void FightRewards::open(bool records) {
    chooseTab(*this, tabs, records);
    show("layer", !records);
    show("msg", records);
}

void FightRewards::setData(std::vector<protocol::info> members, int boxes) {
    std::ranges::stable_sort(members, std::greater(), [](const protocol::info& member) {
        // More fights come first, and the score decides between equal numbers of them. The pairs
        // (3, 10), (2, 90), (3, 40) are shown as (3, 40), (3, 10), (2, 90). Complete ties keep the
        // server's order.
        return std::pair(member.count.get(), member.socre.get());
    });
    flushBox(boxes);
    arriveInTurn(list<MemberRow>("layer._mask", std::move(members)).getNode());
}

void FightRewards::flushBox(int boxes) {
    // Rewrites the whole sentence with the new number, so it serves both the full list and a reply
    // with the count alone.
    markup("layer.txt", Locales::Get("unionfightrewards", {{"v1", boxes}}));
}

void FightRewards::setRecord(const std::vector<std::string>& lines) {
    std::vector<std::string> records;
    // The fields are only split here; the translated wording is put together on the client.
    for (const std::string& line : lines) records.push_back(record(CommaFields(line)));
    showLog(*this, "msg.txt", std::move(records));
}
