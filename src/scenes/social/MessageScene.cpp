#include "scenes/social/MessageScene.h"

#include "commonUI/UIBottom.h"
#include "commonUI/social/MailItem.h"
#include "manager/UIManager.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

namespace {

struct Tab {
    std::string_view clip, label;
    MailsData::Mails MailsData::*mails;
};
constexpr Tab tabs[] = {{"label1", "所有", &MailsData::mailList},
                        {"label2", "战斗", &MailsData::battleMail},
                        {"label3", "好友", &MailsData::friendMail},
                        {"label4", "系统", &MailsData::systemMail}};

}  // namespace

MessageScene::MessageScene() : Scene("chuanshu_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, longer);
    for (size_t i = 0; i < std::size(tabs); i++)
        tab(tabs[i].clip, Locales::Get(tabs[i].label), [this, i] { open(i); });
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
    MailsData::gi().newMailNum = 0;
}

void MessageScene::hidden() { list("_mask").clear(); }

void MessageScene::open(size_t chosen) {
    tab_ = chosen;
    for (const Tab& each : tabs) button(each.clip).changeButtonMode(BaseButton::BTNMODE_UP);
    button(tabs[chosen].clip).changeButtonMode(BaseButton::BTNMODE_DOWN);
    current();
    arriveInTurn(list("_mask").getNode());
}

void MessageScene::current() { list<MailItem>("_mask", MailsData::gi().*tabs[tab_].mails); }
