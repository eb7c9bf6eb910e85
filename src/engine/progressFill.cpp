#include "engine/progressFill.h"

#include "engine/painter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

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

ProgressFill::ProgressFill() { setAnchor(0.5F, 0.5F); }

void ProgressFill::setPercent(float percent) { percent_ = std::clamp(percent, 0.0F, 100.0F); }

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
    case Direction::Clockwise:
    case Direction::CounterClockwise:
        return drawRound(painter, share);
    }
    painter.picture({frame_.texture, part}, box, drawnAt(), drawnColor());
}

// A hand goes round the centre, from the top; what it has passed shows, cut into triangles at the corners.
void ProgressFill::drawRound(Painter& painter, float share) const {
    constexpr float ROUND = 2 * std::numbers::pi_v<float>;
    const Vec2 centre{width() / 2, height() / 2};
    const float corner = std::atan2(centre.x, centre.y), end = share * ROUND;
    auto edgeAt = [&](float angle) {
        const Vec2 way{std::sin(angle), std::cos(angle)};
        const float length =
            std::min(centre.x / std::max(std::abs(way.x), 1e-6F), centre.y / std::max(std::abs(way.y), 1e-6F));
        return centre + Vec2{direction_ == Direction::Clockwise ? way.x : -way.x, way.y} * length;
    };
    auto onPicture = [&](Vec2 point) {
        return Vec2{frame_.part.x + point.x / width() * frame_.part.width,
                    frame_.part.y + (1 - point.y / height()) * frame_.part.height};
    };
    Vec2 last = edgeAt(0);
    for (float angle : {corner, ROUND / 2 - corner, ROUND / 2 + corner, ROUND - corner, ROUND}) {
        const Vec2 next = edgeAt(std::min(angle, end));
        painter.triangle(frame_, {centre, last, next}, {onPicture(centre), onPicture(last), onPicture(next)}, drawnAt(),
                         drawnColor());
        if (angle >= end)
            return;
        last = next;
    }
}

} // namespace engine
