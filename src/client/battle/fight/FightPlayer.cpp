#include "client/battle/fight/FightPlayer.h"

#include "base/UiFrame/LAnimation.h"
#include "base/common/GEnum.h"
#include "base/common/colors.h"
#include "base/staticData/commonData.h"
#include "client/battle/fight/FightScene.h"

#include <cmath>

namespace {

constexpr int64_t MORALE_GLOW = 122, FULL_MORALE = 100;
constexpr int64_t FIRST_MAIN_HERO = 1501, LAST_MAIN_HERO = 1506;

std::string heroName(const FightObject& fighter, const FightData& battle, const commonData::Role& hero) {
    if (hero.isAppear != 0) // somebody recruited
        return hero.name;
    if (isOnRight(fighter.pos))
        return battle.rightObjectName;
    return fighter.name.empty() ? battle.leftObjectName : fighter.name;
}

FightFigure::Look lookOf(const FightObject& fighter, const FightData& battle) {
    FightFigure::Look look{.hp = fighter.hp, .maxHp = fighter.hpMax, .isRight = isOnRight(fighter.pos)};
    if (const auto* hero = commonData::getRoleInfo(fighter.templateId)) {
        look.nameColor = GEnum::QualityColor.at(static_cast<size_t>(std::clamp<int64_t>(hero->quality, 0, 7)));
        if (fighter.isHero()) {
            look.imageId = hero->imageId;
            look.name = heroName(fighter, battle, *hero);
        }
    }
    if (const auto* monster = commonData::getMonsterInfoByID(fighter.templateId); monster && !fighter.isHero()) {
        look.imageId = monster->imageId;
        look.name = monster->name;
        if (FightScene::instance().largeMonster == monster->imageId)
            look.avatarScale = MONSTER_SACLE;
    }
    return look;
}

} // namespace

Vec2 getPointByPos(int64_t pos) {
    constexpr float TILES_ACROSS = 60, TILES_UP = 42, FIRST = 4.5F, STEP = 8;
    const int64_t place = (pos - 1) % 10, row = place / 3; // on its side, from 0
    auto behind = static_cast<float>(place % 3), above = static_cast<float>(2 - row);
    float x = (FIRST + STEP * (2 - behind) + above) * winSize.width / TILES_ACROSS;
    float y = (FIRST + STEP * above) * winSize.height / TILES_UP;
    return {isOnRight(pos) ? winSize.width - x : x, y};
}

FightPlayer::FightPlayer(const FightObject& fighter, const FightData& battle)
    : FightFigure(lookOf(fighter, battle))
    , fighter_(fighter)
    , isRemote_(fighter.isHero() && commonData::isRemote(fighter.templateId))
    , glow_(LAnimation::getSkill(MORALE_GLOW))
    , buffs_(Node::create()) {
    if (const auto* skill = commonData::getSkillInfo(fighter.skillId))
        uniqueSkill_ = skill->Name;
    glow_->setAnchor(0.5F, 0);
    glow_->setPosition(width() / 2 + 10, -55);
    addChild(glow_, -1);
    buffs_->setContentSize(contentSize());
    addChild(buffs_, 2);
    setMorale(fighter.mp);
}

double FightPlayer::pace() const { return FightScene::speed(); }

std::optional<int64_t> FightPlayer::mainCareer() const {
    bool isMain = fighter_.templateId >= FIRST_MAIN_HERO && fighter_.templateId <= LAST_MAIN_HERO;
    const auto* hero = commonData::getRoleInfo(fighter_.templateId);
    if (!fighter_.isHero() || !isMain || !hero)
        return std::nullopt;
    return hero->zhiYeID;
}

int64_t FightPlayer::sex() const {
    const auto* hero = commonData::getRoleInfo(fighter_.templateId);
    return hero ? hero->sex.value_or(0) : 0;
}

// --- Where he stands

void FightPlayer::standAt(int64_t place) {
    home_ = getPointByPos(place);
    homeZ_ = static_cast<int>(place);
    keepHeadBelow(winSize.height - home_.y);
    goHome();
}

void FightPlayer::goHome() {
    setPosition(home_);
    setZ(homeZ_);
}

void FightPlayer::missAction(double after) {
    runAction(act::sequence(act::delay(after * 0.8 * pace()),
                            act::moveTo(after * 0.2 * pace(), home_ + Vec2{isRight() ? 50.0F : -50.0F, 0}),
                            act::call([this] { EffectText::showWord(*this, isRight(), EffectText::Word::Dodge); }),
                            act::moveTo(pace(), home_)));
}

// --- How he fares

void FightPlayer::setMorale(int64_t morale, bool withEffect) {
    morale_ = morale;
    if (withEffect)
        glow_->setVisible(morale >= FULL_MORALE);
}

void FightPlayer::setHp(int64_t hp, bool isCritical) {
    if (isDead_ || hp == this->hp())
        return;
    isDead_ = hp == 0;
    takeHp(hp, isCritical);
    if (isDead_) {
        Action(GEnum::EPlayerAction::BattleStand);
        die(deathDelay_ * pace());
    }
}

void FightPlayer::reSet() {
    stopAllActions();
    isDead_ = false;
    setHpAtOnce(fighter_.hp);
    setMorale(fighter_.mp);
    buffs_->removeAllChildren();
    goHome();
    Action(GEnum::EPlayerAction::BattleStand);
    setVisible(true);
}

void FightPlayer::addBuff(int64_t animationId) {
    removeBuff(animationId); // it may be renewed, and ends once
    if (auto* effect = playSkillEffect(*buffs_, isRight(), animationId, true))
        effect->setTag(static_cast<int>(animationId));
}

void FightPlayer::removeBuff(int64_t animationId) { buffs_->removeChildByTag(static_cast<int>(animationId)); }
