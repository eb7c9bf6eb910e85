#include "client/contests/altar/altarPillar.h"

#include "base/kit/restAfterTap.h"
#include "base/lib/libAnimation.h"

using altarData::PillarRecord;

namespace {

constexpr float ART_SCALE = 1.4F;
constexpr Size ART{80, 130}, SIZE{ART.width * ART_SCALE, ART.height*ART_SCALE};
constexpr float MIDDLE = SIZE.width / 2;
constexpr Vec2 SUMMON{MIDDLE, 150};
constexpr Rect SUMMON_TOUCHES{0, 0, ART.width, 155}; // of the art, with what floats over it
constexpr int SUMMON_Z = 1, TIP_Z = 2;

Ref<engine::SectionAnimation> animationOf(const PillarRecord& summon, const std::string& section) {
    constexpr int64_t FOR_THE_HOLIDAYS = 15;
    const int64_t id = summon.summonType * 10 + summon.summonQuality;
    return libAnimation::createEffect2("altar", altarData::getIsChristmasActivity() ? id + FOR_THE_HOLIDAYS : id,
                                       section);
}

} // namespace

AltarPillar::AltarPillar(int64_t number, std::function<void()> onTap)
    : number_(number)
    , onTap_(std::move(onTap)) {
    constexpr Vec2 PLATE{MIDDLE, 30};
    constexpr float HOURGLASS = 16;
    setContentSize(SIZE);
    auto plate = engine::Sprite::create("ui/altar/coolDown_background.png");
    plate->put(engine::Sprite::create("ui/altar/butCD_upSkin.png"), {HOURGLASS, plate->height() / 2});
    plate->put(time_, {plate->width() / 2 + HOURGLASS / 2, plate->height() / 2});
    coolDown_->put(plate, PLATE);
    addChild(coolDown_, TIP_Z);

    const auto* pillar = altarData::getPillar(number_);
    showFace(pillar);
    if (pillar)
        shown_ = *pillar;
    if (shown_.summonType != altarData::Idle)
        beginSummon("s7");
    showTime();
}

void AltarPillar::show() {
    constexpr double SUMMONING = 0.5;
    const auto* pillar = altarData::getPillar(number_);
    showFace(pillar);
    const PillarRecord before = std::exchange(shown_, pillar ? *pillar : PillarRecord{});
    if (before.summonType != shown_.summonType) {
        endSummon();
        if (shown_.summonType != altarData::Idle) {
            beginSummon("s6");
            summon_->delay(SUMMONING, [summon = summon_.get()] { summon->play("s7"); });
        }
    }
    showTime();
}

// The pillars at the right are those at the left once more.
void AltarPillar::showFace(const PillarRecord* pillar) {
    const int64_t art = number_ <= altarData::PILLARS / 2 ? number_ : altarData::PILLARS + 1 - number_;
    const std::string face = pillar ? format("ui/altar/unlock_level%d_%d_background.png", pillar->pillarLevel, art)
                                    : format("ui/altar/lock_%d_background.png", art);
    if (face == std::exchange(face_, face))
        return;
    if (button_)
        button_->removeFromParent();
    button_ = LButton::create(face);
    button_->setScale(ART_SCALE);
    button_->setTapHandler(onTap_);
    addChild(button_);
}

void AltarPillar::beginSummon(const std::string& section) {
    summon_ = animationOf(shown_, section);
    put(summon_, SUMMON, {.anchor = {{0.5F, 0.5F}}, .z = SUMMON_Z});
    button_->setTouchArea(SUMMON_TOUCHES);
}

void AltarPillar::endSummon() {
    constexpr double PICKED = 0.2;
    if (!summon_)
        return;
    const auto picked = std::exchange(summon_, nullptr);
    picked->stopAllActions();
    picked->play("s8");
    picked->runAction(act::sequence(act::delay(PICKED), act::remove()));
    button_->setTouchArea({0, 0, ART.width, ART.height});
    restAfterTap(*button_); // the next one may pay for a shorter rest
}

void AltarPillar::showTime() {
    const int64_t left = altarData::getRemainTime(number_);
    coolDown_->setVisible(left > 0 && !summon_);
    time_->setText(altarData::transformSecondToString(left));
}

void AltarPillar::setNext(bool isNext) {
    if (isNext == static_cast<bool>(padlock_))
        return;
    if (auto padlock = std::exchange(padlock_, nullptr))
        return padlock->removeFromParent();
    constexpr int64_t PADLOCK = 1;
    padlock_ = libAnimation::createEffect2("altar", PADLOCK, "s6");
    put(padlock_, {MIDDLE, SIZE.height / 2}, {.anchor = {{0.5F, 0.5F}}, .z = TIP_Z});
}
