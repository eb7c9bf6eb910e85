// A window that nobody sees, with a running scene, for the tests of the engine.
#pragma once

#include "engine/app.h"
#include "engine/clock.h"
#include "engine/scene.h"
#include "engine/sprite.h"
#include "engine/touch.h"

#include <gtest/gtest.h>
#include <string>
#include <vector>

class StageTest : public testing::Test {
  protected:
    StageTest() {
        engine::openWindow({.title = "test", .hidden = true, .silent = true});
        engine::runScene(engine::Scene::create());
    }
    ~StageTest() override { engine::closeWindow(); }

    engine::Scene& scene() { return *engine::runningScene(); }

    static void frames(int count, double seconds = 0.1) {
        for (int i = 0; i < count; ++i)
            engine::runFrame(seconds);
    }
    static void tap(engine::Vec2 point) { // some time after the last one
        engine::clock::advance(1);
        engine::touches::began(0, point);
        engine::touches::ended(0, point);
    }

    // A node that writes its events down as "name+", "name-" and "name!" (enter, exit, clean).
    engine::Ref<engine::Node> witness(const std::string& name) {
        auto node = engine::Node::create();
        node->addEventHandler([this, name](engine::NodeEvent event) {
            told.push_back(name + (event == engine::NodeEvent::Enter  ? "+"
                                   : event == engine::NodeEvent::Exit ? "-"
                                                                      : "!"));
        });
        return node;
    }
    // A layer that takes every touch that reaches it and says so.
    engine::Ref<engine::Layer> catcher(const std::string& name, engine::TouchRules rules = {}) {
        auto layer = engine::Layer::create();
        layer->setTouchHandler(
            [this, name](const engine::Touch& touch) {
                told.push_back(name + (touch.phase == engine::Touch::Cancelled ? "x" : ""));
                return true;
            },
            rules);
        return layer;
    }
    std::vector<std::string> take() { return std::exchange(told, {}); }

    std::vector<std::string> told;
};

using Told = std::vector<std::string>;
