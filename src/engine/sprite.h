// Nodes that show a picture: sprites, stretched frames, colour layers and lines.
#pragma once

#include "engine/node.h"
#include "engine/painter.h"
#include "engine/texture.h"

namespace engine {

// One picture; its size is the picture's, its anchor the centre.
class Sprite : public Node {
  public:
    static Ref<Sprite> create(); // empty, until it is given something to show
    static Ref<Sprite> create(const std::string& file);
    static Ref<Sprite> create(const Ref<Texture>& texture);
    static Ref<Sprite> create(const Frame& frame);

    // Another picture in place; the size follows it.
    void setTexture(const std::string& file);
    void setTexture(const Ref<Texture>& texture);
    void setFrame(const Frame& frame);
    void setTextureRect(const Rect& part);
    void showFrame(const Frame& frame) { frame_ = frame; } // keeps the size: what animations do
    const Frame& frame() const { return frame_; }

    void setFlippedX(bool flipped) { flip_.x = flipped; }
    void setFlippedY(bool flipped) { flip_.y = flipped; }
    void setGrey(bool grey) { grey_ = grey; }
    bool isGrey() const { return grey_; }
    void setBlend(Blend blend) { blend_ = blend; }

    Sprite();

  protected:
    void draw(Painter& painter) override;

  private:
    Frame frame_;
    Flip flip_;
    bool grey_ = false;
    Blend blend_ = Blend::Normal;
};

// A picture whose corners keep their size while the rest is stretched to the content size.
class NineSlice : public Node {
  public:
    // The centre counts from the picture's upper left corner; an empty one is its middle third.
    static Ref<NineSlice> create(const std::string& file, Rect centre = {}, Size size = {});
    static Ref<NineSlice> create(const Frame& frame, Rect centre = {}, Size size = {});

    void setFrame(const Frame& frame, Rect centre = {});
    const Frame& frame() const { return frame_; }
    Size pictureSize() const { return {frame_.part.width, frame_.part.height}; }
    void setGrey(bool grey);

    NineSlice();

  protected:
    void draw(Painter& painter) override;

  private:
    Frame frame_;
    Rect centre_;
    bool grey_ = false;
};

// A layer is as large as the screen and placed by its lower left corner.
class Layer : public Node {
  public:
    static Ref<Layer> create();
    Layer();
};

class ColorLayer : public Layer {
  public:
    static Ref<ColorLayer> create(Color4 color);
    static Ref<ColorLayer> create(Color4 color, Size size);

  protected:
    void draw(Painter& painter) override;
};

// A line from one point to another in the node's own units.
class Line : public Node {
  public:
    static Ref<Line> create(Vec2 from, Vec2 to, float thickness, Color4 color);

  protected:
    void draw(Painter& painter) override;

  private:
    Vec2 from_;
    Vec2 to_;
    float thickness_ = 1;
};

// Children that follow the scrolling of the node, and of what it stands on, at a share: 0 stands still, 1 goes along.
class Parallax : public Node {
  public:
    static Ref<Parallax> create();
    void addLayer(Ref<Node> child, int z, Vec2 ratio, Vec2 offset); // z of 0 or more

  protected:
    void draw(Painter& painter) override;

  private:
    struct Follower {
        Weak<Node> node;
        Vec2 ratio;
        Vec2 offset;
    };
    std::vector<Follower> followers_;
};

// An off-screen picture that nodes are drawn into, and the sprite that shows it.
class Canvas : public Node {
  public:
    static Ref<Canvas> create(int width, int height);
    void clear(Color4 color = {0, 0, 0, 0});
    void drawNode(Node& node); // as it stands, its position counted from the canvas's lower left corner
    Sprite& sprite() { return *sprite_; }
    Ref<Texture> texture() const { return texture_; }

  private:
    Ref<Texture> texture_;
    Ref<Sprite> sprite_;
};

} // namespace engine
