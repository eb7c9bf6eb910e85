// The ways into the guild's activities that the activities hub and the guild's own window share. Who leads to one of
// the wars has closed his window before.
#pragma once

namespace guildActivities {

void enterGuildWar();               // the bracket while it is fought, otherwise the sign-up
void enterGuildWarBetweenServers(); // whatever its season has come to
bool enterGuildBoss();              // false, and a notice, while it doesn't run

} // namespace guildActivities
