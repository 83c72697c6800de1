#include "scenes/more/NotifyScene.h"

#include "manager/UIManager.h"
#include "module/AdData.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/tutorial/AssistantWindow.h"

NotifyScene::NotifyScene()
    : Scene("notifyWindow", Fit::none), reminders_(std::make_shared<AssistantWindow>()) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "ad_mc._mask"}) drawOut(*this, part, 0, longer);
    for (const auto part : {"edge", "adviser"}) shift(*this, part, 0, longer);
    tab("tab_assistant", Locales::Get("小助手"), [this] { openAssistant(); });
    tab("tab_ad", Locales::Get("限时活动"), [this] { openAds(); });

    rt::Node& page = child("assistant_mc");
    reminders_->embed(page.height() + longer);
    page.add(reminders_);
    ads_.emplace(list("ad_mc._mask"));

    adviser_->setScale(0.7);
    adviser_->setPosition(child("adviser").position());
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
    turn(false, AssistantManager::getNeedTip().empty() ? "主公，您可以去事件页面找找或者继续战役哦"
                                                       : "主公,这里都是您现在可以做的一些事哦");
    reminders_->update();
}

void NotifyScene::openAds() {
    turn(true, "主公,这里都是一些限时活动哦");
    ads_->setData(AdData::gi().adList());
}
