#include "base/uiLib/ScaleImage.h"

Ref<ScaleImage> ScaleImage::create(const std::string& name, const Rect& centre) {
    auto image = engine::make<ScaleImage>();
    image->picture_ = engine::wholeOf(engine::textures::load(name));
    image->setScale9Rect(centre);
    image->setContentSize(image->pictureSize());
    return image;
}

Ref<ScaleImage> ScaleImage::setScale9Rect(const Rect& centre) {
    setFrame(picture_, centre);
    return self();
}
