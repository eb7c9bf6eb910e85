// Buys wing fragments, as many as are left today.
#pragma once

namespace addFragmentView {

void pushScene();

} // namespace addFragmentView
