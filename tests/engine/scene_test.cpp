#include "engine/stage.h"

#include "engine/timers.h"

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
