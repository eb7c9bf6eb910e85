// The game on a fresh install, with an update service that says what a test wants.
#pragma once

#include "base/common/GameString.h"
#include "engine/files.h"
#include "native/ClientManager.h"
#include "support/phone.h"
#include "support/player.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

class FreshInstall : public testing::Test {
  protected:
    static constexpr const char* CONFIG = "/v25/config_pvesk1_ios.xml";
    static constexpr const char* ARCHIVE = "/v25/data_pvesk1_ios/1-3.zip";

    native::phone::ScriptedShell* phone = takePhone();
    Player player{[] {}};

    void start(const std::string& settings = "{}") {
        nlohmann::json all{{"autoUpdate", true}};
        all.update(nlohmann::json::parse(settings));
        player.restart(all.dump());
    }
    void hasSeenTheFilm() { engine::files::write(player.folder() + "cg.data", ""); }

    // The items of the configuration, by name and value.
    void configure(const std::map<std::string, std::string>& items) {
        std::string body = "<?xml version=\"1.0\"?><config>";
        for (const auto& [name, value] : items)
            body += "<item name=\"" + name + "\" value=\"" + value + "\"/>";
        player.updates.serve(CONFIG, {.body = body + "</config>"});
    }
    static bool isConnected() {
        auto* client = native::ClientManager::shared().getClient();
        return client && client->IsConnected();
    }
};
