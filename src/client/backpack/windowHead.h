// The head of the large windows around items: on their picture, from its lower left corner.
#pragma once

#include "base/ui/UiButton.h"

Ref<UiButton> addCloseButton(Node& panel, std::function<void()> close); // a tap may miss it a little
void addTitleAndPurse(Node& panel, const std::string& titlePicture);    // where the player pays
