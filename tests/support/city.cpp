#include "support/city.h"

#include "client/city/mainui/MainScene.h"

void enterCity(Player& player) {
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
