#include "client/pandemonium/pandemoniumData.h"

#include "base/unbuilt.h"

namespace pandemoniumData {

bool isOpen() { return unbuilt<bool>("pandemoniumData.isOpen"); }

} // namespace pandemoniumData
