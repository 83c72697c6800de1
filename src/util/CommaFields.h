#pragma once

#include "runtime/Numbers.h"
#include "runtime/TextField.h"
#include "util/Words.h"

/// The fields of a line between its commas; those beyond its end are empty.
class CommaFields {
public:
    explicit CommaFields(std::string_view line) {
        split(line, ',', [this](std::string_view field) { fields_.push_back(field); });
    }

    size_t size() const { return fields_.size(); }
    std::string_view raw(size_t i) const { return i < fields_.size() ? fields_[i] : std::string_view(); }
    /// Ready to stand between markup.
    std::string text(size_t i) const { return rt::TextField::escaped(raw(i)); }
    /// 0 for what is no number.
    int number(size_t i) const { return rt::leadingNumber(raw(i)); }

private:
    std::vector<std::string_view> fields_;
};
