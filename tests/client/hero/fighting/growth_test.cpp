// What makes a player stronger, as the local server tells him.
#include "base/common/playerInfo.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/crystals.h"
#include "localserver/answers/pets.h"
#include "localserver/answers/player.h"
#include "localserver/answers/wings.h"
#include "support/city.h"

using localserver::household, localserver::Replies;

namespace {

class Growth : public InCity {
  protected:
    static constexpr int64_t HERO = 1502, ARMOUR = 14, GEM = 6523;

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

TEST_F(Growth, ComesWithAllThatIsPaidFor) {
    using namespace localserver;
    void (*const steps[])() = {
        [] { household.heroes[HERO].worn[ARMOUR].sockets[0] = std::pair(2, GEM); },
        [] { chest.worn[HERO][1].propertyTab[1].value += 20; },
        [] { wing = {.isActivated = true}; },
        [] { stable.pets[1].currPower += 10; },
        [] { ++stable.pets[1].talentInfo[0].level; },
    };
    const int64_t might = ownParty().might;
    for (auto grow : steps) {
        const int64_t before = power();
        grow();
        tellAll(household.tell());
        EXPECT_GT(power(), before);
    }
    EXPECT_GT(ownParty().might, might);
}

} // namespace
