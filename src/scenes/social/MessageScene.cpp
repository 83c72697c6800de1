/*
 * Shows one of four lists of letters in one grid. open() keeps the tab's number, and current()
 * builds the rows from the list of that number, then reports that list to MailsData. A change of
 * the mail runs current() alone, so the tab stays and the rows do not arrive anew.
 */
#include "scenes/social/MessageScene.h"

#include "commonUI/UIBottom.h"
#include "commonUI/social/MailItem.h"
#include "manager/UIManager.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

namespace {

// One number serves all three arrays, so a new tab needs an entry in each, at the same place.
constexpr std::string_view tabs[] = {"label1", "label2", "label3", "label4"};
constexpr std::string_view labels[] = {"所有", "战斗", "好友", "系统"};
constexpr MailsData::Mails MailsData::* mails[] = {&MailsData::mailList, &MailsData::battleMail,
                                                   &MailsData::friendMail, &MailsData::systemMail};

}  // namespace

MessageScene::MessageScene() : Scene("chuanshu_ui", Fit::none) {
    lengthen(*this, fillSpace());
    for (size_t i = 0; i < std::size(tabs); i++)
        tab(tabs[i], Locales::Get(labels[i]), [this, i] { open(i); });
    // The two sample rows give the gap: at 100 and 200, with a height of 90, it is 10.
    const rt::Node &first = child("msg_1"), &second = child("msg_2");
    grid("_mask") = {
        .start = first.position(), .offset = {0, second.y() - first.y() - first.height()}, .stacked = true};
    list("_mask").sayWhenEmpty(Locales::Get("还没有书信"));
    on(MailsData::gi(), MailsData::MAILCHANGE, [this] {
        if (onStage()) current();
    });
}

void MessageScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->resetButtons();
    open(0);
}

void MessageScene::hidden() { list("_mask").clear(); }

void MessageScene::open(size_t chosen) {
    tab_ = chosen;
    chooseTab(*this, tabs, chosen);
    current();
    arriveInTurn(list("_mask").getNode());
}

void MessageScene::current() {
    const MailsData::Mails& chosen = MailsData::gi().*mails[tab_];
    list<MailItem>("_mask", chosen);
    MailsData::gi().listed(chosen);
}
