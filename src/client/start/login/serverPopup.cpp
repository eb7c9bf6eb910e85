#include "client/start/login/serverPopup.h"

#include "base/common/GEnum.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/net/NetPacketID.h"
#include "base/net/homeServer.h"
#include "base/ui/UiHyperLable.h"
#include "client/start/login/createRoleLayer.h"

namespace {

constexpr Vec2 BADGE_OUTSIDE{24, 13}; // beyond the button's corner, within its cell, so that the name stays free

Ref<native::ZQDataList> listOf(const std::vector<Ref<LButton>>& buttons, Size view, engine::ScrollDirection direction) {
    auto list = native::ZQDataList::create(view, SERVER_CELL, false);
    list->setDirection(direction);
    for (const Ref<LButton>& button : buttons) {
        auto item = native::ZQDataListItem::create();
        button->setPosition((SERVER_CELL.width - button->width()) / 2, (SERVER_CELL.height - button->height()) / 2);
        item->addChild(button);
        list->addDataItem(item);
    }
    list->reloadData();
    return list;
}

} // namespace

Ref<ModalWindow> openServerPopup(const WindowLook& look) {
    auto popup = ModalWindow::open(look);
    popup->addChild(engine::ColorLayer::create({10, 5, 2, 130}), -1);
    readWhile(*popup, NetPacketID::kServerChoosePacketID, serverChoice::onChosen);
    return popup;
}

void closeServerPopup(const Weak<ModalWindow>& popup, engine::Callback<void()>& onClose) {
    if (popup)
        popup->close();
    if (engine::runningScene()->tag() != GEnum::EScene::eLogin)
        homeServer::comeBack();                 // who plays goes on, if the phone's other account hasn't got in
    auto callBack = std::exchange(onClose, {}); // it may close the list again
    callBack.call("closing the server list");
    if (engine::runningScene()->tag() == GEnum::EScene::eCreateRole)
        engine::replaceScene(createRoleLayer::createScene());
}

void tellRefusedList(const serverChoice::Reply& reply, const Weak<ModalWindow>& popup,
                     engine::Callback<void()>& onClose, const std::function<void()>& onFail) {
    if (popup)
        closeServerPopup(popup, onClose);
    onFail();
    showMessage(text(reply.answer == serverChoice::Answer::WrongPassword ? "IDS_PASSWORD_ERROR" : "WEX_Login_Tip11"));
}

bool showSoonOpen(Node& panel, const std::vector<ServerInfo>& servers, Vec2 centre) {
    auto soon = std::find_if(servers.begin(), servers.end(), serverChoice::isToOpen);
    if (soon == servers.end())
        return false;
    auto mark = engine::Sprite::create("ui/areaSelection/soonOpen.png");
    auto line = HyperLable::create(
        format(text("IDS_SERVER_SOONOPEN"), plain(soon->serverName), getOsDate("%Y-%m-%d %H:%M:%S", soon->timestamp)),
        11);
    // The text is dark, so it stands on parchment.
    float gap = 14, width = mark->width() + line->width() + 3 * gap;
    auto strip = engine::NineSlice::create("ui/common/textInput_background.png", {24, 20, 24, 8}, {width, 52});
    strip->setPosition(centre);
    strip->setScale(std::min(1.0F, (panel.width() - 48) / width));
    mark->setPosition(gap + mark->width() / 2, 26);
    line->setAnchor(0, 0.5F);
    line->setPosition(2 * gap + mark->width(), 26);
    strip->addChild(mark);
    strip->addChild(line);
    panel.addChild(strip, 1);
    return true;
}

Ref<LButton> serverButton(const ServerInfo& server, const Picture& up, LButtonLook look, const std::string& badge) {
    look.caption = server.serverName;
    look.fontSize = FSX(11);
    auto button = LButton::create(up, look);
    if (!badge.empty()) {
        auto mark = engine::Sprite::create(badge);
        mark->setAnchor(1, 1);
        mark->setScale(0.8F);
        mark->setPosition(Vec2{button->width(), button->height()} + BADGE_OUTSIDE);
        button->addChild(mark, 5);
    }
    return button;
}

Ref<native::ZQDataList> serverList(const std::vector<Ref<LButton>>& buttons, Size view) {
    return listOf(buttons, view, engine::ScrollDirection::Vertical);
}

Ref<native::ZQDataList> serverRow(const std::vector<Ref<LButton>>& buttons, float width) {
    return listOf(buttons, {width, SERVER_CELL.height}, engine::ScrollDirection::Horizontal);
}
