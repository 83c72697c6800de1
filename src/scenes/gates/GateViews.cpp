/*
 * Draws the five views of the gate challenge and sends the player's choices to the server. The
 * views keep almost no state: they read BloodData each time they are updated, and their buttons
 * call WebManager or BloodData without waiting for a result. What follows from an answer is
 * decided outside them. Names in the drawings are numbered from 1, while the lists in BloodData
 * start at 0, so the loops shift between the two.
 */
#include "scenes/gates/GateViews.h"

#include "manager/WebManager.h"
#include "module/BloodData.h"
#include "module/ItemData.h"
#include "uiComponent/writeCaptions.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

constexpr int lastListedPlace = 20;
constexpr size_t panels = 3, offers = 3, prizes = 4;

std::string percent(int value) { return std::to_string(value) + "%"; }

/// The path of a part of the k-th offer, from 1.
std::string ofOffer(std::string_view part, size_t k) {
    // The number appears twice: "btn_select" of the second offer is "offer2.btn_select2".
    return numbered("offer", k) + "." + numbered(part, k);
}

// Shared by the views of opponents and of buffs; the drawing of each must have a "buffs" part with
// these texts.
void showBuffs(View& view) {
    const BloodData& gates = BloodData::gi();
    view.text("buffs.const_buff", Locales::Get("当前加成："));
    view.text("buffs.tf_atk", percent(gates.atkBuff));
    view.text("buffs.tf_def", percent(gates.defBuff));
    view.text("buffs.tf_hp", percent(gates.lifeBuff));
    view.text("buffs.tf_zhi", percent(gates.intBuff));
}

}  // namespace

// ---- Home ----

HomePage::HomePage() : View("xuezhan_ui_1") {
    name = "HomePage";
    writeCaptions(*this, {{"const_total", "主公今日最多:"},
                          {"const_chuang", "闯关"},
                          {"const_star", "得星"},
                          {"const_bonus", "进入排名有奖励"},
                          {"const_rank", "预测今日排名:"},
                          {"tf_rank", "未上榜"}});
    // These values stand only until the first update().
    text("tf_wenben_1", Locales::Get("chuangGuan_count", {{"v1", 0}, {"v2", 3}}));
    text("tf_level", 0);
    text("tf_star", 0);
    button("btn_start", [] { start(); });
    button("btn_rank", [] { WebManager::gi().bloodRankList(); });
}

// Besides filling the texts, this resumes an unfinished run, once in the life of the view.
// resumed_ is tested last, so an update off stage or without a current gate does not use up that
// one chance.
void HomePage::update() {
    const BloodData& gates = BloodData::gi();
    // A run that was left goes on at its gate.
    if (gates.getCurLevel() != 0 && onStage() && !std::exchange(resumed_, true))
        WebManager::gi().bloodStart();
    const int left = gates.getLeftBattle();
    // The first number is the attempts used, the second those left: of 3 with 1 left it says 2 and
    // 1. Should more be left than the maximum, the first stays at 0.
    text("tf_wenben_1",
         Locales::Get("chuangGuan_count", {{"v1", std::max(0, gates.maxBattle - left)}, {"v2", left}}));
    text("tf_level", gates.getMaxLevel());
    text("tf_star", gates.getMaxStar());
    // Place 20 is still written as a number, 21 already as unlisted.
    text("tf_rank", gates.rank > lastListedPlace ? Locales::Get("未上榜") : std::to_string(gates.rank));
}

// The order matters: without attempts nothing is opened, and a pending opening buff is chosen
// before the run starts.
void HomePage::start() {
    BloodData& gates = BloodData::gi();
    if (gates.getLeftBattle() == 0) return showTip("今日挑战次数不足，请明日再来");
    if (gates.needShowPreBuff) return gates.showPreBuff();
    WebManager::gi().bloodStart();
}

// ---- The opening buff ----

BuffSelect::BuffSelect() : View("xuezhan_ui_2") {
    name = "BuffSelect";
    writeCaptions(*this, {{"const_select", "选择一项后开始闯关"}});
    // The buttons take the kinds in turn, from LIFE upwards, so their order here must match the
    // numbering in BloodData. Each lambda keeps its own number.
    int kind = BloodData::LIFE;
    for (const auto choice : {"btn_life", "btn_atk", "btn_def", "btn_int"})
        button(choice, [kind = kind++] { WebManager::gi().preBuffSelect(kind); });
}

void BuffSelect::setData(int lastMaxStar, int preBuff) {
    text("tf_star", Locales::Get("chuangGuan_preBuff", {{"v1", lastMaxStar}}));
    text("tf_buff", Locales::Get("加成") + percent(preBuff));
}

// ---- Opponents ----

RoundTab::RoundTab(bool tall) : View("xuezhan_ui_3") {
    name = "RoundTab";
    art().gotoFrame(tall ? 2 : 1);
    writeCaptions(*this, {{"run.const_title", "每场不死不休，只要胜利就一直挑战"},
                          {"run.const_total", "本门今日最多："},
                          {"run.const_stage", "闯关"},
                          {"run.const_star", "得星"},
                          {"run.const_stageTotal", "已闯关："},
                          {"run.const_starTotal", "积累得星："},
                          {"run.const_starLeft", "剩星："}});
    // The panels send 3, 2 and 1 from first to last, fixed here once; update() sorts the opponents
    // to match.
    int difficulty = panels;
    for (const std::string panel : {"msg_1", "msg_2", "msg_3"}) {
        text(panel + ".const_star", Locales::Get("得星倍数："));
        button(panel + ".btn_fight", [difficulty = difficulty--] {
            WebManager::gi().bloodFight(difficulty);
        }).setSound("btn_xuezhan");
    }
    button("run.btn_rank", [] { WebManager::gi().bloodRankList(); });
}

void RoundTab::update() {
    BloodData& gates = BloodData::gi();
    // The hardest comes first: difficulties 1, 3, 2 end up as 3, 2, 1, in line with the numbers
    // the fight buttons send. The list is sorted in place inside BloodData, and equals keep their
    // order.
    std::ranges::stable_sort(gates.npcs, std::greater(), [](const auto& npc) { return int(npc.diffculty); });
    for (size_t i = 0; i < std::min(gates.npcs.size(), panels); i++)
        showNpc(numbered("msg_", i + 1), gates.npcs[i]);
    text("run.tf_levelmax", gates.getMaxLevel());
    text("run.tf_starmax", gates.getMaxStar());
    text("run.tf_level", gates.getCurLevel());
    text("run.tf_star", gates.getLeftStar());
    text("run.tf_starTotal", gates.getCurStar());
    showBuffs(*this);
}

void RoundTab::showNpc(const std::string& panel, const protocol::BloodNpcData& npc) {
    if (!npc.npcids.empty()) item(panel + ".ico_renwu", npc.npcids[0]);
    text(panel + ".tf_vs_1", int(npc.selfcount));
    text(panel + ".tf_vs_2", int(npc.npccount));
    text(panel + ".tf_xingxing", int(npc.diffculty));
    // An item id of 0 means that this opponent gives none, and the icon is hidden.
    show(panel + ".ico_daoju", npc.awarditem != 0);
    if (npc.awarditem != 0) item(panel + ".ico_daoju", npc.awarditem);
}

// ---- Buffs for stars ----

BuffSelectTab::BuffSelectTab() : View("xuezhan_ui_4") {
    name = "BuffSelectTab";
    writeCaptions(*this, {{"const_title", "加强属性"},
                          {"const_stage", "已闯过"},
                          {"const_star", "累计得星"},
                          {"const_left", "剩"},
                          {"const_info", "临时加强武将属性，选择一项继续血战"}});
    for (size_t k = 1; k <= offers; k++) {
        writeCaptions(*this, {{ofOffer("const_buff", k), "加成"}, {ofOffer("const_need", k), "消耗"}});
        // The lambda keeps only the index, and buy() looks the offer up when tapped, so the
        // buttons stay valid when new offers come.
        button(ofOffer("btn_select", k), [k] { buy(k - 1); });
    }
}

void BuffSelectTab::update() {
    const BloodData& gates = BloodData::gi();
    text("tf_level", gates.getCurLevel());
    text("tf_star", gates.getCurStar());
    text("tf_starleft", gates.getLeftStar());
    showBuffs(*this);
    for (size_t k = 1; k <= offers; k++) {
        // With fewer offers than three the rest are hidden and skipped, as there is no data to
        // read for them.
        show(numbered("offer", k), k <= gates.selectBuffs.size());
        if (k > gates.selectBuffs.size()) continue;
        const protocol::BloodBuffData& offer = gates.selectBuffs[k - 1];
        // One number is both the gain and the price: a value of 15 adds 15% and costs 15 stars.
        // With 15 stars left it can be bought, with 14 it is disabled.
        button(ofOffer("btn_select", k)).setIsDisable(offer.buffvalue > gates.getLeftStar());
        frame(ofOffer("buffMc", k), offer.bufftype);
        text(ofOffer("tf_buff", k), percent(offer.buffvalue));
        text(ofOffer("tf_need", k), int(offer.buffvalue));
    }
}

void BuffSelectTab::buy(size_t offer) {
    BloodData& gates = BloodData::gi();
    if (offer >= gates.selectBuffs.size()) return;
    const protocol::BloodBuffData& buff = gates.selectBuffs[offer];
    // The cheapest is always asked for: the server then tells what is missing.
    if (offer > 0 && gates.getLeftStar() < buff.buffvalue) return;
    // The request carries only the type of the buff, so the price is noted in BloodData before it
    // is sent.
    gates.costStar = buff.buffvalue;
    WebManager::gi().bloodSelectBuff(buff.bufftype);
}

// ---- The reward ----

RewardTab::RewardTab() : View("xuezhan_ui_5") {
    name = "RewardTab";
    writeCaptions(*this, {{"const_info", "每过5关就有奖励。"}});
    button("btn_continue", [] { WebManager::gi().bloodStart(); });
}

// Needs rewards to be present, since they are dereferenced unchecked; BattleTab calls it only
// while rewardOpen() is true. The range covers the gates just passed: at gate 10, with five per
// reward, it reads "6-10". The bonus depends on beating the best result: 30 stars against 24 are 6
// above and show the paid frame, while an equal count shows the unpaid one.
void RewardTab::setData() {
    const BloodData::Rewards& rewards = *BloodData::gi().getRewards();
    const int last = BloodData::gi().getCurLevel(), above = rewards.starcount - rewards.starmax;
    const std::string range =
        std::to_string(last - BloodData::gatesPerReward + 1) + "-" + std::to_string(last);
    art().gotoFrame(above > 0 ? "paid" : "unpaid");
    text("tf_gold", rewards.preGold);
    text("tf_starInfo", Locales::Get("chuangGuan_getStar", {{"v1", range}, {"v2", rewards.starcount}}));
    text("tf_word_2", Locales::Get("chuangGuan_bonusTips", {{"v1", range}}));
    text("tf_starReward", above > 0 ? Locales::Get("chuangGuan_overStar", {{"v1", above}})
                                    : Locales::Get("未超过今日最佳成绩"));
    if (above > 0) showItems();
}

void RewardTab::showItems() {
    const BloodData::Rewards& rewards = *BloodData::gi().getRewards();
    // Silver takes the first slot, which leaves three for the items.
    std::vector<BloodData::Rewards::Item> items{{DataUtil::SILVER, rewards.gold}};
    items.insert(items.end(), rewards.items.begin(), rewards.items.end());
    // The cut also guards the centring below: with more than four entries the unsigned difference
    // there would wrap round to a huge number.
    items.resize(std::min(items.size(), prizes));
    for (size_t n = 1; n <= prizes; n++) {
        const std::string slot = numbered("daoju_ui.ico_daoju_", n), count = numbered("daoju_ui.tf_num_", n);
        for (const std::string& part : {slot, count}) show(part, n <= items.size());
        if (n > items.size()) continue;
        const auto [id, num] = items[n - 1];
        item(slot, id);
        // The heap is as large as the sum.
        if (id < 0) picture(slot + ".pic", ItemData::getResIconByIdAndNum(id, num));
        text(count, num);
    }
    // Fewer stand in the middle.
    const double pitch = child("daoju_ui.ico_daoju_2").x() - child("daoju_ui.ico_daoju_1").x();
    // Each free slot moves the row by half a pitch: two prizes at a pitch of 100 shift it by 100,
    // four leave it at 0.
    child("daoju_ui").setX(pitch * double(prizes - items.size()) / 2);
}
