#include "client/battle/fight/FightEffect.h"

#include "base/UiFrame/LAnimation.h"
#include "base/UiFrame/LStrokeLabel.h"
#include "base/common/GameString.h"
#include "base/kit/keepOnScreen.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/fight/FightPlayer.h"

#include <array>

namespace {
constexpr int NUMBER_Z = 20, WORD_Z = 30, EFFECT_Z = 10;
}

namespace EffectText {

namespace {

struct Digits {
    const char* sign;
    const char* digit;
};
// By EffectText::Number.
constexpr std::array<Digits, 3> DIGITS{{{"ui/battle/jiaxue+.png", "ui/battle/jiaxue%d.png"},
                                        {"ui/battle/shanghai-.png", "ui/battle/shanghai%d.png"},
                                        {"ui/battle/baoji-.png", "ui/battle/baoji%d.png"}}};
// By EffectText::Word, counted from 1.
constexpr std::array<const char*, 13> WORDS{"+baoji",  "+baji",  "-baoji",   "+didang", "+gdang",  "+gedang", "-gedang",
                                            "+shanbi", "+shabi", "-shangbi", "+shiqi",  "+fangji", "-shiqi"};

std::string pictureOf(Word word) {
    return std::string("ui/battle/") + WORDS.at(static_cast<size_t>(word) - 1) + ".png";
}

std::vector<std::string> allPictures() {
    std::vector<std::string> all;
    for (const Digits& digits : DIGITS) {
        all.emplace_back(digits.sign);
        for (int digit = 0; digit <= 9; ++digit)
            all.push_back(format(digits.digit, digit));
    }
    for (size_t word = 1; word <= WORDS.size(); ++word)
        all.push_back(pictureOf(static_cast<Word>(word)));
    return all;
}

void flyOff(Node& effect, Vec2 way, double fading) {
    effect.setCascadesOpacity(true);
    effect.runAction(act::sequence(act::moveBy(0.5, way), act::fadeOut(fading), act::remove()));
}

} // namespace

void showNumber(Node& figure, bool isRight, Number kind, int64_t amount) {
    if (amount == 0)
        return;
    const Digits& digits = DIGITS.at(static_cast<size_t>(kind));
    auto number = Node::create();
    float x = 0, height = 0;
    auto add = [&](const std::string& file) {
        auto picture = engine::Sprite::create(file);
        picture->setAnchor(0, 0);
        picture->setPosition(x, 0);
        x += picture->width();
        height = picture->height();
        number->addChild(picture);
    };
    add(digits.sign);
    for (char digit : std::to_string(amount))
        add(format(digits.digit, digit - '0'));
    number->setContentSize(x, height);
    number->setPosition(figure.width() / (isRight ? 8 : 2), figure.height() + FSY(8));
    flyOff(*number, {0, 70}, 0.5);
    figure.addChild(number, NUMBER_Z);
}

void showWord(Node& figure, bool isRight, Word word) {
    auto picture = engine::Sprite::create(pictureOf(word));
    picture->setAnchor(0.5F, 0);
    picture->setPosition(figure.width() / 3, figure.height());
    flyOff(*picture, {isRight ? 20.0F : -20.0F, 50}, 2);
    figure.addChild(picture, WORD_Z);
}

void showSkillName(Node& figure, bool isRight, const std::string& name, double seconds) {
    auto label = LStrokeLabel::create(
        name, {.textColor = {255, 242, 0}, .strokeColor = ccRED, .fontSize = FSX(11), .strokeSize = 2});
    label->setAnchor(isRight ? 1 : 0, 0.5F); // away from his own name
    label->setPosition(isRight ? 0 : figure.width(), 0);
    label->runAction(act::moveBy(0.3, {0, figure.height() - 18}));
    label->runAction(act::sequence(act::delay(seconds), act::remove()));
    figure.addChild(label, WORD_Z);
}

void load() {
    for (const std::string& file : allPictures())
        engine::textures::load(file);
}

} // namespace EffectText

engine::SectionAnimation* playSkillEffect(Node& figure, bool isRight, int64_t animationId, bool isLasting) {
    if (animationId == 0)
        return nullptr;
    auto animation = LAnimation::getSkill(animationId);
    animation->setFlippedX(!isRight);
    animation->setPosition(figure.width() / 2, figure.height() / 2);
    if (!isLasting)
        animation->runAction(act::sequence(act::delay(animation->length("s6")), act::remove()));
    figure.addChild(animation, EFFECT_Z);
    return animation.get();
}

namespace {

constexpr Size TIP_SIZE{373, 194};
constexpr float MARGIN = 15;

} // namespace

Ref<FightTip> FightTip::create() {
    auto tip = engine::make<FightTip>();
    tip->setScale(FS());
    tip->setVisible(false);
    tip->background_ = engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24}, TIP_SIZE);
    tip->background_->setAnchor(0, 0);
    tip->addChild(tip->background_);
    tip->name_ = engine::Label::create("", FONT_NAME, FSX(12));
    tip->name_->setColor(FONT_TITLE_COLOR);
    tip->name_->setAnchor(0, 1);
    tip->name_->setPosition(MARGIN, TIP_SIZE.height - MARGIN);
    tip->addChild(tip->name_);
    tip->hp_ = tip->addBar(122);
    tip->morale_ = tip->addBar(84);
    tip->skill_ = HyperLable::create();
    tip->skill_->setPosition(MARGIN, MARGIN);
    tip->addChild(tip->skill_);
    tip->writeSkill("");
    return tip;
}

FightTip::Bar FightTip::addBar(float y) {
    auto trough = engine::Sprite::create("ui/battle/bgBar.png");
    trough->setAnchor(0, 0.5F);
    trough->setPosition(MARGIN, y);
    addChild(trough);
    Bar bar{engine::ProgressFill::create("ui/battle/barRed.png"),
            engine::Label::create("", {.size = FSX(8), .outline = ccBLACK})};
    bar.fill->setPosition(trough->width() / 2, trough->height() / 2);
    bar.label->setPosition(trough->width() / 2, trough->height() / 2);
    trough->addChild(bar.fill);
    trough->addChild(bar.label);
    return bar;
}

void FightTip::Bar::show(const char* picture, double share, const std::string& text) {
    fill->setFrame(engine::wholeOf(engine::textures::load(picture)));
    fill->setPercent(static_cast<float>(share * 100) + 100 / fill->width()); // a pixel shows also of nothing
    label->setText(text);
}

// A skill too long for the tip goes on in a second line.
void FightTip::writeSkill(const std::string& skill) {
    std::string shown = plain(skill.empty() ? text("MyClan_notHaveRank") : skill);
    skill_->setText(format(text("battle_tipSkill"), shown));
    if (size_t blank = shown.find(' '); skill_->width() > background_->width() - MARGIN && blank != std::string::npos) {
        shown[blank] = '\n';
        skill_->setText(format(text("battle_tipSkill"), shown));
    }
}

void FightTip::show(const FightPlayer& fighter, std::optional<Vec2> place) {
    name_->setText(format("%s     Lv.%d", fighter.name(), fighter.level()));
    background_->setContentSize(std::max(TIP_SIZE.width, name_->width() + 2 * MARGIN), TIP_SIZE.height);
    constexpr const char *RED = "ui/battle/barRed.png", *YELLOW = "ui/battle/barYellow.png";
    double hpShare = fighter.maxHp() > 0 ? static_cast<double>(fighter.hp()) / static_cast<double>(fighter.maxHp()) : 0;
    hp_.show(fighter.isHpLow() ? YELLOW : RED, hpShare, format("%d / %d", fighter.hp(), fighter.maxHp()));
    morale_.show(YELLOW, static_cast<double>(fighter.morale()) / 100, format("%d", fighter.morale()));
    writeSkill(fighter.uniqueSkill());

    Rect box = fighter.boxOnScreen();
    Vec2 beside{box.x + box.width / 2, box.y + box.height / 2};
    if (beside.x + FS(background_->width()) > winSize.width)
        beside.x -= FS(background_->width());
    setContentSize(background_->contentSize());
    setPosition(place.value_or(beside));
    keepOnScreen(*this);
    setVisible(true);
}
