// A player's name that opens the menu of what one can do with him.
#pragma once

#include "base/ui/UiLabel.h"

// Before the player leaves for the chat, the screen closes its windows; with alsoBeforeLook also before he looks at the
// other's information.
Ref<UiLinkLabel> playerLink(int64_t playerId, const std::string& name, const FontRecord& font = m_Font.Link,
                            std::function<void()> closeWindows = nullptr, bool alsoBeforeLook = false);
