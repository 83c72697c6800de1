#pragma once

#include "runtime/ArchiveReader.h"
#include "runtime/Clip.h"
#include "runtime/Http.h"

/// Downloads the asset package and unpacks it into private storage meanwhile, one entry a frame, showing how
/// far it is.
class Zip : public rt::Node {
public:
    /// Every entry is written.
    static constexpr std::string_view ZIPLOADOVER = "zipLoadOver",
                                      /// The package is not whole. The panel has left, a tip has told the
                                      /// player, and the game goes on with its packaged files.
        ZIPLOADFAILED = "zipLoadFailed";

    Zip();
    void loadZip(const std::string& url);

private:
    void place();
    void step() override;
    void show();
    void write(const rt::ArchiveReader::Entry& entry);
    void finish();

    std::shared_ptr<rt::Clip> panel_;
    rt::Http::Call download_ = 0;
    rt::ArchiveReader reader_;
    double maskWidth_ = 0, lastArrival_ = 0;
    int index_ = 0;
    bool ended_ = false, failed_ = false;
};
