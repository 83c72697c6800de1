/*
 * Draws one piece on a shared board: its cover, lock, prices and the number held. setData stores
 * the entry and redraws; select changes the selection and redraws once there is an entry. Both go
 * through showPiece, which reads the player's level and VIP from UserData at that moment, so a
 * change there is seen at the next call.
 */
#include "commonUI/horses/ChipItem.h"

#include "module/UserData.h"
#include "runtime/Utf8.h"
#include "util/Locales.h"
#include "util/Words.h"

ChipItem::ChipItem(View& board, int pos) : board_(board), path_(numbered("item", pos)) {
    for (const auto mark : {"lockMc", "goldMc", "cashMc", "ghostMc"}) board.hide(part(mark));
    // Every piece is named after a sage; the last character tells which.
    const std::string name = Locales::Get("坐骑残卷" + std::to_string(pos));
    // previous gives the byte where the last character starts, so a character of several bytes
    // stays whole.
    for (const auto title : {"maskMc.tf", "maskMc.slip.tf"})
        board.text(part(title), name.substr(rt::utf8::previous(name, name.size())));
    if (tall()) composeTall();
}

bool ChipItem::tall() const {
    constexpr double roomForSlip = 190;
    return board_.child(part("maskMc")).height() >= roomForSlip;
}

/// The title stands on its slip above the price; a larger lock stands in the middle, its level below it.
void ChipItem::composeTall() {
    constexpr double price = 30, larger = 1.5;
    const rt::Node& cover = board_.child(part("maskMc"));
    // The lowest 30 are kept for the price: a cover 200 by 230 has its middle at 100, 100.
    const rt::Point middle{cover.width() / 2, (cover.height() - price) / 2};
    board_.hide(part("maskMc.tf"));
    board_.child(part("maskMc.slip")).setPosition(middle);
    rt::Node& lock = board_.child(part("lockMc.lock"));
    lock.setScale(lock.scaleX() * larger);
    lock.setPosition(middle - rt::Point{lock.width() / 2, lock.height() / 2});
    board_.child(part("lockMc.tf")).setY(lock.y() + lock.height() + 8);
}

void ChipItem::label(std::string_view mark, const std::string& words) {
    board_.show(part(mark));
    board_.text(part(mark) + ".tf", words);
}

void ChipItem::setData(const HorseChipEntry& entry) {
    data_ = entry;
    showPiece();
}

/// What the traveller would cover is left out.
void ChipItem::showPiece() {
    const UserData& user = UserData::gi();
    const bool open = user.level >= data_->needLevel, held = data_->count > 0;
    for (const auto mark : {"lockMc", "cashMc", "ghostMc"}) board_.hide(part(mark));
    // The cover goes when the level is reached and a piece is held. The number held is shown even
    // while the piece is locked.
    board_.show(part("maskMc"), !open || !held);
    board_.show(part(tall() ? "maskMc.slip" : "maskMc.tf"), open && !selected_);
    if (!open) label("lockMc", Locales::Get("zuoqiUnlock", {{"v1", data_->needLevel}}));
    if (held) label("ghostMc", std::to_string(data_->count));
    if (open && !held && !selected_ && user.vip >= data_->needVip)
        label("cashMc", std::to_string(data_->needCash));
}

void ChipItem::select(bool here) {
    // Without an entry or below its level the piece can't be selected; it then takes frame 1 and
    // shows no gold price.
    selected_ = here && data_ && UserData::gi().level >= data_->needLevel;
    board_.frame(path_, selected_ ? 2 : 1);
    board_.hide(part("goldMc"));
    // Redrawn because the title and the cash price give way to the selection.
    if (data_) showPiece();
    if (!selected_) return;
    const bool free = HorseData::gi().freeCount > 0;
    board_.show(part("goldMc.coin"), !free);
    label("goldMc", free ? Locales::Get("免费") : std::to_string(data_->needGold));
    mc().parent()->add(mc().shared_from_this());
}
