/*
 * Lets the player type or roll a name for the lord and sends it to the server. The constructor
 * reads the lists of names and rolls a first one; send() checks the text on the device before it
 * asks the server. The answer comes back as an event of UserData: NAMED closes the window,
 * NAME_TAKEN leads to failName(), which keeps the name in refused_ for as long as the window
 * lives.
 */
#include <set>

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UserData.h"
#include "runtime/Files.h"
#include "runtime/Stage.h"
#include "runtime/Utf8.h"
#include "util/Chance.h"
#include "util/CheckBanWords.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/home/LordWindows.h"
#include "window/home/TwName.h"

namespace {

constexpr std::string_view prompt = "(点击输入主公名)", taken = "用户名重复", banned = "用户名非法";

/// Surnames and given names, from which the dice make new ones.
struct NameList {
    using Names = std::vector<std::string>;
    // One empty name in each list, so that roll() has something to pick when no names could be
    // read; it then gives an empty text.
    Names surnames{""}, given{""};

    /// Surnames, a semicolon, given names; commas between them, quotes around them.
    static NameList read() {
        // One edition writes the traditional way.
        const bool traditional = GameData::dc->platformName() == PlatAdapt::FBTW;
        std::string text =
            traditional ? TwName::name()
                        : rt::Files::read(GameData::dataURL + "initName_" + Locales::lang).value_or("");
        // Quotes and line breaks go first, so that the text is only names, commas and the
        // semicolon: "Li,Wang,";"An,Bo" becomes Li,Wang,;An,Bo.
        std::erase_if(text, [](char c) { return c == '"' || c == '\n' || c == '\r'; });
        const size_t middle = text.find(';');
        if (middle == text.npos) return {};
        return {namesIn(text.substr(0, middle)), namesIn(text.substr(middle + 1))};
    }

    std::string roll() const { return anyOf(surnames) + anyOf(given); }

private:
    /// A comma at the end of a list begins no name.
    static Names namesIn(std::string_view text) {
        // ends_with() counts as 1 or 0, so "Li,Wang," loses its last character and an empty text
        // stays as it is.
        return split(text.substr(0, text.size() - text.ends_with(',')), ',');
    }
};

class RenameWindow : public Window {
public:
    /// The one that is open, wherever it lies, or a new one.
    static std::shared_ptr<rt::Node> gi() {
        if (auto* open = WindowManager::gi().find<RenameWindow>()) return open->shared_from_this();
        return std::make_shared<RenameWindow>();
    }

    RenameWindow() : Window("rename_ui") {
        name = "RenameWindow";
        text("tf_title", Locales::Get("尊姓大名"));
        button("btn_random", Locales::Get("随机"), [this] { roll(); });
        button("btn_ok", Locales::Get("确定"), [this] { send(); });
        closeButton();
        // During the tutorial the button for closing is hidden, so that the lord gets a name
        // first.
        show("btn_close", !TutorialManager::gi().tutorialMode);

        rt::TextField& field = input();
        field.setEditable(true);
        field.setMaxLength(8);
        // A tap clears the rolled name or the prompt, so the player needn't delete it.
        field.on(rt::TextField::FOCUS_IN, *this, [&field] { field.setText(""); });
        field.on(rt::TextField::ENTER, *this, [] { rt::Stage::gi().setFocus(nullptr); });
        // The window waits for the server: sending a name doesn't close it yet.
        on(UserData::gi(), UserData::NAMED, [this] { close(); });
        on(UserData::gi(), UserData::NAME_TAKEN, [this] { failName(); });
        roll();
        // Only when no names could be read.
        if (field.text().empty()) field.setText(Locales::Get(prompt));
    }

private:
    rt::TextField& input() const { return text("nameInput"); }

    void roll() { input().setText(names_.roll()); }

    void send() {
        const std::string wanted = input().text();
        if (CheckBanWords::hasBanWords(wanted)) return showTip(banned);
        // Counts characters, not bytes: a single Chinese character has three bytes in UTF-8 but is
        // still too short.
        if (rt::utf8::characters(wanted) < 2) return showTip("用户名过短");
        if (refused_.contains(wanted)) return showTip(taken);
        WebManager::gi().changeName(wanted);
    }

    /// The name is remembered, so that the server is not asked again.
    void failName() {
        refused_.insert(input().text());
        showTip(taken);
    }

    const NameList names_ = NameList::read();
    // The window's own messages count as refused from the start, in the player's language, so that
    // the prompt left in the field isn't sent as a name.
    std::set<std::string> refused_{Locales::Get(taken), Locales::Get(prompt), Locales::Get(banned)};
};

}  // namespace

void openRename() {
    // Nothing happens if the window is the current one already; if it lies elsewhere, gi() finds
    // it and no second one is made.
    if (!WindowManager::gi().current<RenameWindow>()) WindowManager::gi().addWindow(RenameWindow::gi(), true);
}
