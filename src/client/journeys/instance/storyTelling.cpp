#include "client/journeys/instance/storyTelling.h"

#include "base/common/GEnum.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiButton.h"
#include "client/battle/player/GamePlayer.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/battle/player/mapDisplay.h"

namespace {

constexpr int OVER_SCENE = 65535, SKIP = 110, DARK = 100; // z

int64_t idOf(const DramaStep& step) { return FormatValue(step.name).whole(); }

// Who stands lower stands in front.
void sortIn(GamePlayer& role) { role.setZ(static_cast<int>(winSize.height - role.position().y)); }

} // namespace

Ref<StoryTelling> StoryTelling::begin(const StoryGround& ground, std::vector<DramaStep> steps, OnEnd onEnd) {
    auto telling = engine::make<StoryTelling>(ground, std::move(steps), std::move(onEnd));
    engine::runningScene()->addChild(telling, OVER_SCENE);
    telling->clearStage();
    telling->next();
    return telling;
}

StoryTelling::StoryTelling(const StoryGround& ground, std::vector<DramaStep> steps, OnEnd onEnd)
    : ground_(ground)
    , steps_(std::move(steps))
    , onEnd_(std::move(onEnd))
    , speech_(SpeechPanel::create()) {
    setModal(true);
    setTouchHandler([this](const engine::Touch& touch) {
        if (touch.phase == engine::Touch::Began)
            next();
        return true;
    });
    addChild(speech_);
    auto skip = UiButton::create("ui/common/skip.png");
    skip->setScale(FS());
    skip->setTapHandler([this] {
        skips_ = true;
        next();
    });
    put(skip, {winSize.width - skip->width() * FS(), 0}, {.z = SKIP});
}

void StoryTelling::next() {
    if (busy_)
        return;
    if (skips_ || step_ == steps_.size() || steps_[step_].type == "battle")
        end();
    else
        play(steps_[step_]);
}

// One of another kind waits to be skipped.
void StoryTelling::play(const DramaStep& step) {
    const std::pair<const char*, void (StoryTelling::*)(const DramaStep&)> kinds[] = {
        {"position", &StoryTelling::takePosition},
        {"say", &StoryTelling::say},
        {"move", &StoryTelling::move},
        {"alert", &StoryTelling::alert}};
    for (auto [type, act] : kinds)
        if (step.type == type) {
            ++step_;
            (this->*act)(step);
            return;
        }
}

// --- Beginning and end

void StoryTelling::clearStage() {
    ScenePlayerManager::stopMoving();
    ground_.map->stopAllActions();
    place_ = ground_.character->position();
    for (const Weak<Node>& node : ground_.display)
        if (node && node->isVisible()) {
            node->setVisible(false);
            hidden_.push_back(node);
        }
    mapDisplay::showChat(false);
}

void StoryTelling::restoreStage() {
    for (const Weak<Node>& node : hidden_)
        if (node)
            node->setVisible(true);
    mapDisplay::showChat(true);
    for (const Weak<Node>& role : added_)
        if (role)
            role->removeFromParent();
    if (GamePlayer* hero = ground_.character.get()) {
        hero->StandAction();
        hero->setPosition(place_);
        hero->setDir(GEnum::EDirType::West);
        sortIn(*hero);
    }
}

void StoryTelling::end() {
    restoreStage();
    auto onEnd = std::exchange(onEnd_, nullptr);
    removeFromParent();
    onEnd.call("story", step_ == steps_.size());
}

// --- Who is there

Vec2 StoryTelling::pointOf(const DramaStep& step) const {
    auto length = [](const std::string& written) { return static_cast<float>(FormatValue(written).number()); };
    return {MapSXToLc(length(step.x)) - ground_.map->position().x, MapSYToLc(length(step.y))};
}

GamePlayer* StoryTelling::roleOf(int64_t id) {
    if (id == 0)
        return ground_.character.get();
    auto role = roles_.find(id);
    return role == roles_.end() ? nullptr : role->second.get();
}

GamePlayer* StoryTelling::addRole(int64_t id) {
    const auto figure = commonData::getAnimateTempInfo(id);
    if (!figure)
        return nullptr;
    auto role = GamePlayer::create({.imageId = figure->imageId, .name = figure->name});
    role->setPosition(INIT_PLAYERX, INIT_PLAYERY);
    ground_.map->addChild(role);
    sortIn(*role);
    roles_[id] = role;
    added_.emplace_back(role);
    return role.get();
}

// --- The steps

void StoryTelling::takePosition(const DramaStep& step) {
    if (GamePlayer* role = idOf(step) == 0 ? roleOf(0) : addRole(idOf(step))) {
        constexpr float HALF_FIGURE = FSX(32);
        role->setPosition(pointOf(step) - Vec2{HALF_FIGURE, 0});
        role->setDir(step.isLeft() ? GEnum::EDirType::West : GEnum::EDirType::East);
        sortIn(*role);
    }
    next();
}

void StoryTelling::say(const DramaStep& step) {
    if (!speech_->speak(idOf(step), step.msg, step.isLeft()))
        next();
}

void StoryTelling::move(const DramaStep& step) {
    speech_->setVisible(false);
    GamePlayer* role = roleOf(idOf(step));
    if (!role)
        role = addRole(idOf(step));
    if (!role) {
        next();
        return;
    }
    busy_ = true;
    delay(role->moveTo(pointOf(step)), [this, role = Weak<GamePlayer>(role)] {
        if (role) {
            role->StandAction();
            sortIn(*role);
        }
        busy_ = false;
        next();
    });
}

// A title on a screen that goes dark and light again.
void StoryTelling::alert(const DramaStep& step) {
    constexpr double TO_DARK = 2, STAYS = 2, TO_LIGHT = 1;
    speech_->setVisible(false);
    busy_ = true;
    auto dark = engine::Sprite::create("ui/drama/black_background.png");
    dark->setScaleX(winSize.width / dark->width());
    dark->setScaleY(winSize.height / dark->height());
    dark->setOpacity(0);
    dark->runAction(act::sequence(act::fadeIn(TO_DARK), act::delay(STAYS), act::fadeOut(TO_LIGHT), act::remove()));
    dark->setTouchHandler([](const engine::Touch&) { return true; });
    put(dark, {winSize.width / 2, winSize.height / 2}, {.z = DARK});

    auto title = engine::Label::create(step.msg, {.size = FSX(22)}, {700, 0}, engine::Align::Center);
    title->setScale(FS());
    title->setVisible(false);
    title->runAction(act::sequence(act::delay(TO_DARK), act::show(), act::delay(STAYS), act::remove()));
    put(title, {winSize.width / 2, winSize.height / 2}, {.z = DARK});

    delay(TO_DARK + STAYS + TO_LIGHT, [this] {
        busy_ = false;
        next();
    });
}
