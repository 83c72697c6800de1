// Draws clips on one picture, to look at them.
//   clipsheet OUT.png [--twice] [--width=1280] SYMBOL[@FRAME][*WIDTHxHEIGHT]… | DRAWING.svg…
// A drawing's name shows all its symbols. "--twice" draws as on a screen of twice the size.
#include <fstream>
#include <iostream>

#include "runtime/Clip.h"
#include "runtime/Files.h"
#include "runtime/Screen.h"
#include "runtime/Shape.h"
#include "runtime/Stage.h"
#include "runtime/TextField.h"

namespace {

using namespace rt;

/// The symbols of one drawing, in its order, each frame for itself.
std::vector<std::string> symbolsOf(const std::string& drawing) {
    std::vector<std::string> all;
    // The index lists a "drawing" line and then that drawing's symbols, up to the next such line.
    // If it cannot be read, there are no symbols to show.
    const std::string index = Files::read("assets/clips/index").value_or("");
    bool here = false;
    for (size_t at = 0; at < index.size();) {
        // Relies on a line break at the end of every line, the last one included: with npos, `end
        // + 1` would lead back to 0.
        const size_t end = index.find('\n', at);
        const std::string line = index.substr(at, end - at);
        at = end + 1;
        if (line.starts_with("drawing\t")) {
            // The index has names without their ending, so "town" is compared as "town.svg". The
            // argument has to be given without a folder.
            here = line.substr(8) + ".svg" == drawing;
            continue;
        }
        if (!here) continue;
        // At most eight frames of a symbol are shown; each becomes a word such as "door@3", which
        // made() takes apart again.
        const int frames = std::min(Clip(line).frameCount(), 8);
        for (int frame = 1; frame <= frames; ++frame) all.push_back(line + "@" + std::to_string(frame));
    }
    return all;
}

std::shared_ptr<Clip> made(std::string what) {
    Size size;
    int frame = 1;
    // The size is cut off first because it stands last: "door@2*100x50" leaves "door@2", and that
    // gives frame 2 of "door".
    if (const size_t star = what.find('*'); star != what.npos) {
        std::sscanf(what.c_str() + star, "*%lfx%lf", &size.width, &size.height);
        what.resize(star);
    }
    if (const size_t at = what.find('@'); at != what.npos) {
        frame = std::atoi(what.c_str() + at + 1);
        what.resize(at);
    }
    auto clip = Clip::create(what);
    if (!clip) return nullptr;
    clip->gotoFrame(frame);
    if (size.width > 0) clip->drawOut(size);
    return clip;
}

}  // namespace

int main(int count, char** words) {
    double width = 1280, scale = 1;
    std::vector<std::string> wanted;
    for (int i = 2; i < count; ++i) {
        const std::string word = words[i];
        if (word == "--twice")
            scale = 2;
        else if (word.starts_with("--width="))
            width = std::atof(word.c_str() + 8);
        else
            wanted.push_back(word);
    }
    if (wanted.empty()) return std::cerr << "usage: clipsheet OUT.png SYMBOL... | DRAWING.svg...\n", 2;

    Screen::gi().open({"clips", {width * scale, 960}, true});
    Clip::openLibrary("assets/clips");
    Node sheet;
    Point at{12, 12};
    double high = 0;
    // `at` is the upper left corner of the next free place and `high` the tallest entry of the
    // current row, caption included. An unknown symbol is reported and takes up no place.
    const auto place = [&](const std::string& what) {
        const auto clip = made(what);
        if (!clip) return void(std::cerr << "no symbol " << what << '\n');
        const Rect bounds = clip->bounds();
        const double needed = std::max(bounds.width, 90.0) + 12;
        // At 1280 wide, an entry of 102 at x = 1200 would end at 1302 and so starts a new row. The
        // second test keeps a clip wider than the sheet from leaving an empty row above it.
        if (at.x + needed > width && at.x > 12) at = {12, at.y + high + 12}, high = 0;
        // A clip's origin need not be its corner: with bounds.x = -20 and at.x = 12 it is put at
        // 32, so its left edge lies at 12. The 18 leaves room for the caption.
        clip->setPosition({at.x - bounds.x, at.y + 18 - bounds.y});
        TextFormat format;
        format.size = 12;
        sheet.make<TextField>(Rect{0, 0, needed, 18}, format).setText(what);
        // Has to come before the clip is added, as back() would then be the clip.
        sheet.children().back()->setPosition(at);
        sheet.add(clip);
        at.x += needed, high = std::max(high, bounds.height + 18);
    };
    for (const std::string& what : wanted)
        if (what.ends_with(".svg"))
            for (const std::string& symbol : symbolsOf(what)) place(symbol);
        else
            place(what);

    // The height is known only once all is placed, so the ground is made last and put in at 0,
    // behind the rest.
    const double height = at.y + high + 12;
    auto ground = std::make_shared<Shape>(Rect{0, 0, width, height}, Color::rgb(0x5d4a42));
    sheet.addAt(ground, 0);
    const auto picture =
        Screen::gi().drawn(sheet, int(width * scale), int(height * scale), Matrix::scaling(scale, scale));
    std::ofstream(words[1], std::ios::binary) << picture->png();
    return 0;
}
