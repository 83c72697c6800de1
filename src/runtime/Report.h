#pragma once

namespace rt {

/// One line for developers and support. Never an address, a login argument or a secret.
void report(std::string_view what);

}  // namespace rt
