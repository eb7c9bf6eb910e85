// Collects the quads of a frame and draws them in as few calls as their textures, blends and clips allow.
#pragma once

#include "engine/geometry.h"
#include "engine/texture.h"

#include <optional>

namespace engine {

enum class Blend { Normal, Additive };

// Mirrored along either axis.
struct Flip {
    bool x = false;
    bool y = false;
};

class Painter {
  public:
    // The part of a picture into a box of a node, under the node's way to the screen.
    void picture(const Frame& frame, const Rect& box, const Transform& toScreen, Color4 color, Flip flip = {});
    void fill(const Rect& box, const Transform& toScreen, Color4 color);
    void triangle(const Vec2 (&points)[3], const Transform& toScreen, Color4 color);
    // Triangles cut from a picture (fills around a centre); texture points count from its upper left corner.
    void triangle(const Frame& frame, const Vec2 (&points)[3], const Vec2 (&texturePoints)[3],
                  const Transform& toScreen, Color4 color);

    void setBlend(Blend blend);

    // Nothing outside the box is drawn until popClip(); clips within clips cut each other.
    void pushClip(const Rect& onScreen);
    void popClip();
    bool clipsAway(const Rect& onScreen) const; // whether nothing of the box would show

    // Between these everything goes into the texture, whose lower left corner is the origin; over what it held, or over
    // a plain background.
    void beginTexture(const Ref<Texture>& target, std::optional<Color4> background);
    void endTexture();

    void beginFrame(bool isSeen);
    void endFrame(); // draws what was collected, presents nothing
};

Painter& painter();

} // namespace engine
