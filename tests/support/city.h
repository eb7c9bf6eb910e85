// A Player who starts in the main city:  Player player; enterCity(player);
#pragma once

#include "client/mainui/MainScene.h"
#include "support/player.h"

inline void enterCity(Player& player) {
    player.until([&] { return player.server.connections() > 0; });
    player.tap("Nama pengguna");
    player.type("saya");
    player.tap("Kata laluan");
    player.type("rahsia");
    player.tap(picture("butCreateRole_downSkin.png"));
    player.until([] { return MainScene::getScene() != nullptr; });
    player.until("Lela"); // the others have come
}
