// Points, sizes, rectangles and colours. The origin is the lower left, y up.
#pragma once

#include <cstdint>

namespace engine {

struct Vec2 {
    float x = 0;
    float y = 0;

    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator*(Vec2 a, float k) { return {a.x * k, a.y * k}; }
    friend bool operator==(Vec2, Vec2) = default;
};

struct Size {
    float width = 0;
    float height = 0;

    friend Size operator*(Size a, float k) { return {a.width * k, a.height * k}; }
    friend bool operator==(Size, Size) = default;
};

struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    bool contains(Vec2 p) const { return p.x >= x && p.x <= x + width && p.y >= y && p.y <= y + height; }
    Rect grownBy(float dx, float dy) const { return {x - dx, y - dy, width + 2 * dx, height + 2 * dy}; }
    Rect cutTo(const Rect& other) const; // the part both share; of size 0 when there is none
    friend bool operator==(const Rect&, const Rect&) = default;
};

struct Color3 {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;

    friend bool operator==(Color3, Color3) = default;
};

struct Color4 {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;
    uint8_t a = 255;

    friend bool operator==(Color4, Color4) = default;
};

// How a node's own units become those of its parent, or of the screen.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    Transform then(const Transform& outer) const { // first this one, then outer
        const Vec2 origin = outer.apply({tx, ty});
        return {outer.a * a + outer.c * b,
                outer.b * a + outer.d * b,
                outer.a * c + outer.c * d,
                outer.b * c + outer.d * d,
                origin.x,
                origin.y};
    }
    Transform inverse() const;          // of one that flattens everything: the identity
    Rect boundsOf(const Rect& r) const; // the upright rectangle around what r becomes
};

} // namespace engine
