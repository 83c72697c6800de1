#pragma once

class PkgMap;

/// Binds every reply to its handler. Each `XHandlers.cpp` in this folder defines
/// `void registerXHandlers(PkgMap& replies)`, which the build finds by its name.
void registerHandler(PkgMap& replies);
