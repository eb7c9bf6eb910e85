#include "client/world/worldBoss/BossScene.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LMail.h"
#include "base/common/GEnum.h"
#include "base/common/ServerTime.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readWhile.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/MapRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/battle/player/mapDisplay.h"
#include "client/world/worldBoss/BossInfo.h"
#include "client/world/worldBoss/BossInspiration.h"
#include "client/world/worldBoss/BossRank.h"
#include "client/world/worldBoss/ReviveView.h"
#include "client/world/worldBoss/dailyDlg.h"
#include "client/world/worldBoss/packetIds.h"

#include <cmath>

namespace BossScene {

using namespace NetPacketID;

namespace {

constexpr int64_t FIRST_MAP = 9999;
int64_t mapId = FIRST_MAP; // until the server names another one

const ForgetsPlayer forgets([] { mapId = FIRST_MAP; });

constexpr int WAITING = 1, ENDING = 2; // actions: for the answer to a fight, before the end is told

Vec2 home() { return {INIT_PLAYERX * FS(), INIT_PLAYERY * FS()}; } // where everybody begins, and comes back to

struct Totals { // of what the player has done and won
    int64_t damage = 0, gold = 0, prestige = 0;
};

class BossMap : public engine::Scene {
  public:
    BossMap(const Boss& boss, bool showsEnd);

    void takePart();
    void end();

  protected:
    void entered() override;
    void exited() override { info_->stopFightingByItself(); }
    void cleaned() override { ScenePlayerManager::forgetMap(*map_); }

  private:
    void buildMap();
    void addPlayer();
    void addPanels();
    void addDisplay();
    void listen();

    int64_t idOf(int64_t worlds) const { return boss_.id == GUILD ? ofGuildBoss(worlds) : worlds; }
    void receiveMap(BuffPacket& packet);
    void receiveOwnState(BuffPacket& packet);

    void tick();
    void patrol();
    void showTimes();
    bool hasBegun() const;
    bool canStart() const;

    bool onTouch(const engine::Touch& touch);
    Vec2 withinBounds(Vec2 screenPoint) const;
    void goHome();
    void walkToBoss();
    bool isAtBoss() const;

    void requestIntoBattle();
    void stopWaiting();
    void enterFight(BuffPacket& packet);
    void rebirth();

    void tellEnd();
    void leaveTo(Vec2 place, mapDisplay::LeftBy how);

    Boss boss_;
    bool showsEnd_;
    int64_t drawnMap_ = 0;
    bool isThere_ = false;       // the server has let the player in
    bool isInFighting_ = false;  // a battle is being asked for
    bool isOver_ = false;        // the event
    int64_t restsUntil_ = 0;     // the server has refused a battle
    bool walksLeft_ = false;     // the boss, next time
    std::optional<Totals> told_; // when the player was last told what his fighting has brought

    Ref<Node> map_ = Node::create();
    MapData::WalkMap ground_;
    Weak<GameMonster> bossObj_;
    Weak<Node> sprIronChain_; // nobody passes it before the boss comes

    Ref<LButton> exit_;
    Ref<engine::Label> lblJoin_, countDownLabel_, startLabel_;
    Ref<BossInfo> info_;
    Ref<BossRank> rank_ = engine::make<BossRank>();
    Ref<ReviveView> revive_ = engine::make<ReviveView>();
};

Weak<BossMap> scene;

std::string clockOf(int64_t seconds) { return format("%02d:%02d", seconds / 60, seconds % 60); }

// --- What is there

BossMap::BossMap(const Boss& boss, bool showsEnd)
    : boss_(boss)
    , showsEnd_(showsEnd)
    , info_(engine::make<BossInfo>(boss.id, [this] { rebirth(); })) {
    constexpr double TICK = 0.2;
    setTag(GEnum::EScene::eBossScene);
    map_->setContentSize(winSize.width * 2, winSize.height);
    map_->setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); });
    addChild(map_);
    buildMap();
    addDisplay();
    addPanels();
    listen();
    runAction(act::repeatForever(act::sequence(act::delay(TICK), act::call([this] { tick(); }))));
}

void BossMap::buildMap() {
    constexpr int IRON_CHAIN = 101;
    drawnMap_ = mapId;
    SoundPlay::citySound(mapId);
    ScenePlayerManager::createMapBG(*map_, mapId, false, map_->contentSize());
    ground_ = MapData::getMapData(mapId);

    auto chain = libAnimation::createEffect(IRON_CHAIN);
    chain->setScale(FS());
    chain->setVisible(false);
    map_->put(chain, {winSize.width / 2, home().y}, {.anchor = {{0.5F, 0}}});
    sprIronChain_ = chain;

    const auto* monster = commonData::getMonsterInfoByID(boss_.id);
    if (!monster)
        return;
    constexpr float LUMBERING = 60;
    bossObj_ = ScenePlayerManager::addMonsterToMap(
        boss_.id, {.imageId = monster->imageId, .name = boss_.name, .scale = MONSTER_SACLE}, {});
    bossObj_->StandAction();
    bossObj_->standAt({winSize.width, home().y});
    bossObj_->setVelocity(LUMBERING);
}

void BossMap::addPlayer() {
    ScenePlayerManager::addMainPlayer(home());
    ScenePlayerManager::isShapeshift();
}

void BossMap::addDisplay() {
    mapDisplay::addTo(*this);
    exit_ = LButton::create("ui/mapworld/butBack_upSkin.png");
    exit_->setScale(FSS());
    exit_->setTapHandler([this] { leaveTo({playerInfo::getx(), playerInfo::gety()}, mapDisplay::LeftBy::Button); });
    put(exit_, {winSize.width - 10 * FS(), winSize.height - 10 * FS()}, {.anchor = {{1, 1}}, .z = 2});
}

void BossMap::addPanels() {
    constexpr float MARGIN = 10, JOINED = 100, END = 126, RANKS = 160; // from the upper edge
    constexpr Vec2 PANEL{366, 108};
    const auto place = [this](const auto& node, Vec2 position, Vec2 anchor) {
        node->setScale(FS());
        put(node, position, {.anchor = anchor, .z = 1});
    };
    const auto line = [&](float size, Vec2 position, Vec2 anchor) {
        auto label =
            engine::Label::create("", {.size = size, .outline = ccBLACK, .outlineWidth = 2}, {}, engine::Align::Center);
        label->setColor(ccLYELLOW);
        place(label, position, anchor);
        return label;
    };
    const Vec2 corner{winSize.width - FS(MARGIN), winSize.height};
    lblJoin_ = line(FONT_SMM_SIZE, corner - Vec2{0, FS(JOINED)}, {1, 1});
    countDownLabel_ = line(FONT_SMM_SIZE, corner - Vec2{0, FS(END)}, {1, 1});
    startLabel_ = line(FONT_DEF_SIZE, {winSize.width / 2, winSize.height * 0.6F}, {0.5F, 0.5F});
    place(rank_, corner - Vec2{0, FS(RANKS)}, {1, 1});
    place(info_, {FS(PANEL.x), winSize.height - FS(PANEL.y)}, {0, 0});
    place(revive_, {winSize.width / 2, winSize.height / 2}, {0.5F, 0.5F});
}

void BossMap::listen() {
    readWhile(*this, idOf(PID_WORLDBOSS_ENTERMAP), [this](BuffPacket& packet) { receiveMap(packet); });
    readWhile(*this, idOf(PID_WORLDBOSS_ENTERFIGHT), [this](BuffPacket& packet) { enterFight(packet); });
    readWhile(*this, idOf(PID_WORLDBOSS_PLAYERINFO), [this](BuffPacket& packet) { receiveOwnState(packet); });
    readWhile(*this, idOf(PID_WORLDBOSS_REVIVE), [this](BuffPacket& packet) { info_->setRevives(packet.ReadUInt8()); });
    readWhile(*this, PID_WORLDBOSS_BOSSHP, [this](BuffPacket& packet) { info_->receiveHp(packet); });
    readWhile(*this, PID_WORLDBOSS_BOSSRANKING, [this](BuffPacket& packet) { rank_->receive(packet); });
    readWhile(*this, PID_WORLDBOSS_BOSSINFO, [this](BuffPacket& packet) {
        info_->receiveBoss(packet);
        rank_->setMaxHp(info_->maxHp());
        showTimes();
    });
    readWhile(*this, PID_WORLDBOSS_END, [this](BuffPacket&) {
        using dailyDlg::DailyState; // who was not connected has missed the notice to all
        dailyDlg::ended(boss_.id == MORNING     ? &DailyState::morningBoss
                        : boss_.id == AFTERNOON ? &DailyState::afternoonBoss
                                                : &DailyState::guildBoss);
        end();
    });
    // Who is there now comes when he takes part again.
    askAgainWhile(*this, [this] { ScenePlayerManager::forgetOthers(*map_); });
}

// --- Coming in, also from a battle

void BossMap::entered() {
    pushMail();
    takePart();
    if (isOver_)
        end();
}

void BossMap::takePart() {
    told_.reset();
    stopWaiting();
    sendRequest(idOf(PID_WORLDBOSS_ENTERMAP), u16(mapId), u16(INIT_PLAYERX), u16(INIT_PLAYERY));
}

void BossMap::receiveMap(BuffPacket& packet) {
    mapId = packet.ReadUInt16();
    const bool isAnother = mapId != drawnMap_;
    if (isAnother)
        buildMap();
    if (std::exchange(isThere_, true) && !isAnother)
        return; // he may have walked on since he asked
    addPlayer();
    MapRequestHandler::SendCSPlayerMovePacket(home().x, home().y);
}

// --- What goes on there

void BossMap::tick() {
    lblJoin_->setText(text("SystemConfig_labJoinNumTitle") + ":" +
                      std::to_string(ScenePlayerManager::getCurScenePlayerCount()));
    patrol();
    showTimes();
    if (!isOver_)
        revive_->update(info_->revivesByItself());
    if (ReviveView::isWaiting()) // this rest is shown, and can be paid off
        restsUntil_ = 0;
    if (isInFighting_ || !canStart())
        return;
    if (isAtBoss())
        requestIntoBattle();
    else if (info_->fightsByItself())
        walkToBoss();
}

void BossMap::patrol() {
    if (!bossObj_ || bossObj_->isMoveing())
        return;
    const float x = walksLeft_ ? -300 : 200;
    walksLeft_ = !walksLeft_;
    bossObj_->moveTo({winSize.width + FS(x), home().y});
}

bool BossMap::hasBegun() const { return info_->startTime() < ServerTime::getServerTime(); }

void BossMap::showTimes() {
    constexpr int64_t LENGTH = 2400;
    const int64_t toStart = info_->startTime() - ServerTime::getServerTime(), toEnd = toStart + LENGTH;
    startLabel_->setVisible(!hasBegun());
    startLabel_->setText(text("BossBattle_startTime") + "\n" + clockOf(std::max<int64_t>(0, toStart)));
    if (sprIronChain_)
        sprIronChain_->setVisible(!hasBegun());
    countDownLabel_->setVisible(showsEnd_ && hasBegun() && toEnd >= 0);
    countDownLabel_->setText(text("BossBattle_EndTime") + clockOf(std::max<int64_t>(0, toEnd)));
}

bool BossMap::canStart() const {
    return isThere_ && !isOver_ && hasBegun() && !ReviveView::isWaiting() && ServerTime::getServerTime() >= restsUntil_;
}

// The first own state is what later ones are compared with.
void BossMap::receiveOwnState(BuffPacket& packet) {
    constexpr int64_t WITH_WINNINGS = 0;
    Totals now{.damage = packet.ReadUInt32()};
    const int64_t revives = packet.ReadUInt8(), form = packet.ReadUInt8();
    now.gold = packet.ReadUInt32();
    now.prestige = packet.ReadUInt32();
    info_->setRevives(revives);
    rank_->setOwnDamage(now.damage);
    if (told_ && !(info_->fightsByItself() && now.damage > told_->damage))
        return;
    if (told_) {
        const int64_t damage = now.damage - told_->damage;
        showMessage(form == WITH_WINNINGS
                        ? format(text("BOSS_AUTO_HURT"), damage, now.gold - told_->gold, now.prestige - told_->prestige)
                        : format(text("BOSS_AUTO_HURT1"), damage));
    }
    told_ = now;
}

// --- Walking

bool BossMap::onTouch(const engine::Touch& touch) {
    if (touch.phase != engine::Touch::Began)
        return true;
    mapDisplay::fold();
    if (!isThere_)
        return true;
    if (const auto place = ScenePlayerManager::walkTo(ground_, withinBounds(touch.point)))
        MapRequestHandler::SendCSPlayerMovePacket(place->x, place->y);
    return true;
}

// Nobody comes near the boss while he can't fight him.
Vec2 BossMap::withinBounds(Vec2 screenPoint) const {
    Vec2 point = map_->fromScreen(screenPoint);
    if (canStart() || !sprIronChain_ || point.x <= sprIronChain_->position().x)
        return screenPoint;
    point.x = sprIronChain_->position().x - sprIronChain_->width() * FS();
    return map_->toScreen().apply(point);
}

void BossMap::goHome() {
    MapRequestHandler::SendCSPlayerMovePacket(home().x, home().y);
    if (GamePlayer* own = ScenePlayerManager::get_character()) {
        own->StandAction();
        own->standAt(home());
        ScenePlayerManager::layerFollow();
    }
}

void BossMap::walkToBoss() {
    GamePlayer* own = ScenePlayerManager::get_character();
    if (!own || !bossObj_ || own->isMoveing()) // who sets out anew in each long frame never takes a step
        return;
    ScenePlayerManager::layerMoveTo(bossObj_->feet());
    own->moveTo(bossObj_->feet());
}

bool BossMap::isAtBoss() const {
    constexpr float REACH = 5;
    const GamePlayer* own = ScenePlayerManager::get_character();
    return own && bossObj_ && std::abs(own->feet().x - bossObj_->feet().x) - bossObj_->boxInParent().width / 2 < REACH;
}

// --- Battles

void BossMap::requestIntoBattle() {
    constexpr double BEFORE = 0.3, LONGEST_ANSWER = 10;
    isInFighting_ = true;
    mapDisplay::fold();
    runAction(act::sequence(act::delay(BEFORE),
                            act::call([this] { sendRequest(idOf(PID_WORLDBOSS_ENTERFIGHT), u8(1)); }),
                            act::delay(LONGEST_ANSWER), act::call([this] { stopWaiting(); })),
              WAITING);
}

void BossMap::stopWaiting() {
    stopAction(WAITING);
    isInFighting_ = false;
}

void BossMap::rebirth() {
    if (isInFighting_ || isOver_ || !revive_->isVisible()) // he has revived meanwhile, or has paid for it already
        return;
    info_->stopFightingByItself();
    sendRequest(idOf(PID_WORLDBOSS_REVIVE), u8(0));
    requestIntoBattle();
}

void BossMap::enterFight(BuffPacket& packet) {
    const int64_t said = packet.ReadUInt8(), cooldown = boss_.id == GUILD ? 0 : said; // a guild's boss refuses nobody
    if (!isInFighting_)
        return;
    stopWaiting();
    if (cooldown > 0) {
        restsUntil_ = ServerTime::getServerTime() + cooldown;
        return showMessage(text("Fight_BossCooldown") + std::to_string(cooldown));
    }
    goHome();
    if (info_->fightsByItself() || !isRunning()) // the server has fought without him
        return;
    ControlHelper::execPopFunc();
    FightScene::pushScene({}, mapId);
    FightScene::expectRecord();
    FightScene::setResultDlgCallBack([](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
        outcome.isWon() ? dialog.showWinPvp() : dialog.showLose();
    });
}

// --- The end

// Told on the map, also to who hears of it in a battle.
void BossMap::end() {
    isOver_ = true;
    revive_->removeFromParent(); // with its question
    info_->endOffers();
    stopAction(ENDING);
    runAction(act::sequence(act::delay(1), act::call([this] { tellEnd(); })), ENDING);
}

void BossMap::tellEnd() {
    showMessage(text("ClanBossBattle_tipBeForBattleOver"),
                {.owner = this,
                 .confirm =
                     [this] {
                         leaveTo({INIT_PLAYERX, INIT_PLAYERY}, mapDisplay::LeftBy::Walking);
                     },
                 .onlyOk = true});
}

void BossMap::leaveTo(Vec2 place, mapDisplay::LeftBy how) {
    exit_->setEnabled(false);
    // Before the city is built, which puts the player where he is now.
    MapRequestHandler::SendEnterScenePacket(playerInfo::getSceneID(), place.x, place.y, true);
    mapDisplay::goHome(how);
}

} // namespace

void replaceScene(const Boss& boss, bool showsEnd) {
    auto created = engine::make<BossMap>(boss, showsEnd);
    scene = created;
    engine::replaceAllScenes(created);
}

void OnEnter() {
    if (scene)
        scene->takePart();
}

void bossBattleEnd() {
    if (scene)
        scene->end();
}

} // namespace BossScene
