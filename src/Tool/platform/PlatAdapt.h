#pragma once

#include "Tool/platform/IPlatform.h"

/// Chooses the adapter of this edition's channel.
struct PlatAdapt {
    static std::unique_ptr<IPlatform> createPlatform();
};
