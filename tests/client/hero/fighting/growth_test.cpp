// What makes a player stronger, as the local server tells him.
#include "base/common/playerInfo.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using localserver::household, localserver::Replies;

namespace {

class Growth : public InCity {
  protected:
    static constexpr int64_t HERO = 1502, ARMOUR = 14;

    void tellAll(const Replies& packets) {
        for (const auto& packet : packets)
            player.server.push(packet);
        player.wait(0.3);
    }
    static int64_t power() { return playerInfo::getEffectivenessVal(); }
    static int64_t life() { return playerInfo::getMainCharacter().at(HERO).hp; }
};

TEST_F(Growth, ComesWithLevelsPartnersAndEquipment) {
    const int64_t powerBefore = power(), lifeBefore = life();
    auto armour = household.heroes[HERO].worn.extract(ARMOUR);
    tellAll(household.tell());
    EXPECT_LT(power(), powerBefore);
    EXPECT_LT(life(), lifeBefore);
    household.heroes[HERO].worn.insert(std::move(armour));
    tellAll(household.tell());
    EXPECT_EQ(power(), powerBefore);
    EXPECT_EQ(life(), lifeBefore);

    household.enlist(1512);
    tellAll(household.tell());
    const int64_t withPartner = power();
    EXPECT_GT(withPartner, powerBefore);

    tellAll(household.teach(household.heroes[HERO].maxExp));
    EXPECT_GT(power(), withPartner);
    EXPECT_GT(life(), lifeBefore);
}

} // namespace
