#include "base/kit/tip.h"

#include "base/kit/keepOnScreen.h"

namespace {

constexpr int TOP = 2147483647;
constexpr int PRIORITY = -129;
constexpr float BUTTON_ROOM = 30, BUTTON_Y = 15, RAISED = 36;

std::vector<Weak<Node>> tips; // one for each scene at most

// The middle of a box below a point and beside it, or over it and on the other side where the screen ends.
Vec2 besidePoint(Vec2 corner, Size box, bool isRight) {
    bool fitsLeft = corner.x >= box.width, fitsRight = corner.x + box.width <= winSize.width;
    float side = isRight ? (fitsRight ? 1.0F : -1.0F) : (fitsLeft ? -1.0F : 1.0F);
    float height = corner.y < box.height ? 1.0F : -1.0F;
    return {corner.x + side * box.width / 2, corner.y + height * box.height / 2};
}

void endWith(Node& owner, Node& tip) {
    auto end = Node::create();
    end->onClean([tip = Weak<Node>(&tip)] {
        if (tip)
            tip->removeFromParent();
    });
    tip.onClean([end = Weak<Node>(end)] {
        if (end)
            end->removeFromParent();
    });
    owner.addChild(end);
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

    float foot = look.button ? BUTTON_ROOM : 0;
    Size text{content->width() + look.margin.width, content->height() + look.margin.height};
    Size box{text.width, text.height + foot};
    auto frame = engine::NineSlice::create(look.frame, {20, 20, 24, 24}, box);
    frame->setScale(std::min({FS(), winSize.width / box.width, winSize.height / box.height}));
    Size shown = box * frame->scale();
    frame->setPosition(!look.point   ? Vec2{winSize.width / 2, winSize.height / 2}
                       : look.isOver ? *look.point + Vec2{0, shown.height / 2}
                                     : besidePoint(*look.point, shown, look.isRight));
    frame->setButtonPriority(PRIORITY);
    frame->put(content, {text.width / 2, text.height / 2 + (look.button ? RAISED : 0)}, {.anchor = {{0.5F, 0.5F}}});
    if (look.button)
        frame->put(look.button, {(box.width - look.button->width()) / 2, BUTTON_Y}, {.anchor = {{0, 0}}});
    frame->setTouchHandler(
        [frame = frame.get(), holds = look.holdsTaps](const engine::Touch& touch) {
            const bool isOnIt = frame->holds(touch.point);
            if (isOnIt && !holds && touch.phase == engine::Touch::Ended)
                closeTip();
            return isOnIt;
        },
        {.priority = PRIORITY});
    tip->addChild(frame);
    keepOnScreen(*frame);
    tips.emplace_back(tip);
    engine::runningScene()->addChild(tip, TOP);
    if (look.owner)
        endWith(*look.owner, *tip);
}

void openTip(const std::string& heading, const std::string& said, Node& tapped, TipLook look) {
    constexpr float LEAST = 200, MOST = 260, GAP = 8;
    constexpr Color3 HEADING{255, 192, 0}, SAID{253, 92, 4};
    auto content = Node::create();
    auto description =
        engine::Label::create(said, {.font = FONT_NAME, .size = FONT_SMM_SIZE}, {MOST, 0}, engine::Align::Left);
    description->setColor(SAID);
    auto title = engine::Label::create(heading, FONT_NAME, FONT_SM_SIZE);
    title->setColor(HEADING);
    float width = std::max({LEAST, title->width(), description->width()});
    content->put(description, {0, 0}, {.anchor = {{0, 0}}});
    float height = description->height();
    if (!heading.empty()) {
        content->put(title, {0, height + GAP}, {.anchor = {{0, 0}}});
        height += GAP + title->height();
    }
    content->setContentSize(width, height);
    look.point = tapped.toScreen().apply({look.isOver ? tapped.width() / 2 : 0, tapped.height()});
    openTip(content, look);
}

void closeTip() {
    for (auto& tip : std::exchange(tips, {})) {
        if (tip && tip->parent() == engine::runningScene()) {
            tip->removeFromParent();
            engine::touches::screenChanged();
        } else if (tip) {
            tips.push_back(tip);
        }
    }
}
