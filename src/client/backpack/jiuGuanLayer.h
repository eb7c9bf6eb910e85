// The tavern.
#pragma once

namespace jiuGuanLayer {

void pushScene();
void partnersChanged(); // an open tavern says so

} // namespace jiuGuanLayer
