#include "client/recruitGuide/recruitWin.h"

#include "client/unbuilt.h"

namespace recruitWin {

void checkSWGrade(int64_t) { unbuilt("recruitWin.checkSWGrade"); }
void createScene(int64_t) { unbuilt("recruitWin.createScene"); }
bool getDelayShow() { return unbuilt<bool>("recruitWin.getDelayShow"); }
void setDelayShow(bool) { unbuilt("recruitWin.setDelayShow"); }
int64_t getCurGradeInfo() { return unbuilt<int64_t>("recruitWin.getCurGradeInfo"); }

} // namespace recruitWin
