#include "client/backpack/packClickEvent.h"

#include "client/unbuilt.h"

namespace packClickEvent {

void peiYangClick() { unbuilt("packClickEvent.peiYangClick"); }
void potionClick() { unbuilt("packClickEvent.potionClick"); }

} // namespace packClickEvent
