#include "client/pandemonium/pandemoniumData.h"

#include "client/unbuilt.h"

namespace pandemoniumData {

bool isOpen() { return unbuilt<bool>("pandemoniumData.isOpen"); }

} // namespace pandemoniumData
