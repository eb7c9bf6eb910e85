#include "client/login/createRoleLayer.h"

#include "client/unbuilt.h"

namespace createRoleLayer {

Ref<engine::Scene> createScene() { return unbuilt<Ref<engine::Scene>>("createRoleLayer.createScene"); }
void appsFlyer(const std::string&, const std::string&) { unbuilt("createRoleLayer.appsFlyer"); }

} // namespace createRoleLayer
