#include "client/people/playerView/selectTip.h"

#include "base/UiFrame/LPopMenu.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/keepOnScreen.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/people/chat/chatScene.h"
#include "client/people/playerView/PlayerPopupMenu.h"
#include "engine/scene.h"
#include "native/ZQPopupLayer.h"

#include <limits>

namespace selectTip {

namespace {

Weak<Node> shown;

std::string withoutMarker(std::string name) { // that game masters have
    const std::string MARKER = "[GM]";
    for (size_t at = name.find(MARKER); at != std::string::npos; at = name.find(MARKER))
        name.erase(at, MARKER.size());
    return name;
}

} // namespace

void createTip(engine::Node& anchor, int64_t playerId, const std::string& playerName, std::function<void()> before,
               bool runsBeforeLook) {
    enum Row { LOOK, CHAT, ADD };
    if (playerId == playerInfo::getPlayerID() || rolePackLayer::isOpen())
        return;
    closeTip();
    const bool isFriend = chatScene::isGoodFriend(playerId);
    auto menu = LPopMenu::create(
        {{text("Common_seeOther"), LOOK},
         isFriend ? LPopMenu::Row{text("Common_sendPri"), CHAT} : LPopMenu::Row{text("friendaddwindowtitle"), ADD}});
    menu->setCloseCallBack(closeTip);
    menu->onMenuTap = [=, name = Weak<Node>(&anchor)](int row) {
        closeTip();
        if (before && name && (row == CHAT || (row == LOOK && runsBeforeLook)))
            before();
        if (row == LOOK)
            PlayerPopupMenu::lookInfo(playerId);
        else if (row == CHAT)
            sendPrivateChat(playerId);
        else
            addFriend(playerName);
    };

    auto popup = native::ZQPopupLayer::create();
    popup->addChild(menu);
    menu->setScale(FS());
    menu->show();
    menu->setPosition(anchor.toScreen().apply({0, 0}));
    keepOnScreen(*menu);
    engine::runningScene()->addChild(popup, std::numeric_limits<int>::max());
    popup->check();
    shown = popup;
}

void closeTip() {
    if (shown)
        shown->removeFromParent();
}

void sendPrivateChat(int64_t playerId) {
    chatScene::popScene();
    chatScene::setSelectedPlayerId(playerId);
    chatScene::openFriend();
}

void addFriend(const std::string& name) {
    chatScene::setRequestAddFriend(true);
    chatScene::requestAddFriend(withoutMarker(name));
}

} // namespace selectTip
