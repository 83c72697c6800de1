#pragma once

#include <charconv>

#include "runtime/TextField.h"

/// The parts of a line between its commas; those beyond its end are empty.
class CommaFields {
public:
    explicit CommaFields(std::string_view line) {
        for (;;) {
            const size_t end = line.find(',');
            parts_.push_back(line.substr(0, end));
            if (end == line.npos) return;
            line.remove_prefix(end + 1);
        }
    }

    size_t size() const { return parts_.size(); }
    std::string_view raw(size_t i) const { return i < parts_.size() ? parts_[i] : std::string_view(); }
    /// Ready to stand between markup.
    std::string text(size_t i) const { return rt::TextField::escaped(raw(i)); }
    /// 0 for what is no number.
    int number(size_t i) const {
        int value = 0;
        std::from_chars(raw(i).data(), raw(i).data() + raw(i).size(), value);
        return value;
    }

private:
    std::vector<std::string_view> parts_;
};
