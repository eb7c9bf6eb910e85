// No screen uses this yet.
// A short notice with an icon in the middle of a node, which fades in, stays and goes. A newer one takes its place.
#pragma once

#include "base/lib/Common.h"

namespace UiToast {

constexpr double DEFAULT_APPEAR = 1.7, DEFAULT_HIDE = 0.5;

void show(Node& parent, const std::string& text, double appearTime = DEFAULT_APPEAR, double hideTime = DEFAULT_HIDE);
void setHideCallback(std::function<void()> callback); // called once, when the next toast goes

} // namespace UiToast
