// What the publishing channels offer beside the game.
#pragma once

namespace pubInterface {

// --- Pages of one channel's platform
void clickOrbCommunity();
void clickForum();
void clickPlayerFeedback();

} // namespace pubInterface
