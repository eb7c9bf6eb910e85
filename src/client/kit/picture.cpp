#include "client/kit/picture.h"

using namespace engine;

Ref<Sprite> Picture::sprite() const {
    return frame_ ? Sprite::create(frame_) : file_.empty() ? Sprite::create() : Sprite::create(file_);
}

Size Picture::size() const { return sprite()->contentSize(); }

namespace faces {

void shrink(Node& face) {
    constexpr float PRESSED = 0.94F;
    face.setScale(PRESSED);
    face.setPosition(face.width() * (1 - PRESSED) / 2, face.height() * (1 - PRESSED) / 2);
}

Ref<Label> caption(Node& face, const std::string& text, const TextStyle& style, Color3 color) {
    auto label = Label::create(text, style);
    label->setColor(color);
    label->setPosition(face.width() / 2, face.height() / 2);
    face.addChild(label, 1);
    return label;
}

} // namespace faces
