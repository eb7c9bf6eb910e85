#include "client/groupsCopy/GroupsCopyScene.h"

#include "base/unbuilt.h"

namespace GroupsCopyScene {

void MyTeam(engine::Scene&) { unbuilt("GroupsCopyScene.MyTeam"); }
void MyTeamRemove() { unbuilt("GroupsCopyScene.MyTeamRemove"); }
void RequestEnter() { unbuilt("GroupsCopyScene.RequestEnter"); }
bool getisIngroupsCopy() { return unbuilt<bool>("GroupsCopyScene.getisIngroupsCopy"); }

} // namespace GroupsCopyScene
