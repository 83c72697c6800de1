/*
 * Fills one line of the settings, where a button text takes precedence over a switch, and a switch
 * over a tap on the whole line. With none of the three it just shows its label. The handlers come
 * from the Setting itself, and soundSettings supplies entries of the switch kind.
 */
#include "commonUI/more/ListItem.h"

#include "manager/ConfigManager.h"
#include "manager/UIManager.h"
#include "util/Locales.h"

ListItem::ListItem() : View("shezhi_bar") { name = "ListItem"; }

void ListItem::setData(const Setting& setting) {
    text("tf_name", setting.label);
    show("btn", setting.on.has_value());
    show("btn_text", !setting.button.empty());
    // The arrow marks a line that is tappable as a whole, so a switch or a button text suppresses
    // it.
    show("arrow", setting.action && !setting.on && setting.button.empty());
    if (!setting.button.empty()) {
        button("btn_text", setting.button, setting.action);
    } else if (setting.on) {
        switch_ = std::make_unique<SwitchButton>(clip("btn"), Locales::Get("已开启"), Locales::Get("已关闭"),
                                                 setting.action, *setting.on);
    } else if (setting.action) {
        // dragMode is read at the moment of the tap, so a tap during a drag does not set off the
        // action.
        onTouch(rt::Touch::TAP, *this, [action = setting.action] {
            if (!UIManager::gi().dragMode) action();
        });
    }
}

std::vector<Setting> soundSettings() {
    // The states are read once, when the list is built, but each action reads the setting again
    // and stores its opposite.
    return {{Locales::Get("音乐"), [] { ConfigManager::setMusic(!ConfigManager::getMusic()); },
             ConfigManager::getMusic()},
            {Locales::Get("音效"), [] { ConfigManager::setSound(!ConfigManager::getSound()); },
             ConfigManager::getSound()}};
}
