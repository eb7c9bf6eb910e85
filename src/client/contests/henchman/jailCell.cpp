#include "client/contests/henchman/jailCell.h"

#include "base/kit/putLine.h"
#include "base/lib/libAnimation.h"

namespace {

constexpr float NAME = 34, FLOOR = 14; // the name under the door, and how high the floor lies behind it
constexpr float FIGURE = 1.2F;

Ref<engine::MenuItem> cellOf(const std::function<void(Node& door)>& fill) {
    auto door = engine::Sprite::create("ui/henchman/door.png");
    fill(*door);
    auto face = Node::create();
    face->setContentSize(door->width(), door->height() + NAME);
    face->put(door, {0, NAME}, {.anchor = {{0, 0}}});
    auto cell = engine::MenuItem::create(face);
    cell->setAnchor(0, 0);
    return cell;
}

void addFence(Node& door) {
    door.put(engine::Sprite::create("ui/henchman/fence.png"), {door.width() / 2, door.height() / 2}, {.z = 1});
}

} // namespace

Ref<engine::MenuItem> jailCell(JailCell state) {
    return cellOf([&](Node& door) {
        if (state == JailCell::Open)
            return;
        addFence(door);
        door.put(engine::Sprite::create("ui/henchman/lock.png"), {door.width() / 2, door.height() / 2}, {.z = 1});
    });
}

Ref<engine::MenuItem> jailCell(const henchmanData::Henchman& prisoner) {
    auto cell = cellOf([&](Node& door) {
        auto figure = libAnimation::createAvatar(prisoner.templateID);
        figure->setScale(FIGURE);
        door.put(figure, {door.width() / 2, FLOOR}, {.anchor = {{0.5F, 0}}});
        addFence(door);
    });
    putLine(*cell, prisoner.playerName, {cell->width() / 2, NAME / 2}, cell->width(), FONT_SMM_SIZE, ccLYELLOW);
    return cell;
}
