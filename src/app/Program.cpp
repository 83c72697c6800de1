/*
 * Turns the command line into ProgramOptions and brings the program up from them. read checks the
 * words, openProgram prepares storage, edition, screen and media, and startGame calls openProgram
 * before it puts a document on the stage. Whether the edition has a loader decides when the
 * drawings open and which document is made.
 */
#include "app/Program.h"

#include <stdexcept>

#include "app/Edition.h"
#include "app/Zevovodode.h"
#include "app/brimvale.h"
#include "runtime/Audio.h"
#include "runtime/Clip.h"
#include "runtime/Device.h"
#include "runtime/Files.h"
#include "runtime/Http.h"
#include "runtime/Numbers.h"
#include "runtime/Screen.h"
#include "runtime/Stage.h"
#include "runtime/TextField.h"
#include "runtime/Video.h"

namespace {

double numberOf(std::string_view text) {
    // Text that is no number becomes 0 here, so it fails the same check as a zero or a negative
    // value.
    const double value = rt::onlyNumber<double>(text).value_or(0);
    // Written as a negated range so that NaN, for which both comparisons are false, is refused
    // too.
    if (!(value > 0 && value < 1e6))
        throw std::invalid_argument("\"" + std::string(text) + "\" is no number above 0");
    return value;
}

void openDrawings() { rt::Clip::openLibrary("assets/clips"); }

}  // namespace

rt::Size ProgramOptions::sizeOf(std::string_view text) {
    const size_t cross = text.find('x');
    if (cross == text.npos) throw std::invalid_argument("a size is written like 640x960");
    // Fractions are cut before the limits are checked: "640.7x960" gives 640x960, while "99.9x200"
    // becomes 99 wide and is refused.
    const rt::Size size{std::floor(numberOf(text.substr(0, cross))),
                        std::floor(numberOf(text.substr(cross + 1)))};
    if (size.width < 100 || size.height < 100 || size.width > 8192 || size.height > 8192)
        throw std::invalid_argument("a size lies between 100x100 and 8192x8192");
    return size;
}

ProgramOptions ProgramOptions::read(std::span<char* const> arguments) {
    ProgramOptions options;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        if (name == "--headless") {
            options.headless = true;
            continue;
        }
        // Moves i on to the value, so the loop does not read it as an option. An option that
        // stands last throws.
        const auto value = [&]() -> std::string_view {
            if (i + 1 == arguments.size()) throw std::invalid_argument(std::string(name) + " needs a value");
            return arguments[++i];
        };
        if (name == "--size")
            options.size = sizeOf(value()), options.sizeGiven = true;
        else if (name == "--edition")
            options.edition = value();
        else if (name == "--server")
            options.server = value();
        else if (name == "--private")
            options.storage = value();
        else if (name == "--seconds")
            options.seconds = numberOf(value());
        else
            throw std::invalid_argument("unknown option " + std::string(name));
    }
    return options;
}

void openProgram(const ProgramOptions& options) {
    rt::Device::keepFreedMemory();
    if (!options.storage.empty()) rt::Files::setStorage(options.storage);
    if (!Edition::use(options.edition.empty() ? "default" : options.edition))
        throw std::invalid_argument("there is no edition \"" + options.edition + "\"");
    // Comes after Edition::use, so that the given address applies to the edition just chosen.
    if (!options.server.empty()) Edition::useServer(options.server);
    rt::Screen::gi().open({.title = "三国",
                           .size = options.size,
                           .headless = options.headless,
                           .fitDisplay = !options.sizeGiven,
                           .widest = 3.0 / 4});
    // Their first use takes longer than a frame.
    rt::TextField::openFonts();
    rt::Http::gi();
    rt::Audio::gi();
    rt::Video::openDecoders();
    // With a loader the drawings wait for the load callback in startGame.
    if (!Edition::gi().loader) openDrawings();
}

void startGame(const ProgramOptions& options) {
    openProgram(options);
    if (!Edition::gi().loader) {
        rt::Stage::gi().make<brimvale>();
        return;
    }
    // The document calls this function after its greeting; `loaded` must be called for it to go on
    // and become ready.
    rt::Stage::gi().make<Zevovodode>([](const std::function<void()>& loaded) {
        openDrawings();
        loaded();
    });
}
