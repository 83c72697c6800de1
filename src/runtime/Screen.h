#pragma once

#include "runtime/Bitmap.h"

struct SDL_Window;
struct SDL_Renderer;

namespace rt {

class Node;
class Painter;

/// The window (or, without a display, its picture in memory) and the loop that feeds clock and stage.
class Screen {
public:
    struct Options {
        std::string title;
        Size size{640, 960};
        /// Without a window, drawn in memory.
        bool headless = false;
        /// Larger or smaller, in the same proportion, where that suits the display better.
        bool fitDisplay = false;
        /// The stage's greatest width for one of height; on a wider screen it is a column in the middle. 0:
        /// any.
        double widest = 0;
    };

    static Screen& gi();

    void open(const Options& options);
    void close();
    bool headless() const { return headless_; }

    /// From now on the stage keeps its size, and is drawn scaled and centred in whatever the window becomes.
    void keepStageSize() { stageKept_ = true; }

    /// Feeds real time until `quit`.
    void run();
    void quit() { running_ = false; }
    /// False after `quit`.
    bool running() const { return running_; }

    /// One frame of so many seconds: input, clock, clips, drawing if anything changed. Returns whether it
    /// drew.
    bool frame(double seconds);

    /// Everything as drawn now.
    std::shared_ptr<Bitmap> snapshot();
    /// A node and all below it, through this map, on a ground that is transparent unless told otherwise.
    std::shared_ptr<Bitmap> drawn(Node& node, int width, int height, const Matrix& through,
                                  Color ground = {0, 0, 0, 0});

private:
    struct Surface;

    Screen();
    ~Screen();
    void handleInput();
    Painter painter() const;
    void draw(Painter& painter);
    void applySize();
    void takeText();

    SDL_Window* window_ = nullptr;
    SDL_Renderer* renderer_ = nullptr;
    std::unique_ptr<Surface> surface_;
    /// In pixels.
    Size size_;
    /// From the stage to the pixels, and to the window's own measure, in which pointer and input method
    /// count.
    Matrix toPixels_, toWindow_;
    double widest_ = 0;
    bool headless_ = false, running_ = true, stageKept_ = false;
};

}  // namespace rt
