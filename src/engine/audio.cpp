#include "engine/audio.h"

#include "engine/files.h"
#include "engine/log.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <unordered_map>
#include <utility>

namespace engine::audio {

namespace {

bool hasDevice = false;
Mix_Music* music = nullptr;
std::string playing;
float musicLevel = 1;
float effectLevel = 1;
std::unordered_map<std::string, Mix_Chunk*> effects; // kept, since the same few sound again and again

int mixerVolume(float volume) { return static_cast<int>(volume * MIX_MAX_VOLUME); }

Mix_Chunk* loadEffect(const std::string& file) {
    auto [place, isNew] = effects.try_emplace(file, nullptr);
    if (isNew) {
        place->second = Mix_LoadWAV(file.c_str());
        if (!place->second)
            log("cannot play {}: {}", file, Mix_GetError());
    }
    return place->second;
}

} // namespace

void open() {
    if (hasDevice)
        return;
    hasDevice = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                Mix_OpenAudio(MIX_DEFAULT_FREQUENCY, MIX_DEFAULT_FORMAT, MIX_DEFAULT_CHANNELS, 2048) == 0;
    if (!hasDevice) {
        log("no sound device: {}", SDL_GetError());
        return;
    }
    setMusicVolume(musicLevel);
    setEffectVolume(effectLevel);
}

void close() {
    stopMusic();
    if (!std::exchange(hasDevice, false))
        return;
    Mix_HaltChannel(-1);
    for (auto& [file, effect] : effects)
        Mix_FreeChunk(effect);
    effects.clear();
    Mix_CloseAudio();
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void playMusic(const std::string& file, bool looping) {
    stopMusic();
    if (!files::exists(file)) {
        log("no music {}", file);
        return;
    }
    if (hasDevice) {
        music = Mix_LoadMUS(file.c_str());
        if (!music || Mix_PlayMusic(music, looping ? -1 : 0) != 0) {
            log("cannot play {}: {}", file, Mix_GetError());
            stopMusic();
            return;
        }
    }
    playing = file;
}

void stopMusic() {
    playing.clear();
    if (music)
        Mix_FreeMusic(std::exchange(music, nullptr)); // stops it, too
}

bool isMusicPlaying() { return !musicFile().empty(); }

const std::string& musicFile() {
    if (music && !Mix_PlayingMusic()) // it has come to its end
        stopMusic();
    return playing;
}

void setMusicVolume(float volume) {
    musicLevel = std::clamp(volume, 0.0f, 1.0f);
    if (hasDevice)
        Mix_VolumeMusic(mixerVolume(musicLevel));
}

float musicVolume() { return musicLevel; }

void playEffect(const std::string& file) {
    if (!hasDevice)
        return;
    if (Mix_Chunk* effect = loadEffect(file))
        Mix_PlayChannel(-1, effect, 0);
}

void setEffectVolume(float volume) {
    effectLevel = std::clamp(volume, 0.0f, 1.0f);
    if (hasDevice)
        Mix_Volume(-1, mixerVolume(effectLevel));
}

float effectVolume() { return effectLevel; }

} // namespace engine::audio
