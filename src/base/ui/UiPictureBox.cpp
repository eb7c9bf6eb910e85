#include "base/ui/UiPictureBox.h"

Ref<UiPictureBox> UiPictureBox::create(const Picture& image, Size size) {
    auto box = engine::make<UiPictureBox>();
    box->setAnchor(0, 0);
    if (!image)
        return box;
    box->setFrame(image.sprite()->frame());
    if (size == Size{})
        return box;
    if (image.file().empty()) {
        box->setImageSize(size);
    } else {
        box->setScaleX(size.width / box->width());
        box->setScaleY(size.height / box->height());
    }
    return box;
}

void UiPictureBox::setImage(const Picture& image, Shows shows) {
    Size before = getImageSize();
    setFrame(image.sprite()->frame());
    if (shows == Shows::AsBefore && !(before == Size{}))
        setImageSize(before);
}

void UiPictureBox::setImage(const Picture& image, Size size) {
    setFrame(image.sprite()->frame());
    setImageSize(size);
}

void UiPictureBox::setImageSize(Size size) { setTextureRect({0, 0, size.width, size.height}); }

Ref<UiScrollPictureBox> UiScrollPictureBox::create(Size size) {
    auto box = engine::make<UiScrollPictureBox>();
    box->setContentSize(size);
    box->setClips(true);
    return box;
}

void UiScrollPictureBox::runScroll(std::vector<Picture> images, const PictureScroll& scroll) {
    if (images.size() < 2)
        return;
    stopScroll();
    images_ = std::move(images);
    current_ = 0;
    gone_ = 0;
    show();
    runAction(act::repeatForever(
        act::sequence(act::call([this, by = scroll.step] { step(by); }), act::delay(scroll.interval))));
    if (scroll.duration > 0)
        delay(scroll.duration, [this, last = scroll.stopImage] {
            stopScroll();
            if (last)
                leaving_->setFrame(last.sprite()->frame());
        });
}

void UiScrollPictureBox::stopScroll() {
    stopAllActions();
    if (auto coming = std::exchange(coming_, nullptr))
        coming->removeFromParent();
    if (leaving_)
        leaving_->setY(0);
}

void UiScrollPictureBox::step(float by) {
    gone_ += by;
    if (gone_ >= height()) {
        gone_ -= height();
        current_ = (current_ + 1) % images_.size();
        show();
    }
    leaving_->setY(-gone_);
    coming_->setY(height() - gone_);
}

void UiScrollPictureBox::show() {
    removeAllChildren();
    leaving_ = images_[current_].sprite();
    coming_ = images_[(current_ + 1) % images_.size()].sprite();
    for (auto& sprite : {leaving_, coming_}) {
        sprite->setAnchor(0, 0);
        addChild(sprite);
    }
    coming_->setY(height());
}
