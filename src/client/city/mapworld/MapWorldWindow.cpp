#include "client/city/mapworld/MapWorldWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/fillScreen.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/city/mainui/MainScene.h"
#include "engine/clock.h"

namespace MapWorldWindow {

namespace {

constexpr int64_t FIRST_CITY = 1003; // stands for 1001 and 1002 as well
constexpr Vec2 FEET{34, 21};         // of the figure, from a button's corner

Weak<engine::Scene> scene;
Weak<Node> picture;
Weak<GamePlayer> figure;
std::map<int64_t, Vec2> buttons; // where the cities stand
int64_t destination = 0;         // 0: he goes nowhere
bool isWalking = false;          // there, on the map; then he asks to be let in
bool isEarlierDue = false;       // the answer to what he has asked before that

// The server lets the player in. The city beneath has to know before it comes back: it would go on to the people of
// the old one. Who isn't let in goes to nobody: he would set out again at once, for ever.
void onEntered(BuffPacket& packet) {
    BuffPacket reply = packet;
    const bool isWanted = std::max(FIRST_CITY, reply.ReadUInt16()) == destination;
    if (destination == 0 || isWalking || (!isWanted && std::exchange(isEarlierDue, false))) { // he stays on the map
        const int64_t npcId = MainScene::getTargerByID();
        MainScene::FindTargerByID(0); // nobody is looked for in the city beneath
        MainScene::receiveEnterScene(packet);
        return MainScene::FindTargerByID(npcId);
    }
    destination = 0;
    if (!isWanted)
        MainScene::FindTargerByID(0);
    MainScene::receiveEnterScene(packet);
    popScene();
    if (!isWanted)
        sayRefused();
}

// He stays where he is, and no longer wants to see anybody elsewhere.
void onBack() {
    MainScene::FindTargerByID(0);
    popScene();
}

void onCity(int64_t cityId) {
    MainScene::FindTargerByID(0);
    goCity(cityId);
}

void addCity(const commonData::City& city) {
    std::string name = "ui/mapworld/city" + std::to_string(city.cityID);
    auto button = LButton::create(name + "_upSkin.png", name + "_downSkin.png");
    float height = picture->height();
    Vec2 corner{static_cast<float>(city.x) - 92, height - static_cast<float>(city.y) - button->height()};
    if (city.cityID == FIRST_CITY)
        corner = {static_cast<float>(city.x) - 101, height - static_cast<float>(city.y) - 121 - button->height()};
    button->setPosition(corner);
    button->setTag(static_cast<int>(city.cityID));
    button->setTapHandler([id = city.cityID] { onCity(id); });
    picture->addChild(button, 1);
    buttons[city.cityID] = corner;

    std::string levels = format("%d-%d", city.enterCityMinLevel, city.enterCityMaxLevel);
    auto label = engine::Label::create(format(text("TalentWindow_DengJi2"), levels),
                                       {.size = 18, .outline = ccBLACK, .outlineWidth = 2});
    label->setPosition(corner + Vec2{button->width() / 2, 0});
    picture->addChild(label, 2);
}

Ref<engine::Scene> createScene() {
    auto created = engine::Scene::create();
    auto table = engine::Sprite::create("common/tongyong_1004.png"); // shows beside the map on wide screens
    fillScreen(*table);
    created->addChild(table);
    auto map = engine::Sprite::create("ui/mapworld/mapworldBG_background.png");
    map->setScale(FS());
    created->put(map, {winSize.width / 2, winSize.height / 2});
    picture = map;
    buttons.clear();
    for (auto& [id, city] : commonData::mapData())
        if (id >= FIRST_CITY && city->instanceID <= playerInfo::getNormalInstance())
            addCity(*city);
    auto here = buttons.find(playerInfo::getSceneID());
    auto player = ScenePlayerManager::addMainPlayerToWorldMap(
        *map, here == buttons.end() ? std::nullopt : std::optional(here->second + FEET), 3);
    player->setScale(0.7F);
    figure = player;

    auto back = LButton::create("ui/mapworld/butBack_upSkin.png", "ui/mapworld/butBack_downSkin.png");
    back->setAnchor(0, 0);
    back->setScale(FS());
    back->setPosition(winSize.width - back->width() * FS(), back->height() * FS());
    back->setTapHandler(onBack);
    created->addChild(back, 5);
    return created;
}

} // namespace

void pushScene() {
    auto created = createScene();
    scene = created;
    destination = 0;
    isWalking = isEarlierDue = false;
    readWhile(*created, NetPacketID::kEnterSceneID, onEntered, Reading::Alone);
    engine::pushScene(created);
}

void popScene() {
    if (scene && engine::runningScene() == scene.get())
        engine::popScene();
}

void goCity(int64_t cityId) {
    MainScene::setSaveTime(engine::clock::deviceSeconds());
    auto city = buttons.find(cityId);
    if (!picture || city == buttons.end()) {
        CCLog("no find the world city %d", cityId);
        return;
    }
    picture->stopAllActions(); // an earlier travel that has not asked yet
    destination = cityId;
    isWalking = true;
    double seconds = figure->moveTo(city->second + FEET);
    picture->delay(seconds, [cityId] {
        isWalking = false;
        isEarlierDue = MapRequestHandler::isEntering();
        MapRequestHandler::SendEnterScenePacket(cityId, INIT_PLAYERX, INIT_PLAYERY, true);
    });
}

} // namespace MapWorldWindow
