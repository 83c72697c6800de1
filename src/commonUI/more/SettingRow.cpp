/*
 * Fills one settings row from a Setting. A value in setting.on makes it a switch showing that
 * state; otherwise an action makes the whole row tappable, and with neither the row only carries
 * its label. soundSettings supplies two entries of the switch kind.
 */
#include "commonUI/more/SettingRow.h"

#include "manager/ConfigManager.h"
#include "manager/UIManager.h"
#include "util/Locales.h"

SettingRow::SettingRow() : View("shezhi_bar") { name = "ListItem"; }

void SettingRow::setData(const Setting& setting) {
    text("tf_name", setting.label);
    show("btn", setting.on.has_value());
    show("arrow", setting.action && !setting.on);
    if (setting.on) {
        switch_ = std::make_unique<SwitchButton>(clip("btn"), Locales::Get("已开启"), Locales::Get("已关闭"),
                                                 setting.action, *setting.on);
    } else if (setting.action) {
        // The handler keeps its own copy of the action, so it does not depend on the Setting
        // passed in.
        onTouch(rt::Touch::TAP, *this, [action = setting.action] {
            if (!UIManager::gi().dragMode) action();
        });
    }
}

std::vector<Setting> soundSettings() {
    // The actions negate the value found at the tap, not the one read here for the initial state.
    return {{Locales::Get("音乐"), [] { ConfigManager::setMusic(!ConfigManager::getMusic()); },
             ConfigManager::getMusic()},
            {Locales::Get("音效"), [] { ConfigManager::setSound(!ConfigManager::getSound()); },
             ConfigManager::getSound()}};
}
