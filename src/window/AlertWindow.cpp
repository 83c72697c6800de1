/*
 * Shows one prompt at a time on one of two panels, which are both built once and used again for
 * each alert. `show` stores the alert, swaps the panel in and binds its buttons to `answer`. The
 * plain panel is then stretched around its message by `fit`, while the recharge panel keeps its
 * size, scrolls its text and lists rewards.
 */
#include "window/AlertWindow.h"

#include "module/PayData.h"
#include "uiComponent/letScroll.h"
#include "util/Locales.h"

namespace {

/// A panel grows no higher than the lowest screen, so that its buttons can always be reached.
constexpr int highest = 880;

double heightOf(const View& panel, std::string_view path) { return panel.child(path).height(); }

}  // namespace

AlertWindow::AlertWindow()
    : plain_(std::make_shared<View>("tishikuang_ui")), recharge_(std::make_shared<View>("chongzhi_ui")) {
    name = "AlertWindow";
    // Measured before the first `fit` moves anything; the values follow the order of the fields in
    // `Drawn`.
    drawn_ = {heightOf(*plain_, "bg"),           plain_->child("tf_word_2").y(),
              heightOf(*plain_, "tf_word_2"),    plain_->child("btn_left").y(),
              plain_->child("btn_chongzhi").y(), heightOf(*recharge_, "tf_word_2")};
    recharge_->text("const_title", Locales::Get("首次充值奖励"));
}

void AlertWindow::show(Alert alert) {
    alert_ = std::move(alert);
    const auto& panel = alert_.type == 0 ? plain_ : recharge_;
    // Only the panel in use counts for the size of the window.
    removeAll();
    add(panel);

    panel->text("tf_word_1", alert_.title);
    panel->markup("tf_word_2", alert_.text);
    panel->button("btn_chongzhi", alert_.right, [this] { answer(alert_.onRight); });
    panel->button("btn_left", alert_.left, [this] { answer(alert_.onLeft); });
    if (panel->find("btn_close")) panel->button("btn_close", [this] { close(); });
    if (panel == plain_) return fit();
    letScroll(panel->text("tf_word_2"), drawn_.shortText);
    itemHandler(*panel, "item_mc");
}

void AlertWindow::itemHandler(View& view, const std::string& row) {
    const auto& rewards = PayData::rewards();
    const int count = std::min(4, int(rewards.size()));
    // The frame counts down as rewards go up: four give frame 1, one gives frame 4, and none is
    // held at 4 as well.
    view.frame(row, std::clamp(5 - count, 1, 4));
    for (int i = 0; i < count; ++i) {
        const std::string number = std::to_string(i + 1);
        view.text(row + ".tf_item_" + number, rewards[size_t(i)].name);
        view.item(row + ".ico_daoju_" + number, rewards[size_t(i)].value, true);
    }
}

// `action` refers into `alert_`, which another `show` overwrites, so a copy is run. Closing comes
// first, or it would close the prompt that the action has just opened.
void AlertWindow::answer(const Action& action) {
    // The action may open the prompt again.
    const Action chosen = action;
    close();
    if (chosen) chosen();
}

// With 100 drawn for the text, a message needing 160 makes the ground 60 higher and moves both
// buttons down by 60. One needing 60 leaves the ground alone and starts 20 lower. The clamp relies
// on a drawn ground no higher than `highest`.
void AlertWindow::fit() {
    rt::TextField& message = plain_->text("tf_word_2");
    const int needed = int(message.textHeight() + 10) - int(drawn_.text);
    const int more = std::clamp(needed, 0, highest - int(drawn_.ground));
    // A short message stands halfway down its room.
    const int above = std::max(0, -needed / 2);
    message.setY(drawn_.top + above);
    letScroll(message, drawn_.text + more - above);
    plain_->child("bg").setHeight(drawn_.ground + more);
    plain_->child("btn_left").setY(drawn_.left + more);
    plain_->child("btn_chongzhi").setY(drawn_.right + more);
}
