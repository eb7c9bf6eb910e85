#include "client/battle/player/ScenePlayerManager.h"

#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/libAnimation.h"
#include "base/net/MapRequestHandler.h"
#include "base/staticData/commonData.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/rolePackLayer.h"

#include <cmath>

namespace ScenePlayerManager {

namespace {

struct Map {
    Weak<Node> layer;
    Size size;
    int64_t id = 0;
} map;

std::map<int64_t, Weak<GamePlayer>> figures; // players by their id, people and monsters by theirs
std::map<int64_t, Weak<GamePlayer>> others;  // the other players among them
Weak<GamePlayer> own;
Weak<Node> walkMark;
std::map<int64_t, int64_t> pets, wings; // what each player shows, also while he is elsewhere
bool othersShown = true;
bool mayTurn = true;

const Hears cards(playerInfo::events(), packReceive::Event_Shapeshift, [] {
    if (!shapeshiftStatus())
        backShapesShift();
    else if (mayTurn)
        isShapeshift();
});
const Hears bag(playerInfo::events(), rolePackLayer::Event_BagOpens, stopMoving);

void forgetFigures() {
    figures.clear();
    others.clear();
}

const ForgetsPlayer forgets([] {
    pets.clear();
    wings.clear();
    map = {};
    forgetFigures();
});

template <typename Figure>
Figure* find(const std::map<int64_t, Weak<Figure>>& all, int64_t id) {
    auto entry = all.find(id);
    return entry == all.end() ? nullptr : entry->second.get();
}

// The lower one stands in front.
int depthOf(const Node& figure) { return static_cast<int>(winSize.height - figure.position().y); }

void put(const Ref<GamePlayer>& figure, int64_t id) {
    map.layer->addChild(figure, depthOf(*figure));
    figures[id] = figure;
}

// At once. That wins over a walk.
void place(GamePlayer& player, Vec2 point) {
    if (own == &player)
        stopMoving();
    else if (player.isMoveing())
        player.StandAction();
    player.standAt(point);
    if (own == &player)
        layerFollow();
}

Vec2 fromServer(int64_t x, int64_t y) { return {MapSXToLc(static_cast<float>(x)), MapSYToLc(static_cast<float>(y))}; }

void removeWalkMark() {
    if (walkMark)
        walkMark->removeFromParent();
}

void showWalkMark(Vec2 point, double seconds) {
    constexpr int WALK_MARK = 6;
    removeWalkMark();
    auto effect = libAnimation::createEffect(WALK_MARK);
    effect->setScale(FS());
    effect->setPosition(point.x, point.y - 20 * FS() * FS());
    effect->runAction(act::sequence(act::delay(seconds), act::remove()));
    map.layer->addChild(effect);
    walkMark = effect;
}

engine::Frame picture(int64_t mapId, const char* ending) {
    return engine::wholeOf(IMAGE("mapdata/" + std::to_string(mapId) + ending));
}

} // namespace

// --- The map

void addMapPictures(Node& layer, int64_t mapId, bool withParallax) {
    int64_t pictures = mapId == 1001 || mapId == 1002 ? 1003 : mapId;
    auto spanning = [](const engine::Frame& frame, float scaleY) {
        auto sprite = engine::Sprite::create(frame);
        sprite->setScaleX(winSize.width * 2 / std::max(1.0F, sprite->width()));
        sprite->setScaleY(scaleY);
        return sprite;
    };
    if (withParallax) {
        auto sky = spanning(picture(pictures, "_b.jpg"), 2 * FS());
        sky->setAnchor(0, 1);
        auto group = engine::Parallax::create();
        group->addLayer(sky, 0, {0.4F, 0}, {0.5F, winSize.height});
        layer.addChild(group);
        auto roofs = spanning(picture(pictures, "_r.png"), FS());
        roofs->setAnchor(0, 0);
        roofs->setPosition(0, winSize.height - roofs->height() * FS());
        layer.addChild(roofs);
    }
    auto street = spanning(picture(pictures, "_f.jpg"), 2 * FS());
    street->setAnchor(0, 0);
    layer.addChild(street);
}

bool createMapBG(Node& layer, int64_t mapId, bool withParallax, Size mapSize) {
    if (mapId == map.id && map.layer == &layer)
        return false;
    map = {&layer, mapSize, mapId};
    forgetFigures();
    layer.removeAllChildren();
    layer.stopAllActions();
    layer.setPosition(0, 0);

    addMapPictures(layer, mapId, withParallax);
    return true;
}

void setMapId(int64_t mapId) { map.id = mapId; }

// --- Who stands there

GamePlayer* addMainPlayer(std::optional<Vec2> place) {
    auto player = GamePlayer::create({.imageId = playerInfo::getPlayerTempID(),
                                      .name = playerInfo::getNick(),
                                      .clanName = playerInfo::getClanName(),
                                      .playerId = playerInfo::getPlayerID(),
                                      .powerId = playerInfo::getPlayerPowerID()});
    player->standAt(place.value_or(Vec2{playerInfo::getx(), playerInfo::gety()}));
    own = player;
    put(player, playerInfo::getPlayerID());
    player->liftNames();
    layerFollow();
    return player.get();
}

GamePlayer* get_character() { return own.get(); }
void forgetMainPlayer() { own = nullptr; }

Ref<GameNpc> addNpc(const MapData::MapNpc& entry) {
    const auto* record = commonData::getNpcInfoByID(entry.npcID);
    if (!record)
        return nullptr;
    auto npc = GameNpc::create(*record);
    const float width = npc->width(), height = npc->height() - 100;
    npc->setPosition(MapSXToLc(entry.x) - width + width * FS(), MapSYToLc(entry.y) - height + height * FS());
    put(npc, record->id);
    return npc;
}

GameMonster* addMonsterToMap(int64_t monsterId, const FigureLook& look, Vec2 mapUnits) {
    auto monster = GameMonster::create(look, {MapSXToLc(mapUnits.x), MapSYToLc(mapUnits.y)});
    put(monster, monsterId);
    monster->AutoRun();
    return monster.get();
}

void removeMonsterFromMap(int64_t monsterId) {
    if (GamePlayer* monster = find(figures, monsterId))
        monster->removeFromParent();
}

Ref<GamePlayer> addMainPlayerToWorldMap(Node& parent, std::optional<Vec2> place, int z) {
    auto player = GamePlayer::create({.imageId = playerInfo::getPlayerTempID(),
                                      .name = playerInfo::getNick(),
                                      .clanName = playerInfo::getClanName()});
    if (place)
        player->setPosition(*place);
    parent.addChild(player, z);
    return player;
}

void forgetMap(const Node& layer) {
    if (map.layer && map.layer != &layer)
        return;
    map = {};
    forgetFigures();
}

int64_t getCurScenePlayerCount() {
    return (own ? 1 : 0) + std::count_if(others.begin(), others.end(), [](auto& entry) { return bool(entry.second); });
}

void updateMainCharacterClanName() {
    if (own)
        own->updateClanName(playerInfo::getClanName());
}

void removeSceneAllPlayer() {
    othersShown = false;
    for (auto& [id, player] : others)
        if (player)
            player->setVisible(false);
}

void addSceneAllPlayer() {
    othersShown = true;
    for (auto& [id, player] : others)
        if (player)
            player->setVisible(true);
}

bool forgetOthers(const Node& layer) {
    if (map.layer != &layer)
        return false;
    for (auto& [id, player] : std::exchange(others, {})) {
        figures.erase(id);
        if (player)
            player->removeFromParent();
    }
    return true;
}

int64_t getPlayerPool(int64_t playerId) { return pets.contains(playerId) ? pets[playerId] : 0; }
int64_t getPlayerWingLev(int64_t playerId) { return wings.contains(playerId) ? wings[playerId] : 0; }

// --- The camera. The layer lies at -s where s is what it has scrolled.

std::optional<Vec2> walkTo(const MapData::WalkMap& ground, Vec2 screenPoint) {
    if (!map.layer || !own)
        return {};
    Vec2 point = map.layer->fromScreen({std::max(0.0F, screenPoint.x), std::max(0.0F, screenPoint.y)});
    if (std::abs(point.x - own->feet().x) < SX(20) && std::abs(point.y - own->feet().y) < SX(20))
        return {};
    point = MapData::checkMoveBlock(ground, point, own->feet());
    layerMoveTo(point); // before the walk: it looks at where the figure still stands
    showWalkMark(point, own->moveTo(point));
    return point;
}

void saveMainPlayerPos(Vec2 place) {
    playerInfo::setx(place.x);
    playerInfo::sety(place.y);
}

double walkTo(const GameNpc& npc) {
    const Vec2 place = npc.position();
    const float side = own->position().x > place.x ? SX(10) : -SX(10);
    const float before = 50 * FSS(); // or their names would meet
    const Vec2 target = npc.info().id == GEnum::NPCPortalID ? place - Vec2{SX(30), 0} : place + Vec2{side, -before};
    saveMainPlayerPos(target);
    removeWalkMark();
    layerMoveTo(target);
    return own->moveTo(target);
}

void layerFollow() {
    if (!map.layer || !own)
        return;
    map.layer->stopAllActions();
    float screen = winSize.width, scrolled = std::min(own->position().x - screen / 2, map.size.width - screen);
    map.layer->setX(scrolled < screen / 2 ? 0 : -scrolled);
}

void layerMoveTo(Vec2 target) {
    constexpr float SPEED = 300; // that of a walking figure
    if (!map.layer || !own)
        return;
    map.layer->stopAllActions();
    float screen = winSize.width, now = map.layer->position().x, centre = screen / 2 - now;
    Vec2 from = own->position(), way = target - from;
    if (way.x == 0)
        return;
    float lowest = screen - map.size.width;
    float then = std::clamp(screen / 2 - target.x, lowest, 0.0F), newCentre = screen / 2 - then;
    double seconds = std::hypot(way.x, way.y) / (FSX(SPEED) * FS()), delay = 0;
    bool right = way.x > 0;
    if (right)
        seconds -= own->width() / 2 / way.x * seconds;
    if (right ? centre < newCentre : newCentre < centre) {
        // It starts when the figure comes to the middle of the screen.
        delay = (centre - from.x) / way.x * seconds;
        seconds *= (newCentre - centre) / way.x;
    } else if (right && then <= lowest) {
        return; // the end of the map shows already
    }
    map.layer->runAction(act::sequence(act::delay(std::max(0.0, delay)), act::moveTo(seconds, {then, 0})));
}

void playerMoveEnd(GamePlayer& player) {
    Ref<GamePlayer> kept(&player);
    player.StandAction();
    if (own == &player)
        playerInfo::dispatchEvent(Event::Event_WalkEnds, true);
    for (auto& [id, figure] : figures)
        if (figure && figure->parent())
            figure->setZ(depthOf(*figure));
}

void stopMoving() {
    removeWalkMark();
    if (!own || !own->isMoveing())
        return;
    own->StandAction();
    if (map.layer)
        map.layer->stopAllActions();
    playerInfo::dispatchEvent(Event::Event_WalkEnds, false);
}

// --- Transformation

bool shapeshiftStatus() {
    const ShapeshiftInfo& info = playerInfo::getShapeshiftInfo();
    return info.id != 0 && info.seconds > 0;
}

void isShapeshift() {
    if (shapeshiftStatus())
        shapeshift(playerInfo::getShapeshiftId());
}

void shapeshift(int64_t cardId) {
    if (own)
        own->updatePlayer(getNewImageId(cardId), true);
}

void backShapesShift() {
    if (own)
        own->updatePlayer(own->baseFigure(), false);
}

int64_t getNewImageId(int64_t cardId) {
    const auto* card = commonData::getTurnedCardInfo(cardId);
    return card ? card->resourceId : 0;
}

bool getIsTurned() { return mayTurn; }
void setIsTurned(bool allowed) {
    mayTurn = allowed;
    if (allowed)
        isShapeshift(); // what has come meanwhile
}

// --- Readers' parts

void setPlayerPos(BuffPacket& packet) {
    int64_t city = packet.ReadUInt16(), x = packet.ReadUInt16(), y = packet.ReadUInt16();
    const int64_t former = playerInfo::getSceneID();
    playerInfo::setSceneID(city); // one city has three numbers
    const bool isHere = playerInfo::getSceneID() == former;
    if (own && !(isHere && (own->isMoveing() || MapRequestHandler::hasGoneOn())))
        place(*own, fromServer(x, y));
}

void createPlayer(BuffPacket& packet) {
    // Beyond the limit the whole message goes unheard, news of shown players included.
    if (getCurScenePlayerCount() + 1 >= playerInfo::getOnlineNum())
        return;
    int64_t id = packet.ReadUInt64();
    std::string name = packet.ReadString(), clan = packet.ReadString();
    int64_t figure = packet.ReadUInt16(), x = packet.ReadUInt16(), y = packet.ReadUInt16();
    packet.ReadUInt16();
    int64_t title = packet.ReadUInt8(), card = packet.ReadUInt16();
    if (!map.layer) {
        CCLog("map createPlayer error!!");
        return;
    }
    GamePlayer* player = find(figures, id);
    if (!player) {
        auto fresh =
            GamePlayer::create({.imageId = figure, .name = name, .clanName = clan, .playerId = id, .powerId = title});
        fresh->standAt(fromServer(x, y));
        fresh->setVisible(othersShown);
        put(fresh, id);
        others[id] = fresh;
        player = fresh.get();
    }
    player->updatePlayer(card == 0 ? figure : getNewImageId(card), card != 0);
}

void removePlayer(BuffPacket& packet) {
    int64_t id = packet.ReadUInt64();
    if (GamePlayer* player = find(figures, id))
        player->removeFromParent();
    figures.erase(id);
    others.erase(id);
    pets.erase(id);
}

void playerMoveTo(BuffPacket& packet) {
    int64_t id = packet.ReadUInt64(), x = packet.ReadUInt16(), y = packet.ReadUInt16();
    GamePlayer* player = find(figures, id);
    if (player && own != player)
        player->moveTo(fromServer(x, y));
}

void playerJumpTo(BuffPacket& packet) {
    int64_t id = packet.ReadUInt64(), x = packet.ReadUInt16(), y = packet.ReadUInt16();
    if (GamePlayer* player = find(figures, id))
        place(*player, fromServer(x, y));
}

void petUpdate(BuffPacket& packet) {
    int64_t id = packet.ReadUInt64(), pet = packet.ReadUInt16();
    if (pet == 0)
        pets.erase(id);
    else
        pets[id] = pet;
    if (GamePlayer* player = find(figures, id))
        player->updatePetLyaer(pet);
}

void wingUpdate(BuffPacket& packet) {
    int64_t id = packet.ReadUInt64(), level = packet.ReadUInt16();
    if (level == 0)
        wings.erase(id);
    else
        wings[id] = level;
    if (GamePlayer* player = find(figures, id))
        player->createAndupdateWing();
}

} // namespace ScenePlayerManager
