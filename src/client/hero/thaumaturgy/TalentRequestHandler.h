// Writer of the talent upgrade.
#pragma once

#include <cstdint>

namespace TalentRequestHandler {

enum class Raise : int64_t { Once, OneKey }; // how far the second one goes is the server's choice
void SendAddTalentPacket(int64_t talentId, Raise mode);

} // namespace TalentRequestHandler
