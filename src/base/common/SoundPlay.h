// The music of maps and scenes, started once for each change, and the sounds of a few moments.
#pragma once

#include <cstdint>
#include <string>

namespace SoundPlay {

void citySound(int64_t mapId);           // nothing for a map without music, and when its music plays already
void playMusic(const std::string& file); // the same by its file, as music() has told it
const std::string& music();              // of the place, also while the player wants none

enum Scene { Battle = 1, Instance = 2, Arena = 3 };
void sceneSound(int64_t scene);

void setLastFile(const std::string& file); // "": the next scene's music starts again, even the same

// What the player has chosen, 0 to 1; at 0 there is none of it.
float musicVolume();
float effectVolume();
void setVolumes(float music, float effects); // of what plays now, too

void briefSound(const std::string& name);
void sceneSoundEffect(int64_t kind); // 1 to 9

} // namespace SoundPlay
