// The warehouse of the treasure house: what was drawn lies here until the player takes it into his bag.
#pragma once

namespace wareHouse {

void createWindow();
void refresh(); // its contents have been told again

} // namespace wareHouse
