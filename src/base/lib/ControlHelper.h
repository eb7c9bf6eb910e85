// What dialogs and windows share: close buttons, areas that catch taps, a bar of three pictures, and the list of what
// is open, to close it all before a battle.
#pragma once

#include "base/kit/picture.h"
#include "base/lib/Common.h"
#include "base/ui/UiButton.h"

namespace ControlHelper {

// A button whose touch area is a little larger.
Ref<UiButton> createCloseButton(const std::string& image = DEFAULT_WINDOW_Close);

// An invisible area that takes every tap on it; the caller adds it where it wants one.
Ref<engine::MenuItem> getMaskLayer(Size size, std::function<void()> onTap = nullptr);
void getMaskLayer(Node& parent); // nothing beneath the parent gets a touch, also where it doesn't cover the screen

// Fills a node with a bar of a left cap, a middle that is cut to length, and a right cap.
void drawJinDuTiao(float fraction, Node& parent, const Picture& left, const Picture& middle, const Picture& right,
                   float leftX = FSX(3.5F));

// What closes each open window, the newest first. A window takes its own entry off when it goes; with an owner the
// entry goes with that node.
using PopFunc = int64_t;
PopFunc addPopFunc(std::function<void()> close);
void addPopFunc(Node& owner, std::function<void()> close);
void removePopFunc(PopFunc entry);
void execPopFunc(); // closes them all

} // namespace ControlHelper
