/*
 * Fills a row's cells and marks it when it is the player's own.
 */
#include "commonUI/union/SinglePanel.h"

#include "app/GameData.h"
#include "commonUI/union/rows.h"
#include "module/UnionData.h"

void SinglePanel::setData(std::string_view id, std::string_view first, std::string_view second,
                          std::string_view third) {
    constexpr int threeCells = 1, twoCells = 2;
    this->id = id;
    mastername = first;
    art().gotoFrame(third.empty() ? twoCells : threeCells);
    text("txt1", first);
    text("txt2", second);
    text("txt3", third);
    // The id may be a user's or a league's, so it is compared with both; other rows keep the look
    // they have.
    if (id != GameData::uid && id != std::to_string(UnionData::gi().myUnionId)) return;
    frame("body", "own");
    for (const std::string_view cell : {"txt1", "txt2", "txt3"}) text(cell).setColor(ownOnPaper);
}
