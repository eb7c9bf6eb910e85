#include "client/backpack/packAlert.h"

#include "client/unbuilt.h"

namespace packAlert {

void alertClose() { unbuilt("packAlert.alertClose"); }
void simpleAlert(const std::string&, Node&, float, float) { unbuilt("packAlert.simpleAlert"); }

} // namespace packAlert
