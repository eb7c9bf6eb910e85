// A player in front of an empty scene, for tests of widgets: at any size of screen, with the game's pictures and texts.
#pragma once

#include "base/globals.h"
#include "client/shipped.h"
#include "engine/app.h"
#include "engine/files.h"
#include "support/player.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

class WidgetStage : public Player {
  public:
    explicit WidgetStage(int width = 1024, int height = 768)
        : Player([=] {
            engine::files::setResourceFolders(shippedFolders());
            engine::openWindow({.title = "widgets", .width = width, .height = height, .hidden = true, .silent = true});
            readScreen();
            GameString::load();
            engine::runScene(engine::Scene::create());
        }) {}

    Node& scene() { return *engine::runningScene(); }

    // Adds a widget at a place and gives it back.
    template <typename Widget>
    Widget& put(const Ref<Widget>& widget, float x, float y, int z = 0) {
        widget->setPosition(x, y);
        scene().addChild(widget, z);
        return *widget;
    }
};
