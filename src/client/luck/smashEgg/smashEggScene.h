// The eggs. A smashed one gives a prize and is whole again after a while. The activities hub and the hammers in the bag
// lead here.
#pragma once

namespace smashEggScene {

void requestScene(); // asks for what there is to see, then opens the window
void popScene();
void updataAwardInfo(); // somebody has won something

} // namespace smashEggScene
