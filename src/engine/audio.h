// One tune in the background and short effects over it. Without a sound device all of it is remembered and silent.
#pragma once

#include <string>

namespace engine::audio {

void playMusic(const std::string& file, bool looping = true); // the tune before it stops
void stopMusic();
bool isMusicPlaying();
const std::string& musicFile();    // the one that plays, "" for none
void setMusicVolume(float volume); // 0 to 1
float musicVolume();

void playEffect(const std::string& file);
void setEffectVolume(float volume);
float effectVolume();

void open(); // the window's, unless it is silent
void close();

} // namespace engine::audio
