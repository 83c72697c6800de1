/*
 * Plays one background track at a time and any number of effects, each group with its own switch.
 * A request becomes a key such as "music/fight", which names both the file and its place in the
 * pool; an unknown key is first loaded in a deferred call, which then plays it. The wanted track
 * is kept apart from the playing one, so music that finishes loading late starts only if it is
 * still wanted.
 */
#include "manager/SoundManager.h"

#include "app/GameData.h"
#include "runtime/Clock.h"
#include "runtime/Report.h"
#include "transport/Transport.h"
#include "util/Downloads.h"

namespace {

constexpr int forGood = 99999;

std::string keyOf(std::string_view kind, std::string_view id) {
    return std::string(kind) + "/" + std::string(id);
}

bool isMusic(std::string_view key) { return key.starts_with("music/"); }

rt::Audio::SoundPtr read(const std::string& key) {
    rt::Audio::SoundPtr sound;
    Downloads::find(GameData::assetURL + "sound/" + key + ".mp3", [&](const std::string& file) {
        sound = isMusic(key) ? rt::Audio::gi().music(file) : rt::Audio::gi().effect(file);
        return sound != nullptr;
    });
    return sound;
}

}  // namespace

SoundManager& SoundManager::getInstance() {
    static SoundManager manager;
    return manager;
}

void SoundManager::play(std::string_view id, std::string_view kind, int times) {
    const std::string key = keyOf(kind == SOUND ? SOUND : MUSIC, id);
    if (isMusic(key) && musicOn_) wanted_ = key;
    const auto found = pool_.find(key);
    if (found == pool_.end()) return loadSound(key, times);
    // Still loading: the pending call will play it with the `times` of the first request, so
    // requests made meanwhile do not add up.
    if (!found->second) return;
    isMusic(key) ? startMusic(key) : playEffect(key, times);
}

void SoundManager::loadSound(const std::string& key, int times) {
    // The empty entry marks the key as being loaded; without it, a second request before the
    // deferred call would load the file again.
    pool_[key] = nullptr;
    rt::after(*this, 0, [this, key, times] {
        auto sound = read(key);
        if (!sound) {
            rt::report("no such sound: " + key);
            pool_.erase(key);
            if (wanted_ == key) wanted_.clear();
            return;
        }
        pool_[key] = std::move(sound);
        isMusic(key) ? startMusic(key) : playEffect(key, times);
    });
}

void SoundManager::playEffect(const std::string& key, int times) {
    if (effectsOn_) effects_[key] = rt::Audio::gi().play(pool_[key], times);
}

rt::Audio::Channel SoundManager::playFilm(const rt::Audio::SoundPtr& sound) {
    return effectsOn_ ? effects_["film"] = rt::Audio::gi().play(sound) : 0;
}

void SoundManager::startMusic(const std::string& key) {
    if (!musicOn_ || wanted_ != key) return;
    // Comes before the assignments because it clears `music_` and the channel; it also uses up the
    // wish in `wanted_`.
    stopMusic();
    music_ = key;
    musicChannel_ = rt::Audio::gi().play(pool_[key], forGood);
}

void SoundManager::stopMusic() {
    rt::Audio::gi().stop(musicChannel_);
    musicChannel_ = 0;
    music_.clear();
    wanted_.clear();
}

void SoundManager::music(bool on) {
    musicOn_ = on;
    if (!on) stopMusic();
    // Switched off, this only loads the file.
    if (music_.empty() && wanted_.empty()) play(Transport::gi().isLogin ? "main_bg" : "login", MUSIC);
}

void SoundManager::sfxSound(bool on) {
    effectsOn_ = on;
    if (!on) stopPlaySound();
}

void SoundManager::stopPlaySound() {
    for (const auto& [key, channel] : effects_) rt::Audio::gi().stop(channel);
    effects_.clear();
}

void SoundManager::switchBgMusic(bool fight) {
    stopMusic();
    play(fight ? "fight" : "main_bg", MUSIC);
}

std::string_view SoundManager::playingMusic() const {
    std::string_view key = music_;
    // "music/fight" loses six characters and leaves "fight". When empty, `find` gives npos, npos +
    // 1 wraps to 0 and nothing is cut.
    key.remove_prefix(std::min(key.find('/') + 1, key.size()));
    return key;
}
