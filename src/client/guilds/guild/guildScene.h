// The guild scene: windows over whatever scene is running. Without a guild it shows the list of all (guildList.h),
// where the player looks at them (guildInfoDlg.h), searches (guildSearch.h), applies or founds his own; with one it
// shows that (myGuild.h, guildSetting.h). Here is how it is entered and left, and which answer reaches which window.
#pragma once

#include "client/guilds/guild/guildApplications.h"

#include "native/BuffPacket.h"

using native::BuffPacket;

struct GuildRow;

namespace guildScene {

void pushScene(); // opens with what the server says of the player's guild
void popScene();
bool enterSceneState(); // from pushScene() until it is left, also while no window is open

// --- What counts at any time, also once the scene is left
void receiveList(BuffPacket& packet); // a page of all guilds
void receiveCreation(BuffPacket& packet);
void receiveDismissal(BuffPacket& packet);
void receiveImpeachment(BuffPacket& packet);
void receiveApplication(BuffPacket& packet);

// --- From one window to the next
void showGuildList();                  // in place of the window that is open
void askForMyGuild();                  // the answer shows it, in place of the window that is open
void stayWithList();                   // unless the player has thought better of it
void lookupGuild(const GuildRow& row); // the answer opens guildInfoDlg over the list
void quitGuild();                      // the next record of the player's guild shows the list

} // namespace guildScene
