// What follows from a pet's record.
#include "client/hero/pet/petData.h"
#include "client/shipped.h"
#include "engine/files.h"

#include <gtest/gtest.h>

using petData::PetRecord;

namespace {

constexpr int64_t CUB = 11,
                  FIRE_WOLF = 12; // they grow by 1 and by 2 a level; they begin with 30, 26, 22 and 60, 56, 52

class PetData : public testing::Test {
  protected:
    PetData() { engine::files::setResourceFolders(shippedFolders()); }

    static PetRecord pet(int64_t kind, int64_t level, int64_t trained = 0) {
        int64_t start = kind == CUB ? 30 : 60, grown = (level - 1) * (kind == CUB ? 1 : 2) + trained;
        return {.id = kind,
                .tempId = kind,
                .level = level,
                .currPower = start + grown,
                .totalPower = 500,
                .currSkill = start - 4 + grown,
                .totalSkill = 500,
                .currZhiLi = start - 8 + grown,
                .totalZhiLi = 500};
    }
};

TEST_F(PetData, AnInheritanceRaisesALevelWithinTheReceiversStage) {
    struct {
        int64_t source, receiver, percent, level, stage;
    } cases[] = {{40, 10, 60, 24, 1}, {60, 35, 60, 36, 2}, {60, 35, 100, 60, 3}, {70, 10, 60, 29, 1},
                 {99, 35, 60, 49, 2}, {99, 50, 60, 50, 3}, {20, 35, 100, 35, 2}};
    for (auto& [source, receiver, percent, level, stage] : cases) {
        auto after = petData::getInheritShowData2(pet(FIRE_WOLF, source), pet(CUB, receiver), percent);
        EXPECT_EQ(after.pet.level, level) << source << " to " << receiver;
        EXPECT_EQ(after.stage, stage);
    }
}

TEST_F(PetData, AnInheritancePassesWhatWasTrained) {
    auto power = [](const PetRecord& source, const PetRecord& receiver) {
        return petData::getInheritShowData2(source, receiver, 60).pet.currPower;
    };
    PetRecord young = pet(CUB, 10, 5); // 30 + 9 + 5
    EXPECT_EQ(power(pet(FIRE_WOLF, 40, 50), young), 44 + 14 + 25) << "14 levels, and 30 trained in place of 5";
    EXPECT_EQ(power(pet(FIRE_WOLF, 40, 5), young), 44 + 14) << "no loss";
    young.totalPower = 0;
    EXPECT_EQ(power(pet(FIRE_WOLF, 40, 50), young), 14 * 5) << "never above the new maximum";
}

TEST_F(PetData, ItAdvancesOnlyWithAFullLevelAndANextStage) {
    PetRecord ready = pet(CUB, 30);
    ready.evolutionLevel = 30;
    ready.totalExp = 700;
    EXPECT_FALSE(petData::getXunLianData(ready).isAdvancing);
    ready.currExp = 700;
    EXPECT_EQ(petData::getXunLianData(ready).cost, 4);
    ready.tempId = FIRE_WOLF;
    EXPECT_EQ(petData::getXunLianData(ready).cost, 5);
    ready.tempId = 13;
    EXPECT_FALSE(petData::getXunLianData(ready).isAdvancing);
}

} // namespace
