// Making a role, and the attribution events of one publisher.
#pragma once

#include "engine/scene.h"

#include <string>

using engine::Ref;

namespace createRoleLayer {

Ref<engine::Scene> createScene();
void appsFlyer(const std::string& eventName, const std::string& eventValue = "1");

} // namespace createRoleLayer
