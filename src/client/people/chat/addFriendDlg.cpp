#include "client/people/chat/addFriendDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "client/people/chat/chatScene.h"
#include "engine/editBox.h"

namespace addFriendDlg {

namespace {

class Dialog : public ModalWindow {
  public:
    Dialog()
        : ModalWindow({.size = {560, 320}, .closeImage = ""}) {
        constexpr int NAME_LENGTH = 15;
        constexpr float MIDDLE = 280, ROOM = 500;
        putLine(panel(), text("Friend_InputNameToAdd"), {MIDDLE, 262}, ROOM, FONT_SMM_SIZE);
        putLine(panel(), text("Friend_Example"), {MIDDLE, 226}, ROOM, FONT_SMM_SIZE, ccLGRAY);
        editFrame_->setMaxLength(NAME_LENGTH);
        panel().put(editFrame_, {MIDDLE, 166}, {.anchor = {{0.5F, 0.5F}}});
        addButton(text("Friend_add"), MIDDLE - 110, [this] { confirm(); });
        addButton(text("Common_close"), MIDDLE + 110, [this] { ModalWindow::close(); });
        chatScene::setTextInputState(false);
        onClose([] { chatScene::setTextInputState(true); });
    }

  private:
    void addButton(const std::string& caption, float x, std::function<void()> act) {
        auto button = LButton::create("ui/common/invite_upSkin.png",
                                      {.down = "ui/common/invite_downSkin.png", .caption = caption});
        button->setTapHandler(std::move(act));
        panel().put(button, {x - button->width() / 2, 40});
    }
    void confirm() {
        const std::string name = editFrame_->name();
        if (name.empty())
            return showMessage(text("Friend_noText"));
        chatScene::setRequestAddFriend(true);
        chatScene::requestAddFriend(name);
    }

    Ref<engine::EditBox> editFrame_ = engine::EditBox::create({400, 54}, "ui/common/textInput_background.png");
};

Weak<Dialog> shown;

} // namespace

void open() { shown = openWindow<Dialog>(); }

void close() {
    if (shown)
        shown->ModalWindow::close();
}

} // namespace addFriendDlg
