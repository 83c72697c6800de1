#pragma once

namespace rt {

/// Reads a ZIP archive while it is still arriving.
class ArchiveReader {
public:
    struct Entry {
        /// A folder's ends in "/".
        std::string name;
        std::string content;
    };

    /// What arrived next.
    void add(std::string_view bytes);
    /// Nothing more will arrive; true when all entries have.
    bool finish();

    /// Whole entries found so far, the ones taken included.
    size_t found() const { return found_; }
    /// The next entry in the archive's order, if it has arrived.
    std::optional<Entry> take();

    /// All entries have arrived.
    bool complete() const { return state_ == complete_; }
    /// No archive, or a damaged one; what was found before stays good.
    bool broken() const { return state_ == broken_; }

private:
    enum State { reading_, complete_, broken_ };

    /// Bytes of the entry at the front of the buffer; 0 while it is not whole.
    size_t readEntry(std::string_view bytes);

    std::string buffer_;
    std::vector<Entry> entries_;
    size_t found_ = 0, taken_ = 0;
    State state_ = reading_;
    /// An unfinished entry is looked at again only when the buffer has grown to this size.
    size_t needed_ = 0;
};

}  // namespace rt
