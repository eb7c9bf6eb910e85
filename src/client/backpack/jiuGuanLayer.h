// The tavern.
#pragma once

namespace jiuGuanLayer {

void pushScene();

} // namespace jiuGuanLayer
