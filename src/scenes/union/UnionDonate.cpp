/*
 * Shows two tabs, giving and ranking, each of which asks the server for its data when opened and
 * is filled when the answer comes. The answer for the giving tab sets canDonateYin_, donateYinNum_
 * and price_, and the two buttons send these same amounts. Both buttons are disabled until the
 * first such answer. When new offers begin, price_ is dropped until fresh data has come.
 */
#include "scenes/union/UnionDonate.h"

#include "commonUI/union/LogLine.h"
#include "commonUI/union/rows.h"
#include "manager/WebManager.h"
#include "module/UserData.h"
#include "module/newDay.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/CommaFields.h"
#include "util/ConfigData.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

enum Currency { SILVER, INGOTS };
constexpr std::string_view tabs[] = {"tab_donate", "tab_rank"};

class RankItem : public View {
public:
    RankItem() : View("union_donate_item") { name = "RankItem"; }

    void setData(const protocol::DonationInfo& one) {
        showPlace(*this, "rankTxt", one.rank);
        text("nameTxt", one.name);
        // The player's own row is found by name, not by an id.
        if (one.name == UserData::gi().userName) text("nameTxt").setColor(ownOnDark);
        text("donateTxt", one.exp.get());
    }
};

/// Who, currency, amount, and what it has brought.
std::string gift(std::string_view line) {
    // From "Li,1,50,20,10" come v1 Li, v2 50 with the word for 元宝, v3 10 and v4 20: the last two
    // fields are passed on in reverse order.
    const CommaFields parts(line);
    return Locales::Get("donationItem",
                        {{"v1", parts.text(0)},
                         {"v2", parts.text(2) + Locales::Get(parts.number(1) == INGOTS ? "元宝" : "银两")},
                         {"v3", parts.text(4)},
                         {"v4", parts.text(3)}});
}

std::string gain(const TableRow& league, std::string_view prestige, std::string_view exp) {
    return Locales::Get("yindonation", {{"v1", league.text(prestige)}, {"v2", league.text(exp)}});
}

std::string counted(int made, int most) {
    return Locales::Get("捐献") + std::to_string(made) + "/" + std::to_string(most);
}

}  // namespace

// Finds the row of type 3 whose range from times1 to times2, both ends included, holds the
// ordinal, and returns its price. An ordinal that no row covers costs 400.
int UnionDonate::price(int ordinal) {
    constexpr int donation = 3, highest = 400;
    for (const TableRow* row : ConfigData::table(ConfigData::COUNTPRICE).sorted())
        if (row->number("type") == donation && row->number("times1") <= ordinal &&
            ordinal <= row->number("times2"))
            return row->number("Price");
    return highest;
}

UnionDonate::UnionDonate() : UnionScene("union_donate", {"ground", "rankLayer._mask"}) {
    growOffers();
    constexpr std::string_view heads[] = {"排名", "主公名称", "联盟贡献经验"};
    for (size_t i = 0; i < std::size(heads); i++)
        text(numbered("rankLayer.title", i + 1), Locales::Get(heads[i]));
    for (const auto field : {"yin_num", "yin_des", "jin_num", "jin_des"})
        text("donateLayer.offers." + std::string(field), "");
    tab("tab_donate", Locales::Get("捐献联盟"), [this] { openDonations(); });
    tab("tab_rank", Locales::Get("捐献排行"), [this] { openRanking(); });
    button("donateLayer.offers.yinBtn", Locales::Get("捐献"), [this] { donateSilver(); }).setIsDisable(true);
    button("donateLayer.offers.jinBtn", Locales::Get("捐献"), [this] { donateIngots(); }).setIsDisable(true);
    homeButton("back");
    answer<protocol::SseLeagueDonLoad>([this](const auto& state) { setDonateLayer(state); });
    answer<protocol::SseLeagueDonList>([this](const auto& ranking) { setRankLayer(ranking); });
    // The first gifts of a day cost less.
    onNewOffers(*this, [this] {
        // Until the new price has come donateIngots() sends nothing, so the old one can no longer
        // be used. A scene off the stage asks again in shown().
        price_.reset();
        if (onStage()) WebManager::gi().getUnionDonateInfo();
    });
}

/// They stand at the lower edge, and take a part of the added height for their heaps.
void UnionDonate::growOffers() {
    constexpr double drawnHeap = 190, leastHeap = 95;
    // With longer_ at 150 the offers take 50 and the log 100, and the heaps scale to 145 / 190,
    // about 0.76. From 285 on the offers take their full 95 and the heaps reach 1.
    const double higher = std::min(longer_ / 3, drawnHeap - leastHeap);
    drawOut(*this, "donateLayer.msgTxt", 0, longer_ - higher);
    shift(*this, "donateLayer.offers", 0, longer_);
    for (const std::string money : {"donateLayer.offers.yin", "donateLayer.offers.jin"}) {
        // Moved up by as much as it is then drawn out, so the card's lower edge stays in place.
        shift(*this, money + "_card", 0, -higher);
        drawOut(*this, money + "_card", 0, higher);
        child(money + "_heap").setScale((leastHeap + higher) / drawnHeap);
    }
}

void UnionDonate::shown() {
    UnionScene::shown();
    openDonations();
}

void UnionDonate::openDonations() {
    open(false);
    WebManager::gi().getUnionDonateInfo();
}

void UnionDonate::openRanking() {
    open(true);
    WebManager::gi().getUnionDonateRankInfo();
}

void UnionDonate::open(bool ranking) {
    // The flag is also the index into `tabs`: false for giving, true for the ranking.
    chooseTab(*this, tabs, ranking);
    show("donateLayer", !ranking);
    show("rankLayer", ranking);
}

void UnionDonate::setDonateLayer(const protocol::SseLeagueDonLoad& state) {
    const TableRow& league = UnionData::getUnionTXT(state.leaguelv);
    // The limit, the amount of silver and the gains are all read from the row of the league's
    // level.
    const int most = league.number("Donation");
    canDonateYin_ = state.doncount < most;
    donateYinNum_ = league.number("Donationsilver");
    // The count holds the gifts already made, so the price is that of the one after: with 2 made,
    // price(3).
    price_ = price(state.cashdoncount + 1);
    button("donateLayer.offers.yinBtn").setText(counted(state.doncount, most));
    button("donateLayer.offers.yinBtn").setIsDisable(!canDonateYin_);
    button("donateLayer.offers.jinBtn").setIsDisable(false);
    button("donateLayer.offers.jinBtn").setText(counted(state.cashdoncount, state.cashdonmaxcount));
    text("donateLayer.offers.yin_num", donateYinNum_);
    text("donateLayer.offers.jin_num", *price_);
    text("donateLayer.offers.yin_des", gain(league, "DonationPrestige1", "Donationexp1"));
    text("donateLayer.offers.jin_des", gain(league, "DonationPrestige2", "Donationexp2"));

    std::vector<std::string> gifts;
    for (const std::string& line : state.eventlist) gifts.push_back(gift(line));
    showLog(*this, "donateLayer.msgTxt", std::move(gifts));
}

void UnionDonate::setRankLayer(const protocol::SseLeagueDonList& ranking) {
    list("rankLayer._mask").sayWhenEmpty(Locales::Get("还没有人捐献"));
    arriveInTurn(list<RankItem>("rankLayer._mask", ranking.list).getNode());
}

void UnionDonate::donateSilver() {
    if (!canDonateYin_) return showTip("今日无法再捐献了！");
    WebManager::gi().unionDonate(SILVER, donateYinNum_);
}

void UnionDonate::donateIngots() {
    // Without a value there is no current price to pay, and nothing is sent.
    if (price_) WebManager::gi().unionDonate(INGOTS, *price_);
}
