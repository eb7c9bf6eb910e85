#include "client/people/chat/chatDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/UtilityFunction.h"
#include "base/globals.h"
#include "base/lib/ControlHelper.h"
#include "base/ui/VxTabBar.h"
#include "client/people/chat/chatScene.h"

#include <algorithm>

namespace {
constexpr float PADDING = 10, ROW_GAP = 6;
constexpr size_t MOST_ROWS = 100; // a view that stays open begins anew then, unless somebody reads older lines
} // namespace

chatDlg::chatDlg(Side side, Rect linesBox)
    : ModalWindow({.title = text("Chat_title"), .frame = "ui/common/bg2.png", .size = {}}) {
    ControlHelper::addPopFunc(*this, chatScene::popScene);
    addTabs(side);
    addInput();
    addList(linesBox);
}

void chatDlg::addTabs(Side side) {
    constexpr Vec2 PLACE{MARGIN, 592};
    auto tabs = VxTabBar::create("common/tongyong_1020.png", "common/tongyong_1023.png", "",
                                 {text("Chat_public"), text("Chat_private")}, FONT_NAME, FONT_SMM_SIZE);
    tabs->selectItem(side);
    tabs->setCallbackFun([side](int tab) {
        if (tab != side)
            tab == Public ? chatScene::openPublic() : chatScene::openPrivate();
        return false;
    });
    panel().put(tabs, PLACE);
}

// --- Lines

void chatDlg::addList(Rect box) {
    auto ground = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, {box.width, box.height});
    ground->setTouchWatcher([this](const engine::Touch& touch) {
        isHeld_ = touch.phase == engine::Touch::Began || touch.phase == engine::Touch::Moved;
        if (!isHeld_)
            panel().delay(0, [this] { addWaiting(); }); // once the link has heard of the release
        return true;
    });
    panel().put(ground, {box.x, box.y}, {.anchor = {{0, 0}}});
    chatBoxList_ = native::ZQList::create({box.width - 2 * PADDING, box.height - 2 * PADDING});
    ground->put(chatBoxList_, {PADDING, PADDING}, {.anchor = {{0, 0}}});
}

void chatDlg::addWaiting() {
    while (!isHeld_ && !waiting_.empty()) {
        const Ref<Node> row = waiting_.front();
        waiting_.pop_front();
        addLine(row);
    }
}

void chatDlg::addLine(const Ref<Node>& row) {
    if (isHeld_)
        return waiting_.push_back(row);
    const bool showsEnd = chatBoxList_->offset().y >= 0 && !chatBoxList_->isMoving();
    if (showsEnd && chatBoxList_->getContainer().children().size() >= MOST_ROWS)
        return refreshContent();
    auto place = Node::create();
    place->setContentSize(row->width(), row->height() + ROW_GAP);
    place->put(row, {0, 0}, {.anchor = {{0, 0}}});
    chatBoxList_->addChild(place);
}

void chatDlg::removeLines() {
    chatBoxList_->getContainer().removeAllChildren();
    chatBoxList_->setOffset({0, 0}); // the next ones are shown from their end
    isHeld_ = false;                 // what the finger was on has gone
    waiting_.clear();
}

// --- Writing

void chatDlg::addInput() {
    auto button = LButton::create("ui/common/invite_upSkin.png",
                                  {.down = "ui/common/invite_downSkin.png", .caption = text("Chat_send")});
    button->setTapHandler([this] { send(); });
    panel().put(button, {DIALOG.width - MARGIN - button->width(), MARGIN});
    editFrame_ = engine::EditBox::create({DIALOG.width - 2 * MARGIN - button->width() - PADDING, button->height()},
                                         "ui/common/textInput_background.png");
    panel().put(editFrame_, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
}

void chatDlg::send() {
    std::string typed = UtilityFunction::filterChat(editFrame_->text());
    if (typed.empty())
        return showMessage(text("Friend_noText"));
    if (!canSay())
        return;
    std::ranges::replace(typed, '\t', ' ');
    if (say(typed)) {
        editFrame_->setText("");
        chatBoxList_->setOffset({0, 0}); // his own line is the last one
    }
}
