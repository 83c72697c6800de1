#pragma once

namespace rt {

/// Plays music and effects. Where nobody listens, without a window or a sound card, it only keeps the books.
class Audio {
public:
    class Sound;
    using SoundPtr = std::shared_ptr<Sound>;
    /// Samples a second of what is mixed.
    static constexpr int rate = 44100;
    /// Names one playing of a sound; 0 is none.
    using Channel = uint64_t;

    static Audio& gi();

    /// Decoded at once, for short sounds. None when the file is no sound.
    SoundPtr effect(std::string_view path);
    /// Read and decoded while it plays; one at a time.
    SoundPtr music(std::string_view path);
    /// From signed 16-bit stereo at `rate`; none when empty.
    SoundPtr samples(std::string samples);

    /// A music ends the one before.
    Channel play(const SoundPtr& sound, int times = 1);
    void stop(Channel channel);
    int playingCount() const;

    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;

private:
    struct Playing {
        Channel name = 0;
        SoundPtr sound;
    };

    Audio();
    ~Audio();
    /// Whether the mixer still plays what was started in this place.
    bool sounding(size_t place) const;

    bool open_ = false;
    Channel last_ = 0;
    /// Place 0 is the music's, the others are the mixer's channels.
    std::vector<Playing> places_;
};

}  // namespace rt
