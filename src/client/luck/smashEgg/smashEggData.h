// Egg smashing as the server tells of it: what others have won, the player's own last prizes, and the eggs that he has
// smashed, until they are whole again. Eggs count from 0.
#pragma once

#include "client/items/rewards/reward.h"
#include "native/BuffPacket.h"

using native::BuffPacket;

namespace smashEggData {

struct Announcement {
    int64_t playerId = 0;
    std::string name;
    int64_t gemId = 0; // the item that he has won
};

bool isLoaded();                                         // what follows is known
const std::vector<Announcement>& getAllSmashEggRecord(); // the latest ten, oldest first
const std::vector<Reward>& getPersonSmashEggRecord();    // the latest two prizes
int64_t getCoolingEnd(int64_t egg);                      // on the server's clock; 0 for a whole egg

int64_t getEggCount();      // grows with the VIP level
int64_t getRemainCount();   // free ones today
int64_t getSmashEggPrice(); // of another one, in dragon coins

void SendSmashEggPanel();
void SendSmashEgg(int64_t egg); // the server takes a free smash, a hammer or the price, the first that there is
void SendSmashEggCancelTime(int64_t egg);

void receiveSmashEggPanelInfo(BuffPacket& packet);
std::optional<Reward> receiveSmashEgg(BuffPacket& packet, int64_t egg); // none, and says why, when it is refused
bool receiveSmashEggCancelTime(BuffPacket& packet, int64_t egg);
void receiveSmashEggRadioAwardInfo(BuffPacket& packet);

} // namespace smashEggData
