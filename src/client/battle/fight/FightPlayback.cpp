#include "client/battle/fight/FightPlayback.h"

#include "base/common/GEnum.h"
#include "base/common/SoundPlay.h"
#include "base/lib/libAnimation.h"
#include "base/staticData/commonData.h"
#include "client/battle/fight/FightScene.h"
#include "client/channels/platform/Twopackage.h"
#include "engine/menu.h"

namespace {

using FightScene::speed;
using GEnum::EPlayerAction::BatlleAttack;
using GEnum::EPlayerAction::BattleStand;
using GEnum::EPlayerAction::NoBattleRun;

constexpr int STEP = 6534; // tag of what drives an action; a stop ends it
constexpr int64_t SHIELD = 124, CASTING = 477, ANY_PET_SKILL = 100, ENTRANCE = 10004;
constexpr int64_t WITHOUT_CUT_IN = 9999; // a kind of attack
constexpr int CUT_IN_Z = 100, BANNER_Z = 999, PET_SKILL_Z = 9999;
enum Sound : int64_t { BLOCKED = 1, STRUCK = 4, CAST = 9 };

int64_t skillResource(int64_t skillId) {
    const auto* skill = commonData::getSkillInfo(skillId);
    return skill ? skill->ResourceID : 0;
}
std::string skillName(int64_t skillId) {
    const auto* skill = commonData::getSkillInfo(skillId);
    return skill ? skill->Name : "";
}

// Those of the second pack look the same until it is there.
int64_t petSkillResource(int64_t skillId) {
    constexpr int64_t FIRST = 177, LAST = 191;
    return !Twopackage::isDownloaded && skillId >= FIRST && skillId <= LAST ? ANY_PET_SKILL : skillResource(skillId);
}

// Reads the lights of all skills now, while everybody still stands.
void loadSkills(const FightData& data) {
    std::set<int64_t> resources{SHIELD, CASTING};
    for (const FightAction& action : data.actions)
        resources.insert(isPet(action.pos) ? petSkillResource(action.attackType) : skillResource(action.attackType));
    resources.erase(0);
    for (int64_t resource : resources)
        libAnimation::createSkill(resource);
}

} // namespace

FightPlayback::FightPlayback(FightData data, Listener listener)
    : data_(std::move(data))
    , listener_(std::move(listener))
    , rounds_(freshRounds()) {
    for (const FightObject& fighter : data_.fighters) {
        auto figure = engine::make<FightPlayer>(fighter, data_);
        figure->standAt(placeOf(fighter));
        figure->setVisible(!isSubstitute(fighter.pos));
        auto area = engine::MenuItem::area(figure->contentSize());
        area->setAnchor(0, 0);
        area->onTap([this, tapped = figure.get()] { listener_.onTap(*tapped); });
        figure->addChild(area);
        addChild(figure, figure->z());
        fighters_[fighter.pos] = figure;
    }
    for (const FightPetObject& pet : data_.pets) {
        auto icon = engine::make<FightPet>(pet);
        addChild(icon, static_cast<int>(pet.pos));
        pets_[pet.pos] = icon;
    }
    loadSkills(data_);
}

// A substitute waits where he will come in.
int64_t FightPlayback::placeOf(const FightObject& fighter) const {
    if (!isSubstitute(fighter.pos))
        return fighter.pos;
    for (const FightAction& action : data_.actions)
        if (action.pos == fighter.pos && !action.targets.empty())
            if (int64_t place = action.targets.front().pos; !isSubstitute(place) && !isPet(place))
                return place;
    return isOnRight(fighter.pos) ? LEFT_SUBSTITUTE + 1 : 1;
}

RoundCounter FightPlayback::freshRounds() const {
    std::vector<int64_t> positions;
    for (const FightObject& fighter : data_.fighters)
        positions.push_back(fighter.pos);
    return RoundCounter(positions);
}

const FightPlayer* FightPlayback::fighterAt(int64_t position) const {
    auto found = fighters_.find(position);
    return found == fighters_.end() ? nullptr : found->second.get();
}

FightPlayer* FightPlayback::fighterFor(int64_t position) const {
    auto substitute = substitutes_.find(position);
    auto found = fighters_.find(substitute == substitutes_.end() ? position : substitute->second);
    return found == fighters_.end() ? nullptr : found->second.get();
}

FightPet* FightPlayback::petAt(int64_t position) const {
    auto found = pets_.find(position);
    return found == pets_.end() ? nullptr : found->second.get();
}

// --- The whole

void FightPlayback::start() {
    stop();
    if (banner_)
        std::exchange(banner_, nullptr)->removeFromParent();
    rounds_ = freshRounds();
    substitutes_.clear();
    index_ = 0;
    delay(speed(), [this] {
        reSet();
        beginAction();
    });
}

void FightPlayback::stopAndReSet() {
    stop();
    delay(speed(), [this] { reSet(); });
}

void FightPlayback::stop() {
    stopAllActions();
    for (auto& [position, fighter] : fighters_)
        fighter->stopAction(STEP);
    for (auto& [position, pet] : pets_)
        pet->stopAction(STEP);
}

void FightPlayback::reSet() {
    for (auto& [position, fighter] : fighters_) {
        fighter->reSet();
        fighter->setVisible(!isSubstitute(position));
    }
}

// --- One action

void FightPlayback::beginAction() {
    if (index_ >= data_.actions.size())
        return listener_.onEnd();
    if (isSubstitute(action().pos))
        return substitute();
    winces_ = true;
    if (FightPet* pet = petAt(action().pos)) {
        countRound(pet->pos());
        return petActs(*pet);
    }
    FightPlayer* actor = fighterFor(action().pos);
    if (!actor) // of nobody
        return nextAction(0);
    countRound(actor->pos());
    actor->setMorale(action().morale);
    FightPlayer* target = action().targets.empty() ? nullptr : fighterFor(action().targets.front().pos);
    if (action().attackType == 0 && !actor->isRemote() && target)
        strikeClose(*actor, *target);
    else
        strikeFromAfar(*actor);
}

void FightPlayback::nextAction(double after) {
    ++index_;
    delay(after, [this] { beginAction(); });
}

void FightPlayback::countRound(int64_t position) {
    if (!rounds_.act(position))
        return;
    if (!banner_)
        addChild(banner_ = RoundBanner::create(), BANNER_Z);
    banner_->setRound(rounds_.round());
}

// From now on the record calls him by the place that he takes over.
void FightPlayback::substitute() {
    FightPlayer* fighter = fighterFor(action().pos);
    if (!fighter || action().targets.empty())
        return nextAction(0);
    substitutes_[action().targets.front().pos] = fighter->pos();
    listener_.onSubstitution(fighter->pos());
    delay(1.5 * speed() * speed(), [this, fighter] {
        auto light = libAnimation::createEffect(ENTRANCE);
        double seconds = light->length("s6");
        light->setScale(FS());
        light->setPosition(fighter->position() + Vec2{0, fighter->height() * fighter->scale() / 2});
        light->runAction(act::sequence(act::delay(seconds), act::remove()));
        addChild(light); // beneath the others
        fighter->runAction(act::sequence(act::delay(seconds), act::show()));
        nextAction(0);
    });
}

void FightPlayback::petActs(FightPet& pet) {
    pet.showSkillName(skillName(action().attackType));
    pet.runAction(act::sequence(act::call([this, &pet] { hit(nullptr, &pet); }), act::delay(0.8 * speed()),
                                act::call([this] { endAction(nullptr); })),
                  STEP);
}

// He runs up to his target, strikes and runs back.
void FightPlayback::strikeClose(FightPlayer& actor, FightPlayer& target) {
    float reach = (target.width() * target.scale() + actor.width() * actor.scale()) / 3;
    Vec2 before = target.home() + Vec2{actor.isRight() ? reach : -reach, 0};
    actor.Action(NoBattleRun);
    actor.setZ(target.z() + 1);
    Steps steps;
    steps.push_back(act::moveTo(0.4 * speed(), before));
    steps.push_back(act::call([this, &actor] { hit(&actor, nullptr); }));
    steps.push_back(act::delay(0.8 * speed()));
    addCounterBlow(actor, steps);
    steps.push_back(act::moveTo(0.1 * speed(), actor.home()));
    steps.push_back(act::call([this, &actor] { endAction(&actor); }));
    actor.runAction(act::sequence(std::move(steps)), STEP);
}

void FightPlayback::strikeFromAfar(FightPlayer& actor) {
    Steps steps;
    auto career = actor.mainCareer();
    const int64_t attack = action().attackType;
    if (career && attack != WITHOUT_CUT_IN && skillResource(attack) > 0 && introduced_.insert(actor.pos()).second)
        introduce(actor, *career, steps);
    else
        actor.showSkillName(skillName(attack));
    steps.push_back(act::call([this, &actor] { hit(&actor, nullptr); }));
    steps.push_back(act::delay(0.8 * speed()));
    addCounterBlow(actor, steps);
    steps.push_back(act::call([this, &actor] { endAction(&actor); }));
    actor.runAction(act::sequence(std::move(steps)), STEP);
}

// A main hero shows himself in large before the first skill of a battle.
void FightPlayback::introduce(FightPlayer& actor, int64_t career, Steps& steps) {
    auto band = libAnimation::create("skill", 0, "s3");
    band->setScale(FullWidthScale());
    auto hero = libAnimation::create("skill", career, "s" + std::to_string(actor.sex() + 2));
    hero->setScale(FS());
    for (auto& picture : {band, hero}) {
        picture->setPosition(winSize.width / 2, winSize.height / 4);
        picture->runAction(act::sequence(act::delay(2.5 * speed()), act::remove()));
        addChild(picture, CUT_IN_Z);
    }
    steps.push_back(act::delay(2.5 * speed()));
    steps.push_back(act::call([this, &actor] { actor.showSkillName(skillName(action().attackType)); }));
}

// Who has blocked and still stands strikes back.
void FightPlayback::addCounterBlow(FightPlayer& actor, Steps& steps) {
    if (action().targets.empty())
        return;
    const FightTarget& first = action().targets.front();
    FightPlayer* blocker = fighterFor(first.pos);
    if (!blocker || !first.hasBlocked() || first.leftHp == 0)
        return;
    steps.push_back(act::call([this, &actor, blocker] {
        actor.Action(GEnum::EPlayerAction::BattleInjured);
        takeHp(actor, action().leftHp);
        blocker->Action(BatlleAttack);
    }));
    steps.push_back(act::delay(speed()));
}

void FightPlayback::endAction(FightPlayer* actor) {
    for (auto& [position, fighter] : fighters_)
        fighter->Action(BattleStand);
    if (actor)
        actor->goHome();
    bool isLast = index_ + 1 >= data_.actions.size();
    nextAction(isLast ? 1 : speed());
}

// --- Its hit

void FightPlayback::hit(FightPlayer* actor, FightPet* pet) {
    constexpr double UNTIL_NEXT = 0.8 + 1; // the rest of the action and the pause behind it
    const bool isSkill = action().attackType > 0;
    double after = isSkill ? 0.1 : 0;
    if (actor) {
        actor->Action(BatlleAttack);
        if (!isSkill) // it lands before the next one strikes: behind that blow it would seem to heal
            after = std::min(actor->lengthOf(BatlleAttack) / 2, UNTIL_NEXT * speed());
    }
    bool isFirst = true;
    for (const FightTarget& blow : action().targets) {
        FightPlayer* target = fighterFor(blow.pos);
        if (!target)
            continue;
        target->setMorale(blow.morale);
        if (isSkill)
            castOn(*target, actor, pet, std::exchange(isFirst, false));
        strike(*target, blow, after);
    }
    applySkillBuffs(actor, pet);
    applyBuffs();
}

void FightPlayback::castOn(FightPlayer& target, FightPlayer* actor, FightPet* pet, bool isFirst) {
    engine::SectionAnimation* effect = nullptr;
    if (actor)
        effect = target.showSkillEffect(skillResource(action().attackType));
    else if (isFirst)
        effect = petStorm(*pet);
    if (effect && effect->length("s6") > 1) // he falls once it is over
        target.setDeathDelay(0.5 + effect->length("s6"));
    Node& caster = actor ? static_cast<Node&>(*actor) : *pet;
    auto* casting = playSkillEffect(caster, isOnRight(action().pos), CASTING);
    casting->setPosition(caster.width() / 2, caster.height() / 1.6F);
    SoundPlay::sceneSoundEffect(CAST);
}

// A pet's skill fills the screen, once for all whom it hits.
engine::SectionAnimation* FightPlayback::petStorm(const FightPet& pet) {
    int64_t resource = petSkillResource(action().attackType);
    if (resource == 0)
        return nullptr;
    auto storm = libAnimation::createSkill(resource);
    storm->setFlippedX(pet.pos() > FIRST_RIGHT_PET);
    storm->setScale(FS());
    storm->setAnchor(0.5F, 0);
    storm->setPosition(winSize.width / 2, FS(-50));
    storm->runAction(act::sequence(act::delay(storm->length("s6")), act::remove()));
    addChild(storm, PET_SKILL_Z);
    return storm.get();
}

void FightPlayback::strike(FightPlayer& target, const FightTarget& blow, double after) {
    if (blow.hasDodged()) {
        winces_ = false;
        target.missAction(after);
    } else if (blow.hasBlocked()) {
        SoundPlay::sceneSoundEffect(BLOCKED);
        target.delay(after, [this, &target, hp = blow.leftHp] {
            EffectText::showWord(target, target.isRight(), EffectText::Word::Block);
            takeHp(target, hp);
        });
        target.showSkillEffect(SHIELD)->setFlippedX(target.isRight());
    } else {
        SoundPlay::sceneSoundEffect(STRUCK);
        target.delay(after, [this, &target, hp = blow.leftHp, isCritical = blow.isCritical()] {
            takeHp(target, hp, isCritical);
        });
        if (blow.isCritical())
            shake();
    }
    if (blow.leftHp < target.hp())
        target.flash(after * speed());
    if (winces_)
        target.injure(after * speed());
}

void FightPlayback::takeHp(FightPlayer& fighter, int64_t hp, bool isCritical) {
    fighter.setHp(hp, isCritical);
    if (fighter.isDead())
        rounds_.fall(fighter.pos());
}

void FightPlayback::applySkillBuffs(FightPlayer* actor, FightPet* pet) {
    for (const FightSkillBuff& buff : action().skillBuffs) {
        FightPlayer* holder = buff.targetPos != 0 ? fighterFor(buff.targetPos) : actor;
        if (!holder) {
            if (pet && buff.targetPos == 0)
                pet->showSkillEffect(buff.style);
            continue;
        }
        if (buff.style == FightSkillBuff::MORALE) {
            EffectText::showWord(*holder, holder->isRight(),
                                 buff.value > holder->morale() ? EffectText::Word::MoraleUp
                                                               : EffectText::Word::MoraleDown);
            holder->setMorale(buff.value, false);
        } else if (buff.style == FightSkillBuff::HP || buff.changesOwnHp()) {
            takeHp(*holder, buff.value);
        }
        if (buff.targetPos != 0)
            winces_ = false;
        if (winces_)
            holder->Action(GEnum::EPlayerAction::BattleInjured);
        holder->showSkillEffect(buff.style);
    }
}

void FightPlayback::applyBuffs() {
    for (const FightBuff& buff : action().addedBuffs)
        if (FightPlayer* fighter = fighterFor(buff.targetPos)) {
            if (buff.buffType == FightBuff::STUN)
                rounds_.missTurn(fighter->pos());
            fighter->addBuff(skillResource(buff.buffType));
        }
    for (const FightBuff& buff : action().removedBuffs)
        if (FightPlayer* fighter = fighterFor(buff.targetPos))
            fighter->removeBuff(skillResource(buff.buffType));
}

void FightPlayback::shake() {
    parent()->runAction(act::repeat(act::sequence(act::moveBy(0.03, {5, 5}), act::moveBy(0.06, {-10, 0}),
                                                  act::moveBy(0.06, {10, -10}), act::moveBy(0.03, {-5, 5})),
                                    2));
}
