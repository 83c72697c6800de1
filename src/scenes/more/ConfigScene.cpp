/*
 * Builds the settings list from the edition, channel and account as they are at that moment, and
 * fits the panel to the number of rows. settings collects the rows in display order, with
 * addEdition putting in what belongs to one edition or channel. makeList then sizes the view and
 * the ground, places the scene by the height left over, and fills the list. It runs at each
 * showing and again when an account is bound while the scene is on stage.
 */
#include "scenes/more/ConfigScene.h"

#include <ctime>

#include "Tool/email/EmailToolManager.h"
#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "commonUI/more/ListItem.h"
#include "manager/ConfigManager.h"
#include "manager/TextTipManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "runtime/Device.h"
#include "scenes/more/standBeforeCamp.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/login/BindUserWindow.h"
#include "window/login/RemindBind.h"
#include "window/payment/GameShareWindow.h"
#include "window/social/SendMsgWindow.h"

namespace {

using Settings = std::vector<Setting>;

void tellServerTime() {
    // Seconds become milliseconds. The value is widened first, since 1,700,000,000 * 1000 doesn't
    // fit in 32 bits.
    const std::tm now = rt::Device::gi().localTime(std::int64_t{TimerData::gi().serverTime()} * 1000);
    char text[32];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &now);
    TextTipManager::gi().addTip(text);
}

/// What this edition or its channel adds.
void addEdition(Settings& list) {
    PlatformManager& channel = PlatformManager::getInstance();
    if (GameData::dc->platformName() == PlatAdapt::FBTW) {
        list.push_back({Locales::Get("评价游戏"), [] { rt::Device::gi().open(GameData::markURL); }});
        if (GameData::TW == "orvix")
            list.push_back(
                {Locales::Get("官方粉丝团"), [] { rt::Device::gi().open(GameData::FACEBOOKHOMEPAGE); }});
        list.push_back(
            {Locales::Get("客服信箱"), [] { EmailToolManager::gi().readyToSend(Locales::Get("联系客服")); }});
        list.push_back({Locales::Get("游戏分享"), openGameShareWindow});
        // This edition ends here, so the channel rows below are not added to it.
        return;
    }
    const std::string code = channel.getPlatCode();
    static constexpr std::pair<std::string_view, std::string_view> pages[] = {
        {PlatformManager::BAIDU, "账号管理中心"},
        {PlatformManager::UC, "九游社区"},
        {PlatformManager::DJ, "用户中心"}};
    // The three channels differ in the label alone; the tap calls the same manager() of the
    // platform object.
    for (const auto& [owner, label] : pages)
        if (code == owner)
            list.push_back(
                {Locales::Get(label), [] { PlatformManager::getInstance().platformObj().manager(); }});
    if (code == PlatformManager::CMCC) {
        // A row without an action, there just to be read, like the uid row in settings.
        list.push_back({Locales::Get("客服电话：") + Edition::gi().supportPhone});
        list.push_back({Locales::Get("客服邮箱：") + Edition::gi().supportMail});
    }
}

// Rows appear in the order they are pushed. The list is made anew each time, because debug mode,
// login way and channel decide which rows exist.
Settings settings() {
    PlatformManager& channel = PlatformManager::getInstance();
    Settings list = soundSettings();
    const bool facebook = GameData::dc->platformName() == PlatAdapt::FBTW;
    list.push_back(
        {Locales::Get(facebook ? "讨论区" : "公告"), [] { WebManager::gi().callSceLoginNotice(); }});
    list.push_back({Locales::Get("反馈bug和建议"), [] { openSendMsgWindow({}, Writing::feedback); }});
    if (channel.getFlagByAttr(PlatExtrFlag::ShowBBS))
        list.push_back(
            {Locales::Get("游戏论坛"), [] { PlatformManager::getInstance().platformObj().showBBS(); }});
    if (GameData::debug) list.push_back({Locales::Get("服务器时间"), tellServerTime});
    if (ConfigManager::getUserLoginInfo().way == "quickStart")
        list.push_back({Locales::Get("绑定游戏帐号"), openBindAccount});
    addEdition(list);
    if (channel.suportQiehuan())
        list.push_back({Locales::Get("切换账号"), [] {
                            RemindBind::gi().changeAccountWindow(
                                [] { PlatformManager::getInstance().zhanghaoQiehuan(); });
                        }});
    list.push_back({"uid：" + GameData::uid});
    return list;
}

}  // namespace

ConfigScene::ConfigScene() : Scene("config_ui", Fit::none) {
    room_ = child("_mask").height() + fillSpace();
    // Kept once, before standBeforeCamp moves the art. Read later, it would hold the moved
    // position, and the scene would drift with each makeList.
    top_ = art().y();
    const rt::Point first = child("conifg_1").position();
    // The spacing is taken from two sample rows in the drawing: at y 100 and 160 the step is 60.
    grid("_mask") = {.start = first, .offset = child("conifg_2").position() - first};
    text("label1.tf", Locales::Get("设置"));
    on(RemindBind::gi(), RemindBind::BOUND, [this] {
        if (onStage()) makeList();
    });
}

void ConfigScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->resetButtons();
    makeList();
    // The entrance belongs to showing the scene; the rebuild after binding goes without it.
    arriveInTurn(list("_mask").getNode());
}

void ConfigScene::makeList() {
    Settings rows = settings();
    rt::Rect view = list("_mask").view();
    // As high as the rows need, but no more than the room: with a step of 60 and room for 700, 8
    // rows take 480, while 15 rows would need 900 and get 700.
    const double high = std::min(room_, double(rows.size()) * grid("_mask").offset.y);
    // exchange stores the new height in `view` and returns the old one, so the ground changes by
    // the difference: from 700 to 480 it shrinks by 220. This works on repeated calls, as the view
    // keeps the last height.
    drawOut(*this, "ground", 0, high - std::exchange(view.height, high));
    list("_mask").setViewRect(view);
    standBeforeCamp(*this, top_, room_ - high);
    list<ListItem>("_mask", std::move(rows));
}
