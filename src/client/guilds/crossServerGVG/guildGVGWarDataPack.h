// What the servers tell of the guild war between servers.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace guildGVGWarDataPack {

// --- At any time
void receiveGVGOpenPack(BuffPacket& packet);   // the season's stage
void receiveGVGReportPack(BuffPacket& packet); // whether the player's guild has signed up
void receiveGVGPushPack(BuffPacket& packet);   // a stage begins

// --- Answers of guildGVGWarHandler, which registers the readers. Each opens what it tells of.
void receiveWeedOutListPack(BuffPacket& packet);
void receiveCheckGuildPack(BuffPacket& packet);
void receiveChallengeListPack(BuffPacket& packet);
void receiveMembertCountListPack(BuffPacket& packet);
void receiveCheckRinkingPack(BuffPacket& packet);
void receiveGVGChallengePack(BuffPacket& packet); // read by the star challenge, also during the battle

} // namespace guildGVGWarDataPack
