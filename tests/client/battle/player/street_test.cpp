// Who is on the street of the city beside the player, as the server tells it.
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/mainui/MainScene.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

constexpr int64_t PUTERI = 900, FIGURE = 1506, CARD = 6201, PET = 11;
constexpr int64_t AT_FIRST = 6; // the own hero and the five others of the local server

class Street : public InCity {
  protected:
    void comes(int64_t id, const std::string& name, int64_t card = 0) {
        tell(Reply(kAddOtherPlayerOnMapID)
                 .u64(7, id)
                 .text(name)
                 .text("")
                 .u16(FIGURE)
                 .u16(600)
                 .u16(700)
                 .u16(0)
                 .u8(0)
                 .u16(card));
    }
    void goes(int64_t id) { tell(Reply(kLeaveMapID).u64(7, id)); }
    void moves(int64_t packetId, int64_t id, int64_t x, int64_t y) { tell(Reply(packetId).u64(7, id).u16(x).u16(y)); }

    GamePlayer* figure(const std::string& name) const {
        engine::Node* label = player.find(name);
        return label ? dynamic_cast<GamePlayer*>(label->parent()) : nullptr;
    }
    // Where he stands, as the server counts.
    static Vec2 feet(const GamePlayer& figure) {
        return {MapSXToG(figure.position().x + figure.width() / 2), MapSYToG(figure.position().y)};
    }
    static int64_t shapeOf(int64_t card) { return commonData::getTurnedCardInfo(card)->resourceId; }
    static int64_t shown() { return ScenePlayerManager::getCurScenePlayerCount(); }
};

TEST_F(Street, OthersComeWalkJumpAndGo) {
    player.until([] { return shown() == AT_FIRST; }); // some of them out of sight
    comes(PUTERI, "Puteri");
    EXPECT_EQ(shown(), AT_FIRST + 1);
    GamePlayer* puteri = figure("Puteri");
    ASSERT_TRUE(puteri);

    moves(kSCPlayerMoveID, PUTERI, 800, 680);
    EXPECT_TRUE(puteri->isMoveing());
    player.until([&] { return !puteri->isMoveing(); });
    EXPECT_NEAR(feet(*puteri).x, 800, 0.1F);
    EXPECT_NEAR(feet(*puteri).y, 680, 0.1F);

    moves(kSCPlayerMoveID, PUTERI, 200, 680);
    moves(kPlayerDirectJumpID, PUTERI, 400, 720); // wins over the walk
    player.wait(2);
    EXPECT_EQ(puteri->feet(), Vec2(MapSXToLc(400), MapSYToLc(720)));

    goes(PUTERI);
    EXPECT_FALSE(player.sees("Puteri"));
    EXPECT_EQ(shown(), AT_FIRST);
}

TEST_F(Street, ShowsNineteenAndHearsOfNobodyBeyond) {
    for (int64_t id = 0; id < 20; ++id)
        comes(PUTERI + id, "Puteri");
    EXPECT_EQ(shown(), 19);
    constexpr int64_t LAST = PUTERI + 12; // he is drawn over the others
    auto isTurned = [&] { return figure("Puteri")->getRole()->id() == shapeOf(CARD); };
    comes(LAST, "Puteri", CARD);
    EXPECT_FALSE(isTurned()); // nor news of one who is shown
    goes(PUTERI);
    EXPECT_EQ(shown(), 18);
    comes(LAST, "Puteri", CARD);
    EXPECT_TRUE(isTurned());
    EXPECT_EQ(shown(), 18);
}

TEST_F(Street, WhoComesTransformedGetsHisOwnShapeBack) {
    comes(PUTERI, "Puteri", CARD);
    EXPECT_EQ(figure("Puteri")->getRole()->id(), shapeOf(CARD));
    comes(PUTERI, "Puteri");
    EXPECT_EQ(figure("Puteri")->getRole()->id(), FIGURE);
}

TEST_F(Street, APetFollowsBehind) {
    comes(PUTERI, "Puteri");
    tell(Reply(kUpdatePetsID).u64(7, PUTERI).u16(PET));
    std::string name = commonData::getPetCsvDataById(PET)->name;
    auto petX = [&] { return player.find(name)->boxOnScreen().x; };
    float left = petX();
    moves(kSCPlayerMoveID, PUTERI, 300, 700);
    player.until([&] { return !figure("Puteri")->isMoveing(); });
    EXPECT_LT(left, MapSXToLc(600));
    EXPECT_GT(petX(), MapSXToLc(300)); // he has walked to the left

    tell(Reply(kUpdatePetsID).u64(7, PUTERI).u16(0));
    EXPECT_FALSE(player.sees(name));
}

TEST_F(Street, HidesTheOthersWhileThePlayerWantsItSo) {
    ScenePlayerManager::removeSceneAllPlayer();
    comes(PUTERI, "Puteri");
    EXPECT_FALSE(player.sees("Lela"));
    EXPECT_FALSE(player.sees("Puteri"));
    EXPECT_TRUE(player.sees("Wira Malam"));
    ScenePlayerManager::addSceneAllPlayer();
    EXPECT_TRUE(player.sees("Lela"));
    EXPECT_TRUE(player.sees("Puteri"));
}

TEST_F(Street, TheOwnHeroFollowsHisGuildAndHisCards) {
    GamePlayer* own = ScenePlayerManager::get_character();
    playerInfo::setClanName("Bunga Tanjung");
    EXPECT_TRUE(player.sees("[Bunga Tanjung]"));
    playerInfo::setClanName("");
    EXPECT_FALSE(player.sees("[Bunga Tanjung]"));

    tell(Reply(kShapesShiftChangeID).u32(CARD).u32(2).u16(0));
    EXPECT_EQ(own->getRole()->id(), shapeOf(CARD));
    player.wait(3); // its time is over
    EXPECT_EQ(own->getRole()->id(), own->baseFigure());
}

TEST_F(Street, ASignOverAPersonTellsWhereHisQuestStands) {
    using namespace GEnum::ETaskStatus;
    constexpr int64_t SMITH = 1104, HIS_QUEST = 3001, LATER_QUEST = 1016;
    taskData::setMainTask(LATER_QUEST);
    const GameNpc& smith = *MainScene::getNPCByID(SMITH);
    auto sign = [&] {
        for (auto& child : smith.children())
            if (auto* shown = dynamic_cast<engine::SectionAnimation*>(child.get());
                shown && shown != smith.getRole() && shown->isVisible())
                return shown->section();
        return std::string();
    };
    for (auto [state, section] : {std::pair{eNoStart, "s8"}, {eUnComplete, "s6"}, {eComplete, "s7"}, {eClose, ""}}) {
        taskData::updateTaskStatu(HIS_QUEST, state);
        MainScene::bindTaskToNPC();
        EXPECT_EQ(sign(), section);
        EXPECT_EQ(player.sees(picture("npcIco/4.png")), state == eClose) << "his trade, otherwise";
    }
}

} // namespace
