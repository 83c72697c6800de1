/*
 * Holds the fixed row of values for each login screen and picks the one that fits this edition. A
 * field not named in a row keeps its default from the struct: `QQ`, for example, doesn't expect a
 * closing comma in the server list.
 */
#include "manager/net/LoginRoad.h"

#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"

const LoginRoad LoginRoad::ACCOUNTS{.source = Source::anybody,
                                    .package = Package::usual,
                                    .namesChannel = true,
                                    .quotesRefusal = true,
                                    .namesGuest = true,
                                    .logs = true};
const LoginRoad LoginRoad::QQ{
    .source = Source::anybody, .fadeIn = 1, .marks = true, .logs = true, .tellsChannel = true};
const LoginRoad LoginRoad::OLDER{.endsWithComma = true,
                                 .fadeIn = 1,
                                 .marks = true,
                                 .namesChannel = true,
                                 .logs = true,
                                 .tellsChannel = true};
// As `OLDER`, but the channel is neither named in the request nor told of an entry.
const LoginRoad LoginRoad::OLDER_PLAIN{.endsWithComma = true, .fadeIn = 1, .marks = true, .logs = true};
const LoginRoad LoginRoad::FACEBOOK{
    .source = Source::onePublisher, .endsWithComma = true, .package = Package::localInDebug};

// The order counts: the FBTW platform wins before `plaType` is looked at, and the channel name is
// asked only when that type is not 0. Any channel without a row of its own gets `OLDER`.
const LoginRoad& LoginRoad::ofEdition() {
    const Edition& edition = Edition::gi();
    if (edition.platformName == PlatAdapt::FBTW) return FACEBOOK;
    if (PlatAdapt::plaType() == 0) return edition.login.empty() ? ACCOUNTS : OLDER_PLAIN;
    const std::string channel = PlatformManager::getInstance().getPlatName();
    if (channel == "360") return ACCOUNTS;
    return channel == PlatformManager::YingYongBao ? QQ : OLDER;
}
