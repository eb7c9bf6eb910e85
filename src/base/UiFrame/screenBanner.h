// Banners at the top of the screen, the latest over the others. Each fades away by itself.
#pragma once

#include <string>

void screenNotice(const std::string& text); // what has happened in the world
void screenBanner(const std::string& text); // what only concerns the scene itself: it gives way to any window
void hideScreenNotices(bool hidden);        // while an introduction plays
