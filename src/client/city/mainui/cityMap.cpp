#include "client/city/mainui/cityMap.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/MapRequestHandler.h"
#include "base/staticData/MapData.h"
#include "base/staticData/commonData.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mapworld/MapWorldWindow.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/city/task/taskDialogBoxLayer.h"
#include "client/journeys/instance/InstanceWindow.h"
#include "engine/clock.h"

#include <cmath>

namespace {

Weak<Node> layer;
std::map<int64_t, Weak<GameNpc>> people;
MapData::WalkMap ground;
Weak<GameNpc> target;      // the own figure is on its way to him
int64_t pendingTarget = 0; // whom to go to once another city stands
int64_t lastAutomaticWalk = 0;

const ForgetsPlayer forgets([] { pendingTarget = lastAutomaticWalk = 0; });

const Hears quests(playerInfo::events(), Event::Event_Quests, MainScene::bindTaskToNPC);
const Hears sentTo(playerInfo::events(), Event::Event_SentTo, [](const EventData& npc) {
    if (MainScene::getScene()) // from an instance or the guild hall the way would lead out of it
        MainScene::FindTarger(npc.number());
});
const Hears instances(playerInfo::events(), Event::Event_Instances, [] { pendingTarget = 0; });
const Hears walk(playerInfo::events(), Event::Event_WalkEnds, [](const EventData& hasArrived) {
    taskAutomaticLayer::setExistFollow(false);
    if (hasArrived.number())
        MainScene::MovedToTarget();
});

Size mapSize() { return {winSize.width * 2, winSize.height}; }

void walkTo(Vec2 screenPoint) {
    std::optional<Vec2> point = ScenePlayerManager::walkTo(ground, screenPoint);
    if (!point)
        return;
    ScenePlayerManager::saveMainPlayerPos(*point);
    MapRequestHandler::SendCSPlayerMovePacket(point->x, point->y);
    lastAutomaticWalk = 0;
}

// Whose name it is, which may reach over a neighbour; where two people overlap, whoever's middle is nearer.
const GameNpc* personAt(Vec2 screenPoint) {
    auto aside = [=](const GameNpc& npc) { return std::abs(npc.fromScreen(screenPoint).x - npc.width() / 2); };
    const GameNpc* nearest = nullptr;
    for (auto& [id, npc] : people) {
        if (npc && npc->isNamedAt(screenPoint))
            return npc.get();
        if (npc && npc->isHit(screenPoint) && (!nearest || aside(*npc) < aside(*nearest)))
            nearest = npc.get();
    }
    return nearest;
}

bool onTouch(const engine::Touch& touch) {
    MenuReceiveRewards::removeAwardLayer();
    if (touch.phase == engine::Touch::Ended) {
        taskAutomaticLayer::followClearup();
        taskAutomaticLayer::setExistFollow(false);
    }
    if (touch.phase != engine::Touch::Began || MenuBottom::touchBegan(touch.point))
        return true;
    cityMap::forgetTarget();
    pendingTarget = 0;
    if (const GameNpc* person = personAt(touch.point))
        MainScene::FindTarger(person->info().id);
    else
        walkTo(touch.point);
    return true;
}

void createPeople() {
    people.clear();
    for (const MapData::MapNpc& entry : ground.NPC) {
        auto npc = ScenePlayerManager::addNpc(entry);
        if (!npc)
            continue;
        if (entry.npcID == GEnum::NPCPortalID) // at the right end, whatever the map says
            npc->setX(2 * winSize.width - npc->width() * FSS() - 20 * FSS());
        people[entry.npcID] = npc;
    }
}

} // namespace

namespace cityMap {

Ref<Node> createLayer() {
    auto created = Node::create();
    created->setContentSize(mapSize());
    created->setTouchHandler(onTouch, {.priority = 0, .swallows = false});
    layer = created;
    return created;
}

void askForOthers() {
    if (layer && ScenePlayerManager::forgetOthers(*layer))
        MapRequestHandler::SendEnterScenePacket(playerInfo::getSceneID(), playerInfo::getx(), playerInfo::gety());
}

void forgetTarget() { target = nullptr; }

void clear() {
    people.clear();
    if (layer)
        ScenePlayerManager::forgetMap(*layer);
    forgetTarget();
}

} // namespace cityMap

namespace MainScene {

void chanageMapID(int64_t cityId) {
    if (ScenePlayerManager::createMapBG(*layer, cityId, true, mapSize())) {
        SoundPlay::citySound(cityId);
        ScenePlayerManager::addMainPlayer();
        ground = MapData::getMapData(cityId);
        createPeople();
        ScenePlayerManager::isShapeshift();
    }
    bindTaskToNPC();
    if (pendingTarget != 0)
        FindTarger(pendingTarget);
}

GameNpc* getNPCByID(int64_t id) {
    auto npc = people.find(id);
    return npc == people.end() ? nullptr : npc->second.get();
}

void bindTaskToNPC() {
    for (auto& [id, npc] : people)
        if (npc)
            npc->clearTasks();
    for (auto& [id, quest] : taskData::getTaskDataArr()) {
        if (quest->TaskStatus == GEnum::ETaskStatus::eClose)
            continue;
        bool done = quest->TaskStatus == GEnum::ETaskStatus::eComplete;
        if (GameNpc* npc = getNPCByID(done ? quest->EndNPC : quest->StartNPC))
            npc->addTask(id);
    }
    updateAllNPCTaskStatus();
}

void updateAllNPCTaskStatus() {
    for (auto& [id, npc] : people)
        if (npc)
            npc->updateNPCStatus();
}

void FindTarger(int64_t npcId) {
    lastAutomaticWalk = engine::clock::deviceSeconds();
    target = getNPCByID(npcId);
    if (target && ScenePlayerManager::get_character()) {
        ScenePlayerManager::walkTo(*target);
        return;
    }
    int64_t city = commonData::getNpcCity(npcId);
    if (city == 0 || city == playerInfo::getSceneID()) {
        CCLog("npc %d is not on the map", npcId);
        return;
    }
    pendingTarget = npcId;
    MapWorldWindow::pushScene();
    MapWorldWindow::goCity(city);
}

void FindTargerByID(int64_t npcId) { pendingTarget = npcId; }
int64_t getTargerByID() { return pendingTarget; }
void setSaveTime(int64_t seconds) { lastAutomaticWalk = seconds; }
int64_t getSaveTime() { return lastAutomaticWalk; }

void MovedToTarget() {
    if (!target)
        return;
    Ref<GameNpc> npc(target.get());
    cityMap::forgetTarget();
    pendingTarget = 0;
    if (Stage::popUpWindowCount() != 0 || isWheelTurning()) // he has turned to something else on his way
        return;
    int64_t id = npc->info().id;
    if (id == GEnum::NPCPortalID) {
        InstanceWindow::open(playerInfo::getSceneID());
        return;
    }
    auto quests = npc->getDisplayTasks();
    taskDialogBoxLayer::NpcMessagePenel(id, quests.empty() ? taskData::updateRunNpcStatus(id) : quests);
}

} // namespace MainScene
