// The quest tracker and the automatic walk.
#pragma once

#include "engine/scene.h"

#include <cstdint>
#include <vector>

using engine::Node;

namespace taskAutomaticLayer {

void AutomaticPathfinding(engine::Scene& scene);
void followClearup();
void setExistFollow(bool exists);
Node* getPathfindingIcon();
int64_t getNpcID();
void setDirecting(bool on);
void setNotTaskStatus(bool none); // there is no quest to lead to
void setIsFightEnd(bool ended);
void TaskDataBinding(const std::vector<int64_t>& questIds); // traces these
void removeAllWithCleanup();
void createTaskNewGuide();

} // namespace taskAutomaticLayer
