// What the leak checker passes over, in every program that is built with sanitizers.

/// The font library keeps its tables until the process ends, where the checker can't see them. SDL 3 loses
/// pixels of textures that were destroyed, when it draws without a graphics card.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig\nleak:libSDL3\n"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
