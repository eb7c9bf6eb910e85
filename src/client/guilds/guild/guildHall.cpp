#include "client/guilds/guild/guildHall.h"

#include "base/UiFrame/LMail.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/GEnum.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/battle/player/mapDisplay.h"
#include "client/guilds/guild/findDragonDlg.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "client/guilds/guild/sacrificeDlg.h"
#include "client/items/backpack/traderData.h"

namespace {

constexpr int64_t MAP = 9997;
constexpr int MEETING = 1; // the action that ends in it
enum : int64_t { SHRINE_KEEPER = 1212, MERCHANT = 1213, SEAL_KEEPER = 1214, CARD_KEEPER = 1215 };

class Hall : public engine::Scene {
  public:
    Hall();

  protected:
    void entered() override;
    void cleaned() override;

  private:
    void buildMap();
    void addPeople();
    bool onTouch(const engine::Touch& touch);
    void FindTarger(const GameNpc& npc);

    Ref<Node> map_;
    MapData::WalkMap ground_;
    std::vector<Ref<GameNpc>> people_;
    bool isAnnounced_ = false;
};

Weak<Hall> hall;

bool isThere(int64_t npcId) {
    constexpr int64_t CARDS_FROM = 5; // the guild's level
    return npcId != SEAL_KEEPER &&
           (npcId != CARD_KEEPER || playerGuildInfo::getPlayerGuildLevel().value_or(0) >= CARDS_FROM);
}

void meet(int64_t npcId) {
    switch (npcId) {
    case GEnum::NPCPortalID:
        return guildHallScene::quitFromGuildHall();
    case SHRINE_KEEPER:
        return sacrificeScene::pushScene();
    case MERCHANT:
        return traderData::pushMysticalLayer(npcId);
    case CARD_KEEPER:
        return findDragonScene::pushScene();
    }
}

void announce() { sendRequest(NetPacketID::kGuildHallEnterID, u16(200), u16(550)); }

// --- What is there

Hall::Hall() {
    setTag(GEnum::EScene::eSociaty);
    buildMap();
    addPeople();
    mapDisplay::addTo(*this);
    // The player's place in the city stays what it was.
    readWhile(
        *this, NetPacketID::kEnterSceneID, [](BuffPacket&) { MapRequestHandler::sceneEntered(); }, Reading::Alone);
    askAgainWhile(*this, [this] { // nobody has told who came and who left meanwhile
        if (ScenePlayerManager::forgetOthers(*map_))
            announce();
    });
}

void Hall::buildMap() {
    const Size size{winSize.width * 1.2F, winSize.height};
    map_ = Node::create();
    map_->setContentSize(size);
    map_->setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); });
    addChild(map_);
    SoundPlay::citySound(MAP);
    ScenePlayerManager::createMapBG(*map_, MAP, false, size);
    ground_ = MapData::getMapData(MAP);
    ScenePlayerManager::addMainPlayer(Vec2{135, 200 * FS()}); // his name stands clear of the edge
    ScenePlayerManager::isShapeshift();
}

void Hall::addPeople() {
    for (const MapData::MapNpc& entry : ground_.NPC)
        if (auto npc = isThere(entry.npcID) ? ScenePlayerManager::addNpc(entry) : nullptr) {
            npc->setNameColor(ccC_002);
            people_.push_back(npc);
        }
}

// --- Coming and going

void Hall::entered() {
    pushMail();
    if (!std::exchange(isAnnounced_, true))
        announce();
}

void Hall::cleaned() {
    hall = nullptr;
    ScenePlayerManager::forgetMap(*map_);
}

// --- Walking

bool Hall::onTouch(const engine::Touch& touch) {
    if (touch.phase != engine::Touch::Began)
        return true;
    mapDisplay::fold();
    stopAction(MEETING);
    for (const Ref<GameNpc>& npc : people_)
        if (npc->holds(touch.point)) {
            FindTarger(*npc);
            return true;
        }
    if (const auto place = ScenePlayerManager::walkTo(ground_, touch.point))
        MapRequestHandler::SendCSPlayerMovePacket(place->x, place->y);
    return true;
}

void Hall::FindTarger(const GameNpc& npc) {
    runAction(act::sequence(act::delay(ScenePlayerManager::walkTo(npc)), act::call([id = npc.info().id] {
                                // he has turned to nothing else on his way
                                if (Stage::popUpWindowCount() == 0 && !isWheelTurning())
                                    meet(id);
                            })),
              MEETING);
}

} // namespace

namespace guildHallScene {

void replaceScene() {
    auto created = engine::make<Hall>();
    hall = created;
    engine::replaceAllScenes(created);
}

bool bCreate() { return bool(hall); }

void quitFromGuildHall() {
    // Before the city is built, which puts the player where he is now.
    MapRequestHandler::SendEnterScenePacket(playerInfo::getSceneID(), INIT_PLAYERX, INIT_PLAYERY, true);
    mapDisplay::goHome(mapDisplay::LeftBy::Walking);
}

} // namespace guildHallScene
