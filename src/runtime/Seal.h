#pragma once

namespace rt {

/// Encrypts a secret so that it opens only on this machine and for this user.
///
/// That keeps it out of backups and from a casual look, but not from another program of the same user.
std::optional<std::string> sealed(std::string_view secret);
/// None for bytes that were changed, or sealed elsewhere.
std::optional<std::string> unsealed(std::string_view bytes);

}  // namespace rt
