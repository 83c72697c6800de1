/*
 * Runs the war map: cities to tap, the league's bonuses, the counts of actions left and a log of
 * news. The constructor fits the drawing to the screen, ties map places to table rows and sets up
 * the listeners. At each showing it draws what UnionData already holds and then asks for the state
 * of the war; WAR_LOADED redraws it all, while smaller events redraw just their own part. The
 * phase in UnionData decides what is visible and what a tap on a city opens. Leaving the screen
 * stops running clashes.
 */
#include "scenes/union/fight/UnionFight.h"

#include "app/GameData.h"
#include "commonUI/union/LogLine.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "module/UnionData.h"
#include "module/newDay.h"
#include "runtime/Report.h"
#include "scenes/union/UnionHome.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/union/SiegeWindows.h"
#include "window/union/UnionFightInfo.h"

namespace {

constexpr double newsGap = 4;

std::string line(std::string_view label, const std::string& value) {
    return Locales::Get(label) + " " + colored("#ffffff", value);
}

void openCity(int id) {
    const UnionData& league = UnionData::gi();
    // A tap opens the siege window or the bandit window by phase; before the phase is known it
    // opens nothing.
    if (league.phase == UnionData::SIEGE) openGongChengTip(league.city(id));
    if (league.phase == UnionData::PREPARATION) openJiaofeiTip(id);
}

}  // namespace

UnionFight::UnionFight() : Scene("unionfight", Fit::none), map_(std::make_shared<View>("unionfight_map")) {
    growWithScreen();
    ScrollContainer& view = list("_mask");
    view.addItem(map_, view.view().x, view.view().y);
    const double hidden = map_->height() - view.view().height;
    // Starts a third of the way down what does not fit: a map 900 high in a view of 600 hides 300,
    // so it begins at -100.
    view.setPosition(0, -hidden / 3);
    layCities();

    button("back", Locales::Get("返回"), [] { ScenesManager::gi().addScene<UnionHome>(); });
    button("btn", openUnionFightInfo);
    button("guwu", [] { WebManager::gi().unionExcite(); });
    child("cost").setTouchable(false);
    listen();
}

/// As wide as the display allows; the map gets all the height that is left.
void UnionFight::growWithScreen() {
    const rt::Point screen = GameData::gamesize;
    // The smaller ratio lets the whole design fit. For a design of 640 by 960 on a screen of 1280
    // by 2400 the scale is 2, and longer is 2400 / 2 - 960 = 240. On 1600 by 1920 the scale is
    // again 2, longer is 0, and the drawing is moved 160 to the right to be centred.
    const double scale = std::min(screen.x / GameData::design.width, screen.y / GameData::design.height);
    art().setScale(scale);
    art().setX((screen.x - GameData::design.width * scale) / 2);
    const double longer = screen.y / scale - GameData::design.height;
    drawOut(*this, "_mask", 0, longer);
    for (const std::string_view part : {"foot", "log", "back", "btn", "guwu", "cost"})
        shift(*this, part, 0, longer);
}

/// The table may be newer than the map.
void UnionFight::layCities() {
    const auto rows = UnionData::getCityArray();
    // Places are numbered from 0 without gaps; the first missing name ends the loop. Places beyond
    // the table's rows are hidden and get neither slot nor button.
    for (size_t i = 0; map_->find(numbered("chengchi", i)); i++) {
        const std::string place = numbered("chengchi", i);
        map_->show(place, i < rows.size());
        if (i >= rows.size()) continue;
        const int id = rows[i]->number("id");
        cities_.emplace_back(*map_, place, id);
        map_->button(place, [id] { openCity(id); });
    }
    // With 10 places and 12 rows, 2 cities cannot be shown; this is reported and the rest work on.
    if (cities_.size() < rows.size())
        rt::report("the war's map has no place for " + std::to_string(rows.size() - cities_.size()) +
                   " cities");
}

/// Only while it is shown: it draws everything anew when it comes back.
void UnionFight::listen() {
    UnionData& league = UnionData::gi();
    const auto whileShown = [&](std::string_view event, auto fn) {
        // The handler holds its own copy of fn, because the helper and its arguments are gone once
        // the constructor ends.
        on(league, event, [this, fn](const rt::ParamEvent& told) {
            if (onStage()) fn(told);
        });
    };
    whileShown(UnionData::WAR_LOADED, [this](const auto&) {
        setData();
        openBuff();
    });
    whileShown(UnionData::CITIES, [this](const auto&) { showCities(); });
    whileShown(UnionData::BUFFS, [this](const auto&) { showBuffs(); });
    whileShown(UnionData::WAR_NEWS, [this](const rt::ParamEvent& news) { warBroadCast(*news.get<int>()); });
    league.onReply<protocol::SseLeagueTD>(*this, [this](const protocol::SseLeagueTD& move) {
        // The reply names who moved; just the player's own move earns the tip.
        if (onStage() && move.uid == GameData::uid) showTip("驻防成功");
    });
    league.onReply<protocol::SseLeagueExcite>(*this, [this](const auto&) {
        if (onStage()) showTip("鼓舞成功，全属性增加");
    });
    // Redrawn at each tick, so waiting times run down without asking the server.
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] { showCounts(); });
    // News may have got lost with the line, and a new day brings new fights.
    onNewOffers(*this, [this] {
        if (onStage()) WebManager::gi().unionWarLoad();
    });
}

void UnionFight::shown() {
    UIManager::gi().battleMode(*this, true);
    // Draws from what is already known so that the screen is not blank or stale in layout until
    // the reply comes.
    setData();
    WebManager::gi().unionWarLoad();
}

void UnionFight::hidden() {
    // A clash changes the shared clock's frame rate, so it must not be left running when the
    // screen goes.
    for (CitySlot& city : cities_) city.endClash();
    UIManager::gi().battleMode(*this, false);
}

// ---- The state of the war ----

void UnionFight::setData() {
    constexpr std::string_view phases[] = {"", "备战期", "攻城期"};
    const UnionData::Phase phase = UnionData::gi().phase;
    // The phase is the index, so the words must stay in the order of the enum: unknown,
    // preparation, siege.
    text("log.tf_type", Locales::Get(phases[phase]));
    show("log.seal", phase != UnionData::UNKNOWN);
    for (const auto part : {"guwu", "cost"}) show(part, phase == UnionData::SIEGE);
    showCities();
    showBuffs();
    showCounts();
    showNews();
}

void UnionFight::showCities() {
    for (CitySlot& city : cities_) city.update();
}

void UnionFight::showBuffs() {
    constexpr std::string_view fields[] = {"tf_hp", "tf_atk", "tf_def", "tf_zhi"};
    const UnionData& league = UnionData::gi();
    // The league's cheering is written after each bonus and not added to it: a bonus of 20 with
    // excite 10 reads "20% +10%", and with excite 0 just "20%".
    const std::string cheers = league.excite ? " +" + std::to_string(league.excite) + "%" : "";
    for (size_t i = 0; i < std::size(fields); i++)
        text(fields[i],
             league.phase == UnionData::UNKNOWN ? "" : std::to_string(league.buffList[i]) + "%" + cheers);
}

void UnionFight::openBuff() {
    const UnionData& league = UnionData::gi();
    // Offers the choice of stars only in a siege, with stars left to spend and at least one bonus
    // still below its limit. It is asked after a load, not at each change of the bonuses.
    if (league.phase == UnionData::SIEGE && league.star > 0 &&
        std::ranges::min(league.buffList) < UnionData::mostBuff)
        openSelectStar();
}

// ---- Time ----

void UnionFight::showCounts() {
    const UnionData& league = UnionData::gi();
    if (league.phase == UnionData::SIEGE) {
        showCount("log.tf_txt1", "剩余攻城次数", league.count1, "下次攻城", league.cd1);
        showCount("log.tf_txt2", "剩余征税次数", league.count2, "下次征税", league.cd2);
    } else {
        // This branch also runs while the phase is unknown, which does no harm to the view as both
        // fields are hidden below.
        showCount("log.tf_txt1", "剩余剿匪次数", league.count1, "下次剿匪", league.cd1);
        markup("log.tf_txt2", line("得星数", std::to_string(league.star)));
    }
    for (const auto field : {"log.tf_txt1", "log.tf_txt2"}) show(field, league.phase != UnionData::UNKNOWN);
}

void UnionFight::showCount(std::string_view field, std::string_view left, int count, std::string_view next,
                           const Wait& wait) {
    const int seconds = wait.left();
    // A wait still running takes the place of the count; once it is down to 0 the number of
    // actions left is shown.
    markup(field,
           seconds ? line(next, TimerData::changeTimeFormat(seconds)) : line(left, std::to_string(count)));
}

// ---- News ----

void UnionFight::showNews() {
    const UnionData& league = UnionData::gi();
    list("log.info").clear();
    // Runs from the oldest news to the newest at index 0, since addNews puts each on top. The test
    // comes before the decrement takes effect, so the unsigned index ends cleanly at 0 and an
    // empty list is skipped.
    for (size_t i = league.warNews.size(); i-- > 0;) addNews(league.warNews[i]);
    show("log.peace", league.warNews.empty() && league.phase == UnionData::PREPARATION);
    show("log.quiet", league.warNews.empty() && league.phase == UnionData::SIEGE);
}

/// On top; who has scrolled down keeps the line that he is reading.
void UnionFight::addNews(std::string_view words) {
    ScrollContainer& log = list("log.info");
    rt::Node& lines = log.getNode();
    // Lines are appended as children though they appear on top, so the front child is the oldest.
    // It goes before the new one is added, which keeps the log within mostNews.
    if (size_t(lines.childCount()) >= UnionData::mostNews) lines.children().front()->detach();
    const auto news = std::make_shared<NewsLine>();
    news->setData(words);
    const double room = news->height() + newsGap;
    // Pushes the older lines down by the height of the new one and the gap, which frees the top
    // place.
    log.moveItems(0, 0, room);
    log.addItem(news, log.view().x, log.view().y);
    // At the top nothing needs correcting: the new line is simply seen.
    if (lines.y() >= 0) return;
    log.setPosition(0, std::max(lines.y() - room, log.view().height - lines.height()));
}

void UnionFight::warBroadCast(int cityId) {
    hide("log.peace");
    hide("log.quiet");
    // Relies on UnionData having put the news at the front before it tells the event; the list
    // must not be empty here.
    addNews(UnionData::gi().warNews.front());
    // A city without a place on the map matches no slot, so its news is logged without a clash.
    for (CitySlot& city : cities_)
        if (city.id == cityId) city.clash();
}
