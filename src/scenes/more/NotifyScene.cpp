#include "scenes/more/NotifyScene.h"

#include "commonUI/ad/AdShow.h"
#include "commonUI/more/showReminders.h"
#include "manager/UIManager.h"
#include "module/AdData.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

NotifyScene::NotifyScene() : Scene("notifyWindow", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "assistant_mc._mask", "ad_mc._mask"}) drawOut(*this, part, 0, longer);
    shift(*this, "edge", 0, longer);
    text("assistant_mc.tf_info", Locales::Get("（点击提示即可前往）"));
    tab("tab_assistant", Locales::Get("小助手"), [this] { openAssistant(); });
    tab("tab_ad", Locales::Get("限时活动"), [this] { openAds(); });

    // She is smaller here; what she says is not.
    constexpr double size = 0.7;
    rt::Node& figure = adviser_->child("npc");
    const double height = figure.height();
    figure.setScale(figure.scaleX() * size);
    figure.setY(height * (1 - size));
    adviser_->child("tips").setPosition({figure.width() + 4, height * 0.52});
    adviser_->setPosition(child("adviser").position() + rt::Point{0, longer - height * (1 - size)});
    art().add(adviser_);
}

void NotifyScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    show("tab_ad", !AdData::gi().adList().empty());
    openAssistant();
}

void NotifyScene::turn(bool ads, std::string_view words) {
    button("tab_assistant").changeButtonMode(BaseButton::BTNMODE_UP);
    button("tab_ad").changeButtonMode(BaseButton::BTNMODE_UP);
    button(ads ? "tab_ad" : "tab_assistant").changeButtonMode(BaseButton::BTNMODE_DOWN);
    show("assistant_mc", !ads);
    show("ad_mc", ads);
    adviser_->setTipWords(Locales::Get(words));
}

void NotifyScene::openAssistant() {
    std::vector<AssistantManager::Reminder> reminders = AssistantManager::getNeedTip();
    turn(false, reminders.empty() ? "主公，您可以去事件页面找找或者继续战役哦"
                                  : "主公,这里都是您现在可以做的一些事哦");
    showReminders(*this, "assistant_mc._mask", std::move(reminders));
}

void NotifyScene::openAds() {
    turn(true, "主公,这里都是一些限时活动哦");
    showAds(*this, "ad_mc._mask", AdData::gi().adList());
}
