// What the nodes of the Ui family have in common: children that are placed by a code of two letters, and values that
// are fetched again on update().
//
//     panel->addChild(label, 1, 0, "rt");    at the right (l c r), at the top (t m b)
#pragma once

#include "base/lib/Common.h"

#include <map>
#include <string_view>

// Anchors a child at one of nine places of a parent of that size.
void placeByCode(Node& child, Size parent, std::string_view place);

class UiObject {
  public:
    // A value under a name ("String"), replacing the one it had; update() sets it again.
    void setBinding(const std::string& name, std::function<void()> set) { bindings_[name] = std::move(set); }
    void updateBindings() const;

  protected:
    ~UiObject() = default;

  private:
    std::map<std::string, engine::Callback<void()>> bindings_;
};

template <typename Body = Node>
class UiObjectOf : public Body, public UiObject {
  public:
    void addChild(const Ref<Node>& child, int z = 1, int tag = Node::NO_TAG, std::string_view place = "") {
        Body::addChild(child, z, tag);
        if (!place.empty())
            placeByCode(*child, this->contentSize(), place);
    }
    void nearto(const Node& other, Vec2 offset = {}); // into the same parent, placed as the other one, so far away
    void update(bool deep = false);
};

// All of one class in a node, depth first.
template <typename Type>
std::vector<Type*> getAllChildrenByType(const Node& node) {
    std::vector<Type*> found;
    for (auto& child : node.children()) {
        if (auto* match = dynamic_cast<Type*>(child.get()))
            found.push_back(match);
        auto below = getAllChildrenByType<Type>(*child);
        found.insert(found.end(), below.begin(), below.end());
    }
    return found;
}

template <typename Body>
void UiObjectOf<Body>::nearto(const Node& other, Vec2 offset) {
    this->setAnchor(other.anchor());
    this->setPosition(other.position() + offset);
    other.parent()->addChild(Ref<Node>(this), 1);
}

template <typename Body>
void UiObjectOf<Body>::update(bool deep) {
    updateBindings();
    if (deep)
        for (UiObject* child : getAllChildrenByType<UiObject>(*this))
            child->updateBindings();
}
