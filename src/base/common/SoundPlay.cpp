#include "base/common/SoundPlay.h"

#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "base/lib/Common.h"
#include "base/staticData/commonData.h"
#include "engine/audio.h"

namespace SoundPlay {

namespace {

constexpr const char* MUSIC = "Music_Background";
constexpr const char* EFFECTS = "Music_Game";

std::string lastFile;

float volumeOf(const std::string& key) {
    std::string stored = Record::getString(key);
    bool isNumber = !stored.empty() && stored.find_first_not_of("0123456789.") == std::string::npos;
    return isNumber ? static_cast<float>(FormatValue(stored).number()) : 0.75F;
}

} // namespace

void citySound(int64_t mapId) {
    auto music = commonData::musicMap().find(mapId);
    if (music == commonData::musicMap().end())
        return;
    std::string number = std::to_string(music->second);
    std::string file = P(isAndroid() ? "png/music/" + number + ".ogg" : "pvr/music/" + number + ".aac");
    CCLog("cityid %s  file:%s", mapId, file);
    playMusic(file);
}

void playMusic(const std::string& file) {
    // The tune that really plays counts: where the last map had none to play, this one's starts.
    if (file == lastFile && engine::audio::musicFile() == file)
        return;
    engine::audio::stopMusic();
    lastFile = file;
    float volume = musicVolume();
    if (!isFileExist(file) || volume <= 0)
        return;
    engine::audio::setMusicVolume(volume); // chosen perhaps before this start
    engine::audio::playMusic(file);
}

const std::string& music() { return lastFile; }

void sceneSound(int64_t scene) { citySound(scene == Battle ? randomBetween(8888, 8889) : scene == 4 ? 9997 : 9999); }

void setLastFile(const std::string& file) { lastFile = file; }

float musicVolume() { return volumeOf(MUSIC); }
float effectVolume() { return volumeOf(EFFECTS); }

void setVolumes(float music, float effects) {
    Record::setString(MUSIC, FormatValue(music).text());
    Record::setString(EFFECTS, FormatValue(effects).text());
    Record::flush();
    engine::audio::setMusicVolume(music);
    engine::audio::setEffectVolume(effects);
}

void briefSound(const std::string& name) {
    std::string file = P("sound/" + name + ".mp3");
    float volume = effectVolume();
    if (!isFileExist(file) || volume <= 0)
        return;
    engine::audio::setEffectVolume(volume);
    engine::audio::playEffect(file);
}

void sceneSoundEffect(int64_t kind) {
    if (kind >= 1 && kind <= 9)
        briefSound("S130" + std::to_string(kind));
}

} // namespace SoundPlay
