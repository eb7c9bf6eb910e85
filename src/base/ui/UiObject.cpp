#include "base/ui/UiObject.h"

void placeByCode(Node& child, Size parent, std::string_view place) {
    auto share = [&](size_t letter, char low, char high) {
        char code = letter < place.size() ? place[letter] : '\0';
        return code == low ? 0.0F : code == high ? 1.0F : 0.5F;
    };
    Vec2 anchor{share(0, 'l', 'r'), share(1, 'b', 't')};
    child.setAnchor(anchor);
    child.setPosition(anchor.x * parent.width, anchor.y * parent.height);
}

void UiObject::updateBindings() const {
    for (auto& [name, set] : bindings_)
        set.call("binding " + name);
}
