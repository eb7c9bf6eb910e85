// What the server says of the player's values. A new level of the main role is also a moment for the quests.
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/GEnum.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/entryChanged.h"
#include "base/lib/libAnimation.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/channels/noInterface/uqInterface.h"
#include "client/channels/platform/Twopackage.h"
#include "client/channels/talkingGame/talkingData.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/rightMsg.h"
#include "client/city/task/packetIds.h"
#include "client/city/task/taskDialogBoxLayer.h"
#include "client/city/task/taskReaders.h"
#include "client/hero/thaumaturgy/thaumaturgyData.h"
#include "client/items/backpack/openInventory.h"
#include "client/world/worldFindDragon/wFindDragonScene.h"
#include "native/phone.h"

namespace taskDialogBoxLayer {

namespace {

constexpr int64_t LEVEL_REACHED = 0; // kind of tip
constexpr int64_t SECOND_PACK_LEVEL = 20;

Ref<engine::SectionAnimation> addEffect(Node& parent, int64_t id, Vec2 corner) {
    auto effect = libAnimation::createEffect(id);
    effect->setAnchor(0, 0);
    effect->setPosition(corner);
    parent.addChild(effect, 65535);
    return effect;
}

void removeAtEnd(engine::SectionAnimation& effect, Node& whole) {
    whole.delay(effect.length("s6"), [&whole] { whole.removeFromParent(); });
}

// A beam and stars on the own figure, and a ring around the head in the display.
void upgradeEffect() {
    if (Node* figure = ScenePlayerManager::get_character()) {
        auto layer = Node::create();
        figure->addChild(layer, 10);
        auto beam = addEffect(*layer, 4, {});
        beam->setPosition(figure->width() / 2 - beam->width() * 0.6F, -40);
        beam->setScale(1.2F);
        layer->delay(0.2, [layer = layer.get(), middle = figure->width() / 2] {
            auto stars = addEffect(*layer, 38, {});
            stars->setAnchor(0.5F, 0.5F);
            stars->setScaleY(2);
            stars->setRotation(90);
            stars->setPosition(middle, 150);
        });
        removeAtEnd(*beam, *layer);
    }
    if (Stage::popUpWindowCount() > 0)
        return; // the head is hidden
    auto ring = addEffect(*engine::runningScene(), 10002, {-7 * FS(), 600 * FS()});
    ring->setScale(FS());
    removeAtEnd(*ring, *ring);
}

void celebrate(int64_t level) {
    upgradeEffect();
    if (auto tip = rightMsg::checkMsg(LEVEL_REACHED)) // while the old level stands
        rightMsg::showMsg(LEVEL_REACHED, *tip);
    MenuBottom::rebuildMenuLayerTopPage();
    if (!Twopackage::isDownloaded && level >= SECOND_PACK_LEVEL)
        Twopackage::isRemindDownload(Twopackage::OnlyConfirm);
}

void reportLevel(int64_t level) {
    talkingData::setLevel(playerInfo::getServiceProvidersID(), level);
    if (level % 10 == 0 && parentStoreIs({"P-Vesk"})) {
        std::string name = "lv" + std::to_string(level);
        if (isIos())
            native::phone::callIos("FacebookInterface", "AFEvent", {{"name", name}, {"value", "1"}});
        else if (isAndroid())
            native::phone::callAndroid("com/kestrune/Morvessa2/AppFlyer", "af_level_achieved", {name, "1"},
                                       "(Ljava/lang/String;Ljava/lang/String;)V");
    }
    for (int64_t milestone : {2, 5, 10, 20, 30, 40, 50})
        if (level == milestone)
            appsFlyer("Rach_level_" + std::to_string(level));
}

bool earnedBefore = false; // experience for the quest whose submission isn't answered yet

} // namespace

void beginSubmission() { earnedBefore = false; }

void submissionAnswered() {
    if (!std::exchange(earnedBefore, false))
        return;
    taskDialogBoxLayer::openAgain();
    taskData::updateSubmitLevel();
}

void updateJingYan(BuffPacket& packet) {
    int64_t id = packet.ReadUInt16(), experience = packet.ReadUInt32(), level = packet.ReadUInt16();
    int64_t nextLevelsExperience = packet.ReadUInt32();
    auto& heroes = playerInfo::getMainCharacter();
    auto entry = heroes.find(id);
    if (entry == heroes.end())
        return;
    PartnerRecord& hero = entry->second;
    const bool inBattle = engine::runningScene()->tag() == GEnum::EScene::eFight;
    const bool hasRisen = hero.isMain && !inBattle && playerInfo::getExpLevel() < level;
    if (hasRisen)
        celebrate(level);
    const bool isSubmitting = isAsked(NetPacketID::kSubmitTaskID);
    const bool mayGoOn =
        hero.isMain && !inBattle && Stage::popUpWindowCount() == 0 && (isSubmitting || !isWheelTurning());
    const bool questsGoOn = mayGoOn && !isSubmitting;
    earnedBefore |= mayGoOn && isSubmitting; // then they go on with the answer
    if (questsGoOn)
        taskDialogBoxLayer::openAgain();
    hero.templeExp = experience;
    hero.maxExp = nextLevelsExperience;
    if (!hero.isMain) {
        hero.expLevel = level;
        return openInventory::redraw();
    }
    if (std::exchange(hero.expLevel, level) != level) {
        playerInfo::setExpLevel(level);
        reportLevel(level);
        if (hasRisen && storeIs({"UQ"}))
            uqInterface::statisticsChangeLevel();
    }
    playerInfo::setMainExpVal(experience);
    openInventory::redraw();
    if (questsGoOn)
        taskData::updateSubmitLevel();
}

void updateTiLi(BuffPacket& packet) { playerInfo::setActionPoint(packet.ReadUInt16()); }
void updateShengWang(BuffPacket& packet) { playerInfo::setSheengWang(packet.ReadUInt32()); }

void updateYueLi(BuffPacket& packet) {
    playerInfo::setYueLi(packet.ReadUInt32());
    thaumaturgyData::checkAffordable();
    entryChanged(GEnum::EFunctionId::DowerID_6);
    wFindDragonScene::updateLabels();
}

} // namespace taskDialogBoxLayer
