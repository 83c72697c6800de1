/*
 * Takes a name for a new league and sends it by WebManager::createUnion(). The field starts with a
 * hint, which focus wipes; leaving the field cuts the name, and the button checks hint and level
 * before sending.
 */
#include "window/union/UnionCreate.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UserData.h"
#include "runtime/Utf8.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr int longestName = 5;

class UnionCreate : public Window {
public:
    /// A lord may found a league from this level on.
    static constexpr int minLevel = 15;

    UnionCreate() : Window("union_ctreate") {
        name = "UnionCreate";
        text("titleTxt", Locales::Get("创建联盟"));
        text("msg1", Locales::Get("需要花费"));
        text("msg2", "20");
        button("sure", Locales::Get("确定"), [this] { found(); });
        closeButton("close");

        input_.setText(hint_);
        input_.setEditable(true);
        input_.on(rt::TextField::FOCUS_IN, *this, [this] { input_.setText(""); });
        input_.on(rt::TextField::FOCUS_OUT, *this, [this] { cutName(); });
    }

private:
    void cutName() {
        std::string wanted = input_.text();
        // Drops the last character whole, so no UTF-8 sequence is split: abcdefg becomes abcde in
        // two rounds.
        while (rt::utf8::units(wanted) > longestName)
            wanted.resize(rt::utf8::previous(wanted, wanted.size()));
        input_.setText(wanted);
    }

    void found() {
        const std::string wanted = input_.text();
        // The untouched hint counts as no name.
        if (wanted == hint_) return showTip("请输入联盟名称！");
        if (UserData::gi().level < minLevel) return showTip("unlockLevelTips", {{"v1", minLevel}});
        WebManager::gi().createUnion(wanted);
    }

    // Both members are ready before the constructor's body uses them, and the Window base is built
    // before either.
    const std::string hint_ = Locales::Get("输入联盟名(最多五个字)");
    rt::TextField& input_ = text("name_txt");
};

}  // namespace

void openUnionCreate() { WindowManager::gi().addWindow(std::make_shared<UnionCreate>(), true); }
