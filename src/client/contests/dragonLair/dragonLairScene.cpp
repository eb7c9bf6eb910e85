#include "client/contests/dragonLair/dragonLairScene.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "client/contests/dragonLair/DragonLairPack.h"
#include "client/contests/dragonLair/dragonLairData.h"
#include "client/contests/dragonLair/dragonLairDlg.h"
#include "client/contests/dragonLair/dragonLairPackData.h"
#include "client/contests/dragonLair/dragonLairRankingDlg.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/items/beset/BesetRequestHandler.h"
#include "client/items/beset/besetData.h"
#include "client/items/beset/packetIds.h"

namespace dragonLairScene {

namespace {

using namespace dragonLairData;

constexpr Vec2 PLACES[] = {{150, 170}, {330, 300}, {500, 160}, {660, 320}, {800, 170}, {830, 400}};

Weak<ModalWindow> open;

// The lairs behind the player have nothing for him but what their crystals buy. The last one stays open.
void enter(int64_t lair) {
    if (lair < lairOf(highestFloor() + 1) && lair != lairs())
        return askServer(NetPacketID::KBesetShopContentID, BesetRequestHandler::SendShopContentPacket,
                         [](BuffPacket& packet) {
                             if (open && open->isRunning()) // not over a battle that has begun meanwhile
                                 besetData::BesetShopContentSave(packet);
                         });
    btnClosed();
    dragonLairDlg::openDragonChallenge(lair);
}

void addLair(Node& map, int64_t lair) {
    constexpr float NAME_WIDTH = 200;
    const Vec2 place = PLACES[lair - 1];
    auto button = LButton::create(format("ui/dragonLair/lair/lair_%d.png", lair));
    button->setTapHandler([lair] { enter(lair); });
    map.put(button, place, {.anchor = {{0.5F, 0.5F}}});
    auto& name = putLine(map, getLairTypeName(firstFloor(lair)), place - Vec2{0, button->height() / 2 + 14}, NAME_WIDTH,
                         FONT_SM_SIZE, ccLYELLOW);
    name.setOutline(ccBLACK);
}

} // namespace

void openDragonChoose() {
    btnClosed();
    auto window = ModalWindow::open({.frame = "ui/dragonLair/dragonLair_background.png", .size = {}});
    open = window;
    Node& map = window->panel();
    map.put(engine::Sprite::create("ui/dragonLair/title.png"), {map.width() / 2, map.height() - 46});
    for (int64_t lair = 1; lair <= std::ssize(PLACES); ++lair)
        if (getOpenFactor(lair).record)
            addLair(map, lair);
    auto ranking = LButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png", {},
                                   text("NEW_DRAGON_RANKING"));
    ranking->setTapHandler(dragonLairRankingDlg::openRankingDlg);
    map.put(ranking, {40, map.height() - 70});

    readWhile(*window, NetPacketID::PID_DRAGON_RANKINMG, dragonLairPackData::receiveDragonRanking);
    askWhile(*window, DragonLairPack::sendDragonRanking);
}

void btnClosed() {
    if (open)
        open->close();
}

} // namespace dragonLairScene
