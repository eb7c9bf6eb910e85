// The accounts of channel RUV. Its part of the phone gives each device one, which can be bound to a Google Play account
// of the device, or changed for another.
#pragma once

namespace loginLayer {

void sourceRUVType(); // asks the phone who plays, one second later, once

// --- The buttons of the login screen
void clickAccoutBinding();
void clickAccoutSwitch();
void onlineSupport();

} // namespace loginLayer
