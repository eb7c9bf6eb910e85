// No screen uses this yet.
// What the View family looks like unless it is told otherwise.
#pragma once

namespace UiConfig::GLabel {

constexpr const char* fontName = "Helvetica";
constexpr float fontSize = 16;

} // namespace UiConfig::GLabel
