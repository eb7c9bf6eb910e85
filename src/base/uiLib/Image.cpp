#include "base/uiLib/Image.h"

Ref<Image> Image::create(const std::string& name) {
    auto image = engine::make<Image>();
    image->setTexture(name);
    return image;
}
