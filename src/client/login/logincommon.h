// The spinner of the login screens while a chosen server is connected.
#pragma once

namespace logincommon {

void ShowProgress();
void ClearProgress();

} // namespace logincommon
