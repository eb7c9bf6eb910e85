/*
 * Passes the name of the called function to unbuilt. The six readers consume nothing from their
 * packets, pushScene ignores whether it is asked for the summoning window, and getCallToQueen
 * answers with the number unbuilt yields.
 */
#include "client/escort/escortScene.h"

#include "base/unbuilt.h"

namespace escortScene {

void receiveBeBuddha(BuffPacket&) { unbuilt("escortScene.receiveBeBuddha"); }
void receiveLanjie(BuffPacket&) { unbuilt("escortScene.receiveLanjie"); }
void receiveLanjieLog(BuffPacket&) { unbuilt("escortScene.receiveLanjieLog"); }
void receiveSuccessHusong(BuffPacket&) { unbuilt("escortScene.receiveSuccessHusong"); }
void receiveBeLanjie(BuffPacket&) { unbuilt("escortScene.receiveBeLanjie"); }
void receiveRepelLanjie(BuffPacket&) { unbuilt("escortScene.receiveRepelLanjie"); }
void pushScene(bool) { unbuilt("escortScene.pushScene"); }
int64_t getCallToQueen() { return unbuilt<int64_t>("escortScene.getCallToQueen"); }

} // namespace escortScene
