/*
 * Loads sounds and plays them through SDL_mixer, with one place for music and 32 for effects.
 * play() puts the sound into a place under a fresh number, and stop() finds it again by that
 * number. A place keeps its sound alive until it is reused or stopped. When the mixer is not open,
 * loading and playing still succeed, without any output.
 */
#include "runtime/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <fstream>

#include "runtime/Files.h"

namespace rt {

class Audio::Sound {
public:
    ~Sound() {
        if (chunk) Mix_FreeChunk(chunk);
        if (music) Mix_FreeMusic(music);
    }
    // For samples() the chunk points into these bytes without a copy, so they must not change or
    // go before it. The destructor frees the chunk first, as members outlive its body.
    std::string bytes;
    Mix_Chunk* chunk = nullptr;
    Mix_Music* music = nullptr;
    bool isMusic = false;
};

namespace {

constexpr int channels = 32;

// There is no driver until SDL's video has been started, so that must happen before the first call
// of gi(), which decides once.
bool someoneListens() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "dummy" && std::string_view(driver) != "offscreen";
}

/// Where the file lies, if it begins like an MP3.
std::optional<std::string> mp3At(std::string_view path) {
    const auto file = Files::exists(path) ? Files::located(path) : std::nullopt;
    std::string start(3, ' ');
    std::ifstream(file.value_or("")).read(start.data(), 3);
    // Without a file the three spaces remain and match neither. An MPEG frame begins with eleven
    // set bits: 0xff and the top three of the next byte.
    return start == "ID3" || (uint8_t(start[0]) == 0xff && (start[1] & 0xe0) == 0xe0) ? file : std::nullopt;
}

}  // namespace

Audio& Audio::gi() {
    static Audio audio;
    return audio;
}

Audio::Audio() : places_(channels + 1) {
    if (!someoneListens() || SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
    Mix_Init(MIX_INIT_MP3);
    open_ = Mix_OpenAudio(rate, AUDIO_S16SYS, 2, 1024) == 0;
    if (open_) Mix_AllocateChannels(channels);
}

Audio::~Audio() {
    // The places let go of their sounds while the mixer is still open.
    places_.clear();
    if (open_) Mix_CloseAudio();
}

Audio::SoundPtr Audio::effect(std::string_view path) {
    const auto file = mp3At(path);
    if (!file) return nullptr;
    auto sound = std::make_shared<Sound>();
    if (!open_) return sound;
    sound->chunk = Mix_LoadWAV(file->c_str());
    return sound->chunk ? sound : nullptr;
}

Audio::SoundPtr Audio::music(std::string_view path) {
    const auto file = mp3At(path);
    if (!file) return nullptr;
    auto sound = std::make_shared<Sound>();
    sound->isMusic = true;
    if (!open_) return sound;
    // The last argument hands the opened file over to SDL_mixer, which closes it.
    sound->music = Mix_LoadMUSType_RW(SDL_RWFromFile(file->c_str(), "rb"), MUS_MP3, 1);
    return sound->music ? sound : nullptr;
}

Audio::SoundPtr Audio::samples(std::string samples) {
    if (samples.empty()) return nullptr;
    auto sound = std::make_shared<Sound>();
    sound->bytes = std::move(samples);
    if (open_)
        sound->chunk =
            Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(sound->bytes.data()), Uint32(sound->bytes.size()));
    return sound;
}

Audio::Channel Audio::play(const SoundPtr& sound, int times) {
    if (!sound || times < 1) return 0;
    size_t place = 0;
    if (!sound->isMusic) {
        // Takes the first free effect place; when all 32 sound, the new one is dropped. Without a
        // mixer a place becomes free only through stop().
        for (place = 1; place < places_.size() && sounding(place); place++) {
        }
        if (place == places_.size()) return 0;
    }
    if (open_ && sound->isMusic && Mix_PlayMusic(sound->music, times) != 0) return 0;
    // Mix_PlayChannel counts repeats after the first playing, Mix_PlayMusic counts playings: three
    // times is 2 here and 3 above.
    if (open_ && !sound->isMusic && Mix_PlayChannel(int(place) - 1, sound->chunk, times - 1) < 0) return 0;
    // Numbers are not used again, so a late stop() cannot hit a newer sound in the same place.
    places_[place] = {++last_, sound};
    return last_;
}

void Audio::stop(Channel channel) {
    for (size_t place = 0; place < places_.size(); place++) {
        // Empty places carry the name 0, which is why 0 stops nothing.
        if (channel == 0 || places_[place].name != channel) continue;
        if (open_ && place == 0) Mix_HaltMusic();
        if (open_ && place > 0) Mix_HaltChannel(int(place) - 1);
        places_[place] = {};
    }
}

bool Audio::sounding(size_t place) const {
    if (!places_[place].name) return false;
    if (!open_) return true;
    return place == 0 ? Mix_PlayingMusic() : Mix_Playing(int(place) - 1);
}

int Audio::playingCount() const {
    int count = 0;
    for (size_t place = 0; place < places_.size(); place++) count += sounding(place);
    return count;
}

}  // namespace rt
