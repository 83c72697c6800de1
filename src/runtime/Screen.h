#pragma once

#include "runtime/Bitmap.h"

struct SDL_Window;
struct SDL_Renderer;

namespace rt {

class Node;

/// The window (or, without a display, its picture in memory) and the loop that feeds clock and stage.
class Screen {
public:
    struct Options {
        std::string title;
        Size size{640, 960};
        /// Without a window, drawn in memory.
        bool headless = false;
    };

    static Screen& gi();

    void open(const Options& options);
    void close();
    bool headless() const { return headless_; }

    /// Feeds real time until `quit`.
    void run();
    void quit() { running_ = false; }

    /// One frame of so many seconds: input, clock, clips, drawing if anything changed. Returns whether it
    /// drew.
    bool frame(double seconds);

    /// Everything as drawn now.
    std::shared_ptr<Bitmap> snapshot();
    /// A node and all below it, through this map, on a transparent ground.
    std::shared_ptr<Bitmap> drawn(Node& node, int width, int height, const Matrix& through);

private:
    struct Surface;

    Screen();
    ~Screen();
    void handleInput();
    void draw();
    void applySize();

    SDL_Window* window_ = nullptr;
    SDL_Renderer* renderer_ = nullptr;
    std::unique_ptr<Surface> surface_;
    bool headless_ = false, running_ = false;
};

}  // namespace rt
