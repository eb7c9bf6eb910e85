// No screen uses this yet.
// A picture that keeps the size it was given last, whatever it was scaled by before.
#pragma once

#include "base/kit/picture.h"
#include "base/lib/Common.h"

class UiImage : public Node {
  public:
    static Ref<UiImage> create(const Picture& picture); // placed by its lower left corner
    static Size imageSize(const Picture& picture) { return picture.size(); }

    void resize(Size size);
    void scale(float factor) { resize(contentSize() * factor); }
    void scaleX(float factor) { resize({width() * factor, height()}); }
    void setImage(const Picture& picture); // at its own size, in the same place
    engine::Sprite& image() const { return *image_; }

  private:
    Ref<engine::Sprite> image_;
};
