// The treasure house.
#pragma once

namespace treasure {

void createWindow();

} // namespace treasure
