// The pet window, played from the city's menu against the local server.
#include "pet/petStage.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

constexpr int64_t GARUDA = 1, SEA_HORSE = 2, WOLF = 3; // the pets of the start
constexpr const char* SEA_HORSE_FACE = "petIco/21.png";

TEST_F(WithPets, AnEggFromTheBagBecomesAPetWithALevel) {
    player.tap(picture("beiBao_upSkin.png"));
    player.tap(picture("goodIco/6301.png"));
    player.tap("Guna");
    player.until(text("Pet_EggHatched"));
    EXPECT_FALSE(player.sees(picture("goodIco/6301.png")));
    const auto& hatched = petData::getPetInfo().rbegin()->second;
    EXPECT_EQ(hatched.tempId, 11);
    EXPECT_EQ(hatched.level, 1);
    EXPECT_EQ(window().pet().id, GARUDA) << "the selection stays";
}

} // namespace
