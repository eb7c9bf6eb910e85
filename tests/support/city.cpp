#include "support/city.h"

#include "client/city/mainui/MainScene.h"
#include "engine/app.h"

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

void InCity::tapImpatiently(const engine::Node& node) {
    constexpr double LONG_FRAME = 0.25;
    const engine::Vec2 middle = node.toScreen().apply({node.width() / 2, node.height() / 2});
    for (int i = 0; i < 2; ++i) {
        engine::post([&] {
            engine::touches::began(0, middle);
            engine::touches::ended(0, middle);
        });
        engine::runFrame(LONG_FRAME);
    }
    player.wait(0.5);
}
