// A picture drawn in grey: disabled skins, locked icons.
#pragma once

#include "engine/sprite.h"

namespace native {

using engine::Ref;

class ZQGraySprite : public engine::Sprite {
  public:
    static Ref<ZQGraySprite> create(const std::string& path);
};

} // namespace native
