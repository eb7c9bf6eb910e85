// The spinner over the lists of servers, from the choice of one to the answer of its login.
#pragma once

namespace engine {
class Node;
}

namespace logincommon {

void ShowProgress();
void ClearProgress();
bool isProgressShown();
engine::Node* spinner(); // while it is shown

} // namespace logincommon
