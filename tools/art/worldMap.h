// The world on parchment: coast, mountains, woods and rivers, drawn as an old hand would.
#pragma once

#include "canvas.h"

namespace art {

void paintWorldMap(Canvas& canvas, bool withName = true);

} // namespace art
