#include "client/battle/fight/FightFigure.h"

#include "base/UiFrame/LAnimation.h"
#include "base/UiFrame/LStrokeLabel.h"
#include "base/common/GEnum.h"

#include <cmath>

namespace {

constexpr int64_t BLOW_LIGHT = 123, WOUND = 476;
constexpr float FULL_BAR = 99; // percent

// The name on two lines, when it has two words.
std::string onTwoLines(std::string name) {
    if (size_t blank = name.find(' '); blank != std::string::npos)
        name[blank] = '\n';
    return name;
}

} // namespace

FightFigure::FightFigure(const Look& look)
    : imageId_(look.imageId)
    , hp_(look.hp)
    , maxHp_(look.maxHp)
    , isRight_(look.isRight)
    , name_(look.name)
    , avatar_(LAnimation::getNpc(look.imageId)) {
    setScale(FSS());
    setAnchor(0.5F, 0);
    setContentSize(avatar_->contentSize() * look.avatarScale);

    auto shadow = engine::Sprite::create("ui/common/playershodow.png");
    shadow->setPosition(width() / 2, -1);
    addChild(shadow, -1);
    avatar_->setScale(look.avatarScale);
    avatar_->setAnchor(0.5F, 0);
    avatar_->setPosition(width() / 2, 0);
    addChild(avatar_);
    addHead(look.nameColor);
    setAvatarDir(isRight_ ? GEnum::EDirType::East : GEnum::EDirType::West);
    Action(GEnum::EPlayerAction::BattleStand);
}

void FightFigure::addHead(const Color3& nameColor) {
    auto trough = engine::Sprite::create("ui/battle/bgBar.png");
    trough->setAnchor(0.5F, 0);
    trough->setScaleX(0.5F);
    trough->setScaleY(0.7F);
    trough->setPosition(0, 0);
    bar_ = engine::ProgressFill::create(isHpLow() ? "ui/battle/barYellow.png" : "ui/battle/barRed.png");
    bar_->setPosition(trough->width() / 2, trough->height() / 2);
    bar_->setPercent(barPercent());
    trough->addChild(bar_);
    head_->addChild(trough);
    head_->setPosition(width() / 2, height());
    addChild(head_, 1);

    auto name = LStrokeLabel::create(onTwoLines(name_), {.textColor = nameColor, .fontSize = 18, .strokeSize = 2});
    name->setAnchor(0.5F, 0);
    name->setPosition(0, trough->height() * trough->scaleY());
    head_->addChild(name);
    headHeight_ = name->position().y + name->height();
}

void FightFigure::keepHeadBelow(float top) { // above his feet
    head_->setPosition(width() / 2, std::min(height(), top / scaleY() - headHeight_));
}

void FightFigure::setAvatarDir(int64_t direction) { libAnimation::setAvatarDirection(*avatar_, direction); }

void FightFigure::Action(int64_t pose) {
    std::string section = "s" + std::to_string(pose);
    if (avatar_->hasSection(section))
        avatar_->play(section);
    else
        CCLog("ERROR: avatar %d has no pose %d", imageId_, pose);
}

double FightFigure::lengthOf(int64_t pose) const { return avatar_->length("s" + std::to_string(pose)); }

float FightFigure::barPercent() const {
    return maxHp_ > 0 ? static_cast<float>(hp_) / static_cast<float>(maxHp_) * FULL_BAR : 0;
}

void FightFigure::setHpAtOnce(int64_t hp) {
    hp_ = hp;
    bar_->stopAllActions();
    bar_->setPercent(barPercent());
}

void FightFigure::takeHp(int64_t hp, bool isCritical) {
    int64_t change = hp - hp_;
    hp_ = hp;
    if (change > 0)
        EffectText::showNumber(*this, isRight_, EffectText::Number::Healing, change);
    else if (!isCritical)
        EffectText::showNumber(*this, isRight_, EffectText::Number::Damage, -change);
    else if (change < 0) {
        EffectText::showNumber(*this, isRight_, EffectText::Number::Critical, -change);
        EffectText::showWord(*this, isRight_, EffectText::Word::Critical);
    }
    slideBar();
}

void FightFigure::loseHp(int64_t damage) {
    hp_ = std::max<int64_t>(0, hp_ - damage);
    EffectText::showNumber(*this, isRight_, EffectText::Number::Damage, damage);
    slideBar();
}

void FightFigure::slideBar() {
    bar_->stopAllActions();
    bar_->runAction(
        act::sequence(act::delay(0.25 * pace()), act::progressTo((1 - barPercent() / FULL_BAR) / 1.5, barPercent())));
}

void FightFigure::die(double after) { runAction(act::sequence(act::delay(after), act::blink(0.5, 2), act::hide())); }

void FightFigure::injure(double after) {
    delay(after, [this] {
        Action(GEnum::EPlayerAction::BattleInjured);
        showSkillEffect(WOUND);
    });
}

void FightFigure::flash(double after) {
    delay(after, [this] { showSkillEffect(BLOW_LIGHT); });
}
