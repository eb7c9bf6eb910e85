#include "client/journeys/instance/InstanceScene.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LMail.h"
#include "base/common/GEnum.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/MapData.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/battle/player/mapDisplay.h"
#include "client/journeys/instance/CopySceneRequestHandler.h"
#include "client/journeys/instance/InstanceDrama.h"
#include "client/journeys/instance/InstanceTotalDialog.h"
#include "client/journeys/instance/instanceData.h"
#include "client/journeys/instance/packetIds.h"

#include <cmath>
#include <set>

namespace {

constexpr double TICK = 0.2;
constexpr float FIGHTS_AT = 100, CHASES_AT = 300, ARROW_FROM = 350; // design lengths between the hero and a group
constexpr float SPOTS[] = {800, 1400, 1900}, SPOT_Y = 450;          // where the groups wait, in map units
constexpr Vec2 START{150, 200};
constexpr int GO_ARROW = 23;

class Walk : public engine::Scene {
  public:
    Walk();

    void placeGroup();
    void settle();
    void hideArrow() { arrow_->setVisible(false); }

  protected:
    void entered() override;
    void exited() override;

  private:
    void buildMap();
    void addDisplay();
    void addBackButton();
    void begin();
    void comeBackFromBattle();
    void playDrama();
    void showTotal();

    void tick();
    void fight();
    bool onTouch(const engine::Touch& touch);
    void leave(mapDisplay::LeftBy how);

    Ref<Node> map_, arrow_;
    mapDisplay::Shown display_;
    Ref<LButton> back_;
    MapData::WalkMap ground_;
    Weak<GameMonster> group_;
    Vec2 before_; // where the hero stood when the group was placed
    bool begun_ = false, settled_ = false, isTotalShown_ = false;
    Weak<Node> total_;          // while it is shown
    std::set<int64_t> awaited_; // the packets that tell what the walk has brought
    bool fighting_ = false;
    std::optional<int64_t> result_; // of the battle that he has just left
};

Weak<Walk> walk;

// --- What is there

Walk::Walk() {
    setTag(GEnum::EScene::eInstance);
    if (instanceData::getInstanceType() == GEnum::EInstanceType::HoreIndstance)
        SoundPlay::sceneSound(SoundPlay::Instance);
    buildMap();
    addDisplay();
    addBackButton();
    const auto readGain = [this](int64_t packetId, void (*receive)(BuffPacket&)) {
        awaited_.insert(packetId);
        readWhile(*this, packetId, [=, this](BuffPacket& packet) {
            receive(packet);
            awaited_.erase(packetId);
            if (total_ || (settled_ && awaited_.empty()))
                showTotal();
        });
    };
    readGain(NetPacketID::kOpenCopyChestID, InstanceScene::receiveBaoXinag);
    readGain(NetPacketID::kInstanceSettlement, InstanceTotalDialog::copiesReward);
    // He is alone here: who is told of late walks in the city.
    readWhile(
        *this, NetPacketID::kAddOtherPlayerOnMapID, [](BuffPacket&) {}, Reading::Alone);
    // Nor does a late answer from there move him.
    readWhile(
        *this, NetPacketID::kEnterSceneID, [](BuffPacket&) { MapRequestHandler::sceneEntered(); }, Reading::Alone);
    runAction(act::repeatForever(act::sequence(act::delay(TICK), act::call([this] { tick(); }))));
}

void Walk::buildMap() {
    const int64_t mapId = instanceData::getInstanceCityID();
    const Size size{winSize.width * 2, winSize.height};
    map_ = Node::create();
    map_->setContentSize(size);
    map_->setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); });
    addChild(map_);
    SoundPlay::citySound(mapId);
    FightScene::setInstance({.map = mapId});
    ScenePlayerManager::createMapBG(*map_, mapId, false, size);
    ground_ = MapData::getMapData(mapId);
    ScenePlayerManager::addMainPlayer(Vec2{START.x, winSize.height / 3});
    ScenePlayerManager::isShapeshift();
}

void Walk::addDisplay() {
    arrow_ = libAnimation::createEffect(GO_ARROW);
    arrow_->setScale(2 * FS());
    arrow_->setPosition(winSize.width - 100 * FS(), winSize.height / 2);
    arrow_->setVisible(false);
    addChild(arrow_, 1);
    display_ = mapDisplay::addTo(*this);
}

void Walk::addBackButton() {
    back_ = LButton::create("ui/mapworld/butBack_upSkin.png");
    back_->setScale(FSS());
    back_->setAnchor(1, 1);
    back_->setPosition(winSize.width - 10 * FS(), winSize.height - 10 * FS());
    back_->setTapHandler([this] { leave(mapDisplay::LeftBy::Button); });
    addChild(back_, 2);
}

// --- Coming and going

void Walk::entered() {
    libAnimation::boultRemove();
    pushMail();
    if (!std::exchange(begun_, true))
        begin();
    else if (fighting_)
        comeBackFromBattle();
    else if (!settled_ && !instanceData::isLastMonster() && !InstanceDrama::getDramaStart())
        placeGroup();
}

void Walk::exited() {
    if (group_)
        group_->removeFromParent();
}

void Walk::begin() {
    if (InstanceDrama::hasDrama() && InstanceDrama::isShowDrama(InstanceDrama::BeforeBattles))
        playDrama();
    else
        placeGroup();
}

void Walk::playDrama() {
    InstanceDrama::createDrama({.map = map_,
                                .character = ScenePlayerManager::get_character(),
                                .display = {back_, display_.head, display_.menu, arrow_, display_.chatButton}});
}

// --- Groups and battles

void Walk::placeGroup() {
    const commonData::Monster* monster = instanceData::getMonsterInfo();
    GamePlayer* hero = ScenePlayerManager::get_character();
    if (!monster || !hero)
        return;
    before_ = hero->feet();
    FigureLook look{.imageId = monster->imageId, .name = monster->name};
    if (instanceData::getBossState()) {
        look.scale = MONSTER_SACLE;
        FightScene::setInstance({.map = instanceData::getInstanceCityID(), .largeMonster = monster->imageId});
    }
    group_ = ScenePlayerManager::addMonsterToMap(monster->id, look,
                                                 {SPOTS[instanceData::getInstanceMonsterIndex()], SPOT_Y});
}

void Walk::tick() {
    GamePlayer* hero = ScenePlayerManager::get_character();
    if (!hero || !group_)
        return;
    const Vec2 way = group_->feet() - hero->feet();
    const float distance = std::hypot(way.x, way.y);
    if (std::abs(way.x) < FS(FIGHTS_AT)) {
        ControlHelper::execPopFunc();
        fight();
        return;
    }
    if (distance < FS(CHASES_AT)) {
        group_->FindPlayer(hero->feet());
        arrow_->setVisible(false);
    } else if (distance >= FS(ARROW_FROM)) {
        arrow_->setVisible(true);
    }
    constexpr int64_t WANDERS = 20; // percent
    if (!group_->isMoveing() && randomBetween(1, 100) <= WANDERS)
        group_->AutoRun();
}

void Walk::fight() {
    ScenePlayerManager::stopMoving();
    fighting_ = true;
    result_.reset();
    FightScene::pushScene([this](int64_t result) { result_ = result; }, instanceData::getInstanceCityID());
    FightScene::setResultDlgCallBack([](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
        if (outcome.isWon())
            dialog.showWin();
        else
            dialog.showLose("", {.withAdvice = true, .isOutOfRounds = outcome.thirtyRounds});
    });
    CopySceneRequestHandler::SendIntoBattlePacket(instanceData::getInstanceMonsterIndex());
}

void Walk::comeBackFromBattle() {
    constexpr int64_t WON = 0;
    fighting_ = false;
    if (result_ == WON)
        instanceData::MeetMonster();
    // Also after a battle that never came: where he stands now the next one would begin at once.
    if (GamePlayer* hero = ScenePlayerManager::get_character(); hero && result_ != WON) {
        hero->standAt(before_);
        ScenePlayerManager::layerFollow();
    }
    if (!instanceData::isLastMonster())
        placeGroup();
    else if (InstanceDrama::isShowDrama(InstanceDrama::AfterBattles))
        playDrama();
    else
        settle();
}

void Walk::settle() {
    if (std::exchange(settled_, true))
        return;
    hideArrow();
    if (awaited_.empty())
        return showTotal();
    constexpr double PATIENCE = 3; // who has skipped the battle may be ahead of what it has brought
    delay(PATIENCE, [this] {
        if (!isTotalShown_)
            showTotal();
    });
}

void Walk::showTotal() {
    if (std::exchange(isTotalShown_, true) && !total_)
        return;
    if (total_) // it knew less
        total_->removeFromParent();
    total_ = InstanceTotalDialog::createScene2(*this, [this] { leave(mapDisplay::LeftBy::Walking); });
}

// --- The player

bool Walk::onTouch(const engine::Touch& touch) {
    if (touch.phase == engine::Touch::Began) {
        mapDisplay::fold();
        ScenePlayerManager::walkTo(ground_, touch.point);
    }
    return true;
}

// To the place in the city where he has left it.
void Walk::leave(mapDisplay::LeftBy how) {
    back_->setEnabled(false);
    FightResultData::setTotalSoul(0);
    MapRequestHandler::SendEnterScenePacket(playerInfo::getSceneID(), playerInfo::getx(), playerInfo::gety());
    mapDisplay::goHome(how);
}

} // namespace

namespace InstanceScene {

void replaceScene() {
    FightResultData::setTotalSoul(0);
    auto created = engine::make<Walk>();
    walk = created;
    commReplaceScene(created);
}

bool getInstanceState() { return bool(walk); }

void formationMonster() {
    if (walk)
        walk->placeGroup();
}

void dramaEnd() {
    if (walk)
        walk->settle();
}

void receiveBaoXinag(BuffPacket& packet) {
    instanceData::Chest chest;
    chest.copper = packet.ReadUInt32();
    chest.dragonCoins = packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt32(); left > 0; --left)
        chest.items.push_back(packet.ReadUInt32());
    instanceData::setBaoXiang(std::move(chest));
    if (walk)
        walk->hideArrow();
}

void receiveInstancePro(BuffPacket& packet) {
    int64_t normal = packet.ReadInt16(), heroic = packet.ReadInt16();
    playerInfo::setNormalInstance(normal);
    playerInfo::setEliteInstance(heroic);
}

} // namespace InstanceScene
