// Asks the server for what a tap wants to see, and goes on with its answer:
//
//     askServer(kPetListID, PetRequestHandler::SendPetList, [](BuffPacket&) { openWindow<PetWindow>(); });
//
// What keeps the player's data has read the answer by then, unless it is asked for alone (readWhile.h).
// Until then the spinner turns, and the same is not asked again. A refusal is for the reader to tell. The request is
// over with the answer, with the connection, with the scene it was made in, or after 30 silent seconds with a message.
#pragma once

#include "base/net/NetEventListeners.h"

void askServer(
    int64_t answerId, const std::function<void()>& send, std::function<void(BuffPacket&)> read = [](BuffPacket&) {},
    Reading reading = Reading::AfterData);
bool isAsked(int64_t answerId);
void forgetAsked(); // the connection is lost
