/*
 * Lists the strategies the user owns, with a hint about the next one to be unlocked, and swaps the
 * list for a panel when one is to be levelled. A row's button does not call the scene but sends
 * SECRET_LEVEL through BuffData, which the scene hears and answers by opening the panel. The
 * LEVELLED event closes the panel again and refreshes the one row concerned. List and panel take
 * turns, and showList is the way back from every path.
 */
#include "scenes/cards/SecretScene.h"

#include "commonUI/UIBottom.h"
#include "commonUI/secret/showMark.h"
#include "manager/UIManager.h"
#include "module/BuffData.h"
#include "module/UserData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

namespace {

// Ids run without gaps up to the last, so the first is 370004 - 4 + 1 = 370001.
constexpr int strategies = 4, lastStrategy = 370004;

class SecretItem : public View {
public:
    SecretItem() : View("zhangmenjue_msg_bar") {
        name = "SecretItem";
        text("const_now", Locales::Get("当前:"));
        text("const_after", Locales::Get("等级:"));
        text("const_ghost", Locales::Get("魄力:"));
    }

    BuffPtr data;

    void setData(const BuffPtr& strategy, double taller) {
        // Comes before showValues, because it measures the bar's full width, which the fill is
        // reckoned from.
        grow(taller);
        data = strategy;
        text("tf_name_txt", strategy->name());
        showMark(clip("type_mc"), *strategy);
        picture("pic_mc.pic", strategy->getIcon());
        button("btn_shengji", Locales::Get("升级"),
               [strategy] { BuffData::gi().tell(ItemEvent::SECRET_LEVEL, strategy); });
        showValues();
    }

    void showValues() {
        text("tf_lv_txt", data->level());
        text("tf_zengjia_duoshao", data->effectValue);
        text("tf_poli", std::to_string(data->boldness) + "/" + std::to_string(data->maxBoldness));
        fillBar(child("bar"), barWidth_, data->boldness, data->maxBoldness, 0.5);
    }

private:
    /// The emblem grows, the three lines draw apart, and the button keeps to the lower edge.
    void grow(double taller) {
        // The emblem takes 0.55 of the extra height, but at most 70: 100 extra gives 55, 200 gives
        // 70.
        const double wider = std::min(taller * 0.55, 70.0);
        drawOut(*this, "ground", 0, taller);
        drawOut(*this, "pic_mc", wider, wider);
        shift(*this, "pic_mc", 0, (taller - wider) / 2);
        for (const auto part : {"tf_name_txt", "const_after", "tf_lv_txt"})
            shift(*this, part, wider, taller * 0.25);
        for (const auto part : {"const_now", "type_mc", "tf_zengjia_duoshao"})
            shift(*this, part, wider, taller * 0.5);
        for (const auto part : {"const_ghost", "trough", "bar", "tf_poli"})
            shift(*this, part, wider, taller * 0.75);
        // These parts were just moved right by the emblem's growth; narrowing them by as much
        // keeps their right edge in place.
        for (const auto part : {"trough", "bar", "tf_poli"}) drawOut(*this, part, -wider, 0);
        shift(*this, "btn_shengji", 0, taller * 0.85);
        barWidth_ = child("bar").width();
    }

    double barWidth_ = 0;
};

class Hint : public View {
public:
    Hint() : View("secret_hint") { name = "secret_hint"; }
};

}  // namespace

SecretScene::SecretScene() : Scene("board_zhangmenjue_tongyong_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "list_mc._mask"}) drawOut(*this, part, 0, longer);
    shift(*this, "list_mc.camp", 0, longer);
    rowGrowth_ = longer / strategies;
    // The step between rows grows with the rows themselves, or the taller rows would overlap.
    grid("list_mc._mask").offset.y += rowGrowth_;
    panel_ = std::make_shared<OperatePanel>(longer);
    panel_->okFunc = panel_->cancelFunc = [this] { showList(); };
    text("label1.tf", Locales::Get("秘策"));
    text("list_mc.tf_info", Locales::Get("秘策提高上阵武将血防攻智，通过消耗武将和魂魄进行升级。"));
    on(BuffData::gi(), BuffData::LEVELLED, [this](const rt::ParamEvent& event) {
        if (!onStage()) return;
        // A late answer takes heroes whom the panel may be offering again.
        showList();
        // Follows showList, so the flash and the arriving numbers play on a visible row.
        updateItem(*event.get<BuffPtr>());
    });
    on(BuffData::gi(), ItemEvent::SECRET_LEVEL,
       [this](const rt::ParamEvent& event) { feed(*event.get<BuffPtr>()); });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (!onStage()) return;
        showList();
        build();
    });
}

void SecretScene::shown() {
    UIManager::gi().uiBottom->resetButtons();
    UIManager::gi().showSimpleUserInfo();
    showList();
    build();
    // The rows must exist before they can arrive, so this comes after build. The rebuild after a
    // lost connection leaves the animation out.
    arriveInTurn(list("list_mc._mask").getNode());
}

void SecretScene::hidden() { panel_->detach(); }

void SecretScene::kill() {
    list("list_mc._mask").killItems();
    list("list_mc._mask").clear();
}

void SecretScene::build() {
    const std::vector<BuffPtr>& owned = BuffData::gi().secret();
    ScrollContainer& rows = list<SecretItem>("list_mc._mask", owned, rowGrowth_);

    // The id after the last owned one, which relies on the owned strategies being in rising order.
    // With none owned it is 370001; with 370004 owned it passes the end and no hint is added.
    const int next = owned.empty() ? lastStrategy - strategies + 1 : owned.back()->id + 1;
    if (next > lastStrategy) return;
    const BuffVo coming(next);
    const auto hint = std::make_shared<Hint>();
    hint->text("tf", Locales::Get("nextLevelUnlock", {{"v1", coming.openlevel()}, {"v2", coming.name()}}));
    const ScrollContainer::Grid& places = grid("list_mc._mask");
    // The hint takes the place of the next row: after two owned strategies it lies two steps below
    // the start.
    rows.addItem(hint, places.start.x, places.start.y + places.offset.y * double(owned.size()));
}

void SecretScene::updateItem(const BuffPtr& strategy) {
    for (const auto& node : list("list_mc._mask").getNode().children()) {
        // The hint shares this container but is no SecretItem, so the cast gives null and it is
        // passed over.
        auto* row = dynamic_cast<SecretItem*>(node.get());
        if (!row || row->data->id != strategy->id) continue;
        row->data = strategy;
        row->showValues();
        flash(row->child("pic_mc"));
        for (const auto part : {"tf_lv_txt", "tf_zengjia_duoshao"}) arrive(row->child(part));
        return;
    }
}

// Hides the list and gives its place to the panel, then records the strategy as the selected one
// in BuffData.
void SecretScene::feed(const BuffPtr& strategy) {
    hide("list_mc");
    art().add(panel_);
    panel_->setData(strategy);
    BuffData::gi().selectSecret = strategy;
}

void SecretScene::showList() {
    panel_->detach();
    show("list_mc");
}
