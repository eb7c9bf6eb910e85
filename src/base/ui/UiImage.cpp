/*
 * Wraps one sprite in a node whose content size follows the size the sprite is drawn at.
 */
#include "base/ui/UiImage.h"

Ref<UiImage> UiImage::create(const Picture& picture) {
    auto image = engine::make<UiImage>();
    image->setCascadesOpacity(true);
    image->setImage(picture);
    return image;
}

void UiImage::setImage(const Picture& picture) {
    // Empty on the first call, which comes from create.
    if (image_)
        image_->removeFromParent();
    image_ = picture.sprite();
    image_->setAnchor(0, 0);
    setContentSize(image_->contentSize());
    addChild(image_, -1);
}

void UiImage::resize(Size size) {
    image_->setScaleX(size.width / image_->width());
    image_->setScaleY(size.height / image_->height());
    setContentSize(size);
}
