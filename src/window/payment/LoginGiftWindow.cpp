#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/MailsData.h"
#include "module/PayData.h"
#include "util/Chance.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/payment/GiftWindows.h"

namespace {

constexpr int cardCount = 9, dayCount = 3;
constexpr double halfTurn = 0.3;

class LoginGiftWindow : public Window {
public:
    LoginGiftWindow() : Window("login_gift_ui"), left_(PayData::gi().maxGiftCount - PayData::gi().giftCount) {
        name = "LoginGiftWindow";
        text("title", Locales::Get("登录有礼"));
        text("des_tf", Locales::Get("连续登入多一天,就多一次(最多三次)"));
        for (const auto& [path, words] :
             {std::pair{"const_one", "一次"}, {"const_two", "二次"}, {"const_three", "三次"}})
            text(path, Locales::Get(words));
        for (int day = 1; day <= dayCount; day++)
            frame(numbered("day_", day), day <= PayData::gi().loginDay ? 1 : 2);
        for (int card = 0; card < cardCount; card++) tap(path(card), [this, card] { pick(card); });
        button("close", [this] { finish(); });
        button("btn_close", Locales::Get("关闭"), [this] { finish(); });
        hide("btn_close");
        layOutWon();
        on(PayData::gi(), PayData::GIFT_WON,
           [this](const rt::ParamEvent& event) { answered(*event.get<protocol::loginGift>()); });
    }

protected:
    // New features are announced only after the gift.
    void shown() override { DataUtil::loginGiftOpen++; }
    void hidden() override { DataUtil::loginGiftOpen--; }

private:
    enum class Card { covered, asked, open };

    static std::string path(int card) { return numbered("item_", card + 1); }

    /// What was won earlier today lies open already, anywhere.
    void layOutWon() {
        for (const protocol::loginGift& gift : PayData::gi().gifts) {
            const std::vector<int> free = covered();
            if (free.empty()) return;
            const int card = anyOf(free);
            cards_[size_t(card)] = Card::open;
            showFace(card, gift.itemindex, gift.itemcount, true);
        }
    }

    std::vector<int> covered() const {
        std::vector<int> free;
        for (int card = 0; card < cardCount; card++)
            if (cards_[size_t(card)] == Card::covered) free.push_back(card);
        return free;
    }

    void pick(int card) {
        if (left_ <= 0 || cards_[size_t(card)] != Card::covered) return;
        cards_[size_t(card)] = Card::asked;
        asked_.push_back(card);
        WebManager::gi().callSceLoginGift();
    }

    void answered(const protocol::loginGift& won) {
        if (asked_.empty()) return;
        const int card = asked_.front();
        asked_.erase(asked_.begin());
        left_--;
        turning_++;
        turn(card, won.itemindex, won.itemcount, true, [this] {
            if (--turning_ == 0 && left_ <= 0) revealRest();
        });
    }

    void turn(int card, int id, int count, bool won, Action done) {
        cards_[size_t(card)] = Card::open;
        rt::Node& node = child(path(card));
        tween(node, halfTurn).scaleX(0).done([this, &node, card, id, count, won, done = std::move(done)] {
            showFace(card, id, count, won);
            tween(node, halfTurn).scaleX(1).done(done);
        });
    }

    void showFace(int card, int id, int count, bool won) {
        const std::string face = path(card) + ".item_mc";
        const bool soul = DataUtil::getType(id) == DataUtil::SOUL;
        hide(path(card) + ".back");
        show(face);
        item(face + ".ico_mc", id);
        text(face + ".num_txt", count > 1 || soul ? "×" + DataUtil::translateNum(count) : "");
        show(face + ".mask_mc", !won);
    }

    /// What else there was to win, only to be seen.
    void revealRest() {
        std::vector<protocol::loginItem> pool = PayData::gi().items;
        for (const int card : covered()) {
            if (pool.empty()) break;
            const auto other = pool.begin() + std::ptrdiff_t(oneOf(pool.size()));
            const int least = other->mincount, most = std::max(least, other->maxcount - 1);
            turn(card, other->itemindex, DataUtil::randomBetweenInt(least, most), false, {});
            pool.erase(other);
        }
        show("btn_close");
    }

    void finish() {
        close();
        MailsData::gi().loadMail();
    }

    std::array<Card, cardCount> cards_{};
    /// Cards that wait for their answer, the oldest first.
    std::vector<int> asked_;
    int left_, turning_ = 0;
};

}  // namespace

void openLoginGiftWindow() {
    WindowManager& windows = WindowManager::gi();
    if (windows.current<LoginGiftWindow>()) return;
    windows.addWindow(std::make_shared<LoginGiftWindow>(), true);
    DataUtil::dailyFirstLogin = true;
}
