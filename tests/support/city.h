// A Player who starts in the main city:  Player player; enterCity(player);
#pragma once

#include "client/city/mainui/MainScene.h"
#include "support/player.h"

#include <gtest/gtest.h>

inline void enterCity(Player& player) {
    player.until([&] { return player.server.connections() > 0; });
    player.until(picture("butCreateRole_downSkin.png"));
    if (player.sees("Nama pengguna")) { // the client remembers him later
        player.tap("Nama pengguna");
        player.type("saya");
        player.tap("Kata laluan");
        player.type("rahsia");
    }
    player.tap(picture("butCreateRole_downSkin.png"));
    player.until([] { return MainScene::getScene() != nullptr; });
    player.until("Lela"); // the others have come
}

// Tests that begin there, and what the server tells them.
class InCity : public testing::Test {
  protected:
    InCity() { enterCity(player); }
    void tell(const localserver::Reply& packet) {
        player.server.push(packet);
        player.wait(0.2);
    }

    Player player;
};
