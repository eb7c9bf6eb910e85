// The chat screen: one of its two sides at a time.
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "client/chat/addFriendDlg.h"
#include "client/chat/chatScene.h"
#include "client/chat/priChatDlg.h"
#include "client/chat/pubChatDlg.h"
#include "client/player/ScenePlayerManager.h"

namespace chatScene {

namespace {

Weak<chatDlg> shown;

priChatDlg* privateSide() { return dynamic_cast<priChatDlg*>(shown.get()); }

template <typename Dialog>
void open() {
    popScene();
    setNetCallBack(true);
    shown = openWindow<Dialog>();
}

} // namespace

void openPublic() { open<pubChatDlg>(); }

void openPrivate() {
    if (newFunction::judgePlayerFunction(GEnum::EFunctionId::FindFriendID_11))
        openFriend();
    else
        showMessage(text("Friend_disable"));
}

void openFriend() {
    unmark();
    open<priChatDlg>();
}

void pushScene() {
    ScenePlayerManager::stopMoving();
    unmark() ? open<priChatDlg>() : open<pubChatDlg>();
}

void popScene() {
    addFriendDlg::close();
    if (shown)
        shown->close();
    shown = nullptr;
}

bool isOpen() { return static_cast<bool>(shown); }

void setTextInputState(bool visible) {
    if (shown)
        shown->setTextInputState(visible);
}

bool isPrivateOpen() { return privateSide() != nullptr; }
bool isTalkingTo(int64_t friendId) { return isPrivateOpen() && privateSide()->isWith(friendId); }
void addContent() { shown->addContent(); }
void refreshContent() { shown->refreshContent(); }
void refreshFriendList() { privateSide()->refreshFriendList(); }
void shakeHead() { privateSide()->shakeHead(); }
void rightShowTalkFriendSprite(int64_t level) { privateSide()->showLevel(level); }

} // namespace chatScene
