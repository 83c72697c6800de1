// What the leak checker passes over, in every program that is built with sanitizers.

/// The font library keeps its tables until the process ends, where the checker can't see them.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig\n"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
