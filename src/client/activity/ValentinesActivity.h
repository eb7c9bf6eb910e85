// The flower offering.
#pragma once

namespace ValentinesActivity {

bool getIsOpen();
bool getMenuFlahing();
void setMenuFlahing(bool flashing);
void SendRequestPackte();

} // namespace ValentinesActivity
