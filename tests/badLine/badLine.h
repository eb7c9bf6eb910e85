// Tests of a player whose line breaks: he has come far, so that nearly everything is open to him.
#pragma once

#include "base/common/GameString.h"
#include "client/city/mainui/MainScene.h"
#include "localserver/answers/login.h"
#include "localserver/answers/player.h"
#include "support/city.h"

class BadLine : public testing::Test {
  protected:
    BadLine() {
        player.server.answer(NetPacketID::kPlayerDataID,
                             [](auto&) { return localserver::loginData(localserver::VETERAN_PLAYER); });
        enterCity(player);
    }
    void cut(double seconds = 0) {
        player.server.forgetReceived();
        player.server.dropConnections();
        player.until(text("IDS_SERVER_EXCEPTION"));
        player.wait(seconds);
        player.tap(text("IDS_CONFIRM"));
        player.until([&] { return !player.sent(NetPacketID::kResetConnectionID).empty(); });
        player.wait(0.3);
    }
    void open(void (*window)()) {
        MainScene::replaceScene(); // none of those before is left
        player.wait(0.3);
        window();
        player.wait(0.5);
    }
    // The server does what it is asked for, but nobody hears of it.
    void loseAnswers(int64_t request) {
        player.server.answer(request, [answer = localserver::preparedAnswers().at(request)](auto& asked) {
            answer(asked);
            return localserver::Replies{};
        });
    }

    Player player;
};
