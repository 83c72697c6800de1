#pragma once

#include "runtime/Geometry.h"

/// How the program is started: by its command line, or by a test player.
struct ProgramOptions {
    rt::Size size{640, 960};
    /// Else the window is made smaller where the display is too low for it.
    bool sizeGiven = false;
    /// Without a window, drawn in memory.
    bool headless = false;
    /// Ends by itself after so many seconds; 0 is never.
    double seconds = 0;
    /// One of the files under "assets/editions/"; empty is the default one.
    std::string edition = {};
    /// Base address of another web server than the edition's.
    std::string server = {};
    /// Where the private files are kept; empty is the usual place among the user's data.
    std::string storage = {};

    /// Throws `std::invalid_argument` for what it does not know.
    static ProgramOptions read(std::span<char* const> arguments);
    /// "640x960"
    static rt::Size sizeOf(std::string_view text);
};

/// Opens the screen, the drawings and the edition; the stage is still empty.
void openProgram(const ProgramOptions& options);
/// The same, and puts the game on the stage. Frames do the rest.
void startGame(const ProgramOptions& options);
