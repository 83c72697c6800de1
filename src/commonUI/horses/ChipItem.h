#pragma once

#include "module/HorseData.h"
#include "uiComponent/View.h"

/// One place of the travel board, over its part of the drawing.
class ChipItem {
public:
    ChipItem(View& board, int pos);

    void setData(const HorseChipEntry& entry);
    const std::optional<HorseChipEntry>& data() const { return data_; }
    /// Whether the traveller stands here; he passes by what is still locked.
    void select(bool here);
    bool selected() const { return selected_; }
    rt::Node& mc() const { return board_.child(path_); }

private:
    std::string part(std::string_view name) const { return path_ + "." + std::string(name); }
    bool tall() const;
    void composeTall();
    void showPiece();
    void label(std::string_view part, const std::string& words);

    View& board_;
    std::string path_;
    std::optional<HorseChipEntry> data_;
    bool selected_ = false;
};
