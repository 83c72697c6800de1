// Stands in for the dialog that a phone would show.

#include <deque>

#include "app/GameData.h"
#include "extensions/NativeAlert.h"
#include "runtime/Shape.h"
#include "runtime/Stage.h"
#include "uiComponent/View.h"
#include "uiComponent/fitText.h"

namespace {

// Keeps the dialogs in a queue whose front is the one on screen; shade_ holds its nodes until it
// is answered.
class PracticeAlert : public NativeAlert, public rt::Owner {
public:
    bool offered() const override { return true; }

    void show(Dialog dialog) override {
        dialogs_.push_back(std::move(dialog));
        // A size of 1 means that nothing was showing. Otherwise answer brings this dialog up when
        // its turn comes.
        if (dialogs_.size() == 1) showFirst();
    }

private:
    void showFirst() {
        const Dialog& dialog = dialogs_.front();
        const rt::Size screen = rt::Stage::gi().size();
        auto& shade = rt::Stage::gi().make<rt::Node>();
        shade.name = "NativeAlert";
        shade.make<rt::Shape>(rt::Rect{0, 0, screen.width, screen.height}, rt::Color::rgb(0, 0.55f));
        shade_ = shade.shared_from_this();

        View& box = shade.make<View>("device_alert");
        box.text("tf_word_1", dialog.title);
        fitText(box.text("tf_word_2"), dialog.message);
        box.frame("buttons", dialog.second ? 2 : 1);
        arm(box, "buttons.btn_chongzhi", dialog.first);
        if (dialog.second) arm(box, "buttons.btn_left", *dialog.second);
        // Scales the box with the screen: 1280 across for a design of 960 gives 4/3. The centring
        // below needs the size after scaling.
        box.setScale(screen.width / GameData::design.width);
        box.setPosition({(screen.width - box.width()) / 2, (screen.height - box.height()) / 2});
    }

    void arm(View& box, std::string_view path, const Button& button) {
        // The action is copied, because answer removes the dialog from the queue before running
        // it.
        box.button(path, button.label, [this, action = button.action] { answer(action); });
    }

    void answer(std::function<void()> action) {
        if (!shade_) return;
        // Its button has more to do.
        rt::after(*this, 0, [kept = shade_] {});
        std::exchange(shade_, {})->detach();
        dialogs_.pop_front();
        if (!dialogs_.empty()) showFirst();
        // Runs last, on a settled queue: a dialog that the action shows appears at once if none is
        // waiting, or else joins the end. A button without an action just closes the box.
        if (action) action();
    }

    std::deque<Dialog> dialogs_;
    std::shared_ptr<rt::Node> shade_;
};

}  // namespace

NativeAlert& NativeAlert::gi() {
    static auto& alert = *new PracticeAlert;
    return alert;
}
