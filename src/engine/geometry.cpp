#include "engine/geometry.h"

#include <algorithm>
#include <cmath>

namespace engine {

Rect Rect::cutTo(const Rect& other) const {
    float left = std::max(x, other.x), bottom = std::max(y, other.y);
    float right = std::min(x + width, other.x + other.width), top = std::min(y + height, other.y + other.height);
    return {left, bottom, std::max(0.0F, right - left), std::max(0.0F, top - bottom)};
}

Transform Transform::inverse() const {
    float determinant = a * d - b * c;
    if (determinant == 0)
        return {};
    Transform back{d / determinant, -b / determinant, -c / determinant, a / determinant, 0, 0};
    back.tx = -(back.a * tx + back.c * ty);
    back.ty = -(back.b * tx + back.d * ty);
    return back;
}

Rect Transform::boundsOf(const Rect& r) const {
    Vec2 p = apply({r.x, r.y}), q = apply({r.x + r.width, r.y}), s = apply({r.x, r.y + r.height}),
         t = apply({r.x + r.width, r.y + r.height});
    float left = std::min({p.x, q.x, s.x, t.x}), bottom = std::min({p.y, q.y, s.y, t.y});
    return {left, bottom, std::max({p.x, q.x, s.x, t.x}) - left, std::max({p.y, q.y, s.y, t.y}) - bottom};
}

} // namespace engine
