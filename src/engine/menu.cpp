#include "engine/menu.h"

#include "engine/app.h"

#include <algorithm>

namespace engine {

Ref<MenuItem> MenuItem::create(const Ref<Node>& normal, const Ref<Node>& selected, const Ref<Node>& disabled) {
    auto item = make<MenuItem>();
    item->setNormal(normal);
    item->setSelected(selected);
    item->setDisabled(disabled);
    return item;
}

Ref<MenuItem> MenuItem::ofPictures(const std::string& normal, const std::string& selected,
                                   const std::string& disabled) {
    auto picture = [](const std::string& file) { return file.empty() ? nullptr : Ref<Node>(Sprite::create(file)); };
    return create(picture(normal), picture(selected), picture(disabled));
}

Ref<MenuItem> MenuItem::ofLabel(const Ref<Label>& label) {
    auto item = create(label);
    item->grows_ = true;
    return item;
}

Ref<MenuItem> MenuItem::area(Size size) {
    auto item = make<MenuItem>();
    item->setContentSize(size);
    return item;
}

MenuItem::MenuItem() {
    setAnchor(0.5F, 0.5F);
    setCascadesOpacity(true);
    setTouchHandler([this](const Touch& touch) { return onTouch(touch); }, {.priority = MENU_PRIORITY, .isTap = true});
}

void MenuItem::setFace(int index, const Ref<Node>& face) {
    if (faces_[index] && faces_[index]->parent() == this)
        faces_[index]->removeFromParent();
    faces_[index] = face;
    if (face) {
        face->setAnchor(0, 0);
        addChild(face);
    }
    showFace();
}

void MenuItem::setNormal(const Ref<Node>& face) {
    if (face)
        setContentSize(Size{face->width() * face->scaleX(), face->height() * face->scaleY()});
    setFace(0, face);
}
void MenuItem::setSelected(const Ref<Node>& face) { setFace(1, face); }
void MenuItem::setDisabled(const Ref<Node>& face) { setFace(2, face); }

void MenuItem::showFace() {
    int wanted = !enabled_ ? 2 : isSelected() ? 1 : 0;
    if (!faces_[wanted])
        wanted = 0;
    for (int i = 0; i < 3; ++i)
        if (faces_[i])
            faces_[i]->setVisible(faces_[i] == faces_[wanted]);
}

void MenuItem::onTap(std::function<void()> handler) { handler_ = std::move(handler); }

void MenuItem::tap() {
    if (enabled_)
        handler_.call("tap");
}

void MenuItem::setEnabled(bool enabled) {
    enabled_ = enabled;
    if (!enabled)
        press(chosen_, false);
    showFace();
}

void MenuItem::press(bool chosen, bool held) {
    bool was = isSelected();
    chosen_ = chosen;
    held_ = held;
    if (was == isSelected())
        return;
    if (grows_)
        setScale(was ? scale() / 1.1F : scale() * 1.1F);
    showFace();
}

bool MenuItem::touchAreaHolds(Vec2 screenPoint) const {
    Rect area = touchArea_.value_or(Rect{0, 0, width(), height()});
    return area.grownBy(growth_.width, growth_.height).contains(fromScreen(screenPoint));
}

int MenuItem::touchPriority() const {
    auto* menu = dynamic_cast<Menu*>(parent());
    return menu ? menu->touchPriority() : Node::touchPriority();
}

bool MenuItem::onTouch(const Touch& touch) {
    auto* menu = dynamic_cast<Menu*>(parent());
    bool takes = enabled_ && (!menu || (menu->isEnabled() && menu->isTouchEnabled()));
    bool inside = takes && touch.phase != Touch::Cancelled && touchAreaHolds(touch.point);
    if (touch.phase == Touch::Began && !inside)
        return false;
    bool wasHeld = held_;
    press(chosen_, inside && touch.phase != Touch::Ended);
    if (touch.phase == Touch::Ended && inside && wasHeld)
        tap();
    return inside;
}

void MenuItem::exited() { press(chosen_, false); }
void MenuItem::cleaned() { handler_ = nullptr; }

Ref<ToggleItem> ToggleItem::create(std::vector<Ref<Node>> states) {
    auto item = make<ToggleItem>();
    item->states_ = std::move(states);
    item->setIndex(0);
    return item;
}

void ToggleItem::setIndex(int index) {
    if (index < 0 || index >= static_cast<int>(states_.size()))
        return;
    index_ = index;
    if (normal() && normal()->parent() == this)
        normal()->detach(); // it comes back
    setNormal(states_[index]);
}

void ToggleItem::tap() {
    if (isEnabled() && !states_.empty())
        setIndex((index_ + 1) % static_cast<int>(states_.size()));
    MenuItem::tap();
}

Ref<Menu> Menu::create(const std::vector<Ref<MenuItem>>& items) {
    auto menu = make<Menu>();
    for (auto& item : items)
        menu->addChild(item);
    return menu;
}

Menu::Menu() {
    setContentSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPlacedByCorner(true);
    setTouchPriority(MENU_PRIORITY);
}

void Menu::setEnabled(bool enabled) { enabled_ = enabled; }

void Menu::alignHorizontally(float space) {
    float whole = -space;
    for (auto& item : children())
        whole += item->width() * item->scaleX() + space;
    float x = -whole / 2;
    for (auto& item : children()) {
        float width = item->width() * item->scaleX();
        item->setPosition(x + width * item->anchor().x, 0);
        x += width + space;
    }
}

} // namespace engine
