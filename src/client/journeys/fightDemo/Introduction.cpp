#include "client/journeys/fightDemo/Introduction.h"

#include "base/common/GEnum.h"
#include "base/common/colors.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/fillScreen.h"
#include "base/lib/libAnimation.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiButton.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/journeys/instance/settlementBoard.h"

namespace {

constexpr int TOPMOST = std::numeric_limits<int>::max(), COVER_Z = 65535, BANNER_Z = 60000;
constexpr int SPEECH_TIMER = 1, WALK = 2; // tags of actions
constexpr const char* BLACK = "ui/drama/black_background.png";

Ref<engine::Sprite> blackCover() {
    auto cover = engine::Sprite::create(BLACK);
    cover->setScaleX(winSize.width / cover->width());
    cover->setScaleY(winSize.height / cover->height());
    cover->setAnchor(0, 0);
    return cover;
}

Vec2 onMap(double x, double y) { return {MapSXToLc(static_cast<float>(x)), MapSYToLc(static_cast<float>(y))}; }

Vec2 placeOf(const DramaStep& step) { return onMap(FormatValue(step.x).number(), FormatValue(step.y).number()); }

std::optional<FightFigure::Look> lookOf(int64_t id) {
    auto figure = commonData::getAnimateTempInfo(id == 0 ? playerInfo::getPlayerTempID() : id);
    if (!figure)
        return {};
    FightFigure::Look look{.imageId = figure->imageId,
                           .name = figure->name,
                           .nameColor = GEnum::colorOf(GEnum::QualityColor, figure->quality),
                           .hp = FormatValue(figure->hp).whole()};
    if (id == 0) {
        look.imageId = playerInfo::getPlayerTempID();
        look.name = playerInfo::getNick();
        look.hp = playerInfo::getHp();
    }
    look.maxHp = look.hp;
    return look;
}

} // namespace

Introduction::Introduction(const Story& story)
    : steps_(readDrama(story.drama))
    , burstsEnemies_(story.burstsEnemies)
    , onEnd_(story.onEnd) {
    setModal(true);
    setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); }, {.priority = engine::MENU_PRIORITY});
    addChild(stage_);
    stage_->addChild(story.ground, -COVER_Z);
    addChild(speech_, COVER_Z);
}

bool Introduction::onTouch(const engine::Touch& touch) {
    if (touch.phase == engine::Touch::Began && waitsForTouch_)
        nextDrama();
    return true;
}

void Introduction::nextAfter(double seconds) {
    delay(seconds, [this] { nextDrama(); });
}

void Introduction::nextDrama() {
    static const std::map<std::string, void (Introduction::*)(const DramaStep&)> PLAY{
        {"position", &Introduction::createPosition},
        {"say", &Introduction::updateSpeak},
        {"move", &Introduction::moveing},
        {"skill", &Introduction::playSkill},
        {"effect", &Introduction::playEffect},
        {"turn", &Introduction::playTurn},
        {"dialog", &Introduction::playBlack},
        {"alert", &Introduction::alerting}};
    stopAction(SPEECH_TIMER);
    speech_->setVisible(false);
    waitsForTouch_ = false;
    while (next_ < steps_.size()) {
        const DramaStep& step = steps_[next_++];
        if (auto play = PLAY.find(step.type); play != PLAY.end())
            return (this->*play->second)(step);
        CCLog("ERROR: a script has a step of the type \"%s\"", step.type);
    }
    onEnd_.call("end of an introduction", *this);
}

FightFigure* Introduction::actor(double id) const {
    auto found = actors_.find(static_cast<int64_t>(id));
    return found == actors_.end() ? nullptr : found->second.get();
}

// --- The steps

void Introduction::createPosition(const DramaStep& step) {
    int64_t id = FormatValue(step.name).whole();
    if (auto look = lookOf(id)) {
        look->isRight = !step.isLeft();
        auto figure = engine::make<FightFigure>(*look);
        figure->setPosition(placeOf(step));
        stage_->addChild(figure, static_cast<int>(-figure->position().y)); // who stands nearer hides the others
        actors_[id] = figure;
    }
    nextDrama();
}

void Introduction::updateSpeak(const DramaStep& step) {
    if (!speech_->speak(FormatValue(step.name).whole(), step.msg, step.isLeft()))
        return nextDrama();
    constexpr double LONGEST = 10;
    waitsForTouch_ = true;
    runAction(act::sequence(act::delay(LONGEST), act::call([this] { nextDrama(); })), SPEECH_TIMER);
}

void Introduction::moveing(const DramaStep& step) {
    auto ids = DramaStep::numbers(step.name), x = DramaStep::numbers(step.x), y = DramaStep::numbers(step.y);
    double longest = 0;
    for (size_t i = 0; i < std::min({ids.size(), x.size(), y.size()}); ++i) {
        FightFigure* figure = actor(ids[i]);
        if (!figure)
            continue;
        Vec2 target = onMap(x[i], y[i]), way = target - figure->position();
        double seconds = step.speed > 0 ? std::hypot(way.x, way.y) / static_cast<double>(step.speed) : 0;
        longest = std::max(longest, seconds);
        figure->Action(GEnum::EPlayerAction::NoBattleRun);
        figure->runAction(act::sequence(act::moveTo(seconds, target), act::call([figure] {
                                            figure->Action(GEnum::EPlayerAction::BattleStand);
                                            figure->setZ(static_cast<int>(-figure->position().y));
                                        })),
                          WALK);
    }
    nextAfter(longest);
}

void Introduction::playSkill(const DramaStep& step) {
    const auto* skill = commonData::getSkillInfo(step.skillid);
    if (FightFigure* attacker = actor(FormatValue(step.name).number())) {
        attacker->Action(GEnum::EPlayerAction::BatlleAttack);
        if (skill)
            attacker->showSkillName(skill->Name);
    }
    double seconds = 0, after = 0;
    for (double id : DramaStep::numbers(step.target)) {
        FightFigure* target = actor(id);
        if (!target)
            continue;
        auto* light = playSkillEffect(*target, step.dir != GEnum::EDirType::West, skill ? skill->ResourceID : 0);
        seconds = light ? light->length("s6") : 0;
        after = strike(*target, step.hp, seconds);
    }
    nextAfter(seconds + after);
}

double Introduction::strike(FightFigure& target, int64_t damage, double skillLength) {
    constexpr int64_t BURST = 44;
    const bool falls = target.hp() <= damage;
    target.delay(0.3, [&target, damage] {
        target.injure(0);
        target.flash(0);
        target.loseHp(damage);
    });
    if (!falls)
        return 0.2;
    if (!burstsEnemies_ || !target.isRight()) {
        target.die(skillLength + 0.5);
        return 1.5;
    }
    auto burst = libAnimation::createEffect(BURST);
    target.delay(skillLength, [this, &target, burst] {
        burst->setPosition(-90, target.height() / 2);
        target.addChild(burst, 1);
        if (banner_)
            banner_->setVisible(false);
    });
    return burst->length("s6");
}

void Introduction::playEffect(const DramaStep& step) {
    constexpr double OVERLAP = 0.9;
    auto effect = libAnimation::createEffect(FormatValue(step.name).whole());
    double seconds = effect->length("s6");
    effect->setScale(FS());
    effect->runAction(act::sequence(act::delay(seconds), act::remove()));
    stage_->put(effect, placeOf(step), {.anchor = {{0.2F, 0}}, .z = 1});
    nextAfter(std::max(0.0, seconds - OVERLAP));
}

void Introduction::playTurn(const DramaStep& step) {
    if (!banner_)
        stage_->addChild(banner_ = RoundBanner::create(), BANNER_Z);
    banner_->setRound(FormatValue(step.name).whole());
    banner_->setVisible(true);
    nextDrama();
}

Node& Introduction::blackScreen() {
    if (!black_) {
        black_ = Node::create();
        black_->addChild(blackCover());
        addChild(black_, COVER_Z);
        lineY_ = FS(500);
    }
    return *black_;
}

void Introduction::playBlack(const DramaStep& step) {
    constexpr float WIDTH = 900, GAP = 14;
    auto line = engine::Label::create(step.msg, {.size = FSX(18)}, {WIDTH, 0}, engine::Align::Center);
    line->setScale(FS());
    line->setOpacity(0);
    blackScreen().put(line, {winSize.width / 2, lineY_}, {.anchor = {{0.5F, 1}}});
    lineY_ -= FS(line->height() + GAP);
    line->runAction(act::sequence(act::fadeIn(static_cast<double>(step.t1) / 1000),
                                  act::call([this, isLast = FormatValue(step.name).whole() == 1] {
                                      if (isLast)
                                          std::exchange(black_, nullptr)->removeFromParent();
                                      nextDrama();
                                  })));
}

void Introduction::alerting(const DramaStep&) {
    showBlackFade(*parent());
    nextAfter(0.5);
}

void showBlackFade(Node& scene) {
    auto cover = blackCover();
    cover->setTouchHandler([](const engine::Touch&) { return true; }, {.priority = engine::MENU_PRIORITY - 2});
    cover->runAction(act::sequence(act::delay(0.5), act::fadeOut(2), act::remove()));
    scene.addChild(cover, TOPMOST);
}

// --- The two stories

namespace {

Ref<Introduction> play(const Introduction::Story& story) {
    auto introduction = engine::make<Introduction>(story);
    engine::runningScene()->addChild(introduction, TOPMOST);
    introduction->start();
    return introduction;
}

// A small reward, as the player will see many.
void settle(Introduction& stage, std::function<void()> onConfirm) {
    constexpr int64_t REWARD = 26;
    auto settlement = engine::make<SettlementDialog>(SettlementLook{.attackScore = 5,
                                                                    .defenceScore = 5,
                                                                    .prizes = coinPrizes(REWARD, 0),
                                                                    .fighters = {playerInfo::getNick()},
                                                                    .exp = REWARD});
    auto button =
        UiButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, text("Common_comfirm"));
    button->setTapHandler([&stage, onConfirm = std::move(onConfirm)] {
        auto confirmed = onConfirm; // the stage takes the button with it
        stage.removeFromParent();
        confirmed();
    });
    settlement->board().put(button, {470, 90});
    settlement->show(stage, COVER_Z);
}

} // namespace

Ref<Introduction> playFirstIntroduction(std::function<void()> onEnd) {
    auto ground = engine::Sprite::create("mapdata/9998_f.jpg");
    fillScreen(*ground);
    return play({.drama = 11,
                 .ground = ground,
                 .burstsEnemies = true,
                 .onEnd = [onEnd = std::move(onEnd)](Introduction& stage) {
                     auto ended = onEnd;
                     stage.removeFromParent();
                     ended();
                 }});
}

Ref<Introduction> playSecondIntroduction(std::function<void()> onEnd) {
    constexpr int64_t CITY = 1003;
    auto ground = Node::create();
    ScenePlayerManager::addMapPictures(*ground, CITY, true);
    return play({.drama = 22, .ground = ground, .onEnd = [onEnd = std::move(onEnd)](Introduction& stage) {
                     settle(stage, onEnd);
                 }});
}
