/*
 * Builds the rows of the ranking: opponents, the user's own place, and rewards. The rows are
 * filled in their constructors, so they show the state at that moment; only a reward's picture may
 * follow later. For an opponent, deedFor decides what is offered, and the constructor turns that
 * into a frame, a button label and a handler. Fights and exchanges are checked against local data
 * before WebManager is asked.
 */
#include "commonUI/rank/RankItems.h"

#include "manager/AssetManager.h"
#include "manager/WebManager.h"
#include "module/GameConstData.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

constexpr int heroes = 3, best = 10;

enum class Deed { none, look, fight, revenge };

// Smaller numbers are better places. From place 12, place 8 can be fought, being in the top ten
// and 4 away, while place 5 is 7 away and can only be looked at, or avenged if he is an enemy.
// From place 50, place 40 is a fight, or revenge on an enemy. Somebody behind the user can be
// looked at within the top ten and otherwise offers nothing.
Deed deedFor(const protocol::Rank& player) {
    constexpr int reach = 5;
    const RankData& rank = RankData::gi();
    const int own = rank.getUserRank(), place = player.rank;
    if (place > own) return place <= best ? Deed::look : Deed::none;
    if (place <= best && own - place <= reach) return Deed::fight;
    if (rank.checkIsEnemy(player.uid)) return Deed::revenge;
    return place <= best ? Deed::look : Deed::fight;
}

void fight(std::string_view uid) {
    // Both stocks must hold something before the request goes out; the first empty one leads to
    // its purchase instead.
    if (RankData::gi().challengeCount() == 0) return DataUtil::buyItemById(DataUtil::HU_FU_ID);
    if (UserData::gi().curYuanqi == 0) return DataUtil::buyItemById(DataUtil::TIAN_ZI_LING_ID, 2);
    WebManager::gi().rankFight(uid);
}

void showMedal(View& row, int place) {
    // Places 1 to 3 have a medal frame of their own, and place 27, like all from 4 on, uses frame
    // 4.
    row.frame("medal", std::clamp(place, 1, 4));
    rt::TextField& number = row.text("medal.tf_rank", place);
    // Long numbers stay within the medal.
    constexpr double widest = 54;
    // A number 72 wide is scaled to 0.75, and a narrower one than 54 keeps its size. The inner
    // maximum prevents a division by zero for an empty width.
    number.setScale(std::min(1.0, widest / std::max(1.0, number.textWidth())));
    // Centring comes after scaling, since it needs the final width.
    number.setX((row.child("medal").width() - number.width()) / 2);
}

/// On a tall screen the faces are larger, and the row with them.
void heighten(View& row) {
    const double taller = growth(30);
    drawOut(row, "ground", 0, taller);
    for (const auto part : {"medal", "btn_fight"}) shift(row, part, 0, taller / 2);
    for (int k = 0; k < heroes; k++) {
        rt::Node& face = row.child(numbered("hero_", k + 1));
        // A face 60 wide that gains 15 is scaled by 1.25.
        face.setScale(face.scaleX() * (face.width() + taller) / face.width());
        // Each face also makes room for the growth of those before it: with 15 more, the three
        // move by 0, 15 and 30.
        face.setX(face.x() + k * taller);
    }
}

void exchange(int id, int need) {
    RankData& rank = RankData::gi();
    // A need of 0 marks a reward for a place, which is remembered as id 0 and not as an exchange.
    rank.lastExchangeId = need ? id : 0;
    if (need > rank.getUserScore()) return showTip("积分不够，无法兑换");
    WebManager::gi().scoreBuy(id);
}

std::string points(int place) { return "+ " + std::to_string(RankData::getScoreByRank(place)); }

}  // namespace

RankPlayerItem::RankPlayerItem(const protocol::Rank& player) : View("duishou_xinxi") {
    name = "RankPlayerItem";
    const Deed deed = deedFor(player);
    art().gotoFrame(deed == Deed::look ? "look" : "fight");
    heighten(*this);
    showMedal(*this, player.rank);
    text("tf_name", player.username);
    text("const_lv", Locales::Get("等级:"));
    text("tf_lv", int{player.level});
    text("tf_score", points(player.rank));
    text("const_pay", Locales::Get("积分/10分钟"));
    for (size_t k = 0; k < heroes; k++) {
        const std::string slot = numbered("hero_", k + 1);
        // A player may have fewer heroes than there are slots; the spare ones are hidden and never
        // read from the list.
        show(slot, k < player.heros.size());
        if (k < player.heros.size()) item(slot, player.heros[k]);
    }

    show("btn_fight", deed != Deed::none);
    // The handlers outlive this constructor, so they take a copy of the uid and not the reference
    // to the player.
    const std::string uid = player.uid;
    if (deed == Deed::look)
        button("btn_fight", Locales::Get("阵容"), [uid] { WebManager::gi().callSceFriendInfo(uid); });
    else
        button("btn_fight", Locales::Get(deed == Deed::revenge ? "复仇" : "挑战"), [uid] { fight(uid); });
}

RankUserItem::RankUserItem() : View("lunjian_yonghu_msg") {
    name = "RankUserItem";
    const RankData& rank = RankData::gi();
    const int place = rank.getUserRank();
    showMedal(*this, place);
    text("tf_name", UserData::gi().userName);
    text("const_lv", Locales::Get("等级:"));
    text("tf_lv", UserData::gi().level);
    text("const_score", Locales::Get("当前积分:"));
    text("tf_totalScore", rank.getUserScore());
    text("tf_score", points(place));
    text("tf_scoreTips", Locales::Get("scoreTip", {{"v1", RankData::getScoreByRank(place)}}));
    button("btn_refresh", Locales::Get("刷新"), [] { WebManager::gi().getRankList(); });
}

RankBonusItem::RankBonusItem(const RankBonusEntry& entry) : View("duishou_lingjiang") {
    name = "RankBonusItem";
    const bool forPoints = entry.need != 0;
    text("tf_name", entry.name);
    text("const_need", Locales::Get("兑换积分:"));
    text("tf_need", entry.need);
    text("tf_info", entry.info);
    item("itemPic", GameConstData::trainItemid);
    if (forPoints) {
        // The pill stays until the entry's own picture has come; not every entry has one.
        const std::string own = numbered("items/", entry.id) + ".jpg";
        AssetManager::getInstance().preload(own, *this, [this, own] { picture("itemPic.pic", own); });
    }
    button("btn_exchange", Locales::Get(forPoints ? "兑换" : "领取"),
           [id = entry.id, need = entry.need] { exchange(id, need); });
    // An exchange for points keeps its button active, because exchange checks the score at the
    // tap. Only a reward for a place that is not enabled is greyed and blocked.
    if (forPoints || entry.enable) return;
    button("btn_exchange").setIsDisable(true);
    button("btn_exchange").setEnabled(false);
}
