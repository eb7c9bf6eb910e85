// The pet window.
#pragma once

namespace petWindow {

void requestWindow();

} // namespace petWindow
