/*
 * A game of nine cards, played against answers from the server. A tap makes a covered card an
 * asked one and queues it; each answer reaches showSelectItem(), which opens the card at the head
 * of the queue. When no turns are left and the last card has finished turning, revealRest() opens
 * the others with prizes that were missed. cards_, asked_ and left_ must change together, as taps
 * and answers may overlap.
 */
#include "window/payment/LoginGiftWindow.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/MailsData.h"
#include "module/PayData.h"
#include "uiComponent/writeCaptions.h"
#include "util/Chance.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"

namespace {

constexpr int dayCount = 3;
// The time for narrowing a card to nothing, and again for widening it, so a whole turn takes 0.6.
constexpr double halfTurn = 0.3;

std::string pathOf(int card) { return numbered("item_", card + 1); }

}  // namespace

void openLoginGiftWindow() {
    WindowManager& windows = WindowManager::gi();
    if (windows.find<LoginGiftWindow>()) return;
    // Only the window takes taps.
    windows.addWindow(std::make_shared<LoginGiftWindow>(), true);
    DataUtil::dailyFirstLogin = true;
}

LoginGiftWindow::LoginGiftWindow()
    : Window("login_gift_ui"), left_(PayData::gi().maxGiftCount - PayData::gi().giftCount) {
    name = "LoginGiftWindow";
    MoviClipUtil::goToPlatFormFrame(clip("title"));
    writeCaptions(*this, {{"des_tf", "连续登入多一天,就多一次(最多三次)"},
                          {"const_one", "一次"},
                          {"const_two", "二次"},
                          {"const_three", "三次"}});
    for (int day = 1; day <= dayCount; day++)
        frame(numbered("day_", day), day <= PayData::gi().loginDay ? 1 : 2);
    // No card is open yet, so all nine get a tap; pick() later ignores those that layOutWon()
    // opens.
    for (const int card : faceDown()) tap(pathOf(card), [this, card] { pick(card); });
    button("close", [this] { finish(); });
    button("btn_close", Locales::Get("关闭"), [this] { finish(); });
    hide("btn_close");
    layOutWon();
}

// New features are announced only after the gift.
void LoginGiftWindow::shown() { DataUtil::loginGiftOpen++; }
void LoginGiftWindow::hidden() { DataUtil::loginGiftOpen--; }

/// What was won earlier today lies open already, anywhere.
void LoginGiftWindow::layOutWon() {
    for (const protocol::loginGift& gift : PayData::gi().gifts) {
        // Asked anew for each gift, so that two gifts never land on one card.
        const std::vector<int> free = faceDown();
        if (free.empty()) return;
        const int card = anyOf(free);
        cards_[size_t(card)] = Card::open;
        showFace(card, gift.itemindex, gift.itemcount, Fate::wonEarlier);
    }
}

std::vector<int> LoginGiftWindow::faceDown() const {
    std::vector<int> down;
    for (size_t card = 0; card < cards_.size(); card++)
        if (cards_[card] != Card::open) down.push_back(int(card));
    return down;
}

void LoginGiftWindow::pick(int card) {
    // A card that is asked or open can't be asked again. left_ falls with the answer, not with the
    // tap.
    if (left_ <= 0 || cards_[size_t(card)] != Card::covered) return;
    cards_[size_t(card)] = Card::asked;
    asked_.push_back(card);
    WebManager::gi().callSceLoginGift();
}

void LoginGiftWindow::showSelectItem(int id, int count) {
    if (asked_.empty()) return;
    // The answer names no card, so order decides: after taps on cards 4 and 7, the first answer
    // opens 4.
    const int card = asked_.front();
    asked_.erase(asked_.begin());
    left_--;
    turning_++;
    turn(card, id, count, Fate::won, [this] {
        // left_ may reach 0 while several cards still turn. With two turning, the first to end
        // leaves turning_ at 1, and only the second reveals the rest.
        if (--turning_ == 0 && left_ <= 0) revealRest();
    });
}

void LoginGiftWindow::turn(int card, int id, int count, Fate fate, Action done) {
    // Marked before the movement starts, so that faceDown() leaves out a card that is still
    // turning.
    cards_[size_t(card)] = Card::open;
    rt::Node& node = child(pathOf(card));
    tween(node, halfTurn).scaleX(0).done([this, &node, card, id, count, fate, done = std::move(done)] {
        // The face is changed while the card has no width, so the change is not seen.
        showFace(card, id, count, fate);
        tween(node, halfTurn).scaleX(1).done(done);
    });
}

void LoginGiftWindow::showFace(int card, int id, int count, Fate fate) {
    const std::string face = pathOf(card) + ".item_mc";
    // Souls always show their count. Of other things, five won now show 5, but five won earlier
    // and a single one show nothing.
    const bool counted = DataUtil::getType(id) == DataUtil::SOUL || (count > 1 && fate != Fate::wonEarlier);
    hide(pathOf(card) + ".back");
    show(face);
    item(face + ".ico_mc", id);
    if (DataUtil::getType(id) == DataUtil::ITEM) frame(face + ".ico_mc", 1);
    text(face + ".num_txt", counted ? std::to_string(count) : "");
    show(face + ".mask_mc", fate == Fate::missed);
}

/// What else there was to win, only to be seen.
void LoginGiftWindow::revealRest() {
    // Cards still waiting are turned over below as well, so a late answer must find the queue
    // empty.
    asked_.clear();
    // A copy, because each prize shown is taken out of it and PayData must keep its list.
    std::vector<protocol::loginItem> pool = PayData::gi().items;
    for (const int card : faceDown()) {
        if (pool.empty()) break;
        const auto other = pool.begin() + std::ptrdiff_t(oneOf(pool.size()));
        // For counts from 2 to 5 this adds randomBelow(3) to 2; a maximum below the minimum gives
        // a range of 0. It is read before the erase, which ends the iterator.
        const int count = other->mincount + int(randomBelow(std::max(0, other->maxcount - other->mincount)));
        turn(card, other->itemindex, count, Fate::missed, {});
        pool.erase(other);
    }
    hide("tf_hint");
    show("btn_close");
}

void LoginGiftWindow::finish() {
    close();
    MailsData::gi().loadMail();
}
