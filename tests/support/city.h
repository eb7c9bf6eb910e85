// A Player who starts in the main city:  Player player; enterCity(player);
#pragma once

#include "support/player.h"

#include <gtest/gtest.h>

void enterCity(Player& player);

// Tests that begin there, and what the server tells them.
class InCity : public testing::Test {
  protected:
    InCity() { enterCity(player); }
    void tell(const localserver::Reply& packet) {
        player.server.push(packet);
        player.wait(0.2);
    }
    // A slow phone shows nothing at once, so he taps again.
    void tapImpatiently(const engine::Node& node);

    Player player;
};
