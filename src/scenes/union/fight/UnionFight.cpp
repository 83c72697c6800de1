#include "scenes/union/fight/UnionFight.h"

#include "app/GameData.h"
#include "commonUI/union/LongText.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "module/UnionData.h"
#include "scenes/union/UnionHome.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/union/SiegeWindows.h"
#include "window/union/UnionFightInfo.h"

namespace {

constexpr int mostBuff = 100;
/// Of the news; any other type is a cheer.
constexpr int attack = 0;

std::string line(std::string_view label, const std::string& value) {
    return Locales::Get(label) + " <font color='#ffffff'>" + value + "</font>";
}

/// As a line of the server's log, with the time left out.
std::string logLine(const protocol::SseLeagueWarBroadCast& news) {
    std::string line = (news.type == attack ? "1," : "0,") + news.leagueName + "," + news.playerName + "," +
                       news.defleaguename;
    line += "," + std::to_string(news.cityindex) + "," + std::to_string(news.starcount);
    return UnionData::analyzeLog({line}, false);
}

}  // namespace

UnionFight::UnionFight() : Scene("unionfight", Fit::none), map_(std::make_shared<View>("unionfight_map")) {
    growWithScreen();
    ScrollContainer& view = list("_mask");
    view.addItem(map_, view.view().x, view.view().y);
    const double hidden = map_->height() - view.view().height;
    view.setPosition(0, -hidden / 3);

    button("back", Locales::Get("返回"), [] { ScenesManager::gi().addScene<UnionHome>(); });
    button("btn", [] { openUnionFightInfo(); });
    button("guwu", [] { WebManager::gi().unionExcite(); });
    hide("guwu");
}

/// As wide as the display allows; the map gets all the height that is left.
void UnionFight::growWithScreen() {
    const rt::Point screen = GameData::gamesize;
    const double scale = std::min(screen.x / GameData::design.width, screen.y / GameData::design.height);
    art().setScale(scale);
    art().setX((screen.x - GameData::design.width * scale) / 2);
    const double longer = screen.y / scale - GameData::design.height;
    drawOut(*this, "_mask", 0, longer);
    for (const std::string_view part : {"foot", "log", "back", "btn", "guwu"}) shift(*this, part, 0, longer);
}

void UnionFight::shown() {
    UIManager::gi().battleMode(*this, true);
    WebManager::gi().unionWarLoad();
}

void UnionFight::hidden() {
    endClashes();
    UIManager::gi().battleMode(*this, false);
}

// ---- The state of the war ----

void UnionFight::setData(const protocol::SseLeagueWarLoad& load) {
    if (!std::exchange(ticking_, true)) on(TimerData::gi(), TimerData::GLOBALTICK, [this] { tick(); });
    layCities();
    siege_ = load.isInWar;
    setBuff(load.buffList, load.buffexcite);
    UnionData& league = UnionData::gi();
    league.count1 = load.count1;
    league.cd1 = load.cd1;
    league.cd2 = load.cd2;
    league.star = load.totalstar;
    if (siege_) league.count2 = load.count2;

    show("guwu", siege_);
    show("foot.arms", !siege_);
    show("log.peace", !siege_);
    text("log.tf_type", Locales::Get(siege_ ? "攻城期" : "备战期"));
    showCounts();
    showLog(siege_ ? UnionData::analyzeLog(load.warLog, false) : "");
    for (WarCity& city : cities_) city.showBandits(!siege_);
    if (!siege_) return;
    holdCities(load.citylist);
    const bool room = std::ranges::any_of(league.buffList, [](int buff) { return buff < mostBuff; });
    if (league.star > 0 && room) openSelectStar(league.buffList);
}

void UnionFight::layCities() {
    endClashes();
    cities_.clear();
    for (const TableRow* row : UnionData::getCityArray()) {
        const std::string place = numbered("chengchi", cities_.size());
        const int id = row->number("id");
        cities_.emplace_back(*map_, place, *row);
        map_->button(place, [this, id] {
            if (const WarCity* city = cityAt(id)) openCity(*city);
        });
    }
}

void UnionFight::endClashes() {
    for (WarCity& city : cities_) city.endClash();
}

void UnionFight::holdCities(const std::vector<protocol::CityInfo>& holders) {
    for (const protocol::CityInfo& info : holders) {
        WarCity* city = cityAt(info.cityid);
        if (!city) continue;
        city->setHolder({.league = info.leaguename, .id = info.leagueid, .level = info.lueagelv});
        city->setMaster(info.mastername, info.masterlv);
        city->setGarrison(info.uidlist);
    }
}

WarCity* UnionFight::cityAt(int id) {
    const auto city = std::ranges::find(cities_, id, &WarCity::id);
    return city == cities_.end() ? nullptr : &*city;
}

void UnionFight::openCity(const WarCity& city) {
    if (siege_)
        openGongChengTip(city);
    else
        openJiaofeiTip(city.id);
}

void UnionFight::setBuff(const std::vector<int>& list, int excite) {
    constexpr std::string_view fields[] = {"tf_hp", "tf_atk", "tf_def", "tf_zhi"};
    UnionData::gi().buffList = list;
    for (size_t i = 0; i < std::size(fields); i++) {
        const std::string value = std::to_string(i < list.size() ? list[i] : 0) + "%";
        text(fields[i], excite ? value + " +" + std::to_string(excite) + "%" : value);
    }
}

// ---- Time ----

void UnionFight::showCounts() {
    const UnionData& league = UnionData::gi();
    markup("log.tf_txt1", line(siege_ ? "剩余攻城次数" : "剩余剿匪次数", std::to_string(league.count1)));
    markup("log.tf_txt2", siege_ ? line("剩余征税次数", std::to_string(league.count2))
                                 : line("得星数", std::to_string(league.star)));
}

void UnionFight::tick() {
    UnionData& league = UnionData::gi();
    if (siege_) {
        countDown("log.tf_txt1", "剩余攻城次数", league.count1, "下次攻城", league.cd1);
        countDown("log.tf_txt2", "剩余征税次数", league.count2, "下次征税", league.cd2);
    } else {
        countDown("log.tf_txt1", "剩余剿匪次数", league.count1, "下次剿匪", league.cd1);
    }
}

void UnionFight::countDown(std::string_view line, std::string_view left, int count, std::string_view next,
                           int& wait) {
    if (wait <= 0) {
        markup(line, ::line(left, std::to_string(count)));
        return;
    }
    markup(line, ::line(next, TimerData::changeTimeFormat(wait)));
    wait--;
}

// ---- News ----

void UnionFight::showLog(std::string news) {
    log_ = std::move(news);
    showLongText(*this, "log.info", log_);
}

void UnionFight::warBroadCast(const protocol::SseLeagueWarBroadCast& news) {
    showLog(logLine(news) + log_);
    if (news.type == attack && news.starcount > 0) conquer(news);
    if (WarCity* city = cityAt(news.cityindex)) city->clash();
}

void UnionFight::conquer(const protocol::SseLeagueWarBroadCast& news) {
    if (WarCity* city = cityAt(news.cityindex)) {
        city->setHolder({.league = news.leagueName, .id = news.leagueid, .level = news.leaguelv});
        city->setMaster(news.playerName, news.playerLv);
        city->setGarrison({news.uid});
    }
    WarCity* old = news.oldcityindex ? cityAt(news.oldcityindex) : nullptr;
    if (!old) return;
    if (news.isNPCCity) return old->free();
    old->setMaster(news.mastername, news.masterlv);
    old->setLeagueLevel(news.leaguelv);
    old->leave(news.uid);
}

void UnionFight::setGarrisonInfo(const protocol::SseLeagueTD& move) {
    if (WarCity* city = cityAt(move.index)) {
        city->join(move.uid);
        if (move.uid == GameData::uid) showTip("驻防成功");
    }
    WarCity* old = cityAt(move.oldindex);
    if (!old) return;
    if (move.isNPCCity) return old->free();
    old->setMaster(move.mastername, move.masterlv);
    old->leave(move.uid);
}
