// State of the tower.
#pragma once

namespace pandemoniumData {

bool isOpen();

} // namespace pandemoniumData
