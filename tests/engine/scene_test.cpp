#include "engine/stage.h"

#include "engine/progressFill.h"
#include "engine/timers.h"

#include <SDL.h>

using namespace engine;

namespace {

class SceneTest : public StageTest {
  protected:
    Ref<Scene> sceneWith(const std::string& name) {
        auto scene = Scene::create();
        scene->addChild(witness(name));
        return scene;
    }
};

TEST_F(SceneTest, ChangesDoTheirWholeWorkInsideTheCall) {
    replaceScene(sceneWith("a"));
    EXPECT_EQ(take(), Told{"a+"});
    pushScene(sceneWith("b"));
    EXPECT_EQ(take(), (Told{"a-", "b+"}));
    popScene();
    EXPECT_EQ(take(), (Told{"b-", "b!", "a+"}));
    Ref<Scene> next = sceneWith("c");
    next->onEnter([&] { EXPECT_EQ(runningScene(), next.get()); });
    replaceScene(next);
    EXPECT_EQ(take(), (Told{"a-", "a!", "c+"}));
    EXPECT_EQ(sceneCount(), 1U);
}

TEST_F(SceneTest, OneSceneCanTakeThePlaceOfAll) {
    replaceScene(sceneWith("a"));
    pushScene(sceneWith("b"));
    pushScene(sceneWith("c"));
    take();
    replaceAllScenes(sceneWith("d"));
    EXPECT_EQ(take(), (Told{"c-", "c!", "d+", "a!", "b!"}));
    EXPECT_EQ(sceneCount(), 1U);
}

TEST_F(SceneTest, AHandlerOfTheOldSceneMayGoElsewhere) {
    auto first = sceneWith("first"), other = sceneWith("other"), next = sceneWith("next");
    replaceScene(first);
    first->onExit([&] { replaceScene(other); });
    take();
    replaceScene(next);
    EXPECT_EQ(runningScene(), other.get());
    EXPECT_EQ(take(), (Told{"first-", "first!", "other+"}));
    EXPECT_EQ(sceneCount(), 1U);
}

TEST_F(SceneTest, AnExitHandlerMayStayWhereItIs) {
    auto home = sceneWith("home");
    replaceScene(home);
    bool stays = true;
    home->onExit([&] {
        if (std::exchange(stays, false))
            popScene(); // what has just been pushed
    });
    take();
    pushScene(sceneWith("next"));
    EXPECT_EQ(runningScene(), home.get());
    EXPECT_TRUE(home->children().front()->isRunning());
    pushScene(sceneWith("next"));
    popScene();
    replaceScene(sceneWith("last"));
    EXPECT_EQ(take(), (Told{"home-", "next+", "next-", "next!", "home+", "home-", "home!", "last+"}));
}

TEST_F(SceneTest, GoingBackToAWaitingSceneLeavesItOnTheStackOnce) {
    auto below = sceneWith("below");
    replaceScene(below);
    pushScene(sceneWith("top"), Entry::FromRight);
    take();
    replaceScene(below, Entry::FromLeft);
    EXPECT_EQ(take(), (Told{"top-", "top!", "below+"}));
    EXPECT_EQ(sceneCount(), 1U);
    frames(3); // the slide is only drawn
    EXPECT_EQ(take(), Told{});
}

TEST_F(SceneTest, ParentsEnterBeforeChildrenAndElderSiblingsFirst) {
    auto parent = witness("parent");
    parent->addChild(witness("elder"), 5);
    parent->addChild(witness("younger"), -5);
    scene().addChild(parent);
    EXPECT_EQ(take(), (Told{"parent+", "elder+", "younger+"}));
    parent->addChild(witness("late"));
    EXPECT_EQ(take(), Told{"late+"});
}

TEST_F(SceneTest, HandlersMayRemoveNodesDuringAnyWalk) {
    auto parent = witness("parent");
    Ref<Node> doomed = witness("doomed");
    parent->onEnter([&] { doomed->removeFromParent(); });
    parent->addChild(doomed);
    parent->addChild(witness("stays"));
    scene().addChild(parent);
    EXPECT_EQ(take(), (Told{"parent+", "doomed!", "stays+"}));

    Weak<Node> self = parent;
    parent->runAction(act::call([&] { self->removeFromParent(); }));
    parent = nullptr;
    frames(2);
    EXPECT_FALSE(self);
    EXPECT_THROW(self->z(), std::logic_error);
    EXPECT_THROW(Ref<Node>()->z(), std::logic_error);
}

TEST_F(SceneTest, DetachKeepsANodeForUseAndRemovalEndsIt) {
    auto node = witness("node");
    int calls = 0;
    node->delay(0.5, [&] { ++calls; });
    scene().addChild(node);
    node->detach();
    EXPECT_EQ(take(), (Told{"node+", "node-"}));
    frames(10);
    EXPECT_EQ(calls, 0) << "it pauses outside the scene";
    scene().addChild(node);
    frames(10);
    EXPECT_EQ(calls, 1);
    node->delay(0.1, [&] { ++calls; });
    node->removeFromParent();
    frames(10);
    EXPECT_EQ(calls, 1);
}

TEST_F(SceneTest, ActionsPauseWhileTheSceneIsCovered) {
    int calls = 0;
    scene().delay(0.3, [&] { ++calls; });
    pushScene(Scene::create());
    frames(10);
    EXPECT_EQ(calls, 0);
    popScene();
    frames(4);
    EXPECT_EQ(calls, 1);
}

TEST_F(SceneTest, ADelayOfNothingFiresOnTheNextFrame) {
    int inner = 0;
    scene().runAction(act::call([&] { scene().delay(0, [&] { ++inner; }); }));
    frames(1);
    EXPECT_EQ(inner, 0);
    frames(1);
    EXPECT_EQ(inner, 1);
}

TEST_F(SceneTest, ActionsFollowEachOtherWithoutLosingTime) {
    auto node = Node::create();
    scene().addChild(node);
    std::vector<double> at;
    auto mark = [&] { return act::call([&] { at.push_back(node->position().x); }); };
    node->runAction(act::sequence(act::moveTo(0.25, {10, 0}), mark(),
                                  act::repeat(act::sequence(act::moveBy(0.25, {5, 0}), mark()), 3),
                                  act::spawn(act::fadeOut(0.1), act::scaleTo(0.2, 2)), mark()));
    frames(12);
    EXPECT_EQ(at, (std::vector<double>{10, 15, 20, 25, 25}));
    EXPECT_EQ(node->opacity(), 0);
    EXPECT_EQ(node->scale(), 2);
}

TEST_F(SceneTest, ALongFrameIsNoTimeOfWhatItsInputBegins) {
    constexpr double SLOW = 0.25;
    post([&] { scene().delay(0.2, [&] { told.emplace_back("later"); }); });
    frames(1, SLOW);
    EXPECT_EQ(take(), Told{});
    frames(1, SLOW);
    EXPECT_EQ(take(), Told{"later"});
}

TEST_F(SceneTest, AFailingCallBackIsReportedAndTheRestGoesOn) {
    std::vector<std::string> errors;
    setErrorHook([&](const std::string& message) { errors.push_back(message); });
    int ticks = 0;
    auto timer = startTimer(0.1, [&] {
        ++ticks;
        throw std::runtime_error("broken timer");
    });
    scene().runAction(act::sequence(act::call([] { throw std::runtime_error("broken action"); }), act::delay(0)));
    frames(3);
    setErrorHook({});
    EXPECT_EQ(ticks, 3);
    EXPECT_EQ(errors.size(), 4U);
    EXPECT_EQ(errors.front(), "timer: broken timer");
    stopTimer(timer);
}

TEST_F(SceneTest, ACallMayEndWhatWouldFollowIt) {
    auto removed = Node::create(), stopped = Node::create(), covered = Node::create(), failing = Node::create();
    auto follow = [&](const Ref<Node>& node, const std::string& name, std::function<void()> first) {
        scene().addChild(node);
        node->runAction(act::sequence(act::call(std::move(first)), act::call([this, name] { told.push_back(name); })));
    };
    follow(removed, "removed", [&] { removed->removeFromParent(); });
    follow(stopped, "stopped", [&] { stopped->stopAllActions(); });
    follow(failing, "failing", [] { throw std::runtime_error("broken"); });
    follow(covered, "covered", [&] { pushScene(Scene::create()); });
    frames(3);
    EXPECT_EQ(take(), Told{"failing"});
    popScene();
    frames(1);
    EXPECT_EQ(take(), Told{"covered"});
}

TEST_F(SceneTest, ActionsEndWhereTheySay) {
    auto fill = ProgressFill::create(Frame{});
    auto sprite = Sprite::create();
    struct {
        const char* name;
        ActionPtr action; // of a second
        std::function<double()> value;
        double half, end;
    } cases[] = {
        {"eased in", act::easeIn(act::moveTo(1, {100, 0})), [&] { return sprite->position().x; }, 25, 100},
        {"eased out", act::easeOut(act::moveBy(1, {100, 0}), 1), [&] { return sprite->position().x; }, 150, 200},
        {"turned the shorter way", act::rotateTo(1, 300), [&] { return sprite->rotation(); }, -30, -60},
        {"turned", act::rotateBy(1, 720), [&] { return sprite->rotation(); }, 300, 660},
        {"faded", act::fadeTo(1, 55), [&] { return sprite->opacity(); }, 155, 55},
        {"blinking", act::blink(1, 2), [&] { return sprite->isVisible(); }, 0, 1},
        {"hidden", act::sequence(act::delay(0.8), act::hide()), [&] { return sprite->isVisible(); }, 1, 0},
        {"shown", act::sequence(act::delay(0.8), act::show()), [&] { return sprite->isVisible(); }, 0, 1},
        {"filled", act::progressTo(1, 80), [&] { return fill->percent(); }, 40, 80},
    };
    scene().addChild(sprite);
    scene().addChild(fill);
    for (auto& [name, action, value, half, end] : cases) {
        (name == std::string("filled") ? Ref<Node>(fill) : Ref<Node>(sprite))->runAction(std::move(action));
        frames(4, 0.125);
        EXPECT_NEAR(value(), half, 0.01) << name;
        frames(5, 0.125);
        EXPECT_NEAR(value(), end, 0.01) << name;
    }
    EXPECT_EQ(runningActions(), 0U);

    auto far = Animation::create({{Texture::fromPixels(1, 1, "\1\1\1\1"), {1, 0, 1, 1}}, {{}, {2, 0, 1, 1}}}, 0.25);
    sprite->runAction(act::repeatForever(act::animate(far)), 5);
    for (float part : {1.0F, 2.0F, 1.0F}) {
        frames(1, 0.2);
        EXPECT_EQ(sprite->frame().part.x, part);
    }
    sprite->stopAction(5);
    frames(1, 0.25);
    EXPECT_EQ(sprite->frame().part.x, 1);
}

TEST_F(SceneTest, PlacesNodesByTheirAnchorAndLayersByTheirCorner) {
    auto node = Node::create(), child = Node::create();
    auto layer = Layer::create();
    node->setContentSize(100, 50);
    node->setAnchor(0.5F, 1);
    node->setPosition(200, 300);
    node->setScale(2);
    node->addChild(child);
    EXPECT_EQ(node->boxInParent(), (Rect{100, 200, 200, 100}));
    EXPECT_EQ(child->toScreen().apply({1, 1}), (Vec2{102, 202}));
    node->setContentSize(200, 50); // changes neither scale nor children
    EXPECT_EQ(node->boxInParent(), (Rect{0, 200, 400, 100}));
    EXPECT_EQ(child->position(), Vec2{});

    auto street = Parallax::create(); // its children follow at a share of its way
    street->addLayer(child, 0, {0.5F, 1}, {30, 0});
    street->setPosition(-100, 20);
    scene().addChild(street);
    frames(1);
    EXPECT_EQ(child->toScreen().apply({0, 0}), (Vec2{-20, 20}));

    layer->setContentSize(Size{100, 100});
    layer->setPosition(10, 10);
    EXPECT_EQ(layer->boxInParent(), (Rect{10, 10, 100, 100}));
    layer->setScale(0.5F);
    EXPECT_EQ(layer->boxInParent(), (Rect{35, 35, 50, 50}));
    layer->setAnchor(0, 0);
    EXPECT_EQ(layer->boxInParent(), (Rect{10, 10, 50, 50}));
}

TEST_F(SceneTest, AFrameGoesFromInputToRemovals) {
    scene().addChild(catcher("input"));
    pumpEachFrame([&] { told.emplace_back("packets"); });
    auto timer = startTimer(0, [&] { told.emplace_back("timers"); });
    scene().runAction(act::call([&] {
        told.emplace_back("actions");
        struct Removed : Node {
            std::vector<std::string>& told;
            explicit Removed(std::vector<std::string>& told)
                : told(told) {}
            ~Removed() override { told.emplace_back("removals"); }
        };
        make<Removed>(told);
    }));
    SDL_Event click{.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 5, .y = 5}};
    SDL_PushEvent(&click);
    frames(1);
    EXPECT_EQ(take(), (Told{"input", "packets", "timers", "actions", "removals"}));
    stopTimer(timer);
}

TEST_F(SceneTest, ThePhoneIsHeardBeforeItStopsTheFrames) {
    onAppEvent([&](AppEvent event) { told.emplace_back(event == AppEvent::EnterBackground ? "away" : "back"); });
    for (auto type : {SDL_APP_WILLENTERBACKGROUND, SDL_APP_DIDENTERFOREGROUND}) {
        SDL_Event event{.type = type};
        SDL_PushEvent(&event);
    }
    EXPECT_EQ(take(), (Told{"away", "back"}));
    frames(1);
    EXPECT_EQ(take(), Told{});
}

TEST_F(SceneTest, TimersOutliveScenesAndMayStopThemselves) {
    int first = 0, second = 0;
    TimerHandle one = startTimer(0.2, [&] {
        if (++first == 2)
            stopTimer(one);
    });
    TimerHandle two = startTimer(0.2, [&] { ++second; });
    frames(4);
    replaceScene(Scene::create());
    frames(4);
    EXPECT_EQ(first, 2);
    EXPECT_EQ(second, 4);
    EXPECT_EQ(one, 0);
    stopTimer(two);
}

} // namespace
