// The View family: nodes whose setters chain.
//
//     auto icon = Image::create("ui/common/jinBi.png")->addTo(layer)->setXY(10, 20);
//
// They are placed by their upper left corner unless another grid point is set. What does not chain is the node's own.
#pragma once

#include "base/lib/Common.h"

// The nine points that a view can be placed by: 1 is the upper left, 3 the upper right, 7 the lower left, 9 and any
// other number the lower right.
constexpr Vec2 getOPoint(int gridPoint) {
    const int column = (gridPoint - 1) % 3, row = (gridPoint - 1) / 3;
    return gridPoint < 1 || gridPoint > 9 ? Vec2{1, 0}
                                          : Vec2{static_cast<float>(column) / 2, 1 - static_cast<float>(row) / 2};
}

template <typename Self, typename Body>
class ViewOf : public Body {
  public:
    Ref<Self> addTo(Node& parent) {
        parent.addChild(self());
        return self();
    }
    Ref<Self> addChild(Ref<Node> child) { return addChild(std::move(child), Node::NO_TAG, 0); }
    // The tag comes before the z, unlike with a plain node; so neither is ever given alone.
    Ref<Self> addChild(Ref<Node> child, int tag, int z) {
        Body::addChild(std::move(child), z, tag);
        return self();
    }
    Ref<Self> setGirdPoint(int gridPoint) {
        this->setAnchor(getOPoint(gridPoint));
        return self();
    }
    Ref<Self> OneLine() { return setGirdPoint(4); }
    Ref<Self> setXY(float x, float y) {
        this->setPosition(x, y);
        return self();
    }
    Ref<Self> setSize(float width, float height) {
        this->setContentSize(Size{width, height});
        return self();
    }
    Ref<Self> setWidth(float width) { return self()->setSize(width, this->height()); }
    Ref<Self> setHeight(float height) { return self()->setSize(this->width(), height); }
    float getLeft() const { return this->position().x + this->width(); }
    float getBottom() const { return this->position().y + this->height(); }

  protected:
    ViewOf() { this->setAnchor(0, 1); }
    Ref<Self> self() { return Ref<Self>(static_cast<Self*>(this)); }
};

// An empty one, as large as the screen.
class View : public ViewOf<View, engine::Layer> {
  public:
    static Ref<View> create() { return engine::make<View>(); }
};
