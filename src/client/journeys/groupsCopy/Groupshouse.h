// The room of one team instance, over their map: what the instance brings on the left, and on the right the open teams,
// or the player's own one once he has it. Who is in a team can only leave that, or minimise the room to a button.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace Groupshouse {

void createHouse(int64_t instanceId); // with an empty list of teams: the caller asks for them, or shows the own one
bool isOpen();

// --- For as long as a room is open, otherwise nothing
void UpdateTeamDataList(); // the open teams have come
void Randomjoinbtn();      // the player's team as the server has told of it last
void onEnterForground();   // the player has no team any more: back to the open ones

void groupfightDataCallback(BuffPacket& packet); // the team's battle, on the instance's ground; nobody asks for it

} // namespace Groupshouse
