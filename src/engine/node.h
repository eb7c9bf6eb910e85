// What every scene is made of: a tree of placed, drawn and touched nodes.
#pragma once

#include "engine/action.h"
#include "engine/callback.h"
#include "engine/geometry.h"
#include "engine/ref.h"
#include "engine/touch.h"

#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class Painter;

enum class NodeEvent {
    Enter, // the node has come to stand in the running scene, also when the scene over it was popped
    Exit,  // it has left the running scene
    Clean, // it was removed for good; once
};

struct Placing {
    std::optional<Vec2> anchor; // otherwise the child keeps its own
    int z = 0;
    int tag = -1; // none
};

class Node : public Object {
  public:
    static Ref<Node> create();
    static constexpr int NO_TAG = -1;
    static constexpr int OWN_ACTION = -2; // the tag of what a node does by itself, as a figure that moves its legs

    // --- The tree. A parent owns its children; equal z draws in order of adding.
    void addChild(Ref<Node> child, int z = 0, int tag = NO_TAG); // takes it out of another parent first
    // The same in one line, with its place: panel.put(Label::create("40"), {120, 16}, {.anchor = {{0, 0.5F}}}).
    template <typename T>
    T& put(const Ref<T>& child, Vec2 position, const Placing& how = {}) {
        if (how.anchor)
            child->setAnchor(*how.anchor);
        child->setPosition(position);
        addChild(child, how.z, how.tag);
        return *child;
    }
    void removeFromParent(); // for good: its actions, touches and call-backs end
    Ref<Node> detach();      // takes it out to be used again
    void removeChild(const Node* child);
    void removeChildByTag(int tag);
    void removeAllChildren();
    Node* parent() const { return parent_; }
    const std::vector<Ref<Node>>& children() const { return children_; }
    Node* childByTag(int tag) const;
    template <typename T>
    T* childByTag(int tag) const {
        return dynamic_cast<T*>(childByTag(tag));
    }
    bool isInside(const Node& ancestor) const; // also of itself

    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    int z() const { return z_; }
    void setZ(int z);

    // --- The place. Content size is unscaled and changes neither scale nor children.
    Vec2 position() const { return position_; }
    virtual void setPosition(Vec2 position);
    void setPosition(float x, float y) { setPosition({x, y}); }
    void setX(float x) { setPosition({x, position_.y}); }
    void setY(float y) { setPosition({position_.x, y}); }
    Vec2 anchor() const { return anchor_; }
    void setAnchor(Vec2 anchor); // a node placed by its corner is placed by its anchor from now on
    void setAnchor(float x, float y) { setAnchor({x, y}); }
    bool isPlacedByCorner() const { return byCorner_; }
    void setPlacedByCorner(bool byCorner); // the lower left one, while it scales about its anchor
    Size contentSize() const { return size_; }
    float width() const { return size_.width; }
    float height() const { return size_.height; }
    virtual void setContentSize(Size size);
    void setContentSize(float width, float height) { setContentSize(Size{width, height}); }
    float scale() const { return scaleX_; }
    float scaleX() const { return scaleX_; }
    float scaleY() const { return scaleY_; }
    void setScale(float scale);
    void setScaleX(float scale);
    void setScaleY(float scale);
    float rotation() const { return rotation_; } // degrees, clockwise
    void setRotation(float degrees);

    Transform toParent() const;
    Transform toScreen() const;
    Vec2 fromScreen(Vec2 point) const { return toScreen().inverse().apply(point); }
    Rect boxInParent() const; // the upright rectangle that its content size takes there
    Rect boxOnScreen() const;
    bool holds(Vec2 screenPoint) const; // whether the point lies in its content size

    // --- The look.
    bool isVisible() const { return visible_; }
    virtual void setVisible(bool visible) { visible_ = visible; }
    bool isShown() const; // it and all above it are visible
    uint8_t opacity() const { return opacity_; }
    virtual void setOpacity(uint8_t opacity) { opacity_ = opacity; }
    Color3 color() const { return color_; }
    virtual void setColor(Color3 color) { color_ = color; }
    void setCascadesOpacity(bool cascades) { cascades_ = cascades; } // its children fade with it

    // --- The three events, for the class and for whoever uses the node. Parents enter before their children, elder
    // siblings before younger; adding to a node that runs enters inside the call.
    bool isRunning() const { return running_; }
    void addEventHandler(std::function<void(NodeEvent)> handler);
    void onEnter(std::function<void()> handler);
    void onExit(std::function<void()> handler);
    void onClean(std::function<void()> handler);

    // --- Actions (action.h). A tag names one to be stopped.
    void runAction(ActionPtr action, int tag = NO_TAG);
    void stopAction(int tag);
    void stopAllActions(); // but its own one, which ends with the node
    bool hasAction(int tag) const;
    void delay(double seconds, std::function<void()> function); // one call, dropped when the node is removed first

    // --- Touches (touch.h).
    void setTouchHandler(TouchHandler handler, TouchRules rules = {});
    void setTouchEnabled(bool enabled) { touchEnabled_ = enabled; }
    bool isTouchEnabled() const { return touchEnabled_; }
    void setTouchPriority(int priority) { touchRules_.priority = priority; }
    virtual int touchPriority() const { return touchRules_.priority; }
    void setModal(bool modal) { modal_ = modal; } // nothing beneath it gets a touch
    bool isModal() const { return modal_; }
    void setButtonPriority(int priority) { buttonPriority_ = priority; } // buttons in it with a higher number take this

    // Sees every touch that begins inside its content size, claims none (lists and scroll areas).
    void setTouchWatcher(TouchHandler watcher);
    // What its children show and take ends at its content size.
    void setClips(bool clips) { clips_ = clips; }
    bool clips() const { return clips_; }

    // Draws the node and what is in it; the loop calls it for the running scene.
    void visit(Painter& painter, const Transform& outer, float outerOpacity);

    // --- The engine's own.
    void enterTree();
    void exitTree();
    void cleanTree();

  protected:
    Node() = default;
    ~Node() override;

    // Its own picture, under its children of z 0 and above, with drawnAt() and drawnColor().
    virtual void draw(Painter&) {}
    const Transform& drawnAt() const { return drawnAt_; }
    Color4 drawnColor() const {
        // NOLINTNEXTLINE(bugprone-incorrect-roundings): never below 0, and thousands of times in a frame
        return {color_.r, color_.g, color_.b, static_cast<uint8_t>(drawnOpacity_ * 255 + 0.5F)};
    }
    virtual void entered() {} // before the handlers of the same event
    virtual void exited() {}
    virtual void cleaned() {}

    void onLastRefGone() override;

  private:
    friend struct TouchRound;
    friend void stepActions(double seconds);

    void drawWithChildren(Painter& painter, float opacityOfChildren);
    Transform within(const Transform& outer) const; // how its units become those that outer leads to
    void tell(NodeEvent event);
    void endActions(bool ownToo);
    Ref<Node> takeOut(Node& child); // out of the list of children, told nothing

    // What drawing looks at stands first, close together.
    Transform drawnAt_;
    float drawnOpacity_ = 1;
    Vec2 position_;
    Vec2 anchor_;
    Size size_;
    float scaleX_ = 1;
    float scaleY_ = 1;
    float rotation_ = 0;
    int z_ = 0;
    std::vector<Ref<Node>> children_; // by z, then by arrival
    Color3 color_;
    uint8_t opacity_ = 255;
    bool visible_ = true;
    bool cascades_ = false;
    bool byCorner_ = false;
    bool running_ = false;
    bool wasInTree_ = false;
    bool cleaned_ = false;
    bool clips_ = false;
    bool modal_ = false;
    bool touchEnabled_ = true;
    int buttonPriority_ = std::numeric_limits<int>::max();
    int tag_ = NO_TAG;
    int actions_ = 0;
    uint64_t arrival_ = 0; // grows with each adding to a parent
    Node* parent_ = nullptr;
    TouchRules touchRules_;
    Callback<bool(const Touch&)> touchHandler_;
    Callback<bool(const Touch&)> watcher_;
    std::vector<Callback<void(NodeEvent)>> eventHandlers_;
};

} // namespace engine
