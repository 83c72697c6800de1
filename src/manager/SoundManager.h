#pragma once

#include "runtime/Audio.h"
#include "runtime/Owner.h"

/// Background music and sound effects: each file is loaded when first asked for and kept.
class SoundManager : public rt::Owner {
public:
    static constexpr std::string_view MUSIC = "music", SOUND = "sfx";

    static SoundManager& getInstance();

    /// `times` counts the plays of an effect; music loops.
    void play(std::string_view id, std::string_view kind = SOUND, int times = 1);
    /// What a film sounds like is an effect; 0 while they are switched off.
    rt::Audio::Channel playFilm(const rt::Audio::SoundPtr& sound);
    /// Switches the music. On again it starts afresh with "main_bg", or "login" before the login.
    void music(bool on);
    void sfxSound(bool on);
    /// To "fight" or back to "main_bg".
    void switchBgMusic(bool fight);
    /// Stops the effects; the switch stays.
    void stopPlaySound();

    /// The id of the music that plays, or "".
    std::string_view playingMusic() const;

private:
    SoundManager() = default;
    void loadSound(const std::string& key, int times);
    void playEffect(const std::string& key, int times);
    void startMusic(const std::string& key);
    void stopMusic();

    /// None while loading.
    std::map<std::string, rt::Audio::SoundPtr, std::less<>> pool_;
    std::map<std::string, rt::Audio::Channel> effects_;
    std::string music_;
    rt::Audio::Channel musicChannel_ = 0;
    /// Starts when it is loaded, unless another was wanted meanwhile.
    std::string wanted_;
    bool musicOn_ = false, effectsOn_ = false;
};
