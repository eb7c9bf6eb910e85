#include "client/city/navigation/MenuReceiveRewards.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/net/sendOnce.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/contests/dragonLair/receiveCrystalDlg.h"
#include "client/items/model/packData.h"
#include "client/items/rewards/recordData.h"

namespace MenuReceiveRewards {

namespace {

using namespace GEnum::EAwardList;

Weak<Node> layer;
bool wasOpened = false; // before that, a claim from elsewhere doesn't open it either
const ForgetsPlayer forgets([] { wasOpened = false; });
constexpr float BUTTON_STEP = 90, HEIGHT = 105;

const Hears taken(playerInfo::events(), Event::Event_AwardTaken, [] {
    removeAwardLayer();
    if (recordData::getAwardData().empty())
        MenuBottom::rebuildMenuLayerTopPage();
    else if (wasOpened)
        createTopTwoMenu(); // with those that are left
});

int64_t pictureOf(int64_t kind) {
    switch (kind) {
    case GuildWarRank:
        return 0;
    case GuildWarGift:
        return 3;
    case XunLongDuoBaoRanking:
    case XunLongDuoBaoAllPoint:
    case XunLongDuoBaoPlayCount:
    case RankReward:
    case ChamptionGoldReward:
    case ChamptionSilverReward:
        return 4;
    case Dragonshard:
        return 5;
    default:
        return kind;
    }
}

void addButton(Node& box, int64_t kind, float x) {
    auto button = LButton::create("ui/mainCity/border1.png", "ui/mainCity/border.png");
    button->setPosition(x, 11);
    button->setTag(static_cast<int>(kind));
    button->setTapHandler([kind] { awardReceive(kind); });
    auto picture = engine::Sprite::create(format("ui/mainCity/butAward%d_upSkin.png", pictureOf(kind)));
    picture->setPosition(button->width() / 2, button->height() / 2);
    button->addChild(picture, 2);
    box.addChild(button);
}

} // namespace

void createTopTwoMenu() {
    if (layer)
        return removeAwardLayer();
    Node* entry = MenuBottom::getMenuItemByID(GEnum::EFunctionId::ReceiveReward);
    auto kinds = recordData::getAwardData();
    if (!entry || kinds.empty())
        return;
    float width = 28 + BUTTON_STEP * static_cast<float>(kinds.size());
    auto box = engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24}, {width, HEIGHT});
    // Centred under the entry, as far as the screen has room on both sides.
    const float scale = std::min(1.0F, winSize.width / FSS() / width), half = width * scale * FSS() / 2;
    const Rect icon = entry->boxOnScreen();
    const float middle = icon.x + icon.width / 2;
    const float aside = (std::max(half, std::min(middle, winSize.width - half)) - middle) / FSS();
    box->setAnchor(0.5F, 1);
    box->setScale(scale);
    box->setPosition(entry->width() / 2 + aside, 0);
    auto arrow = engine::Sprite::create("ui/common/up.png");
    arrow->setScale(0.5F);
    arrow->setPosition(width / 2 - aside / scale, HEIGHT);
    box->addChild(arrow);
    box->addChild(ControlHelper::getMaskLayer(box->contentSize())); // the street and its people lie beneath
    float x = 20;
    for (int64_t kind : kinds) {
        addButton(*box, kind, x);
        x += BUTTON_STEP;
    }
    entry->addChild(box, 10);
    entry->setZ(1); // over its neighbours and what hangs under them
    layer = box;
    wasOpened = true;
}

void removeAwardLayer() {
    if (layer)
        std::exchange(layer, nullptr)->removeFromParent(); // the touch that closes it still holds it
}

Node* getAwardLayer() { return layer.get(); }

void awardReceive(int64_t kind) {
    if (packData::isFull()) {
        showMessage(text("PackDataProxy_tipPackFull"));
        return;
    }
    if (kind == Dragonshard) { // its dialog claims by itself
        removeAwardLayer();
        receiveCrystalDlg::openCrystalInterface();
        return;
    }
    sendOnce(NetPacketID::kReceiveRewoardID, [kind] {
        recordData::setReceiveRewardOfType(kind);
        PlayerDataRequestHandler::SendRecieveRewordPacket(kind);
    });
}

} // namespace MenuReceiveRewards
