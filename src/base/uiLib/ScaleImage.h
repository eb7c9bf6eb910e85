// No screen uses this yet.
// A frame whose corners keep their size: ScaleImage::create("ui/common/t.png", {20, 20, 24, 24})->setSize(300, 200).
#pragma once

#include "base/uiLib/View.h"

class ScaleImage : public ViewOf<ScaleImage, engine::NineSlice> {
  public:
    // The centre that is stretched counts from the picture's upper left corner; an empty one is its middle third.
    static Ref<ScaleImage> create(const std::string& name, const Rect& centre = {});
    Ref<ScaleImage> setScale9Rect(const Rect& centre);

  private:
    engine::Frame picture_;
};
