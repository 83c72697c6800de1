/*
 * Owns the window and its renderer, or a surface in memory when headless, and drives the game from
 * there. `open` creates them, and `applySize` derives two matrices from stage units: to device
 * pixels for drawing, and to window coordinates for mouse and text input. `run` repeats `frame`,
 * which takes input, ticks the clock, steps the stage and draws if the stage is ready and needs
 * it. Input, readiness and drawing run inside `SafetyNet`, so an exception there doesn't end the
 * loop. `snapshot` and `drawn` paint without a time limit.
 */
#include "runtime/Screen.h"

#include <SDL.h>

#include <numeric>
#include <stdexcept>

#include "runtime/Clock.h"
#include "runtime/Device.h"
#include "runtime/Painter.h"
#include "runtime/SafetyNet.h"
#include "runtime/Stage.h"

namespace rt {
namespace {

std::optional<Key> keyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::back;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::enter;
        case SDLK_BACKSPACE:
            return Key::backspace;
        case SDLK_DELETE:
            return Key::remove;
        case SDLK_LEFT:
            return Key::left;
        case SDLK_RIGHT:
            return Key::right;
        case SDLK_UP:
            return Key::up;
        case SDLK_DOWN:
            return Key::down;
        case SDLK_HOME:
            return Key::home;
        case SDLK_END:
            return Key::end;
        default:
            return {};
    }
}

struct Listening : Owner {};

/// Beyond this width in pixels the drawings show at twice their design size.
constexpr double DENSE_FROM = 704;

/// As large as the display allows beside a title bar and a panel, of which not every display tells.
Size fittedToDisplay(Size size) {
    SDL_Rect usable;
    if (SDL_GetDisplayUsableBounds(0, &usable) != 0) return size;
    const double scale = 0.9 * std::min(usable.w / size.width, usable.h / size.height);
    if (scale > 0.97 && scale < 1.25) return size;
    // In whole steps of its proportion, which so stays exactly what it is.
    const int steps = std::gcd(int(size.width), int(size.height));
    // 960 by 640 has 320 steps of 3 by 2. With 1920 by 1050 usable, the scale is 0.9 * 1.640625,
    // about 1.477, which gives 472 whole steps: 1416 by 944.
    const double kept = std::max(1.0, std::floor(scale * steps));
    return {size.width / steps * kept, size.height / steps * kept};
}

}  // namespace

struct Screen::Surface {
    SDL_Surface* pixels = nullptr;
    Listening listening;
};

Screen::Screen() : surface_(std::make_unique<Surface>()) {}
Screen::~Screen() = default;

Screen& Screen::gi() {
    static auto* screen = new Screen;
    return *screen;
}

void Screen::open(const Options& options) {
    close();
    headless_ = options.headless, widest_ = options.widest, stageKept_ = false;
    if (headless_) {
        const int w = int(options.size.width), h = int(options.size.height);
        surface_->pixels = SDL_CreateRGBSurfaceWithFormat(0, w, h, 32, SDL_PIXELFORMAT_RGBA32);
        renderer_ = surface_->pixels ? SDL_CreateSoftwareRenderer(surface_->pixels) : nullptr;
    } else {
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(SDL_GetError());
        // SDL takes it unasked where it reaches no display, and nobody would see the game.
        if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") &&
            !SDL_GetHint(SDL_HINT_VIDEODRIVER))
            throw std::runtime_error("there is no display");
        SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
        const Size size = options.fitDisplay ? fittedToDisplay(options.size) : options.size;
        window_ = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                   int(size.width), int(size.height),
                                   SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        if (!window_) throw std::runtime_error(SDL_GetError());
        renderer_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
        if (!renderer_) renderer_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_SOFTWARE);
        Stage::gi().on(Stage::FOCUS, surface_->listening, [this] { takeText(); });
        // SDL may start with text input on; it rests until a field has the focus.
        SDL_StopTextInput();
    }
    // Serves both branches: headless, a surface that couldn't be made leaves `renderer_` null as
    // well.
    if (!renderer_) throw std::runtime_error(SDL_GetError());
    applySize();
}

// The order matters: textures go before the renderer they belong to, and the renderer before the
// surface or window it draws on. `open` calls this first, so it has to cope with nothing being
// open, and it leaves nulls behind.
void Screen::close() {
    Texture::clearAll();
    surface_->listening.endAll();
    if (renderer_) SDL_DestroyRenderer(renderer_);
    if (surface_->pixels) SDL_FreeSurface(surface_->pixels);
    if (window_) SDL_DestroyWindow(window_);
    renderer_ = nullptr, surface_->pixels = nullptr, window_ = nullptr;
}

void Screen::applySize() {
    int w = 0, h = 0;
    // Not every renderer knows of a window's new size before its next picture.
    if (window_)
        SDL_GetWindowSizeInPixels(window_, &w, &h);
    else
        SDL_GetRendererOutputSize(renderer_, &w, &h);
    // A size of zero, as a minimised window may report, would end in divisions by zero below; the
    // last layout stays instead.
    if (w <= 0 || h <= 0) return;
    size_ = {double(w), double(h)};
    Stage& stage = Stage::gi();
    // `widest_` is width over height: at 1600 by 900 pixels, 0.75 gives a column 675 wide, and 0
    // sets no limit.
    const double column = widest_ > 0 ? std::ceil(size_.height * widest_) : size_.width;
    if (!stageKept_) stage.resize({std::min(size_.width, column), size_.height});

    const Size area = stage.size();
    // The stage is shown whole and centred. One of 675 by 900 in 1600 by 900 pixels gets scale 1
    // and a left margin of floor(462.5) = 462, so it begins on a whole pixel.
    const double scale = std::min(size_.width / area.width, size_.height / area.height);
    toPixels_ = Matrix::moving(std::floor((size_.width - area.width * scale) / 2),
                               std::floor((size_.height - area.height * scale) / 2)) *
                Matrix::scaling(scale, scale);
    // Window coordinates can be coarser than pixels: 800 across for 1600 pixels makes a factor of
    // 0.5. Headless, `w` and `h` still hold the pixel size, so both matrices are equal.
    if (window_) SDL_GetWindowSize(window_, &w, &h);
    toWindow_ = Matrix::scaling(w / size_.width, h / size_.height) * toPixels_;
    stage.changed();
    if (window_) takeText();
}

/// The input method writes beside the field that has the focus; without one it rests.
void Screen::takeText() {
    const Node* field = Stage::gi().focus();
    if (!field) return SDL_StopTextInput();
    // SDL expects this place in window coordinates, hence `toWindow_` and not `toPixels_`.
    const Rect area = toWindow_ * field->toStage() * field->bounds();
    const SDL_Rect place{int(area.x), int(area.y), int(area.width), int(area.height)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void Screen::handleInput() {
    if (!window_) return;
    Stage& stage = Stage::gi();
    // Mouse positions arrive in window coordinates and are turned back into stage units.
    const auto at = [this](const auto& e) { return toWindow_.inverted() * Point{double(e.x), double(e.y)}; };
    for (SDL_Event event; SDL_PollEvent(&event);) switch (event.type) {
            case SDL_QUIT:
                quit();
                break;
            case SDL_MOUSEBUTTONDOWN:
                // What can't be seen yet takes no taps.
                if (event.button.button == SDL_BUTTON_LEFT && !stage.keepsPicture())
                    stage.press(at(event.button));
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT) stage.release(at(event.button));
                break;
            case SDL_MOUSEMOTION:
                stage.move(at(event.motion));
                break;
            case SDL_TEXTINPUT:
                stage.typed(event.text.text);
                break;
            case SDL_KEYDOWN:
                if (const auto key = keyOf(event.key.keysym.sym)) stage.key(*key);
                break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) applySize();
                if (event.window.event == SDL_WINDOWEVENT_EXPOSED) stage.changed();
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) stage.tell(Stage::ACTIVATE);
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) stage.tell(Stage::DEACTIVATE);
                break;
            case SDL_RENDER_DEVICE_RESET:
            case SDL_RENDER_TARGETS_RESET:
                // What the textures held may be lost with the device, so they are dropped and a
                // new picture is asked for.
                Texture::clearAll();
                stage.changed();
                break;
        }
}

// Returns whether a picture was presented. Time counts from before the input, so handling input
// and stepping the stage use up the painter's budget too. Without a renderer, the clock and the
// stage still go on.
bool Screen::frame(double seconds) {
    const auto began = Painter::Time::now();
    SafetyNet::run([this] { handleInput(); });
    Clock::gi().tick(seconds);
    Stage& stage = Stage::gi();
    stage.stepFrame();
    if (!renderer_) return false;
    Painter hurried = painter();
    hurried.hurry(began);
    hurried.matrix = toPixels_;
    // Stays true when the call below throws, so drawing is tried even then.
    bool ready = true;
    SafetyNet::run([&] { ready = stage.ready(hurried); });
    if (!ready || !stage.needsDrawing()) return false;
    SafetyNet::run([&] { draw(hurried); });
    SDL_RenderPresent(renderer_);
    return true;
}

Painter Screen::painter() const {
    // Counts the pixels across the stage, without the margins: 360 units at 2 pixels each are 720
    // and thus dense.
    return Painter(renderer_, Stage::gi().size().width * toPixels_.a > DENSE_FROM);
}

void Screen::draw(Painter& painter) {
    // Black also fills the margins beside the stage.
    SDL_SetRenderDrawColor(renderer_, 0, 0, 0, 255);
    SDL_RenderClear(renderer_);
    painter.matrix = toPixels_;
    Stage::gi().draw(painter);
    Texture::endDrawing();
}

void Screen::run() {
    running_ = true;
    for (double last = Device::upTime(); running_;) {
        const double now = Device::upTime();
        frame(Clock::gi().cut(now - std::exchange(last, now)));
        const double spent = Device::upTime() - now;
        // At 60 frames a second with 5 ms spent, 11.67 ms are left and 11 are slept. Waiting for
        // the display inside `frame` counts as spent, so that time isn't slept again.
        const double rest = 1 / Clock::gi().frameRate() - spent;
        if (rest > 0) SDL_Delay(uint32_t(rest * 1000));
    }
}

std::shared_ptr<Bitmap> Screen::snapshot() {
    auto bitmap = std::make_shared<Bitmap>(int(size_.width), int(size_.height));
    if (!renderer_) return bitmap;
    // Without `hurry`, `takeTime` refuses nothing, so no work is put off for lack of time.
    Painter unhurried = painter();
    draw(unhurried);
    // Must come before presenting, after which the contents of the back buffer are undefined.
    SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_RGBA32, bitmap->row(0), bitmap->width() * 4);
    SDL_RenderPresent(renderer_);
    return bitmap;
}

std::shared_ptr<Bitmap> Screen::drawn(Node& node, int width, int height, const Matrix& through,
                                      Color ground) {
    if (!renderer_) return std::make_shared<Bitmap>(width, height);
    return painter().onLayer(width, height, std::hypot(through.a, through.b), [&](Painter& p) {
        // Filled before the matrix is set, so the area is in bitmap pixels.
        p.fill({0, 0, double(width), double(height)}, ground);
        // The inverse cancels the node's own matrix when `render` applies it, which leaves
        // `through` alone to place the node on the bitmap.
        p.matrix = through * node.matrix().inverted();
        node.render(p);
    });
}

}  // namespace rt
