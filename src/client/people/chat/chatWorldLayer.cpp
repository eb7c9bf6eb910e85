#include "client/people/chat/chatWorldLayer.h"

#include "base/kit/readWhile.h"
#include "client/people/chat/playerInputDisplay.h"
#include "engine/app.h"

namespace chatWorldLayer {

namespace {

constexpr int STRIP = 9990435;
constexpr float TEXT_WIDTH = 380;
const Vec2 FIRST_LINE{53.5F, 5}; // right of the button, which covers the strip's end
constexpr float GAP = 5;
constexpr size_t SHOWN_LINES = 4;

Weak<Node> strip;
Weak<Node> lines;
Weak<Node> opener;   // the chat's button
bool isHeld = false; // a finger is on the lines: they stay, or its tap would go with them

Vec2 resting() { return {FSS(32), FSY(5)}; }

void slide(Node& node, float y) {
    constexpr double SECONDS = 0.5;
    node.stopAllActions();
    node.runAction(act::moveTo(SECONDS, {node.position().x, y}));
}

} // namespace

void createScene(engine::Scene& scene) {
    chatScene::markUnread(); // the former scene's button has gone with its mark

    auto background = engine::Sprite::create("ui/chat/world_chat_back.png");
    background->setAnchor(0, 0);
    background->setScale(FSS());
    background->setPosition(resting());
    scene.addChild(background, 0, STRIP);
    strip = background;
    askWhile(*background, chatScene::requestOffLineTalk);

    auto content = Node::create();
    content->setPosition(2, 2);
    content->setContentSize(background->width() - 4, background->height() - 4);
    content->setClips(true);
    isHeld = false;
    content->setTouchWatcher([](const engine::Touch& touch) {
        isHeld = touch.phase == engine::Touch::Began || touch.phase == engine::Touch::Moved;
        if (!isHeld)
            engine::post(updateContent); // once the line has heard of the release
        return true;
    });
    background->addChild(content);
    lines = content;
    updateContent();
}

void updateContent() {
    if (!lines || isHeld)
        return;
    lines->removeAllChildren();
    const auto& said = chatScene::_pubTalkContainer;
    Vec2 at = FIRST_LINE;
    for (size_t i = 0; i < std::min(said.size(), SHOWN_LINES); ++i) { // the newest one lowest
        const chatScene::Line& line = said[said.size() - 1 - i];
        auto row = line._type == chatScene::Notice
                       ? playerInputDisplay::createNotice(line, TEXT_WIDTH)
                       : playerInputDisplay::createWorldChatMultiLineLabel(line, TEXT_WIDTH, true);
        if (i > 0 && at.y + row->height() > lines->height())
            break; // it would show in part
        row->setAnchor(0, 0);
        row->setPosition(at);
        at.y += row->height() + GAP;
        lines->addChild(row);
    }
}

void setButton(Node& opensTheChat) { opener = &opensTheChat; }
Node* button() { return opener.get(); }

void setVisible(bool visible) {
    constexpr float AWAY = 240;
    const float y = FSY(5) - (visible ? 0 : FSS(AWAY));
    if (strip)
        slide(*strip, y);
    if (opener)
        slide(*opener, y);
}

} // namespace chatWorldLayer
