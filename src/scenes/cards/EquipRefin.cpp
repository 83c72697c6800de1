/*
 * Lets the user pick materials for one piece of equipment and see the outcome before paying. Taps
 * change only local counts and a preview copied from the card; nothing is sent until the button
 * gathers the counts into one request. The reply, a cancel, or a refilled user state leads back to
 * resetChoose, which reads card and bag again and throws the choice away. The card and the
 * materials of the cells are set when the scene is shown, so the other methods rely on that having
 * happened.
 */
#include "scenes/cards/EquipRefin.h"

#include "commonUI/equip/CardRow.h"
#include "commonUI/equip/showcase.h"
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "net/items.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

/// The materials of each kind of equipment follow each other.
constexpr int firstMaterial = 210088, cellsInAll = 9;

// Cells count from 0, their clips from 1.
std::string clipOf(size_t cell) { return numbered("item", cell + 1); }

}  // namespace

EquipRefin::EquipRefin()
    : Scene("Equip_refining", Fit::none), barWidth_(child("about.expBar.bluebar").width()) {
    // A fifth of the extra height goes to the three rows of cells, the rest above them. With 45
    // extra, apart is 3 and taller 36: the rows move by 36, 39 and 42 and each grows by 3, so the
    // last one ends 45 lower, level with the shifted buttons.
    const double longer = fillSpace(), apart = longer / 15, taller = longer - 3 * apart;
    drawOut(*this, "ground", 0, longer);
    growShowcase(*this, "showcase", "mainItem", taller, 460);
    shift(*this, "about", 0, taller);
    for (size_t cell = 0; cell < cells_.size(); cell++) {
        shift(*this, clipOf(cell), 0, taller + apart * double(cell / 3));
        drawOut(*this, clipOf(cell), 0, apart);
        tap(clipOf(cell), [this, cell] { choose(cell); });
    }
    for (const auto part : {"btn_close", "goBtn", "cancleBtn"}) shift(*this, part, 0, longer);

    text("label1.tf", Locales::Get("装备精炼"));
    text("about.const_quality", Locales::Get("品质:"));
    button("btn_close", Locales::Get("退出"), [] { ScenesManager::gi().goBack(); });
    button("cancleBtn", Locales::Get("取消"), [this] { resetChoose(); });
    button("goBtn", [this] { send(); });

    on(ItemData::gi(), ItemData::REFINED, [this] { resetChoose(); });
    // Materials that arrive while some are chosen are counted the next time.
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, [this] {
        if (!chosen()) resetChoose();
    });
    on(UserData::gi(), UserData::STATE_FILLED, [this] { resetChoose(); });
}

void EquipRefin::shown() {
    UIManager::gi().showSimpleUserInfo();
    card_ = ItemData::gi().selectRefin;
    if (!card_) return;
    lightByQuality(text("about.tf_name", card_->name()), card_->quality);
    frame("mainItem", card_->quality + 1);
    frame("about.pinji", card_->quality);
    picture("mainItem.pic", card_->getImg());
    for (size_t cell = 0; cell < cells_.size(); cell++) {
        const int kind = std::clamp(card_->type, 1, 3) - 1;
        // Nine ids per kind, in the order of the cells: type 2 and cell 4 give 210088 + 9 + 4 =
        // 210101. Clamping keeps an unexpected type within the three kinds.
        const ItemPtr material = ItemData::getItemDataByCid(firstMaterial + kind * cellsInAll + int(cell));
        cells_[cell].material = material;
        const std::string clip = clipOf(cell);
        text(clip + ".tf_name", material->name());
        text(clip + ".tf_exp", "+" + std::to_string(material->value));
        frame(clip + ".holder.item", material->quality + 1);
        picture(clip + ".holder.item.pic", material->getIcon());
    }
    resetChoose();
}

void EquipRefin::hidden() {
    for (Cell& cell : cells_) cell.taken = 0;
}

void EquipRefin::resetChoose() {
    if (!onStage() || !card_) return;
    // The bag may hold a newer object for the same id. If it holds none, the old card stays, so
    // card_ never turns null here.
    if (const ItemPtr live = ItemData::gi().getItemById(card_->id)) card_ = live;
    for (size_t cell = 0; cell < cells_.size(); cell++) {
        cells_[cell].left = ItemData::gi().getItemNumByCid(cells_[cell].material->cid);
        cells_[cell].taken = 0;
        showCount(cell);
    }
    preview_ = {.quality = card_->quality, .step = card_->strengthLevel, .exp = card_->strengthExp};
    showStep(*this, "about.jieMc", card_->strengthLevel);
    showPreview();
}

// Moves one piece from left to taken and adds its value to the preview. An empty cell ignores the
// tap; a preview that needs no more experience answers with a tip and takes nothing.
void EquipRefin::choose(size_t index) {
    Cell& cell = cells_[index];
    if (!card_ || cell.left == 0) return;
    if (preview_.needed() == 0) return showTip("已经满级");
    SoundManager::getInstance().play("click");
    cell.left--;
    cell.taken++;
    showCount(index);
    arrive(child(clipOf(index) + ".holder.item"));
    const int before = preview_.step;
    preview_.add(cell.material->value);
    // After a step up the bar starts from empty, so that it fills towards the new step instead of
    // shrinking back from the old one.
    if (preview_.step > before) child("about.expBar.bluebar").setWidth(0);
    showPreview();
    // Has to follow showPreview, which makes this clip visible and writes its step.
    if (preview_.step > before) arrive(child("about.improveMc"));
}

void EquipRefin::showCount(size_t index) {
    const int left = cells_[index].left;
    text(clipOf(index) + ".num.tf", left);
    child(clipOf(index)).setColorMatrix(left ? std::nullopt : std::optional(BaseButton::grayFilterMore));
}

void EquipRefin::showPreview() {
    const int needed = preview_.needed();
    text("about.expBar.tf",
         needed ? std::to_string(preview_.exp) + " / " + std::to_string(needed) : Locales::Get("已经满级"));
    fillBar(child("about.expBar.bluebar"), barWidth_, preview_.exp, needed, 0.3);

    const bool rises = preview_.step > card_->strengthLevel;
    show("about.improveMc", rises);
    if (rises) text("about.improveMc.jieMc.tf", Locales::Get(std::to_string(preview_.step) + "阶"));

    show("cancleBtn", chosen());
    const rt::Node& cancel = child("cancleBtn");
    // The send button fills the room of a hidden cancel button. With cancel at 300, 120 wide, and
    // send at 60, send is 230 wide while something is chosen and 360 otherwise.
    const double end = chosen() ? cancel.x() - 10 : cancel.x() + cancel.width();
    child("goBtn").setWidth(end - child("goBtn").x());
    button("goBtn").setIsDisable(!chosen());
    button("goBtn").setEnabled(chosen());
}

bool EquipRefin::chosen() const {
    return std::ranges::any_of(cells_, [](const Cell& cell) { return cell.taken > 0; });
}

// Skips untouched cells and sends nothing if none was picked. The counts stay as they are until
// the REFINED event resets them.
void EquipRefin::send() {
    std::vector<protocol::MaterialInfo> materials;
    for (const Cell& cell : cells_)
        if (cell.taken) materials.push_back({.itemindex = cell.material->cid, .count = cell.taken});
    if (!materials.empty()) WebManager::gi().equipRefin(card_->id, std::move(materials));
}
