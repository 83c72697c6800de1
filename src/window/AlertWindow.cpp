#include "window/AlertWindow.h"

#include "commonUI/recharge/showFirstRecharge.h"
#include "util/Locales.h"

namespace {

/// A panel grows no higher than the lowest screen, so that its buttons can always be reached.
constexpr int highest = 880;

double heightOf(const View& panel, std::string_view path) { return panel.child(path).height(); }

}  // namespace

AlertWindow::AlertWindow()
    : plain_(std::make_shared<View>("tishikuang_ui")), recharge_(std::make_shared<View>("chongzhi_ui")) {
    name = "AlertWindow";
    drawn_ = {heightOf(*plain_, "bg"), heightOf(*plain_, "tf_word_2"), plain_->child("btn_left").y(),
              plain_->child("btn_chongzhi").y()};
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
    panel == plain_ ? fit() : showFirstRecharge(*panel, "item_mc");
}

void AlertWindow::answer(const Action& action) {
    // The action may open the prompt again.
    const Action chosen = action;
    close();
    if (chosen) chosen();
}

void AlertWindow::fit() {
    rt::TextField& message = plain_->text("tf_word_2");
    const int more =
        std::clamp(int(message.textHeight() + 10) - int(drawn_.text), 0, highest - int(drawn_.ground));
    message.setHeight(drawn_.text + more);
    plain_->child("bg").setHeight(drawn_.ground + more);
    plain_->child("btn_left").setY(drawn_.left + more);
    plain_->child("btn_chongzhi").setY(drawn_.right + more);
}
