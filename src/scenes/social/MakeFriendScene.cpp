/*
 * Sends a search for players by level or by name and lists the answer. search() reads the field,
 * and levelIn() decides which of the two the words mean, with 0 for a name. The reply comes by the
 * event FOUND, and setData() lists it if the scene is still on stage.
 */
#include "scenes/social/MakeFriendScene.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/FriendsData.h"
#include "runtime/Numbers.h"
#include "scenes/social/FriendScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr std::string_view prompt = "请输入等级范围或玩家姓名：";

/// The whole text as a number, blanks around it aside; 0 for any other text.
int levelIn(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n";
    const size_t first = text.find_first_not_of(blanks);
    if (first == text.npos) return 0;
    text = text.substr(first, text.find_last_not_of(blanks) + 1 - first);
    // "+30" counts as 30, but "+-5" keeps its plus, or it would turn into -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    const double number = rt::onlyNumber<double>(text).value_or(0);
    // The limit keeps the conversion within the range of int; a fraction is cut off, so 25.7
    // becomes 25.
    return std::abs(number) < 1e9 ? int(number) : 0;
}

}  // namespace

MakeFriendScene::MakeFriendScene() : Scene("friend_search_ui", Fit::none) {
    lengthen(*this, fillSpace());
    // The tab is a mere heading: it stays pressed and takes no tap.
    tab("tab_jiejiao", Locales::Get("结交"), {}).changeButtonMode(BaseButton::BTNMODE_DOWN);
    button("tab_jiejiao").setEnabled(false);
    button("btn_back", Locales::Get("返回"), [] { ScenesManager::gi().addScene<FriendScene>(); });
    button("btn_ok", Locales::Get("确定"), [this] { search(); });

    rt::TextField& input = text("tf_input");
    input.setEditable(true);
    // The whole ground of the field takes the finger.
    input.setHitArea(rt::Rect{-22, -21, input.width() + 44, 80});
    input.onTouch(rt::Touch::TAP, *this, [&input] { input.setText(""); });
    on(FriendsData::gi(), FriendsData::FOUND, [this] {
        if (onStage()) setData(FriendsData::gi().search);
    });
}

void MakeFriendScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    text("tf_input").setText(Locales::Get(prompt));
    list("_mask").sayWhenEmpty(Locales::Get("按等级或姓名寻访豪杰"));
}

void MakeFriendScene::hidden() { list("_mask").clear(); }

void MakeFriendScene::search() {
    const std::string words = text("tf_input").text();
    // The prompt is ordinary text in the field, so it must be told from what the player typed.
    if (words == Locales::Get(prompt)) return showTip("搜索内容不正确！");
    if (words.empty()) return showTip("搜索内容不能为空！");
    // Level 0 stands for a search by name, so a lone 0 asks for nothing.
    if (words == "0") return;
    const int level = levelIn(words);
    WebManager::gi().callSceFriendSearch(level, level ? "" : words);
}

void MakeFriendScene::setData(const std::vector<protocol::FriendData>& people) {
    // From the first answer on, an empty list means that nobody was found; shown() puts the
    // invitation to search back.
    list("_mask").sayWhenEmpty(Locales::Get("没有找到这样的玩家"));
    listPlayers(*this, people, ListKind::found);
    arriveInTurn(list("_mask").getNode());
}
