#include "client/login/serverPopup.h"

#include "client/common/ServerTime.h"
#include "client/globals.h"
#include "client/net/NetEventListeners.h"
#include "client/net/NetPacketID.h"
#include "client/ui/UiHyperLable.h"

Ref<ServerPopup> ServerPopup::open(Ref<Node> panel) {
    auto popup = engine::make<ServerPopup>();
    popup->panel_ = panel;
    panel->setAnchor(0.5F, 0.5F);
    panel->setScale(FS());
    panel->setPosition(winSize.width / 2, winSize.height / 2);
    popup->addChild(panel);
    popup->onEnter(
        [] { NetEventListeners::addEventListeners(NetPacketID::kServerChoosePacketID, serverChoice::onChosen); });
    popup->onExit(
        [] { NetEventListeners::removeEventListeners(NetPacketID::kServerChoosePacketID, serverChoice::onChosen); });
    engine::runningScene()->addChild(popup, 65535);
    return popup;
}

bool ServerPopup::showSoonOpen(const std::vector<ServerInfo>& servers, Vec2 centre) {
    int64_t now = ServerTime::getServerTime();
    auto soon = std::find_if(servers.begin(), servers.end(), [now](const ServerInfo& s) { return s.timestamp > now; });
    if (soon == servers.end())
        return false;
    auto mark = engine::Sprite::create("ui/areaSelection/soonOpen.png");
    auto line = HyperLable::create(
        format(text("IDS_SERVER_SOONOPEN"), plain(soon->serverName), getOsDate("%Y-%m-%d %H:%M:%S", soon->timestamp)),
        FSX(10));
    float width = mark->width() + 10 + line->width();
    mark->setPosition(centre - Vec2{width / 2 - mark->width() / 2, 0});
    line->setAnchor(0, 0.5F);
    line->setPosition(centre - Vec2{width / 2 - mark->width() - 10, 0});
    panel_->addChild(mark, 1);
    panel_->addChild(line, 1);
    return true;
}

Ref<LButton> serverButton(const ServerInfo& server, const LButtonLook& look, const Picture& up,
                          const std::string& badge) {
    LButtonLook named = look;
    named.caption = server.serverName;
    auto button = LButton::create(up, named);
    if (!badge.empty()) {
        auto mark = engine::Sprite::create(badge);
        mark->setAnchor(1, 1);
        mark->setPosition(button->width(), button->height());
        button->addChild(mark, 5);
    }
    return button;
}
