#include "engine/progressFill.h"

#include "engine/painter.h"

#include <algorithm>

namespace engine {

Ref<ProgressFill> ProgressFill::create(const std::string& file, Direction direction) {
    return create(wholeOf(textures::load(file)), direction);
}

Ref<ProgressFill> ProgressFill::create(const Frame& frame, Direction direction) {
    auto fill = make<ProgressFill>();
    fill->setFrame(frame);
    fill->setDirection(direction);
    return fill;
}

ProgressFill::ProgressFill() {
    setAnchor(0.5F, 0.5F);
}

void ProgressFill::setPercent(float percent) {
    percent_ = std::clamp(percent, 0.0F, 100.0F);
}

void ProgressFill::setFrame(const Frame& frame) {
    frame_ = frame;
    setContentSize(Size{frame.part.width, frame.part.height});
}

void ProgressFill::draw(Painter& painter) {
    float share = percent_ / 100;
    if (!frame_ || share <= 0)
        return;
    Rect part = frame_.part, box{0, 0, width(), height()};
    switch (direction_) {
    case Direction::Left:
        part.x += part.width * (1 - share);
        box.x = box.width * (1 - share);
        [[fallthrough]];
    case Direction::Right:
        part.width *= share;
        box.width *= share;
        break;
    case Direction::Up:
        part.y += part.height * (1 - share);
        part.height *= share;
        box.height *= share;
        break;
    case Direction::Down:
        part.height *= share;
        box.y = box.height * (1 - share);
        box.height *= share;
        break;
    default: // round ones come with the painter's triangles
        break;
    }
    painter.picture({frame_.texture, part}, box, drawnAt(), drawnColor());
}

} // namespace engine
