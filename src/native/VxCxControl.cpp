#include "native/VxCxControl.h"

namespace native {

using namespace engine;

Ref<VxLayer> VxLayer::node(const std::string& image) {
    auto layer = make<VxLayer>();
    if (!image.empty()) {
        layer->picture_ = Sprite::create(image);
        layer->picture_->setAnchor(0, 0);
        layer->addChild(layer->picture_);
    }
    layer->setContentSize(layer->contentSize());
    return layer;
}

void VxLayer::setContentSize(Size size) {
    Layer::setContentSize(size);
    if (!picture_ || picture_->width() <= 0 || picture_->height() <= 0)
        return;
    picture_->setScaleX(size.width / picture_->width());
    picture_->setScaleY(size.height / picture_->height());
}

Ref<CVxEdit> CVxEdit::create(Node& parent, const Rect& rect) {
    auto field = make<CVxEdit>();
    field->setContentSize(Size{rect.width, rect.height});
    field->setAnchor(0, 1);
    field->setPosition(rect.x, parent.height() - rect.y);
    parent.addChild(field, 1);
    return field;
}

Ref<VxPropertyGrid> VxPropertyGrid::create(Size size, int rows) {
    constexpr Color4 LINES{85, 68, 68, 255};
    auto grid = make<VxPropertyGrid>();
    grid->setContentSize(size);
    for (int i = 0; i <= rows; ++i) {
        float y = size.height * static_cast<float>(i) / static_cast<float>(std::max(rows, 1));
        grid->addChild(Line::create({0, y}, {size.width, y}, 1, LINES));
    }
    for (float x : {0.0F, size.width})
        grid->addChild(Line::create({x, 0}, {x, size.height}, 1, LINES));
    return grid;
}

} // namespace native
