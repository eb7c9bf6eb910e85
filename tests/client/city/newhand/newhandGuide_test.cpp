#include "base/common/newhandGuide.h"
#include "client/city/newhand/guideAnchors.h"

#include "base/common/functionIds.h"
#include "base/globals.h"
#include "client/city/mainui/PlayerInfoView.h"
#include "support/city.h"

namespace {

TEST(NewhandGuideTest, RemembersStepsUntilTheyAreCleared) {
    EXPECT_EQ(newhandGuide::getNewhandValue(15), std::nullopt);
    newhandGuide::setNewhandTab(15, 2);
    newhandGuide::setNewhandTab(27);
    EXPECT_EQ(newhandGuide::getNewhandValue(15), 2);
    EXPECT_EQ(newhandGuide::getNewhandValue(27), 0);
    newhandGuide::clearNewhandTab();
    EXPECT_EQ(newhandGuide::getNewhandValue(15), std::nullopt);
}

using NewhandGuideInCityTest = InCity;

TEST_F(NewhandGuideInCityTest, KnowsWhereEachFunctionIsReached) {
    struct {
        int64_t function;
        const char* shown;
    } cases[] = {{7, "headIco1/1502.png"},
                 {9, "butAddTili_upSkin.png"},
                 {11, "btn_left.png"},
                 {15, "leftList_upSkin.png"},
                 {111, "effective_upSkin.png"}};
    for (auto& expected : cases) {
        Node* anchor = newhandGuide::guideItemOf(expected.function);
        ASSERT_NE(anchor, nullptr) << expected.shown;
        Rect face = player.find(picture(expected.shown))->boxOnScreen(), box = anchor->boxOnScreen();
        EXPECT_EQ(std::pair(face.x, face.y), std::pair(box.x, box.y)) << expected.shown;
    }
    EXPECT_EQ(newhandGuide::guideItemOf(1), nullptr);
    newhandGuide::setGuideItem(14, engine::runningScene()); // there are thirteen
    engine::replaceScene(engine::Scene::create());
    player.frames(1);
    EXPECT_EQ(newhandGuide::guideItemOf(9), nullptr); // gone with the city
}

TEST_F(NewhandGuideInCityTest, LeadsIntoTheBagByTheHead) {
    PlayerInfoView::addNewhandBoult(GEnum::EGuideList::Flower);
    EXPECT_EQ(newhandGuide::getNewhandValue(GEnum::EGuideList::Flower), 1);
    Node* display = player.find(picture("headIco1/1502.png"))->parent()->parent();
    size_t parts = display->children().size();
    player.tap(picture("headIco1/1502.png"));
    EXPECT_EQ(display->children().size(), parts - 1);
}

} // namespace
