#include "base/common/Record.h"
#include "base/common/SoundPlay.h"
#include "engine/audio.h"
#include "engine/files.h"
#include "support/ownFolder.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

class SoundTest : public testing::Test {
  protected:
    const OwnFolder folder;

    SoundTest() {
        engine::files::setWritableRoot(folder.path);
        std::string res = engine::files::updatedResources();
        engine::files::write(res + "csv/music.csv", "map,music\n1003,1\n1004,2\n1005,3\n8888,4\n8889,4\n");
        for (const char* number : {"1", "2", "4"}) // the third is missing
            engine::files::write(res + "pvr/music/" + number + ".aac", "tune");
        engine::files::forgetFound();
        Record::Init();
        SoundPlay::setLastFile("");
        engine::audio::stopMusic();
    }

    static std::string playing() { return std::filesystem::path(engine::audio::musicFile()).stem().string(); }
};

TEST_F(SoundTest, PlaysTheMusicOfEachMap) {
    SoundPlay::citySound(1003);
    EXPECT_EQ(playing(), "1");
    SoundPlay::citySound(1234); // without music of its own
    EXPECT_EQ(playing(), "1");
    SoundPlay::citySound(1005);
    EXPECT_EQ(playing(), "");
    SoundPlay::citySound(1003); // after a map whose music can't play
    EXPECT_EQ(playing(), "1");
    SoundPlay::sceneSound(SoundPlay::Battle);
    EXPECT_EQ(playing(), "4");
}

TEST_F(SoundTest, IsSilentWhereThePlayerWantsIt) {
    SoundPlay::citySound(1003);
    Record::setString("Music_Background", "0");
    SoundPlay::citySound(1004);
    EXPECT_EQ(playing(), "");
    Record::setString("Music_Background", "0.5");
    SoundPlay::citySound(1004);
    EXPECT_EQ(playing(), "2");
    EXPECT_EQ(engine::audio::musicVolume(), 0.5F);
}

} // namespace
