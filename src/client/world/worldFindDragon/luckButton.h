// Has those cards of a draw dealt again that are no dragons: free as often as the day allows, then for dragon coins.
#pragma once

#include "base/UiFrame/LButton.h"

// Of the single draw or one of a batch; dead where all cards are dragons. Its question goes with the owner.
Ref<LButton> luckButton(Node& owner, int64_t dragons, std::optional<size_t> drawOfBatch,
                        std::function<void()> onChanged);
