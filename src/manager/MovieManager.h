#pragma once

#include "halcyxlib/optimization/BitmapMovie.h"
#include "runtime/Clip.h"

/// Hands out animations: each is drawn or cut once, and all movies of it share the frames.
class MovieManager {
public:
    using Ready = std::function<void(std::shared_ptr<BitmapMovie>)>;

    /// An effect cut from a texture atlas: folder + name + ".png" and ".xml". Nothing is heard after the
    /// owner's end.
    static void getSkillBitmapMovieByPng(std::string_view folder, std::string_view name,
                                         const rt::Owner& owner, Ready ready);
    /// A drawing as a movie; none when there is no such drawing.
    static std::shared_ptr<BitmapMovie> getSkillBitmapMovie(std::string_view symbol);

    // Drawings by name; none for an unknown one.
    static std::shared_ptr<rt::Clip> makeSkillMovie(std::string_view symbol) {
        return rt::Clip::create(symbol);
    }
    static std::shared_ptr<rt::Clip> getHeroMask(int heroId);

    /// A number in drawn digits, without its sign: "levelNum", "damage".
    static std::shared_ptr<rt::Node> getNumMc(std::string_view prefix, int64_t number);

    static void play(BitmapMovie& movie, int rate, std::function<void()> done);

    static void clearAll();

    // Not called by the game.
    /// Kept under the clip's name, in its present scale.
    static std::shared_ptr<BitmapMovie> makeBitmapMovie(rt::Clip& clip);
    static std::shared_ptr<rt::Clip> getBulletMovie(int id);
    /// Plays a clip through once and hides it at its end; returns the seconds that takes.
    static double playMovieByFrameRate(rt::Clip& clip, int rate);
    /// Forgets frames; movies that still show them keep them. `kind` is "skill" or "effect".
    static void disposeCache(std::string_view name, std::string_view kind = "skill");
    static void clearEffects();
};
