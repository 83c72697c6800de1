#pragma once

#include "Tool/platform/IPlatform.h"

/// Chooses the adapter of this edition's channel, and tells the kind of build.
struct PlatAdapt {
    /// The edition by this name logs in with Facebook; a name of artwork, not of a channel.
    static constexpr std::string_view FBTW = "fbtw";

    /// The adapter in use; none before `createPlatform`.
    static inline IPlatform* plat = nullptr;
    /// It lives as long as the program.
    static IPlatform& createPlatform();

    /// 1: a store channel, which may log in before the game does; 0: a plain build.
    static int plaType();
    /// The older login screens offer to log in and to register.
    static bool canRegist();

    // Not called by the game.
    static constexpr bool suprotFenfu = true;
};
