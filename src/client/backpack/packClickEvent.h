// What the buttons of the bag do.
#pragma once

namespace packClickEvent {

void peiYangClick();
void potionClick();

} // namespace packClickEvent
