// The spinner over the lists of servers, from the choice of one to the answer of its login.
#pragma once

namespace logincommon {

void ShowProgress();
void ClearProgress();
bool isProgressShown();

} // namespace logincommon
