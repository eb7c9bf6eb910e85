#include "base/kit/picture.h"

#include <algorithm>

using namespace engine;

Ref<Sprite> Picture::sprite() const {
    return frame_ ? Sprite::create(frame_) : file_.empty() ? Sprite::create() : Sprite::create(file_);
}

Size Picture::size() const { return sprite()->contentSize(); }

namespace {

class Caption : public Label {
  public:
    Caption(float room, float scale)
        : room_(room)
        , scale_(scale) {}

    void setContentSize(Size size) override {
        constexpr float LEAST = 0.6F; // still readable
        Label::setContentSize(size);
        bool isTooLong = box() == Size{} && room_ > 0 && size.width > room_;
        setScale(isTooLong ? scale_ * std::max(LEAST, room_ / size.width) : scale_);
    }

  private:
    float room_, scale_;
};

} // namespace

namespace faces {

void shrink(Node& face) {
    constexpr float PRESSED = 0.94F;
    face.setScale(PRESSED);
    face.setPosition(face.width() * (1 - PRESSED) / 2, face.height() * (1 - PRESSED) / 2);
}

Ref<Label> caption(Node& face, const std::string& text, const TextStyle& style, Color3 color, float scale) {
    constexpr float ROOM = 0.84F; // of the face's width, between its studs
    auto label = make<Caption>(face.width() * ROOM, scale);
    label->setStyle(style);
    label->setText(text);
    label->setColor(color);
    label->setPosition(face.width() / 2, face.height() / 2);
    face.addChild(label, 1);
    return label;
}

} // namespace faces
