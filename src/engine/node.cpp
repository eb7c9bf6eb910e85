#include "engine/node.h"

#include "engine/painter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

namespace {
uint64_t arrivals = 0;
}

Ref<Node> Node::create() {
    struct Plain : Node {};
    return make<Plain>();
}

Node::~Node() = default;

void Node::onLastRefGone() {
    if (wasInTree_ && !cleaned_)
        cleanTree();
    endActions(true);
    auto children = std::exchange(children_, {});
    for (auto& child : children)
        child->parent_ = nullptr;
}

// --- The tree

void Node::addChild(Ref<Node> child, int z, int tag) {
    if (!child || isInside(*child))
        throw std::logic_error("a node can hold neither nothing nor itself");
    if (child->cleaned_)
        log("a node that was removed for good is added again; detach() keeps one for that");
    if (child->parent_)
        child->detach();
    Node& added = *child;
    added.parent_ = this;
    added.z_ = z;
    if (tag != NO_TAG)
        added.tag_ = tag;
    added.arrival_ = ++arrivals;
    auto place = children_.end();
    while (place != children_.begin() && (*std::prev(place))->z_ > z)
        --place;
    children_.insert(place, std::move(child));
    if (running_)
        Ref<Node>(&added)->enterTree();
}

Ref<Node> Node::takeOut(Node& child) {
    auto at = std::find_if(children_.begin(), children_.end(), [&](const Ref<Node>& c) { return c.get() == &child; });
    if (at == children_.end())
        return nullptr;
    Ref<Node> taken = std::move(*at);
    children_.erase(at);
    taken->parent_ = nullptr;
    return taken;
}

Ref<Node> Node::detach() {
    Ref<Node> self(this);
    if (!parent_)
        return self;
    exitTree();
    if (parent_) // an exit handler may have taken it out already
        parent_->takeOut(*this);
    return self;
}

void Node::removeFromParent() {
    if (!parent_)
        return;
    Ref<Node> self = detach();
    if (!parent_)
        cleanTree();
}

void Node::removeChild(const Node* child) {
    if (child && child->parent_ == this)
        const_cast<Node*>(child)->removeFromParent();
}

void Node::removeChildByTag(int tag) { removeChild(childByTag(tag)); }

void Node::removeAllChildren() {
    for (auto& child : std::vector<Ref<Node>>(children_))
        removeChild(child.get());
}

Node* Node::childByTag(int tag) const {
    for (auto& child : children_)
        if (child->tag_ == tag)
            return child.get();
    return nullptr;
}

bool Node::isInside(const Node& ancestor) const {
    for (const Node* node = this; node; node = node->parent_)
        if (node == &ancestor)
            return true;
    return false;
}

void Node::setZ(int z) {
    if (!parent_ || z_ == z) {
        z_ = z;
        return;
    }
    auto& siblings = parent_->children_;
    auto at = std::find_if(siblings.begin(), siblings.end(), [&](const Ref<Node>& c) { return c.get() == this; });
    Ref<Node> self = std::move(*at);
    siblings.erase(at);
    z_ = z;
    arrival_ = ++arrivals;
    auto place = std::find_if(siblings.begin(), siblings.end(), [&](const Ref<Node>& c) { return c->z_ > z; });
    siblings.insert(place, std::move(self));
}

// --- The three events

void Node::tell(NodeEvent event) {
    guarded("node event", [&] {
        event == NodeEvent::Enter ? entered() : event == NodeEvent::Exit ? exited() : cleaned();
    });
    if (eventHandlers_.empty())
        return;
    for (auto& handler : std::vector<Callback<void(NodeEvent)>>(eventHandlers_))
        handler.call("node event", event);
}

namespace {
// The children as they came, whatever their z: elder siblings first.
template <typename Arrival>
std::vector<Ref<Node>> byAge(const std::vector<Ref<Node>>& children, Arrival arrival) {
    std::vector<Ref<Node>> sorted(children);
    std::sort(sorted.begin(), sorted.end(), [&](auto& a, auto& b) { return arrival(*a) < arrival(*b); });
    return sorted;
}
} // namespace

void Node::enterTree() {
    if (running_)
        return;
    Ref<Node> self(this);
    running_ = wasInTree_ = true;
    tell(NodeEvent::Enter);
    if (children_.empty())
        return;
    for (auto& child : byAge(children_, [](const Node& n) { return n.arrival_; }))
        if (running_ && child->parent_ == this)
            child->enterTree();
}

void Node::exitTree() {
    if (!running_)
        return;
    Ref<Node> self(this);
    running_ = false;
    tell(NodeEvent::Exit);
    if (children_.empty())
        return;
    for (auto& child : byAge(children_, [](const Node& n) { return n.arrival_; }))
        if (!running_ && child->parent_ == this)
            child->exitTree();
}

void Node::cleanTree() {
    if (std::exchange(cleaned_, true))
        return;
    Ref<Node> self(this);
    exitTree(); // where an exit handler above removed it all in the middle of the walk
    tell(NodeEvent::Clean);
    endActions(true);
    // What the call-backs hold goes with them, the node itself included.
    touchHandler_ = nullptr;
    watcher_ = nullptr;
    eventHandlers_.clear();
    for (auto& child : std::vector<Ref<Node>>(children_))
        child->cleanTree();
}

void Node::addEventHandler(std::function<void(NodeEvent)> handler) { eventHandlers_.emplace_back(std::move(handler)); }

namespace {
std::function<void(NodeEvent)> only(NodeEvent wanted, std::function<void()> handler) {
    return [wanted, handler = std::move(handler)](NodeEvent event) {
        if (event == wanted)
            handler();
    };
}
} // namespace

void Node::onEnter(std::function<void()> handler) { addEventHandler(only(NodeEvent::Enter, std::move(handler))); }
void Node::onExit(std::function<void()> handler) { addEventHandler(only(NodeEvent::Exit, std::move(handler))); }
void Node::onClean(std::function<void()> handler) { addEventHandler(only(NodeEvent::Clean, std::move(handler))); }

void Node::delay(double seconds, std::function<void()> function) {
    runAction(act::sequence(act::delay(seconds), act::call(std::move(function))));
}

void Node::setTouchHandler(TouchHandler handler, TouchRules rules) {
    touchHandler_ = std::move(handler);
    touchRules_ = rules;
}

void Node::setTouchWatcher(TouchHandler watcher) { watcher_ = std::move(watcher); }

// --- The place

void Node::setPosition(Vec2 position) { position_ = position; }

void Node::setAnchor(Vec2 anchor) {
    anchor_ = anchor;
    byCorner_ = false;
}

void Node::setPlacedByCorner(bool byCorner) { byCorner_ = byCorner; }
void Node::setContentSize(Size size) { size_ = size; }
void Node::setScale(float scale) { scaleX_ = scaleY_ = scale; }
void Node::setScaleX(float scale) { scaleX_ = scale; }
void Node::setScaleY(float scale) { scaleY_ = scale; }
void Node::setRotation(float degrees) { rotation_ = degrees; }

// Most nodes are not turned, and then a few products do. The frame spends its time here.
inline Transform Node::within(const Transform& outer) const {
    const Vec2 pivot{anchor_.x * size_.width, anchor_.y * size_.height};
    const Vec2 place = byCorner_ ? position_ + pivot : position_;
    if (rotation_ == 0) {
        const Vec2 corner = outer.apply({place.x - scaleX_ * pivot.x, place.y - scaleY_ * pivot.y});
        return {outer.a * scaleX_, outer.b * scaleX_, outer.c * scaleY_, outer.d * scaleY_, corner.x, corner.y};
    }
    const float angle = -rotation_ * std::numbers::pi_v<float> / 180, cosine = std::cos(angle), sine = std::sin(angle);
    Transform turned{cosine * scaleX_, sine * scaleX_, -sine * scaleY_, cosine * scaleY_, 0, 0};
    const Vec2 corner = place - turned.apply(pivot);
    turned.tx = corner.x;
    turned.ty = corner.y;
    return turned.then(outer);
}

Transform Node::toParent() const { return within({}); }

Transform Node::toScreen() const {
    Transform t = toParent();
    for (const Node* node = parent_; node; node = node->parent_)
        t = t.then(node->toParent());
    return t;
}

Rect Node::boxInParent() const { return toParent().boundsOf({0, 0, size_.width, size_.height}); }
Rect Node::boxOnScreen() const { return toScreen().boundsOf({0, 0, size_.width, size_.height}); }
bool Node::holds(Vec2 screenPoint) const {
    return Rect{0, 0, size_.width, size_.height}.contains(fromScreen(screenPoint));
}

bool Node::isShown() const {
    for (const Node* node = this; node; node = node->parent_)
        if (!node->visible_)
            return false;
    return true;
}

void Node::visit(Painter& painter, const Transform& outer, float outerOpacity) {
    if (!visible_)
        return;
    drawnAt_ = within(outer);
    drawnOpacity_ = outerOpacity * (static_cast<float>(opacity_) * (1.0F / 255));
    if (children_.empty() && !clips_) // most of them, and without loops and clips this costs less
        draw(painter);
    else
        drawWithChildren(painter, cascades_ ? drawnOpacity_ : outerOpacity);
}

void Node::drawWithChildren(Painter& painter, float opacity) {
    if (clips_) {
        const Rect box = drawnAt_.boundsOf({0, 0, size_.width, size_.height});
        if (painter.clipsAway(box))
            return;
        painter.pushClip(box);
    }
    auto child = children_.begin();
    for (; child != children_.end() && (*child)->z_ < 0; ++child)
        child->get()->visit(painter, drawnAt_, opacity);
    draw(painter);
    for (; child != children_.end(); ++child)
        child->get()->visit(painter, drawnAt_, opacity);
    if (clips_)
        painter.popClip();
}

} // namespace engine
