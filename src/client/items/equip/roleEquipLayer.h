// No screen opens this yet.
// The choice of a hero before the forge opens at his page.
#pragma once

namespace roleEquipLayer {

void pushScene();

} // namespace roleEquipLayer
