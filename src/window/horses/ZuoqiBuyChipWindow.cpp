/*
 * Asks the player to choose between two ways to buy a piece. One window serves for all questions:
 * twoBtnChoiceWindow() fills it through setData() before adding it, and each filling sets the
 * texts, the height and both buttons anew. Either button closes the window and then runs its
 * action.
 */
#include "window/horses/ZuoqiBuyChipWindow.h"

#include "manager/WindowManager.h"
#include "module/HorseData.h"
#include "util/DataUtil.h"

// Height and place of the buttons are measured as drawn, before lengthen() changes them, so that
// repeated fillings don't make the window shorter and shorter.
ZuoqiBuyChipWindow::ZuoqiBuyChipWindow()
    : Window("zuoqi_buyChipWindow"), height_(child("ground").height()), buttonsY_(child("btn_left").y()) {
    name = "ZuoqiBuyChipWindow";
    closeButton();
    // With other pieces the prices shown would be wrong.
    on(HorseData::gi(), HorseData::CHIPDATAUPDATE, [this] { close(); });
}

void twoBtnChoiceWindow(ZuoqiBuyChipWindow::Choice choice) {
    const auto& window = WindowManager::single<ZuoqiBuyChipWindow>();
    window->setData(std::move(choice));
    WindowManager::gi().addWindow(window);
}

void ZuoqiBuyChipWindow::setData(Choice choice) {
    text("tf_word_1", choice.title);
    text("tf_word_2", choice.text);
    item("pic_mc", choice.id);
    text("tf_name", DataUtil::getItemDataById(choice.id)->name());
    text("tf_cashTotal", choice.total);
    lengthen(!choice.total.empty());
    text("tf_cash", choice.price);
    answer("btn_left", choice.left, std::move(choice.onLeft));
    answer("btn_chongzhi", choice.right, std::move(choice.onRight));
}

/// Without a price for all pieces the window is a line shorter.
void ZuoqiBuyChipWindow::lengthen(bool total) {
    show("totalLine", total);
    const double shorter = total ? 0 : child("totalLine").height() + 8;
    child("ground").setHeight(height_ - shorter);
    for (const auto path : {"btn_left", "btn_chongzhi"}) child(path).setY(buttonsY_ - shorter);
}

void ZuoqiBuyChipWindow::answer(std::string_view path, const std::string& label, Action action) {
    button(path, label, [this, action = std::move(action)] {
        // What follows may fill this window anew.
        const Action chosen = action;
        // Closed before the action runs: if that asks the next question in this same window, a
        // later close() would take the question away.
        close();
        if (chosen) chosen();
    });
}
