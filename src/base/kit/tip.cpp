#include "base/kit/tip.h"

#include "base/kit/keepOnScreen.h"

namespace {

constexpr int TOP = 2147483647;
constexpr int PRIORITY = -129;
constexpr float BUTTON_ROOM = 30, BUTTON_Y = 15, RAISED = 36;

std::vector<Weak<Node>> tips; // one for each scene at most

// To the lower left of a point, unless it would cross the left or the lower edge of the screen there.
Vec2 besidePoint(Vec2 corner, Size box) {
    if (corner.x < box.width)
        corner.x += box.width;
    if (corner.y < box.height)
        corner.y += box.height;
    return {corner.x - box.width / 2, corner.y - box.height / 2};
}

} // namespace

void openTip(const Ref<Node>& content, const TipLook& look) {
    closeTip();
    auto tip = engine::Layer::create();
    tip->setTouchHandler(
        [](const engine::Touch&) {
            closeTip();
            return false;
        },
        {.priority = PRIORITY, .swallows = false});

    Size box{content->width() + look.margin.width, content->height() + look.margin.height};
    auto frame = engine::NineSlice::create(look.frame, {20, 20, 24, 24}, box);
    frame->setScale(FS());
    frame->setPosition(look.point ? besidePoint(*look.point, box * FS()) : Vec2{winSize.width / 2, winSize.height / 2});
    content->setAnchor(0.5F, 0.5F);
    content->setPosition(box.width / 2, box.height / 2);
    frame->addChild(content);
    if (look.button) {
        frame->setContentSize(box.width, box.height + BUTTON_ROOM);
        content->setY(content->position().y + RAISED);
        look.button->setAnchor(0, 0);
        look.button->setPosition((box.width - look.button->width()) / 2, BUTTON_Y);
        look.button->setTouchPriority(PRIORITY);
        frame->addChild(look.button);
    }
    tip->addChild(frame);
    keepOnScreen(*frame);
    tips.emplace_back(tip);
    engine::runningScene()->addChild(tip, TOP);
}

void closeTip() {
    for (auto& tip : std::exchange(tips, {})) {
        if (tip && tip->parent() == engine::runningScene())
            tip->removeFromParent();
        else if (tip)
            tips.push_back(tip);
    }
}
