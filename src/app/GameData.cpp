/*
 * Sets up the default document and reads the build number and kind of device out of texts.
 */
#include "app/GameData.h"

#include "app/Edition.h"
#include "runtime/Device.h"
#include "runtime/Numbers.h"

namespace {
EditionDocument editionDocument;
}

// An address is a constant, so this is set before the constructors of globals run.
IDocumentClass* GameData::dc = &editionDocument;

int GameData::appVersion() {
    const std::string text = dc->version();
    // Without a "(" `rfind` gives `npos`, and adding 1 wraps to 0: the number is then looked for
    // at the start of the text.
    const size_t start = text.rfind('(') + 1;
    return rt::leadingNumber(std::string_view(text).substr(start));
}

std::string GameData::getDeviceCode() {
    const std::string system = rt::Device::gi().system();
    const auto says = [&](std::string_view word) { return system.find(word) != system.npos; };
    if (says("Windows")) return "pc";
    return says("iPhone") || says("iPad") ? "ios" : "android";
}
