/*
 * Shows reminders and limited events as two tabs beside an adviser, whose words change with the
 * tab. The constructor shares out the extra height and fixes end_, the lowest point the panel may
 * reach. Opening a tab goes through turn, which swaps pages and words, and then fill, which builds
 * the rows and shrinks the panel to them.
 */
#include "scenes/more/NotifyScene.h"

#include "manager/UIManager.h"
#include "module/AdData.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/tutorial/AssistantWindow.h"

NotifyScene::NotifyScene()
    : Scene("notifyWindow", Fit::none), reminders_(std::make_shared<AssistantWindow>()) {
    const double longer = fillSpace();
    // A tall screen gives a part of its height to her, and the rest to the lists.
    const double larger = std::clamp(1 + longer / 400, 1.0, 2.2);
    shift(*this, "adviser", 0, longer);
    shift(*this, "night", 0, longer - 60 * (larger - 1));
    const rt::Node& stand = child("adviser");
    // Taken after the shift, and leaves room for her growing upwards: at y 800, height 200 and
    // larger 1.5 it is 800 - 100 - 6 = 694.
    end_ = stand.y() - stand.height() * (larger - 1) - 6;
    tab("panel.tab_assistant", Locales::Get("小助手"), [this] { openAssistant(); });
    tab("panel.tab_ad", Locales::Get("限时活动"), [this] { openAds(); });

    rt::Node& page = child("assistant_mc");
    reminders_->embed(end_ - page.y());
    page.add(reminders_);
    ads_.emplace(list("ad_mc._mask"));

    adviser_->setScale(0.7);
    adviser_->setPosition(stand.position());
    adviser_->resize(larger);
    art().add(adviser_);
}

void NotifyScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    // Without events their tab is hidden; the scene then starts on the assistant, so an empty
    // events page isn't left open.
    show("panel.tab_ad", !AdData::gi().adList().empty());
    openAssistant();
}

void NotifyScene::turn(bool ads, std::string_view words) {
    constexpr std::string_view tabs[] = {"panel.tab_assistant", "panel.tab_ad"};
    chooseTab(*this, tabs, ads);
    show("assistant_mc", !ads);
    show("ad_mc", ads);
    adviser_->setTipWords(Locales::Get(words));
}

void NotifyScene::openAssistant() {
    turn(false, AssistantManager::getNeedTip().empty() ? "主公，您可以去事件页面找找或者继续战役哦"
                                                       : "主公,这里都是您现在可以做的一些事哦");
    fill(reminders_->list("_mask"), [this] { reminders_->update(); });
}

void NotifyScene::openAds() {
    turn(true, "主公,这里都是一些限时活动哦");
    fill(list("ad_mc._mask"), [this] { ads_->setData(AdData::gi().adList()); });
}

/// Builds the rows in all the room that there is; then list and panel give back what they don't need.
void NotifyScene::fill(ScrollContainer& rows, const Action& build) {
    constexpr double margin = 18;
    rt::Rect view = rows.view();
    // From the list's coordinates through the stage into those of the art, in which end_ and the
    // ground are measured.
    const double top = (art().toStage().inverted() * rows.toStage() * view).y;
    // Starts from the full room each time, so an earlier, shorter list leaves no trace. With end_
    // 694 and top 100 this is 576; rows 300 high then bring it down to 300, and a ground at y 40
    // becomes 378 high.
    view.height = end_ - margin - top;
    rows.setViewRect(view);
    build();
    view.height = std::min(view.height, rows.getNode().height());
    rows.setViewRect(view);
    rt::Node& ground = child("panel.ground");
    ground.setHeight(top + view.height + margin - ground.y());
}
