// Asks the server for what a tap wants to see, and goes on with its answer:
//
//     askServer(kPetListID, PetRequestHandler::SendPetList, [](BuffPacket&) { openWindow<PetWindow>(); });
//
// What keeps the player's data has read the answer by then, unless it is asked for alone (readWhile.h).
// Until then the spinner turns, and the same is not asked again. A refusal is for the reader to tell. The request is
// over with the answer, with the connection, with the scene it was made in, or after 30 silent seconds with a message.
// An answer that comes while a battle lies over that scene opens nothing.
//
// What was paid has to be booked however late the answer comes. With an owner it is read as long as he lives, also
// after those 30 seconds:
//
//     askServer(*this, Privilege_BuyID, sendPurchase, [this](BuffPacket& packet) { receiveBought(packet); });
#pragma once

#include "base/net/NetEventListeners.h"
#include "engine/node.h"

void askServer(
    int64_t answerId, const std::function<void()>& send, std::function<void(BuffPacket&)> read = [](BuffPacket&) {},
    Reading reading = Reading::AfterData);
void askServer(engine::Node& owner, int64_t answerId, const std::function<void()>& send,
               std::function<void(BuffPacket&)> read);
bool isAsked(int64_t answerId);
void forgetAsked(); // the connection is lost
