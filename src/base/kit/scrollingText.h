// A text of any length in a view that scrolls, from its top. It may be marked up.
//     panel.put(scrollingText(text("Pet_Label2"), {600, 300}), {30, 40});
#pragma once

#include "base/lib/Common.h"
#include "native/ZQList.h"

Ref<native::ZQList> scrollingText(const std::string& text, Size view); // placed by its lower left corner
