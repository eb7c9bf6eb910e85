// The scene that shows how far the self-update is, and then starts the connections and reads the tables. The watch on
// the network that begins here runs as long as the client.
#pragma once

#include "engine/scene.h"

namespace LoadingScreen {

engine::Ref<engine::Scene> createScene();
void clearLoadedModules(); // what an update has brought is in use from here on
void dealClientNet();      // connects to the game server and prepares the cross-server's client

} // namespace LoadingScreen
