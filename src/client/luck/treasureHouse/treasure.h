// The treasure house: the player draws once, ten or fifty times, and sees what he and others have won.
#pragma once

namespace treasure {

void createWindow();

} // namespace treasure
