// Tests that begin at the login form, with a connection to the game server.
#pragma once

#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "client/start/channelLogins/identity.h"
#include "localserver/answers/login.h"
#include "support/fieldsOf.h"
#include "support/player.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace NetPacketID;

class AtLogin : public testing::Test {
  protected:
    Player player;

    AtLogin() { waitForServer(); }

    void waitForServer() {
        player.until([this] { return player.server.connections() > 0; });
        player.until(picture("butCreateRole_downSkin.png"));
    }
    void restart(const std::string& settings) {
        player.restart(settings);
        waitForServer();
    }
    void login(const std::string& account, const std::string& password) {
        player.tap(text("IDS_ACCOUNT_NAME"));
        player.type(account);
        if (!password.empty()) {
            player.tap(text("IDS_INPUT_PASSWORD"));
            player.type(password);
        }
        pressLogin();
    }
    void pressLogin() { player.tap(picture("butCreateRole_downSkin.png")); }

    // He enters, but the connection is lost before the answer; then he enters again.
    void loseTheConnectionOnTheWay(const std::function<void()>& enter, const std::function<void()>& enterAgain) {
        player.server.answer(kLoginPacketID, [](BuffPacket&) { return localserver::Replies{}; });
        enter();
        player.until([this] { return !player.sent(kLoginPacketID).empty(); });
        player.server.dropConnections();
        player.until(text("IDS_SERVER_EXCEPTION"));
        player.tap(text("IDS_CONFIRM"));
        player.until([this] { return player.server.connections() == 1; });
        player.wait(0.5);
        player.server.answer(kLoginPacketID, [](BuffPacket&) { return localserver::loginReply(1); });
        enterAgain();
        player.until("Wira Malam");
    }

    // The last packet of this id as the server reads it.
    std::string lastSent(int64_t packetId, const std::string& fields) {
        return lastSentTo(player.server, packetId, fields);
    }
    static std::string lastSentTo(localserver::GameServer& server, int64_t packetId, const std::string& fields) {
        auto packets = server.received(packetId);
        if (packets.empty())
            return "nothing";
        return fieldsOf(packets.back(), fields);
    }
};
