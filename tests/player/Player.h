#pragma once

#include <filesystem>

#include "app/Program.h"
#include "runtime/Node.h"

struct Step;

/// Plays one story: runs the real program without a screen, on a driven clock.
class Player {
public:
    /// Measures the program: every frame is drawn for it, and it is paused while the server works.
    struct Watcher {
        /// What has been done since the last frame was no frame's work.
        virtual void reset() = 0;
        virtual void frameDrawn(int line) = 0;
        virtual void pause() = 0;
        virtual void resume() = 0;
    };

    /// Where a process has died that played a story with this folder: a line, or "" when it came to its end.
    static std::string diedAt(const std::filesystem::path& folder);

    static Player& gi();
    void watch(Watcher& watcher) { watcher_ = &watcher; }

    /// Plays the story from this line on; `folder` holds what outlives a restart. Returns whether all held.
    bool play(const std::filesystem::path& story, int fromLine, const std::filesystem::path& folder);

    // For other steps
    /// Called before the program starts; may change where it looks for its server.
    void beforeStart(std::function<void(ProgramOptions&)> fn) { starters_.push_back(std::move(fn)); }
    /// Moves bytes that are on their way, and tells whether there were any. Time stands still until all of
    /// them have nothing left to do.
    void onSettle(std::function<bool()> fn) { settlers_.push_back(std::move(fn)); }
    /// What a `restart` takes along besides the private folder: `save` gives it, `load` gets it back before
    /// the program starts again.
    void keep(std::string name, std::function<std::string()> save, std::function<void(std::string)> load) {
        kept_.push_back({std::move(name), std::move(save), std::move(load)});
    }

    /// Called before the program ends, at the story's end or at a `restart`; fails when something is left.
    void beforeEnd(std::function<void()> fn) { enders_.push_back(std::move(fn)); }

    void start(ProgramOptions options);
    /// Shows one drawing alone, without the game.
    void show(std::string_view symbol);
    /// Ends this process as a killed program ends, and goes on behind this line in a new one.
    [[noreturn]] void restart();
    bool started() const { return started_; }
    /// What outlives a restart.
    const std::filesystem::path& folder() const { return folder_; }
    /// The last web page that the program wanted to show.
    const std::string& browsed() const { return browsed_; }

    /// Lets game time pass.
    void wait(double seconds);
    /// The same in frames of a second, without drawing: for hours and days.
    void pass(double seconds);
    /// Waits until `holds`, at most so long; returns whether it did.
    bool waitUntil(const std::function<bool()>& holds, double seconds = 60);

    /// Keeps a picture; a relative name lies beside the story.
    std::filesystem::path shot(const std::filesystem::path& file);

private:
    struct Kept {
        std::string name;
        std::function<std::string()> save;
        std::function<void(std::string)> load;
    };

    Player() = default;
    void prepare(ProgramOptions& options);
    void frame();
    void settle();
    /// The game would go on, but the story has failed.
    void checkSafetyNet() const;
    bool failed(const Step& step, const std::string& why);

    std::vector<std::function<void(ProgramOptions&)>> starters_;
    std::vector<std::function<bool()>> settlers_;
    std::vector<std::function<void()>> enders_;
    std::vector<Kept> kept_;
    std::filesystem::path story_, folder_;
    std::string browsed_;
    std::optional<std::string> caught_;
    Watcher* watcher_ = nullptr;
    int line_ = 0;
    uint64_t frames_ = 0;
    bool started_ = false;
};
