#pragma once

#include "runtime/Node.h"

namespace rt {

struct Symbol;

/// A drawing with named children and numbered, partly labelled frames; made by symbol name.
///
/// Playing clips go on one frame a stage frame; nested clips step along on their own.
class Clip : public Node {
public:
    /// Told when the last frame has been reached by playing.
    static constexpr std::string_view LAST_FRAME = "lastFrame";

    /// Loads the baked drawings of all features from this packaged folder; done once at the start.
    static void openLibrary(std::string_view folder);
    static bool exists(std::string_view symbol);
    /// None when no drawing has this name.
    static std::shared_ptr<Clip> create(std::string_view symbol);

    /// A missing symbol ends tests and debug builds with clear words.
    explicit Clip(std::string_view symbol);
    explicit Clip(std::shared_ptr<const Symbol> symbol);

    const std::string& symbolName() const;
    /// From 1.
    int currentFrame() const { return frame_; }
    int frameCount() const;
    std::string_view currentLabel() const;
    /// 0 when there is none of this name.
    int frameOf(std::string_view label) const;
    bool playing() const { return playing_; }

    void play();
    void stop();
    /// Bounded by the first and the last frame; stops there.
    void gotoFrame(int number);
    /// An unknown label changes nothing.
    void gotoFrame(std::string_view label);
    void gotoAndPlay(int number);

protected:
    void step() override;

private:
    void show(int number);

    std::shared_ptr<const Symbol> symbol_;
    int frame_ = 1;
    bool playing_ = false;
};

}  // namespace rt
