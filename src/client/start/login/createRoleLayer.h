// Making a role: six roles to choose from, a name, and the start. Also the milestones that one publisher counts.
#pragma once

#include "base/common/UtilityFunction.h"
#include "engine/scene.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <string>

using engine::Ref;
using native::BuffPacket;

namespace createRoleLayer {

Ref<engine::Scene> createScene();
void onHead(int64_t roleId); // selects a role
void btnCreateRole();        // checks the name and asks the server
void requestName();

using UtilityFunction::wrongWithName;

void updateAccountEdit(BuffPacket& packet);      // the server's proposal
void createRoleListenerFunc(BuffPacket& packet); // the answer to the request

} // namespace createRoleLayer
