/*
 * Turns drawn clips and texture atlases into lists of frames, keeps the lists in one Store and
 * wraps them in new BitmapMovie objects. Drawings are converted at once through drawnOnce. Atlas
 * effects take several turns of the clock: load fetches the picture and then the list of parts,
 * unpackAndCut works through them in slices, and loaded stores the frames and answers those who
 * waited. The frames are held by shared pointers, so emptying a cache takes nothing from movies
 * still in use.
 */
#include "manager/MovieManager.h"

#include <pugixml.hpp>

#include "halcyxlib/utils/BitmapCacher.h"
#include "runtime/Report.h"
#include "runtime/Tween.h"
#include "util/Downloads.h"
#include "util/Words.h"

namespace {

using FramesPtr = BitmapFrameInfo::ListPtr;
using Cache = std::map<std::string, FramesPtr, std::less<>>;

struct Store : rt::Owner {
    Cache clips, effects;
    /// Who waits for an effect on its way.
    std::map<std::string, std::vector<MovieManager::Ready>, std::less<>> loading;

    static Store& gi() {
        static auto& store = *new Store;
        return store;
    }
};

std::shared_ptr<BitmapMovie> movieOf(const FramesPtr& frames, std::string_view name) {
    auto movie = std::make_shared<BitmapMovie>(frames);
    movie->name = name;
    movie->customData["name"] = name;
    return movie;
}

constexpr const char* PART = "SubTexture";

/// The two files of an effect, and the frames that are cut from them.
struct Atlas {
    rt::BitmapPtr picture;
    // Owns the nodes that next refers to, so it must live as long as next is used.
    pugi::xml_document parts;
    pugi::xml_node next;
    BitmapFrameInfo::List frames;
    /// A list may name the same pixels again and again.
    double pixelsLeft = 4096 * 4096;

    /// As much as one frame of the game has time for.
    void cutSome() {
        // That is 262144 pixels: two frames of 512 by 256 fill one call, and the following call
        // resumes at next. A frame is not split, so the last one may go beyond the limit.
        constexpr double atATime = 1 << 18;
        for (const double end = pixelsLeft - atATime; next && pixelsLeft > end;) {
            const auto number = [this](const char* name) { return double(next.attribute(name).as_int()); };
            // The sign is turned round: a frameX of -12 becomes 12. pugixml reads an absent
            // attribute as 0.
            BitmapFrameInfo frame{-number("frameX"), -number("frameY")};
            const rt::Rect area =
                picture->area().intersected({number("x"), number("y"), number("width"), number("height")});
            // A frame with no area inside the picture keeps its place in the list without a bitmap
            // and costs nothing. Once the total allowance is overdrawn, pixelsLeft stays negative,
            // which unpackAndCut takes as failure.
            if (!area.empty() && (pixelsLeft -= area.width * area.height) < 0) return;
            if (!area.empty()) frame.bitmapData = picture->copy(area);
            frames.push_back(std::move(frame));
            next = next.next_sibling(PART);
        }
    }
};

/// From the device or the web, whichever has a sound file first; `done` hears whether one had.
void fetch(const std::string& path, Downloads::Take take, std::function<void(bool found)> done) {
    // Put off even when the file is on the device, so done is not called from within fetch.
    rt::after(Store::gi(), 0, [=] {
        if (Downloads::read(path, take)) return done(true);
        const auto taken = [=](const std::string& bytes) {
            if (!take(bytes)) return false;
            done(true);
            return true;
        };
        Downloads::fetch(Store::gi(), path, taken, [=] { done(false); });
    });
}

void loaded(const std::string& name, FramesPtr frames) {
    Store& store = Store::gi();
    // Taken out before anyone is called, so that a callback may ask for effects again without
    // disturbing the list being walked. On failure the waiting callbacks are dropped uncalled.
    const auto waiting = std::move(store.loading[name]);
    store.loading.erase(name);
    // Without a mark the next request tries again.
    if (!frames) return rt::report("effect " + name + " could not be loaded");
    store.effects[name] = frames;
    for (const auto& ready : waiting) ready(movieOf(frames, name));
}

/// A large one takes several frames.
void unpackAndCut(const std::string& name, const std::shared_ptr<Atlas>& atlas) {
    constexpr int bandsAtATime = 2;
    for (int i = 0; i < bandsAtATime; ++i) atlas->picture->unpackBand();
    // Cutting needs the whole picture; until then a set next keeps this function rescheduling
    // itself.
    if (atlas->picture->unpacked()) atlas->cutSome();
    if (atlas->pixelsLeft < 0) return loaded(name, nullptr);
    if (!atlas->next) return loaded(name, std::make_shared<BitmapFrameInfo::List>(std::move(atlas->frames)));
    rt::after(Store::gi(), 0, [=] { unpackAndCut(name, atlas); });
}

void load(const std::string& path, const std::string& name) {
    const auto atlas = std::make_shared<Atlas>();
    const auto picture = [atlas](const std::string& png) {
        return bool(atlas->picture = rt::Bitmap::decode(png));
    };
    const auto parts = [atlas](const std::string& xml) {
        const bool whole = atlas->parts.load_buffer(xml.data(), xml.size());
        // Taken anew at each attempt, since load_buffer discards the earlier document with its
        // nodes.
        atlas->next = atlas->parts.document_element().child(PART);
        return whole;
    };
    fetch(path + ".png", picture, [=](bool found) {
        if (!found) return loaded(name, nullptr);
        fetch(path + ".xml", parts,
              [=](bool whole) { whole ? unpackAndCut(name, atlas) : loaded(name, nullptr); });
    });
}

FramesPtr drawnOnce(std::string_view name, rt::Clip& clip, double scale) {
    // The name alone is the key, so the scale counts only in the call that draws the frames.
    FramesPtr& frames = Store::gi().clips[std::string(name)];
    if (!frames)
        frames = std::make_shared<const BitmapFrameInfo::List>(
            BitmapCacher::cacheBitmapMovie(clip, true, 0, scale));
    return frames;
}

}  // namespace

void MovieManager::getSkillBitmapMovieByPng(std::string_view folder, std::string_view name,
                                            const rt::Owner& owner, Ready ready) {
    Store& store = Store::gi();
    // The folder is no part of the key, so effects in different folders need different names. A
    // cached effect is delivered within this call, others later; callers must cope with both.
    if (const auto found = store.effects.find(name); found != store.effects.end())
        return ready(movieOf(found->second, name));
    auto& waiting = store.loading[std::string(name)];
    waiting.push_back(rt::whileAlive(owner, std::move(ready)));
    // The first to wait starts the load, and those after him share its result.
    if (waiting.size() > 1) return;
    load(std::string(folder).append(name), std::string(name));
}

std::shared_ptr<BitmapMovie> MovieManager::getSkillBitmapMovie(std::string_view symbol) {
    Cache& clips = Store::gi().clips;
    if (const auto found = clips.find(symbol); found != clips.end())
        return std::make_shared<BitmapMovie>(found->second);
    const auto clip = makeSkillMovie(symbol);
    return clip ? std::make_shared<BitmapMovie>(drawnOnce(symbol, *clip, 1)) : nullptr;
}

std::shared_ptr<BitmapMovie> MovieManager::makeBitmapMovie(rt::Clip& clip) {
    return std::make_shared<BitmapMovie>(drawnOnce(clip.name, clip, clip.scaleX()));
}

std::shared_ptr<rt::Clip> MovieManager::getBulletMovie(int id) {
    return makeSkillMovie(numbered("bullet_", id));
}

std::shared_ptr<rt::Clip> MovieManager::getHeroMask(int heroId) {
    return makeSkillMovie(numbered("mask_", heroId));
}

std::shared_ptr<rt::Node> MovieManager::getNumMc(std::string_view prefix, int64_t number) {
    auto digits = std::make_shared<rt::Node>();
    digits->name = "digits";
    const std::string text = std::to_string(number);
    // The sign is cut from the text, because negating the number would overflow for the smallest
    // int64_t.
    for (const char digit : std::string_view(text).substr(number < 0 ? 1 : 0)) {
        auto& shown = digits->make<rt::Clip>(std::string(prefix) + "_" + digit);
        // Neighbours overlap by 5: digits 30 wide stand at 0, 25 and 50.
        shown.setX((digits->childCount() - 1) * (shown.width() - 5));
    }
    return digits;
}

double MovieManager::playMovieByFrameRate(rt::Clip& clip, int rate) {
    clip.once(rt::Clip::LAST_FRAME, clip, [&clip] {
        clip.stop();
        clip.setVisible(false);
    });
    clip.play();
    // Converted before dividing: 45 frames at a rate of 30 give 1.5 s, not 1.
    return double(clip.frameCount()) / rate;
}

void MovieManager::play(BitmapMovie& movie, int rate, std::function<void()> done) {
    movie.play();
    // The tween changes no property; it measures the time and looks at each step whether the last
    // frame is reached. 24 frames at a rate of 12 last 2 s.
    tween(movie, double(movie.totalFrames()) / rate)
        .eachStep([&movie] {
            if (movie.currentFrame() < movie.totalFrames()) return;
            movie.stop();
            movie.setVisible(false);
        })
        .done(std::move(done));
}

void MovieManager::disposeCache(std::string_view name, std::string_view kind) {
    // Any kind other than "skill" means the effects.
    Cache& cache = kind == "skill" ? Store::gi().clips : Store::gi().effects;
    if (const auto found = cache.find(name); found != cache.end()) cache.erase(found);
}

// Atlas effects stay, and so do loads on their way.
void MovieManager::clearAll() { Store::gi().clips.clear(); }

void MovieManager::clearEffects() { Store::gi().effects.clear(); }
