// No screen uses this yet.
// A picture at its own size.
#pragma once

#include "base/uiLib/View.h"

class Image : public ViewOf<Image, engine::Sprite> {
  public:
    static Ref<Image> create(const std::string& name);
};
