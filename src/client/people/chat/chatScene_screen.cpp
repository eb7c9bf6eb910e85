// The chat screen: one of its two sides at a time.
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/people/chat/addFriendDlg.h"
#include "client/people/chat/chatScene.h"
#include "client/people/chat/priChatDlg.h"
#include "client/people/chat/pubChatDlg.h"

namespace chatScene {

namespace {

Weak<chatDlg> shown;

priChatDlg* privateSide() { return dynamic_cast<priChatDlg*>(shown.get()); }

template <typename Dialog>
void open() {
    popScene();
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
