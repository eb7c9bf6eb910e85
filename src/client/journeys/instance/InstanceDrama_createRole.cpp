// The story of a new hero: told over the running scene on ground of its own, then fought out, then his first quest.
#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/net/request.h"
#include "base/staticData/commonData.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/player/GamePlayer.h"
#include "client/journeys/instance/InstanceDrama.h"
#include "client/journeys/instance/packetIds.h"

namespace InstanceDrama {

namespace {

constexpr int64_t BATTLE_GROUND = 9998;

int64_t createRoleDrama = 0;
bool isTold = false; // once in each run of the client

void backCallChallenge(int64_t) {
    createRoleDrama = 0;
    playerInfo::dispatchEvent(Event::Event_StoryTold);
}

void fight() {
    sendRequest(NetPacketID::kCreateRoleFightReport, u8(0)); // the answer tells nothing
    FightScene::pushScene(backCallChallenge, BATTLE_GROUND);
    FightScene::setResultDlgCallBack([](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
        if (outcome.isWon())
            dialog.showWinPvp("");
        else
            dialog.showLose(text("Advance_FightFail"));
    });
}

} // namespace

void setCreateRoleDrama(int64_t id) {
    if (!isTold)
        createRoleDrama = id;
}
int64_t getCreateRoleDrama() { return createRoleDrama; }

void isShowCreateDrama() {
    if (createRoleDrama == 0)
        return;
    auto ground = engine::Layer::create();
    auto background = engine::Sprite::create("mapdata/1102_f.jpg");
    background->setScaleX(winSize.width * 2 / background->width());
    background->setScaleY(winSize.height / background->height());
    ground->put(background, {0, 0}, {.anchor = {{0, 0}}});
    auto hero = GamePlayer::create(
        {.imageId = commonData::getRoleImageID(playerInfo::getPlayerTempID()), .name = playerInfo::getNick()});
    ground->put(hero, {INIT_PLAYERX, INIT_PLAYERY});

    constexpr int OVER_SCENE = 65535;
    engine::runningScene()->addChild(ground, OVER_SCENE);
    tell({.map = ground, .character = hero}, readDrama(createRoleDrama), [ground = Weak<Node>(ground)](bool) {
        if (ground)
            ground->removeFromParent();
        isTold = true;
        fight();
    });
}

} // namespace InstanceDrama
