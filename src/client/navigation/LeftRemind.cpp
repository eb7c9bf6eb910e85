#include "client/navigation/LeftRemind.h"

#include "client/unbuilt.h"

namespace LeftRemind {

void setIsEnterMainScene(bool) { unbuilt("LeftRemind.setIsEnterMainScene"); }
bool getIsEnterMainScene() { return unbuilt<bool>("LeftRemind.getIsEnterMainScene"); }
void setLeftMenuUpStatus(bool) { unbuilt("LeftRemind.setLeftMenuUpStatus"); }
void isShowButton() { unbuilt("LeftRemind.isShowButton"); }
void menuUpdate(int64_t) { unbuilt("LeftRemind.menuUpdate"); }
void updateCinderella() { unbuilt("LeftRemind.updateCinderella"); }
void removeAll() { unbuilt("LeftRemind.removeAll"); }

} // namespace LeftRemind
