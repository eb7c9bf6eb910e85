// Tests that start the build of any store, on a phone that answers as they say, and log in as its players do:
//
//     phoneAnswers("com/kestrune/Morvessa2/lupex/GameAction.showLogin", "82");
//     open("LUP");
//     EXPECT_EQ(askedForServers(), "22 82 ");
//     enterCity();
#pragma once

#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "client/start/channelLogins/identity.h"
#include "engine/files.h"
#include "engine/scene.h"
#include "localserver/answers/login.h"
#include "localserver/answers/publishers.h"
#include "support/fieldsOf.h"
#include "support/phone.h"
#include "support/player.h"

#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace NetPacketID;

class AtStore : public testing::Test {
  protected:
    native::phone::ScriptedShell* phone = takePhone();
    Player player{[] {}}; // he opens no game until a store is named

    AtStore() {
        engine::files::write(player.folder() + "cg.data", ""); // he has seen the opening
        localserver::servePublishers(player.updates);
    }

    // Each line of the list is the settings of one store's build; more may be given.
    void open(const std::string& store, const nlohmann::json& more = nlohmann::json::object()) {
        using native::phone::Platform;
        std::ifstream stores("localserver/stores.jsonl");
        nlohmann::json build;
        for (std::string line; std::getline(stores, line) && build["store"] != store;)
            build = nlohmann::json::parse(line);
        ASSERT_EQ(build["store"], store);
        build.update(more);
        const std::string kind = build.value("platform", "ipad");
        phone->platformIs = kind == "android"  ? Platform::Android
                            : kind == "iphone" ? Platform::IPhone
                                               : Platform::IPad;
        phone->calls.clear();
        player.server.forgetReceived();
        player.restart(build.dump());
        player.until([this] { return player.server.connections() > 0; });
        player.until([] { return engine::runningScene()->tag() == GEnum::EScene::eLogin; });
    }

    // What the phone says to "Class.method": a text, or on iOS fields.
    void phoneAnswers(const std::string& classAndMethod, const std::string& text) {
        phone->answer(classAndMethod, [text](const native::phone::Call& call) {
            for (const native::phone::Argument& argument : call.arguments)
                if (auto* reply = std::get_if<native::phone::Reply>(&argument))
                    (*reply)(text);
        });
    }
    void phoneAnswers(const std::string& classAndMethod, const native::phone::Fields& fields) {
        phone->answer(classAndMethod, [fields](const native::phone::Call& call) { call.reply(fields); });
    }

    void fillIn(const std::string& account, const std::string& password) {
        player.tap(text("PLEASE_INPUT_ACCOUNT"));
        player.type(account);
        player.tap(text("PLEASE_INPUT_PASSWORD"));
        player.type(password);
    }

    // The last request for the servers: store id, user, password.
    std::string askedForServers() {
        player.until([this] { return !player.sent(kServerListPacketID).empty(); });
        return fieldsOf(player.sent(kServerListPacketID).back(), "2ss");
    }
    void enterCity() {
        player.until(picture("btnClose_upSkin.png")); // of the list of servers
        player.tap("Kota Melaka");
        player.until("Wira Malam");
    }
};
