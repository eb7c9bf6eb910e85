// The chat screen.
#include "base/unbuilt.h"
#include "client/chat/chatScene.h"

namespace chatScene {

void pushScene() { unbuilt("chatScene.pushScene"); }
void popScene() { unbuilt("chatScene.popScene"); }
void openFriend() { unbuilt("chatScene.openFriend"); }
bool isOpen() { return unbuilt<bool>("chatScene.isOpen"); }
bool isPrivateOpen() { return unbuilt<bool>("chatScene.isPrivateOpen"); }
void addContent() { unbuilt("chatScene.addContent"); }
void refreshFriendList() { unbuilt("chatScene.refreshFriendList"); }
void refreshContent() { unbuilt("chatScene.refreshContent"); }
void shakeHead() { unbuilt("chatScene.shakeHead"); }
void closeAddFriendDlg() { unbuilt("chatScene.closeAddFriendDlg"); }
void setUpdateFriendList(bool) { unbuilt("chatScene.setUpdateFriendList"); }
void setPublicTabReady(bool) { unbuilt("chatScene.setPublicTabReady"); }
void rightShowTalkFriendSprite(const Friend&, int64_t) { unbuilt("chatScene.rightShowTalkFriendSprite"); }

} // namespace chatScene
