// The weed-out of the guild war between servers: whom the player's guild has met, how that went, and the record of each
// session.
#pragma once

#include <memory>

class WarMatch;

namespace guildGVGWarWeedOutWindow {

void showGuildWarWeedOutWindow(); // as guildGVGWarData knows it; in place of one that is open
void closeGuildWarWeedOutWindow();
void callbackEnterBattle(std::shared_ptr<const WarMatch> session);

} // namespace guildGVGWarWeedOutWindow
