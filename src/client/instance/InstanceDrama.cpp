#include "client/instance/InstanceDrama.h"

#include "base/unbuilt.h"

namespace InstanceDrama {

bool hasDrama() { return unbuilt<bool>("InstanceDrama.hasDrama"); }
bool isShowDrama(Part) { return unbuilt<bool>("InstanceDrama.isShowDrama"); }
void createDrama(const Stage&) { unbuilt("InstanceDrama.createDrama"); }
bool getDramaStart() { return unbuilt<bool>("InstanceDrama.getDramaStart"); }
void clickNext() { unbuilt("InstanceDrama.clickNext"); }

} // namespace InstanceDrama
