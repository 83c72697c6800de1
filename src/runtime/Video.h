#pragma once

#include "runtime/Audio.h"
#include "runtime/Picture.h"

namespace rt {

/// Plays a video file once, stretched to a fixed size. Its time is that of the clock.
class Video : public Picture {
public:
    /// The end has been reached, or the file cannot be played. Told once, on a later frame.
    static constexpr std::string_view ENDED = "videoEnded";

    /// Once at the start: their first use takes long.
    static void openDecoders();

    /// `play` starts the film's sound; it ends with the film at the latest.
    Video(std::string_view path, Size size, std::function<Audio::Channel(const Audio::SoundPtr&)> play);
    ~Video() override;

private:
    struct Film;
    void show(BitmapPtr picture);
    /// False at the end.
    bool drawDue();
    void end();

    std::unique_ptr<Film> film_;
    Size size_;
    /// None while it is being prepared.
    std::optional<double> started_;
    Audio::Channel sound_ = 0;
    uint64_t frames_ = 0;
};

}  // namespace rt
