#include "native/ZQGraySprite.h"

namespace native {

Ref<ZQGraySprite> ZQGraySprite::create(const std::string& path) {
    auto sprite = engine::make<ZQGraySprite>();
    sprite->setGrey(true);
    sprite->setTexture(path);
    return sprite;
}

} // namespace native
