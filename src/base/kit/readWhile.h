// A packet reader that lives as long as a window. It hears after what keeps the player's data has read the packet, and
// before the windows beneath it, which hear nothing meanwhile:
//     readWhile(*window, kPetListID, showPets);
//     readWhile(*this, kPetListID, [this](BuffPacket& packet) { … });
//     readWhile(*this, kPetListID, showHisPets, Reading::Alone); // another player's: they are not to be kept
#pragma once

#include "base/net/NetEventListeners.h"
#include "engine/node.h"

void readWhile(engine::Node& window, int64_t packetId, NetEventListeners::WindowReader reader,
               Reading reading = Reading::AfterData);

// The same, but for the times when another scene, a battle, lies over the window.
void readWhileShown(engine::Node& window, int64_t packetId, NetEventListeners::WindowReader reader);

// What a window shows, asked for now and once more whenever the connection is back:
//     askWhile(*this, requestDataPets);
enum class Server { Game, Cross }; // with the cross-server also once it is connected
void askWhile(engine::Node& window, const std::function<void()>& ask, Server server = Server::Game);

// The same for a window that opens with what was asked before it.
void askAgainWhile(engine::Node& window, std::function<void()> ask, Server server = Server::Game);
