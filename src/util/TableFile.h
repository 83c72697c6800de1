#pragma once

// The file form of a configuration table: one zlib stream around a marked,
// length-prefixed text.

/// The bytes of a table file for the text.
std::string packTable(std::string_view text);

/// The text in a table file; nothing when the file is damaged.
std::optional<std::string> unpackTable(std::string_view bytes);
