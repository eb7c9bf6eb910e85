// Writers of the pet messages.
#pragma once

#include <cstdint>

namespace PetHandler {

void SendPetEggUse(int64_t itemId);
void SendPetEggHeCheng(int64_t itemId); // makes a pet of fragments

} // namespace PetHandler
