#include "client/backpack/packAlert.h"

#include "base/unbuilt.h"

namespace packAlert {

void alertClose() { unbuilt("packAlert.alertClose"); }
void simpleAlert(const std::string&, Node&, float, float) { unbuilt("packAlert.simpleAlert"); }

} // namespace packAlert
