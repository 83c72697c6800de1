// Stands in for the store, which only its own devices have: a card that says so, the edition's account, and
// payments that go straight to the practice server.

#include "app/Edition.h"
#include "app/GameData.h"
#include "extensions/StoreKit.h"
#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/Http.h"
#include "runtime/Stage.h"
#include "runtime/TextField.h"

namespace {

// Answers init, login and payment through tell, and only after the call has returned. Login and
// payment first show a card for a moment.
class PracticeStore : public StoreKit, public rt::Owner {
public:
    void Qh360Init(const Setup& setup) override {
        // Kept because payments go to the address in it, so init has to come before the first
        // payment.
        setup_ = setup;
        rt::after(*this, 0, [this] { tell(INIT); });
    }

    void Qh360LogIn(bool, bool) override {
        const Edition::Store& store = Edition::gi().store;
        // An account without a user id is refused each time and does not advance the counter.
        // Otherwise, with refusals at 2, the first two logins fail and the third succeeds.
        const bool refused = store.userId.empty() || logins_++ < store.refusals;
        show(refused ? "登录已取消" : store.userName + "\n正在登录", [this, refused, store] {
            refused ? tell(LOGIN) : tell(LOGIN, Account{store.userId, store.userName, store.token});
        });
    }

    void Qh360Pay(const Payment& payment) override {
        // While a card is up a further payment is dropped, and no PAY follows for it.
        if (card_ && card_->onStage()) return;
        const int fen = std::atoi(payment.amount.c_str());
        // Adding 100 and cutting the first digit keeps the leading zero: 1205 fen gives 105, then
        // "05", and the card reads 12.05.
        const std::string cents = std::to_string(100 + fen % 100).substr(1);
        show("支付 " + std::to_string(fen / 100) + "." + cents + " 元\n演练，不会收费", [this, payment] {
            // PAY is told when the request ends, whatever the reply holds.
            const auto told = [this](const rt::Http::Reply&) { tell(PAY); };
            rt::Http::gi().send(*this, {.url = setup_.paymentAddress,
                                        .variables = {{"uid", payment.userId},
                                                      {"itemId", payment.productId},
                                                      {"amount", payment.amount}},
                                        .onEnd = told});
        });
    }

    void Qh360ExitGame() override {}

private:
    /// Takes all taps while it is there.
    void show(const std::string& text, std::function<void()> done) {
        const rt::Size screen = rt::Stage::gi().size();
        card_ = std::make_shared<rt::Node>();
        card_->name = "PracticeStore";
        card_->setHitArea(rt::Rect{0, 0, screen.width, screen.height});
        auto& art = card_->make<rt::Clip>("practiceStore");
        art.child<rt::TextField>("tf_info").setText(text);
        art.setScale(screen.width / GameData::design.width);
        art.setPosition({(screen.width - art.width()) / 2, screen.height * 0.42});
        rt::Stage::gi().add(card_);
        // The timer holds its own card, so it removes the right one even if card_ has been
        // replaced meanwhile.
        rt::after(*this, 1.2, [card = card_, done = std::move(done)] {
            // Detached before done runs, so that a payment started by a listener is not turned
            // away by the check in Qh360Pay.
            card->detach();
            done();
        });
    }

    Setup setup_;
    int logins_ = 0;
    std::shared_ptr<rt::Node> card_;
};

}  // namespace

StoreKit& StoreKit::gi() {
    static auto& store = *new PracticeStore;
    return store;
}
