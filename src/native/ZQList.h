// A view on contents that stand one below the other. getContainer().removeAllChildren() empties it.
#pragma once

#include "engine/scroll.h"

namespace native {

using engine::Ref;

class ZQList : public engine::ScrollArea {
  public:
    static Ref<ZQList> create(engine::Size view);

    // Below what is there, from the left edge on. A list that showed its end shows the new one.
    void addChild(const Ref<engine::Node>& content);
    engine::Node& getContainer() { return container(); } // at y = view height - content height it shows the top
    void setScreenScale(float) {}                        // touches follow every scale
};

} // namespace native
