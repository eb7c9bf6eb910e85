// No screen uses this yet.
// The native controls under the older widgets.
#pragma once

#include "engine/editBox.h"
#include "engine/sprite.h"

#include <string>

namespace native {

using VxLineNode = engine::Line;

// A layer with a picture that fills it; without a picture it is only a place.
class VxLayer : public engine::Layer {
  public:
    static engine::Ref<VxLayer> node(const std::string& image);
    using engine::Node::setContentSize;
    void setContentSize(engine::Size size) override;

  private:
    engine::Ref<engine::Sprite> picture_;
};

// A text field over all else in its parent, by a rectangle that counts from the parent's upper left corner.
class CVxEdit : public engine::EditBox {
  public:
    static engine::Ref<CVxEdit> create(engine::Node& parent, const engine::Rect& rect);
    const std::string& GetEditText() const { return text(); }
    void release() { removeFromParent(); }
};

// A frame of equal rows, one under the other.
class VxPropertyGrid : public engine::Node {
  public:
    static engine::Ref<VxPropertyGrid> create(engine::Size size, int rows);
};

} // namespace native
