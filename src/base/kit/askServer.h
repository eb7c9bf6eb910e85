// Asks the server for what a tap wants to see, and goes on with its answer:
//
//     askServer(kPetListID, PetRequestHandler::SendPetList, [](BuffPacket& packet) {
//         petData::receive(packet);
//         openWindow<PetWindow>();
//     });
//
// Until then the spinner turns, and the same is not asked again. A refusal is for the reader to tell. The request is
// over with the answer, with the connection, with the scene it was made in, or after 30 silent seconds with a message.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <functional>

void askServer(int64_t answerId, const std::function<void()>& send, std::function<void(native::BuffPacket&)> read);
bool isAsked(int64_t answerId);
void forgetAsked(); // the connection is lost
