// The guilds that the player has applied to and that haven't answered yet: three at most.
#pragma once

#include "base/kit/eventBus.h"

#include <functional>
#include <vector>

namespace guildScene {

constexpr int64_t MAX_APPLICATIONS = 3;
constexpr const char* Event_Applications = "Event_Applications"; // one has come, gone or been taken
EventBus& applicationEvents();

void applyTo(int64_t guildId);
void withdrawFrom(int64_t guildId);
bool isRequested(int64_t guildId);
int64_t getRequestedJoinCount();                            // also those that wait for the server's answer
void updateApplications(const std::function<void()>& then); // no guild tells whom it has refused

// --- What the server says
void setRequestedGuilds(const std::vector<int64_t>& guilds); // in place of all that was known
bool applicationAnswered(bool isTaken);                      // the oldest one that waits; false: he has withdrawn it

} // namespace guildScene
