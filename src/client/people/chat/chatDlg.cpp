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
    panel().put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, {linesBox.width, linesBox.height}),
                {linesBox.x, linesBox.y}, {.anchor = {{0, 0}}});
    chatBoxList_ = native::ZQList::create({linesBox.width - 2 * PADDING, linesBox.height - 2 * PADDING});
    panel().put(chatBoxList_, {linesBox.x + PADDING, linesBox.y + PADDING}, {.anchor = {{0, 0}}});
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

void chatDlg::addLine(const Ref<Node>& row) {
    const bool showsEnd = chatBoxList_->offset().y >= 0 && !chatBoxList_->isMoving();
    if (showsEnd && chatBoxList_->getContainer().children().size() >= MOST_ROWS)
        return refreshContent();
    auto place = Node::create();
    place->setContentSize(row->width(), row->height() + ROW_GAP);
    place->put(row, {0, 0}, {.anchor = {{0, 0}}});
    chatBoxList_->addChild(place);
}

void chatDlg::removeLines() { chatBoxList_->getContainer().removeAllChildren(); }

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
    if (say(typed))
        editFrame_->setText("");
}
