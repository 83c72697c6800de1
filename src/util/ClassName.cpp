/*
 * Turns a type's mangled name into its readable one and keeps what follows the last "::".
 */
#include "util/ClassName.h"

#include <cxxabi.h>

std::string className(const std::type_info& type) {
    // The demangler allocates with `malloc`, hence `std::free`; it gives null on failure, and then
    // the raw name serves.
    const std::unique_ptr<char, void (*)(void*)> plain(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    const std::string full = plain ? plain.get() : type.name();
    const size_t colon = full.rfind("::");
    return colon == std::string::npos ? full : full.substr(colon + 2);
}
