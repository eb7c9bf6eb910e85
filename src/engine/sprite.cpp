#include "engine/sprite.h"

#include "engine/app.h"

#include <algorithm>
#include <cmath>

namespace engine {

// --- Sprite

Ref<Sprite> Sprite::create() { return make<Sprite>(); }
Ref<Sprite> Sprite::create(const std::string& file) { return create(textures::load(file)); }
Ref<Sprite> Sprite::create(const Ref<Texture>& texture) { return create(wholeOf(texture)); }
Ref<Sprite> Sprite::create(const Frame& frame) {
    auto sprite = create();
    sprite->setFrame(frame);
    return sprite;
}

Sprite::Sprite() { setAnchor(0.5F, 0.5F); }

void Sprite::setTexture(const std::string& file) { setTexture(textures::load(file)); }
void Sprite::setTexture(const Ref<Texture>& texture) { setFrame(wholeOf(texture)); }

void Sprite::setFrame(const Frame& frame) {
    showFrame(frame);
    setContentSize(Size{frame.part.width, frame.part.height});
}

void Sprite::setTextureRect(const Rect& part) { setFrame({frame_.texture, part}); }

void Sprite::draw(Painter& painter) {
    if (!frame_)
        return;
    if (blend_ != Blend::Normal)
        painter.setBlend(blend_);
    const Rect box{0, 0, width(), height()};
    if (grey_)
        painter.picture({frame_.texture->grey(), frame_.part}, box, drawnAt(), drawnColor(), flip_);
    else
        painter.picture(frame_, box, drawnAt(), drawnColor(), flip_);
    if (blend_ != Blend::Normal)
        painter.setBlend(Blend::Normal);
}

// --- NineSlice

Ref<NineSlice> NineSlice::create(const std::string& file, Rect centre, Size size) {
    return create(wholeOf(textures::load(file)), centre, size);
}

Ref<NineSlice> NineSlice::create(const Frame& frame, Rect centre, Size size) {
    auto slice = make<NineSlice>();
    slice->setFrame(frame, centre);
    slice->setContentSize(size == Size{} ? slice->pictureSize() : size);
    return slice;
}

NineSlice::NineSlice() { setAnchor(0.5F, 0.5F); }

void NineSlice::setFrame(const Frame& frame, Rect centre) {
    frame_ = frame;
    float w = frame.part.width, h = frame.part.height;
    centre_ = centre.width > 0 && centre.height > 0 ? centre.cutTo({0, 0, w, h}) : Rect{w / 3, h / 3, w / 3, h / 3};
}

void NineSlice::setGrey(bool grey) { grey_ = grey; }

void NineSlice::draw(Painter& painter) {
    if (!frame_)
        return;
    Frame frame = frame_;
    if (grey_)
        frame.texture = frame.texture->grey();
    float pictureWidth = frame_.part.width, pictureHeight = frame_.part.height;
    float left = centre_.x, right = pictureWidth - centre_.x - centre_.width;
    float top = centre_.y, bottom = pictureHeight - centre_.y - centre_.height;
    // Where the corners alone are larger than the box they shrink, each side by itself.
    float squeezeX = std::min(1.0F, width() / std::max(1.0F, left + right));
    float squeezeY = std::min(1.0F, height() / std::max(1.0F, top + bottom));
    const float sourceX[] = {0, left, pictureWidth - right, pictureWidth};
    const float sourceY[] = {0, top, pictureHeight - bottom, pictureHeight}; // from the top
    const float boxX[] = {0, left * squeezeX, width() - right * squeezeX, width()};
    const float boxY[] = {height(), height() - top * squeezeY, bottom * squeezeY, 0};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            Rect box{boxX[column], boxY[row + 1], boxX[column + 1] - boxX[column], boxY[row] - boxY[row + 1]};
            if (box.width <= 0 || box.height <= 0)
                continue;
            frame.part = {frame_.part.x + sourceX[column], frame_.part.y + sourceY[row],
                          sourceX[column + 1] - sourceX[column], sourceY[row + 1] - sourceY[row]};
            painter.picture(frame, box, drawnAt(), drawnColor());
        }
}

// --- Layers, lines

Ref<Layer> Layer::create() { return make<Layer>(); }

Layer::Layer() {
    setContentSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPlacedByCorner(true);
}

Ref<ColorLayer> ColorLayer::create(Color4 color) { return create(color, screenSize()); }

Ref<ColorLayer> ColorLayer::create(Color4 color, Size size) {
    auto layer = make<ColorLayer>();
    layer->setColor({color.r, color.g, color.b});
    layer->setOpacity(color.a);
    layer->setContentSize(size);
    return layer;
}

void ColorLayer::draw(Painter& painter) { painter.fill({0, 0, width(), height()}, drawnAt(), drawnColor()); }

Ref<Line> Line::create(Vec2 from, Vec2 to, float thickness, Color4 color) {
    auto line = make<Line>();
    line->from_ = from;
    line->to_ = to;
    line->thickness_ = thickness;
    line->setColor({color.r, color.g, color.b});
    line->setOpacity(color.a);
    return line;
}

void Line::draw(Painter& painter) {
    Vec2 way = to_ - from_;
    float length = std::hypot(way.x, way.y);
    if (length == 0)
        return;
    Transform along{way.x / length, way.y / length, -way.y / length, way.x / length, from_.x, from_.y};
    const Transform place = along.then(drawnAt());
    const float thickness = std::max(thickness_, 1 / std::hypot(place.c, place.d)); // or it falls between two pixels
    float below = std::floor(thickness / 2); // whole, since half a pixel on either side might show as none
    painter.fill({0, -below, length, thickness}, place, drawnColor());
}

// --- Parallax

Ref<Parallax> Parallax::create() { return make<Parallax>(); }

void Parallax::addLayer(Ref<Node> child, int z, Vec2 ratio, Vec2 offset) {
    followers_.push_back({child, ratio, offset});
    addChild(std::move(child), z);
}

// Before its children are drawn: whatever has scrolled in this frame has done so.
void Parallax::draw(Painter&) {
    Vec2 scrolled;
    for (const Node* node = this; node->parent(); node = node->parent()) // a scene that slides in takes all along
        scrolled = scrolled + node->position();
    std::erase_if(followers_, [](const Follower& f) { return !f.node; });
    for (auto& [node, ratio, offset] : followers_)
        // That moves the child along already; take back what the child is not to follow.
        node->setPosition(scrolled.x * (ratio.x - 1) + offset.x, scrolled.y * (ratio.y - 1) + offset.y);
}

// --- Canvas

Ref<Canvas> Canvas::create(int width, int height) {
    auto canvas = make<Canvas>();
    std::vector<uint32_t> empty(static_cast<size_t>(width) * static_cast<size_t>(height));
    canvas->texture_ = Texture::fromPixels(width, height, empty.data());
    canvas->sprite_ = Sprite::create(canvas->texture_);
    canvas->sprite_->setAnchor(0, 0);
    canvas->addChild(canvas->sprite_);
    canvas->setContentSize(static_cast<float>(width), static_cast<float>(height));
    return canvas;
}

void Canvas::clear(Color4 color) {
    painter().beginTexture(texture_, color);
    painter().endTexture();
}

void Canvas::drawNode(Node& node) {
    painter().beginTexture(texture_, std::nullopt);
    node.visit(painter(), {}, 1);
    painter().endTexture();
}

} // namespace engine
