// Writers of the card game. A draw of a batch is known by its place in it, from 0.
#pragma once

#include <cstddef>
#include <optional>

namespace FindDragonRequestHandler {

enum class Mode { Single, OneKey };

void SendLookCardStatusPacket();
void SendFlipOneTimesPacket(Mode mode);
void SendResetOneTimesPacket(std::optional<size_t> drawOfBatch); // none: the single draw
void SendConfirmCardPacket(Mode mode);

} // namespace FindDragonRequestHandler
