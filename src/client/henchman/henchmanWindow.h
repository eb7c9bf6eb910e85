// The captives.
#pragma once

namespace henchmanWindow {

void showHenchmanWindow();

} // namespace henchmanWindow
