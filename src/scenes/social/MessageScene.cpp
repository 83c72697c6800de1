#include "scenes/social/MessageScene.h"

#include "commonUI/UIBottom.h"
#include "commonUI/social/mailWords.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/openPlace.h"
#include "module/FriendsData.h"
#include "module/TimerData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/social/SendMsgWindow.h"

namespace {

struct Tab {
    std::string_view clip, label;
    MailsData::Mails MailsData::*mails;
};
constexpr Tab tabs[] = {{"label1", "所有", &MailsData::mailList},
                        {"label2", "战斗", &MailsData::battleMail},
                        {"label3", "好友", &MailsData::friendMail},
                        {"label4", "系统", &MailsData::systemMail}};

/// A letter. Its paper is as high as what it says.
class MailItem : public View {
public:
    MailItem() : View("help_msg_bar") { name = "MailItem"; }

    void setData(const MailVo& mail) {
        frame("seal", sealOf(mail.type));
        text("tf_name", mail.name);
        text("tf_day", mailHasAge(mail) ? TimerData::gi().getMailTime(mail.time) : "");
        double below = child("tf_title").y();
        fill("tf_title", mail.title, below, 4);
        fill("tf_msg", mailWords(mail), below, 10);
        showGifts(mail.items, below);
        addButtons(mail);
        place(below + 8);
    }

private:
    static std::string_view sealOf(int type) {
        if (type >= MailVo::CHIP_LOST && type <= MailVo::RANK_KEPT) return "battle";
        return type == MailVo::LETTER || type == MailVo::INVITATION ? "friend" : "system";
    }

    /// Puts words below what is there already.
    void fill(std::string_view path, std::string_view words, double& below, double room) {
        rt::TextField& field = markup(path, words);
        field.setVisible(!words.empty());
        if (words.empty()) return;
        field.setY(below);
        field.setHeight(field.textHeight() + 2);
        below += field.height() + room;
    }

    void showGifts(const std::vector<MailVo::Enclosed>& gifts, double& below) {
        constexpr int perLine = 5;
        constexpr double pitch = 86, lineHeight = 108;
        int index = 0;
        for (const MailVo::Enclosed& gift : gifts) {
            View& shown = make<View>("letter_gift");
            shown.item("slot", gift.id, true);
            shown.text("tf", "×" + std::to_string(gift.count));
            shown.setPosition(
                {child("tf_msg").x() + pitch * (index % perLine), below + lineHeight * (index / perLine)});
            index++;
        }
        below += lineHeight * ((index + perLine - 1) / perLine);
    }

    void addButtons(const MailVo& mail) {
        button("btn_1", Locales::Get("删除"), [id = mail.id] { MailsData::gi().delMail(id); });
        hide("btn_2");
        if (mail.type == MailVo::RANK_LOST) {
            offer("征战", [] { FunctionLaunchManager::open(FunctionLaunchManager::SHOW_ZHENG_TAO); });
        } else if (mail.type == MailVo::SYSTEM_LETTER && mail.flag) {
            offer("前往", [place = mail.flag] { openPlace(place); });
        } else if (mail.type == MailVo::LETTER) {
            offer("回复", [uid = mail.uid, name = mail.name] { openSendMsgWindow({uid, name}); });
        } else if (mail.type == MailVo::INVITATION && !mail.isAgree) {
            offer("同意", [this, uid = mail.uid, id = mail.id] {
                hide("btn_2");
                MailsData::gi().agree(id);
                WebManager::gi().callSceAddFriend(uid, FriendsData::BEFRIEND);
            });
        }
    }

    void offer(std::string_view label, Action action) {
        show("btn_2");
        button("btn_2", Locales::Get(label), std::move(action));
    }

    /// The buttons stand one below the other beside the words, in the middle.
    void place(double height) {
        constexpr double gap = 4, margin = 10;
        const double one = child("btn_1").height();
        const bool two = child("btn_2").visible();
        const double buttons = two ? 2 * one + gap : one;
        height = std::max(height, buttons + 2 * margin);
        double y = (height - buttons) / 2 - 2;
        if (two) child("btn_2").setY(std::exchange(y, y + one + gap));
        child("btn_1").setY(y);
        child("ground").setHeight(height);
    }
};

}  // namespace

MessageScene::MessageScene() : Scene("chuanshu_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, longer);
    shift(*this, "nothing", 0, longer / 2);
    for (size_t i = 0; i < std::size(tabs); i++)
        tab(tabs[i].clip, Locales::Get(tabs[i].label), [this, i] { open(i); });
    const rt::Rect& view = list("_mask").view();
    grid("_mask") = {.start = {view.x, view.y}, .offset = {0, 6}, .stacked = true};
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

void MessageScene::hidden() { kill(); }

void MessageScene::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

void MessageScene::open(size_t chosen) {
    tab_ = chosen;
    for (const Tab& each : tabs) button(each.clip).changeButtonMode(BaseButton::BTNMODE_UP);
    button(tabs[chosen].clip).changeButtonMode(BaseButton::BTNMODE_DOWN);
    current();
    arriveInTurn(list("_mask").getNode());
}

void MessageScene::current() {
    const MailsData::Mails& mails = MailsData::gi().*tabs[tab_].mails;
    show("nothing", mails.empty());
    list<MailItem>("_mask", mails);
}
