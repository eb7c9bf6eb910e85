#include "engine/audio.h"
#include "engine/files.h"

#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

using namespace engine;

namespace {

// A tenth of a second of silence, as a WAV file.
std::string silence() {
    auto number = [](uint32_t value, int bytes) { return std::string(reinterpret_cast<char*>(&value), bytes); };
    constexpr uint32_t RATE = 8000, SIZE = RATE / 10;
    return "RIFF" + number(36 + SIZE, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(RATE, 4) +
           number(RATE, 4) + number(1, 2) + number(8, 2) + "data" + number(SIZE, 4) + std::string(SIZE, '\x80');
}

} // namespace

TEST(Audio, MusicIsRememberedWithAndWithoutADevice) {
    std::string tune = testing::TempDir() + "tune" + std::to_string(getpid()) + ".wav";
    std::string noTune = tune + ".txt";
    files::write(tune, silence());
    files::write(noTune, "no tune");
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    for (bool hasDevice : {false, true}) {
        audio::setMusicVolume(0.5F);
        if (hasDevice)
            audio::open();
        audio::playMusic(tune);
        EXPECT_TRUE(audio::isMusicPlaying());
        EXPECT_EQ(audio::musicFile(), tune);
        EXPECT_EQ(audio::musicVolume(), 0.5F);
        audio::playEffect(tune);
        audio::playEffect("missing");
        audio::playMusic("missing");
        EXPECT_FALSE(audio::isMusicPlaying());
    }

    audio::playMusic(noTune);
    EXPECT_FALSE(audio::isMusicPlaying());
    audio::playMusic(tune, false);
    for (int i = 0; i < 300 && audio::isMusicPlaying(); ++i)
        usleep(10'000);
    EXPECT_EQ(audio::musicFile(), ""); // it has come to its end
    audio::close();
    std::filesystem::remove(tune);
    std::filesystem::remove(noTune);
}
