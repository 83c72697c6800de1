#pragma once

/// Why the server refused, as a key of the language file; empty for an unknown code.
std::string_view ErrorCode(int code);
