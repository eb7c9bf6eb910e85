#include "base/ui/UiPanel.h"

#include "native/VxCxControl.h"

UiPanel::UiPanel() {
    setAnchor(0, 0);
    setOpacity(0);
}

Ref<UiPanel> UiPanel::create(Size size, std::optional<Color3> color, uint8_t opacity) {
    auto panel = engine::make<UiPanel>();
    panel->setContentSize(size);
    if (color)
        panel->setColor(*color, opacity);
    return panel;
}

Ref<UiBorderPanel> UiPanel::panelWithBorder(Size size, Color3 color, float width, Color3 borderColor) {
    auto panel = engine::make<UiBorderPanel>();
    panel->setContentSize(size);
    panel->setColor(color);
    for (auto& strip : panel->strips_)
        panel->addChild(strip = create(), 0);
    panel->setBorderWidth(width);
    panel->setBorderColor(borderColor);
    return panel;
}

// The side strips run the full height, the others fit between them.
void UiBorderPanel::setBorderWidth(float w) {
    Rect places[] = {{w, height() - w, width() - 2 * w, w},
                     {w, 0, width() - 2 * w, w},
                     {0, 0, w, height()},
                     {width() - w, 0, w, height()}};
    for (size_t i = 0; i < std::size(strips_); ++i) {
        strips_[i]->setPosition(places[i].x, places[i].y);
        strips_[i]->setContentSize(places[i].width, places[i].height);
    }
}

void UiBorderPanel::setBorderColor(Color3 color) {
    for (auto& strip : strips_)
        strip->setColor(color);
}

Ref<UiPanel> UiPanel::panelWithCover(Size size, std::function<void()> onTap) {
    auto panel = create(size);
    auto cover = engine::MenuItem::area(size);
    cover->setAnchor(0, 0);
    cover->onTap(std::move(onTap));
    panel->addChild(cover, 0);
    return panel;
}

Ref<Node> UiPanel::panelWithMask(Size size, const std::string& image) {
    auto layer = native::VxLayer::node(image);
    layer->setAnchor(0, 0);
    layer->setContentSize(size);
    return layer;
}

void UiPanel::setColor(Color3 color, uint8_t opacity) {
    engine::ColorLayer::setColor(color);
    setOpacity(opacity);
}

void UiPanel::setBackImage(const Picture& image, Fit fit) {
    if (back_)
        back_->removeFromParent();
    back_ = nullptr;
    if (!image)
        return;
    fit_ = fit;
    if (fit == Fit::Fill && image.file().ends_with(".9.png"))
        back_ = engine::NineSlice::create(image.file());
    else
        back_ = image.sprite();
    addChild(back_, 0);
    placeBack();
}

void UiPanel::placeBack() {
    if (!back_)
        return;
    back_->setAnchor(0.5F, 0.5F);
    back_->setPosition(width() / 2, height() / 2);
    if (fit_ != Fit::Fill)
        return;
    if (dynamic_cast<engine::NineSlice*>(back_.get())) {
        back_->setContentSize(contentSize());
    } else {
        back_->setScaleX(width() / back_->width());
        back_->setScaleY(height() / back_->height());
    }
}

void UiPanel::setContentSize(Size size) {
    engine::ColorLayer::setContentSize(size);
    placeBack();
}
