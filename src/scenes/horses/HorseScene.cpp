/*
 * Runs the travel board: a tap on a piece travels, converts spares or offers a purchase, depending
 * on where the traveller stands and how many pieces are owned. Requests go out through WebManager,
 * and the board is redrawn when HorseData reports a change, not when the request is sent. A
 * journey of ten steps is replayed from the model one step at a time, and taps on pieces are
 * ignored until it ends. The effect's place is noted before a request and used up when the effect
 * plays.
 */
#include "scenes/horses/HorseScene.h"

#include "commonUI/UIBottom.h"
#include "manager/MovieManager.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "manager/payIngots.h"
#include "module/UserData.h"
#include "module/newDay.h"
#include "scenes/horses/HorseListScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/home/NoticeInfoWindow.h"
#include "window/horses/ZuoqiBuyChipWindow.h"

namespace {

// Pieces are numbered from 1 to 16 in the model and in the clip names, while chips_ counts from 0;
// hence the "- 1" wherever a number becomes an index.
constexpr int places = 16, perLine = 4;
constexpr size_t stableSize = 60;

/// Tells from which level on one may travel, to those below it.
bool tooYoung() {
    const int level = HorseData::getMinUnlockLevel();
    if (UserData::gi().level >= level) return false;
    showTip("unlockLevelTips", {{"v1", level}});
    return true;
}

// Created at the first effect and then reused. It takes no touches, so the piece beneath it can
// still be tapped while it plays.
std::shared_ptr<BitmapMovie> makeEffect() {
    const auto effect = MovieManager::getSkillBitmapMovie("zuoqi_effectMc");
    effect->name = "effect";
    effect->frameRate = 24;
    effect->playOnce = true;
    effect->setTouchable(false);
    return effect;
}

}  // namespace

HorseScene::HorseScene() : Scene("zuoqiUI", Fit::none) {
    layOut();
    for (int pos = 1; pos <= places; pos++) chips_.emplace_back(*this, pos);
    // The handlers keep references into chips_, so they are attached in a second loop, once the
    // vector has reached its full size. Growing it later would leave them dangling.
    for (const ChipItem& chip : chips_)
        chip.mc().onTouch(rt::Touch::TAP, *this, [this, &chip] { tapped(chip); });

    text("tf_hint", Locales::Get("点击亮起的残卷，即可游历一步"));
    button("btn_help", Locales::Get("帮助"), [] { openHelp(Locales::Get("zuoqiHelp")); });
    button("btn_1", Locales::Get("转换兽魂"), [this] { convert(); });
    button("btn_2", Locales::Get("兑换坐骑"), [this] { exchange(); });
    button("btn_3", Locales::Get("游历10次"), [this] { travelFar(); });
    button("btn_4", Locales::Get("查看坐骑"), [] { ScenesManager::gi().addScene<HorseListScene>(); });

    HorseData& horses = HorseData::gi();
    const auto showQuality = [this] {
        markup("tf_info", HorseData::gi().getCurrentExchangeLevel());
        arrive(child("tf_info"));
    };
    markup("tf_info", "");
    // With current data the board is drawn at once; otherwise it stays empty until the events
    // below arrive.
    if (!horses.needRefresh) {
        fill();
        moveTraveller();
        showQuality();
    }
    on(horses, HorseData::CHIPDATAUPDATE, [this] { fill(); });
    on(horses, HorseData::CURRENTCHIP_CHANGE, [this] { moveTraveller(); });
    on(horses, HorseData::QUALITYCHANGE, showQuality);
    on(horses, HorseData::SHOWEFFECT, [this] { playEffect(); });
    // A failed journey must not leave its place behind, or a later SHOWEFFECT would play there.
    // Travelling ends here unless a step is still scheduled; in that case replay() ends it.
    WebManager::gi().onFailed<protocol::SseHorseTravel>(*this, [this] {
        needShowEffectPos_ = 0;
        if (!nextStep_) setTravelling(false);
    });
    WebManager::gi().onFailed<protocol::SseHorseBuy>(*this, [this] { needShowEffectPos_ = 0; });
    onNewOffers(*this, [this] {
        if (onStage()) HorseData::gi().getData();
    });
}

void HorseScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->resetButtons();
    HorseData::gi().getData();
}

/// High screens have higher pieces, up to a point. The picture below them stays as high as wide.
void HorseScene::layOut() {
    constexpr double most = 116;
    // Each of the four lines grows by a quarter of the extra height, at most 116. With 600 extra,
    // a quarter would be 150, so taller is 116, more is 464 and spare is 136, which is shared out
    // as margins.
    const double longer = fillSpace(), taller = std::min(longer / perLine, most), more = taller * perLine,
                 spare = longer - more;
    for (int i = 0; i < places; i++) {
        const std::string piece = numbered("item", i + 1);
        drawOut(*this, piece, 0, taller);
        shift(*this, piece, 0, i / perLine * taller + spare / 2);
    }
    drawOut(*this, "ground", 0, more);
    shift(*this, "ground", 0, spare / 2);
    for (const auto part : {"line", "tf_info", "tf_hint", "btn_help"}) shift(*this, part, 0, spare / 4);
    // The buttons lie below the board, so they move by all its growth plus three quarters of the
    // spare: 464 + 102 = 566.
    for (const auto part : {"btn_1", "btn_2", "btn_3", "btn_4"}) shift(*this, part, 0, more + spare * 3 / 4);

    rt::Node& pic = child("pic");
    const rt::Size drawn{pic.width(), pic.height()}, board{drawn.width, drawn.height + more};
    // The picture becomes a square on the board's longer side and is centred on the board, with
    // the overhang cut off evenly. A board 640 wide and 1104 high gives a side of 1104 and a cut
    // of 232 at the left and right.
    const double side = std::max(board.width, board.height);
    const rt::Point cut{(side - board.width) / 2, (side - board.height) / 2};
    pic.setWidth(side);
    pic.setHeight(side);
    pic.setPosition(pic.position() + rt::Point{0, spare / 2} - cut);
    picture("pic", "horse/horse.jpg");
    // The mask is given in the picture's own unscaled units, so the lengths on the board are
    // divided by the scale. This has to follow the loading and sizing above.
    const double x = pic.scaleX(), y = pic.scaleY();
    pic.setMask(rt::Rect{cut.x / x, cut.y / y, board.width / x, board.height / y});
}

void HorseScene::fill() {
    // Entries with a number outside the board are passed over, as they have no piece to show them.
    for (const HorseChipEntry& entry : HorseData::gi().getData())
        if (entry.id >= 1 && entry.id <= places) chips_[size_t(entry.id - 1)].setData(entry);
}

// Leaves exactly one piece selected, which tapped() takes as the traveller's place. The current
// number must lie between 1 and 16.
void HorseScene::moveTraveller() {
    const int here = HorseData::gi().curChip();
    for (int pos = 1; pos <= places; pos++)
        if (pos != here) chips_[size_t(pos - 1)].select(false);
    chips_[size_t(here - 1)].select(true);
}

// ---- Travelling ----

void HorseScene::tapped(const ChipItem& chip) {
    // The order of the tests decides the meaning of a tap: the traveller's own piece travels, a
    // piece not owned is offered for sale, a single one is kept, and of several all but one can be
    // converted. With 5 owned at a value of 10, the question names 40 souls.
    if (!chip.data() || travelling_) return;
    const HorseChipEntry place = *chip.data();
    if (UserData::gi().level < place.needLevel) return;
    if (chip.selected()) return travelOnce(place);
    if (place.count <= 0) return offerPiece(place);
    if (place.count == 1) return showTip("至少拥有两张残卷才能兑换兽魂");
    WindowManager::gi().openAlertWindow(
        {.title = Locales::Get("转化兽魂"),
         .text = Locales::Get("exchangeHorseGhostOne", {{"v1", (place.count - 1) * place.sell}}),
         .onRight = [id = place.id] { WebManager::gi().exchangeGhost({id}); },
         .right = Locales::Get("转化")});
}

void HorseScene::travelOnce(const HorseChipEntry& place) {
    // A free journey needs no silver, so a lack of it stops the player only when no free ones are
    // left.
    if (UserData::gi().gold < place.needGold && HorseData::gi().freeCount <= 0) return showTip("银两不足");
    needShowEffectPos_ = place.id;
    WebManager::gi().horseTravel(0);
}

void HorseScene::travelFar() {
    if (tooYoung() || travelling_) return;
    HorseData& horses = HorseData::gi();
    if (UserData::gi().gold < horses.getCurrentTravelGold()) return showTip("银两不足");
    // Listening starts before the request, so the answer finds the board ready to replay it.
    setTravelling(true);
    needShowEffectPos_ = horses.curChip();
    WebManager::gi().horseTravel(10);
}

/// The model leaves the steps of a travel to the board only while it listens.
void HorseScene::setTravelling(bool travelling) {
    travelling_ = travelling;
    if (travelling)
        on(HorseData::gi(), HorseData::AUTOTRAVEL, [this] { replay(); });
    else
        HorseData::gi().off(HorseData::AUTOTRAVEL, *this);
}

/// Shows the steps of the answer one after the other, then where they have led.
void HorseScene::replay() {
    constexpr double pace = 0.1;
    HorseData& horses = HorseData::gi();
    // Drops a step that is still waiting, so a second call cannot start a parallel replay. The 0
    // also tells the failure handler that nothing is scheduled.
    rt::Clock::gi().cancel(std::exchange(nextStep_, 0));
    if (horses.takeStep()) {
        nextStep_ = after(pace, [this] { replay(); });
    } else {
        // The steps are used up: the board stops listening, taps work again, and the traveller is
        // set on the final place, where the last effect plays.
        setTravelling(false);
        horses.setCurChip(horses.finalPos);
    }
    needShowEffectPos_ = horses.curChip();
    playEffect();
}

void HorseScene::playEffect() {
    if (needShowEffectPos_ == 0) return;
    // Taking the place resets it to 0, so one request gives one effect and a further SHOWEFFECT
    // does nothing.
    const rt::Node& piece = chips_[size_t(std::exchange(needShowEffectPos_, 0) - 1)].mc();
    constexpr double drawnHeight = 118;
    if (!effect_) effect_ = makeEffect();
    // Centres the effect vertically on a piece of any height: one 218 high moves it down by (218 -
    // 118) / 2 = 50.
    effect_->setPosition(piece.position() + rt::Point{0, (piece.height() - drawnHeight) / 2});
    art().add(effect_);
    effect_->gotoAndPlay(1);
}

// ---- Pieces ----

void HorseScene::offerPiece(const HorseChipEntry& place) {
    const UserData& user = UserData::gi();
    // Below the piece's VIP level the player gets just a notice with the level needed, and no way
    // to buy.
    if (user.vip < place.needVip)
        return WindowManager::gi().openAlertWindow(
            {.title = Locales::Get("购买残卷"),
             .text = Locales::Get("zuoqiBuyNeedVip", {{"v1", place.needVip}})});

    HorseData& horses = HorseData::gi();
    const int vipForAll = horses.maxVipNeed();
    // Buying all missing pieces at once takes the highest VIP level on the board; below it the
    // left button is a plain cancel.
    const bool all = user.vip >= vipForAll;
    ZuoqiBuyChipWindow::Choice choice;
    choice.id = DataUtil::HORSEFRAG * 10000 + place.id;
    choice.title = Locales::Get("购买残卷");
    choice.right = Locales::Get("购买残卷");
    // Keeps a copy of the entry, since the button is pressed after this method has returned.
    choice.onRight = [this, place] { buy(place); };
    choice.price = Locales::Get("zuoqiBuyTip", {{"v1", place.needCash}});
    if (all) {
        choice.text = Locales::Get("zuoqiVipBuyAll", {{"v1", vipForAll}});
        choice.left = Locales::Get("一键补齐");
        choice.onLeft = [this] { buyAll(); };
        choice.total = Locales::Get("zuoqiBuyAllTip", {{"v1", horses.getNeedBuy().needCash}});
    } else {
        choice.text = Locales::Get("zuoqiVipBuy", {{"v1", place.needVip}});
        choice.left = Locales::Get("取消");
    }
    twoBtnChoiceWindow(std::move(choice));
}

void HorseScene::buy(const HorseChipEntry& place) {
    payIngots(place.needCash, "horseBuyChip", [&] {
        // Set inside the callback, so a payment that does not go through leaves no effect waiting.
        needShowEffectPos_ = place.id;
        WebManager::gi().horseBuy({place.id});
    });
}

void HorseScene::buyAll() {
    // Read anew at the press, so price and pieces come from the same list, whatever has changed
    // since the window opened.
    const HorseData::Missing missing = HorseData::gi().getNeedBuy();
    payIngots(missing.needCash, "horseBuyChipAll", [&] { WebManager::gi().horseBuy(missing.chipsId); });
}

void HorseScene::convert() {
    if (tooYoung()) return;
    if (HorseData::gi().getExchangableChips().empty()) return showTip("没有可用的残卷");
    WindowManager::gi().openAlertWindow(
        {.title = Locales::Get("转化兽魂"),
         .text = Locales::Get("exchangeHoreGhostAll", {{"v1", HorseData::gi().getExchangableGhostTotal()}}),
         .onRight =
             [] {
                 // Asked again on confirming, because the spare pieces may have changed while the
                 // question was open.
                 const std::vector<int> spare = HorseData::gi().getExchangableChips();
                 if (!spare.empty()) WebManager::gi().exchangeGhost(spare);
             },
         .right = Locales::Get("确定")});
}

void HorseScene::exchange() {
    if (tooYoung()) return;
    // The comparison is strict: with 60 horses an exchange still goes out, with 61 it is refused.
    if (HorseData::gi().horses().size() > stableSize)
        return showTip("主公，您拥有的坐骑太多啦，快去出售坐骑吧！");
    if (HorseData::gi().getOwnChips().empty()) return showTip("没有可用的残卷");
    WebManager::gi().exchangeHorse();
}
