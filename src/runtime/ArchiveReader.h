#pragma once

#include <deque>

namespace rt {

/// Reads a ZIP archive while it is still arriving. Entries stay packed until they are taken.
class ArchiveReader {
public:
    struct Entry {
        /// A folder's ends in "/".
        std::string name;
        std::string content;
    };

    /// What an archive may become; one that is larger counts as broken.
    struct Limits {
        size_t entry = size_t(48) << 20, sum = size_t(512) << 20, entries = 20'000;
    };

    ArchiveReader() = default;
    explicit ArchiveReader(const Limits& limits) : left_(limits) {}

    /// What arrived next.
    void add(std::string_view bytes);
    /// Nothing more will arrive; true when all entries have.
    bool finish();

    /// Whole entries found so far, the ones taken included.
    size_t found() const { return found_; }
    /// The next entry in the archive's order, if it has arrived and is sound.
    std::optional<Entry> take();

    /// All entries have arrived.
    bool complete() const { return state_ == complete_; }
    /// No archive, or a damaged one; what came before the damage stays good.
    bool broken() const { return state_ == broken_; }

private:
    enum State { reading_, complete_, broken_ };
    struct Packed {
        std::string name = {}, bytes = {};
        bool deflated = false;
        size_t size = 0;
        uint32_t checksum = 0;
    };

    /// Bytes of the entry at the front of the buffer; 0 while it is not whole.
    size_t readEntry(std::string_view bytes);
    /// The same for what follows the header of an entry that tells its sizes only at its end.
    size_t readUnsized(std::string_view bytes, Packed& entry);
    size_t room() const { return std::min(left_.entry, left_.sum); }

    Limits left_;
    std::string buffer_;
    std::deque<Packed> entries_;
    size_t found_ = 0;
    State state_ = reading_;
    /// An unfinished entry is looked at again only when the buffer has grown to this size.
    size_t needed_ = 0;
};

}  // namespace rt
