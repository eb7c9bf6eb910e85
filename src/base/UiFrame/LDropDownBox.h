// A field with an arrow that opens a list of texts to choose from. One such list is open at a time.
#pragma once

#include "base/lib/Common.h"

namespace LDropDownBox {

// Builds the field in the parent, with the text of the chosen row in it; rows count from 1.
void pullDownBox(Node& parent, std::vector<std::string> texts, std::function<void(int row)> onChoose,
                 size_t chosen = 1);
void removePopupLayer(); // closes the open list

} // namespace LDropDownBox
