#include "client/activity/PreferentiaActivity.h"

#include "base/unbuilt.h"

namespace PreferentiaActivity {

void receiveInfoPacket(BuffPacket&) { unbuilt("PreferentiaActivity.receiveInfoPacket"); }
bool getShowOrHide() { return unbuilt<bool>("PreferentiaActivity.getShowOrHide"); }
bool getFlash() { return unbuilt<bool>("PreferentiaActivity.getFlash"); }
void createWindow() { unbuilt("PreferentiaActivity.createWindow"); }

} // namespace PreferentiaActivity
