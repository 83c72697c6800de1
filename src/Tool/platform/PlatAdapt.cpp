/*
 * Makes and remembers the Platform_360 adapter, and takes the build's settings from the edition.
 */
#include "Tool/platform/PlatAdapt.h"

#include "Tool/platform/Platform_360.h"
#include "app/Edition.h"

IPlatform& PlatAdapt::createPlatform() { return *(plat = new Platform_360); }

int PlatAdapt::plaType() { return Edition::gi().plaType; }
bool PlatAdapt::canRegist() { return Edition::gi().canRegist; }
