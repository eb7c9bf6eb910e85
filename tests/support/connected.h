// For a Player who needs a connection and an empty scene, not the whole game:  Player player{connected};
#pragma once

#include "base/common/GameString.h"
#include "base/lib/Common.h"
#include "client/shipped.h"
#include "client/start/version/LoadingScreen.h"
#include "engine/app.h"
#include "engine/files.h"

inline void connected() {
    engine::openWindow({.hidden = true, .silent = true});
    engine::files::setResourceFolders(shippedFolders());
    engine::runScene(engine::Scene::create());
    readScreen();
    GameString::load();
    LoadingScreen::dealClientNet();
}
