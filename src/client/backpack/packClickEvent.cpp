#include "client/backpack/packClickEvent.h"

#include "base/unbuilt.h"

namespace packClickEvent {

void peiYangClick() { unbuilt("packClickEvent.peiYangClick"); }
void potionClick() { unbuilt("packClickEvent.potionClick"); }

} // namespace packClickEvent
