/*
 * Looks up the localized text and has the shared `Face` show it.
 */
#include "util/showTip.h"

#include "module/Face.h"

void showTip(std::string_view key, const Locales::Values& values) {
    Face::gi().tip(Locales::Get(key, values));
}
