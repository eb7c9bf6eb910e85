/*
 * Every function here is a single call to unbuilt with its own qualified name. The setters keep no
 * state, so the two getters do not depend on what was set before; they return what unbuilt gives
 * for their type.
 */
#include "client/task/taskAutomaticLayer.h"

#include "base/unbuilt.h"

namespace taskAutomaticLayer {

void AutomaticPathfinding(engine::Scene&) { unbuilt("taskAutomaticLayer.AutomaticPathfinding"); }
void followClearup() { unbuilt("taskAutomaticLayer.followClearup"); }
void setExistFollow(bool) { unbuilt("taskAutomaticLayer.setExistFollow"); }
// This is a plain pointer and not a Ref, so holding it does not keep the node alive.
Node* getPathfindingIcon() { return unbuilt<Node*>("taskAutomaticLayer.getPathfindingIcon"); }
int64_t getNpcID() { return unbuilt<int64_t>("taskAutomaticLayer.getNpcID"); }
void setDirecting(bool) { unbuilt("taskAutomaticLayer.setDirecting"); }
void setNotTaskStatus(bool) { unbuilt("taskAutomaticLayer.setNotTaskStatus"); }
void setIsFightEnd(bool) { unbuilt("taskAutomaticLayer.setIsFightEnd"); }
void TaskDataBinding(const std::vector<int64_t>&) { unbuilt("taskAutomaticLayer.TaskDataBinding"); }
void removeAllWithCleanup() { unbuilt("taskAutomaticLayer.removeAllWithCleanup"); }
void createTaskNewGuide() { unbuilt("taskAutomaticLayer.createTaskNewGuide"); }

} // namespace taskAutomaticLayer
