// The flower offering: while its event runs, gold or dragon coins bring flowers.
#pragma once

namespace ValentinesActivity {

// --- The entry in the city's menu
bool getIsOpen();
bool getMenuFlahing();
void setMenuFlahing(bool flashing);

void SendRequestPackte(); // opens the window once the server has told the prices

} // namespace ValentinesActivity
