#include "client/instance/InstanceHeroWindow.h"

#include "base/unbuilt.h"

namespace InstanceHeroWindow {

void FindGoodInstance(int64_t) { unbuilt("InstanceHeroWindow.FindGoodInstance"); }
void open(int64_t) { unbuilt("InstanceHeroWindow.open"); }
bool getChallengeStatu() { return unbuilt<bool>("InstanceHeroWindow.getChallengeStatu"); }
void setChallengeStatu(bool) { unbuilt("InstanceHeroWindow.setChallengeStatu"); }

} // namespace InstanceHeroWindow
