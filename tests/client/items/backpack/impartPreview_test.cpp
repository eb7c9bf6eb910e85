// What an impart would make of a partner.
#include "client/items/backpack/impartPreview.h"

#include "base/common/playerInfo.h"
#include "client/items/model/packData.h"
#include "client/shipped.h"
#include "engine/files.h"

#include <gtest/gtest.h>

using impartPreview::Attributes;

namespace {

constexpr int64_t SOURCE = 1515, TARGET = 1511, STRENGTH_PILL = 4100; // gives 40

struct Given {
    int64_t level = 1, advancedLevel = 0, pills = 0;
    Attributes training{};
};

void know(const Given& source, const Given& target) {
    engine::files::setResourceFolders(shippedFolders());
    playerInfo::Partners partners;
    packData::PotionRecord eaten;
    BuffPacket training;
    training.WriteUInt8(2);
    for (auto& [id, given] : {std::pair(SOURCE, source), std::pair(TARGET, target)}) {
        partners[id] = {.templeId = id, .expLevel = given.level, .advancedLevel = given.advancedLevel};
        eaten[id] = {{STRENGTH_PILL, given.pills}};
        training.WriteUInt16(id);
        for (int64_t value : given.training)
            training.WriteUInt16(value);
    }
    playerInfo::setMainCharacter(partners);
    packData::setPotionRecord(eaten);
    trainingData::receive(training);
}

TEST(ImpartPreview, GivesHalfOfTheSourceWhereThatIsMore) {
    know({.level = 41, .advancedLevel = 5, .pills = 5, .training = {100, 50, 7}},
         {.level = 15, .advancedLevel = 1, .pills = 1, .training = {40, 30, 0}});
    auto growth = impartPreview::after(SOURCE, TARGET);
    EXPECT_EQ(growth.level, 20);
    EXPECT_EQ(growth.advancedLevel, 3);
    EXPECT_EQ(growth.training, (Attributes{50, 30, 3}));
    EXPECT_EQ(growth.potions, (Attributes{75, 0, 0})) << "two pills, the second one 5 weaker";
    EXPECT_EQ(growth.total[0], growth.foundation[0] + 50 + 75);

    know({.level = 41, .advancedLevel = 1}, {.level = 25, .advancedLevel = 1, .pills = 3});
    growth = impartPreview::after(SOURCE, TARGET);
    EXPECT_EQ(growth.level, 25);
    EXPECT_EQ(growth.advancedLevel, 1);
    EXPECT_EQ(growth.potions[0], 105);
}

TEST(ImpartPreview, KnowsWhenThereIsNothingToGain) {
    const Given veteran{.level = 50, .advancedLevel = 3, .pills = 4, .training = {100, 50, 7}};
    struct {
        Given target;
        bool gains, gainsAll; // at the usual half, and when everything is passed on
    } cases[] = {{{.level = 15}, true, true},
                 {{.level = 25, .advancedLevel = 1, .pills = 2, .training = {50, 25, 3}}, false, true},
                 {{.level = 25, .advancedLevel = 1, .pills = 2, .training = {50, 24, 3}}, true, true},
                 {veteran, false, false}};
    for (const auto& [target, gains, gainsAll] : cases) {
        know(veteran, target);
        EXPECT_EQ(impartPreview::isWorthwhile(SOURCE, TARGET, false), gains);
        EXPECT_EQ(impartPreview::isWorthwhile(SOURCE, TARGET, true), gainsAll);
    }
}

} // namespace
