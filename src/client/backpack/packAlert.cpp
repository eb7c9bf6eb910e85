#include "client/backpack/packAlert.h"

#include "base/unbuilt.h"

namespace packAlert {

void alertCharacterAttributeInfo(const BattleValues&) { unbuilt("packAlert.alertCharacterAttributeInfo"); }
void alertClose() { unbuilt("packAlert.alertClose"); }
void simpleAlert(const std::string&, Node&, float, float) { unbuilt("packAlert.simpleAlert"); }

} // namespace packAlert
