#include "client/items/backpack/packClickEvent.h"

#include "base/common/GEnum.h"
#include "base/common/UtilityFunction.h"
#include "base/common/functionIds.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/net/sendOnce.h"
#include "base/staticData/MapData.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/economyTables.h"
#include "base/uiLib/TextInput.h"
#include "client/items/backpack/Bag.h"
#include "client/items/backpack/equipTraderLayer.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/traderData.h"
#include "client/items/model/packAlert.h"
#include "client/items/storage/storageWindow.h"

namespace packClickEvent {

namespace {

std::string shownHeroName() {
    auto hero = packData::getRole(packData::getCurrentRoleId());
    return hero ? hero->name : "";
}

void sendUsePotionPack(int64_t hero, int64_t itemId, int64_t potionId) { // no item: it is bought
    packAlert::alertClose();
    sendOnce(NetPacketID::kUseMedinceID,
             [=] { ItemsRequestHandler::SendUseMedincePacket(hero, itemId, potionId, itemId == 0); });
    packReceive::updateCombatVal();
}

void askAndEat(int64_t itemId, int64_t potionId) {
    if (isAwaited(NetPacketID::kUseMedinceID)) // the next one does less
        return;
    auto eat = [hero = packData::getCurrentRoleId(), itemId, potionId] { // the pages may still be turning
        if (itemId == 0 && playerInfo::getLongBi() < packData::getGoodTemple(potionId)->rmPrice)
            DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
        else
            sendUsePotionPack(hero, itemId, potionId);
    };
    showMessage(packData::usePotionDisplay(potionId, itemId == 0), {.owner = Bag::open(), .confirm = eat});
}

// --- Merchants of the city

int64_t typeOf(const MapData::MapNpc& npc) { // the digits behind the city's, which count from 1
    return npc.npcID % 100 - 1;
}

int64_t merchantHere(int64_t type) { // 0 for none
    for (auto& npc : MapData::getMapData(playerInfo::getSceneID()).NPC)
        if (typeOf(npc) == type)
            return npc.npcID;
    return 0;
}

int64_t recordedType(int64_t npcId, int64_t otherwise) {
    auto* npc = commonData::getNpcInfoByID(npcId);
    return npc ? npc->type.value_or(otherwise) : otherwise;
}

} // namespace

// --- Panels

void peiYangClick() {
    using GEnum::EFunctionId::FosterID_5;
    if (Bag::endGuide(FosterID_5, 1))
        newhandGuide::setNewhandTab(FosterID_5, 2);
    if (Bag* bag = Bag::open())
        bag->toggle(Bag::Side::Training);
}

void potionClick() {
    Bag::endGuide(GEnum::EGuideList::UsePotion, 2);
    if (Bag* bag = Bag::open())
        bag->toggle(Bag::Side::Potions);
}

// --- Potions

void usePackPotion(int64_t itemId) {
    packAlert::alertClose();
    auto* item = packData::getPackItem(itemId);
    if (!item)
        return;
    int64_t potion = item->wuPingTempleId, rating = packData::getGoodTemple(potion)->rating.value_or(0);
    if (auto* main = playerInfo::getMainRoleInfo(); main && main->expLevel < rating)
        showMessage(text("AlchemyWindow_ShiYongDengJiBuZu"));
    else if (rating + 1 <= packData::getPotionRecord(packData::getCurrentRoleId(), potion))
        showMessage(format(text("AlchemyWindow_ChiDanYaoDuiXXYiWuXiao"), shownHeroName()));
    else
        askAndEat(itemId, potion);
}

void potionPanelBtn(int64_t potionTempleId) {
    packAlert::alertClose();
    for (auto& [id, item] : playerInfo::getRoleGoodList())
        if (item.wuPingTempleId == potionTempleId)
            return askAndEat(id, potionTempleId);
    askAndEat(0, potionTempleId);
}

// --- Heroes and the pack

void leaveQiTiXing() {
    packAlert::alertClose();
    showMessage(format(text("PlayerInfoWindowMediator_butLeaveCharacter"), shownHeroName()),
                {.owner = Bag::open(), .confirm = [hero = packData::getCurrentRoleId()] {
                     packReceive::awaitHero(hero, false);
                     PlayerDataRequestHandler::SendLeaveRolePacket(hero);
                 }});
}

void btnClearUp() {
    packAlert::alertClose();
    ItemsRequestHandler::SendArrangeInventoryPacket(Inventory::Bag);
}

void otherShapesShift(int64_t cardId) {
    constexpr Size WINDOW{475, 325}, FIELD{276, 50};
    constexpr int MOST = 15;
    packAlert::alertClose();
    auto window = ModalWindow::open({.title = text("ShapesShift_3"), .size = WINDOW});
    Node& panel = window->panel();
    panel.put(engine::Label::create(text("ShapesShift_4"), FONT_NAME, FONT_SMM_SIZE), {WINDOW.width / 2, 226});
    auto name = TextInput::create("", FIELD.width, FIELD.height)->setMaxChar(MOST);
    panel.put(name, {(WINDOW.width - FIELD.width) / 2, 140}, {.anchor = {{0, 0}}});
    auto confirm = LButton::create("ui/common/tongyong_upSkin.png", {.caption = text("Common_comfirm")});
    confirm->setTapHandler([cardId, window = window.get(), field = name.get()] {
        std::string name = field->name(), wrong = UtilityFunction::wrongWithName(name, MOST);
        if (name == playerInfo::getNick())
            wrong = "ShapesShift_tip3";
        if (!wrong.empty()) {
            showMessage(text(wrong));
            return;
        }
        window->close();
        if (auto* card = packData::getPackItem(cardId))
            ItemsRequestHandler::SendShapeshiftUsePacket(card->pos, cardId, name);
    });
    panel.put(confirm, {(WINDOW.width - confirm->width()) / 2, 50});
}

void clickBuy(int64_t commodityId) {
    constexpr int64_t DRAGON_COINS = 0, GOLD = 1;
    auto* commodity = commonData::getCommodityInfo(commodityId);
    if (!commodity)
        return;
    if (commodity->moneyType == GOLD && playerInfo::getCopperCoin() < commodity->price) {
        Gold_NotEnoughWindow(text("Common_tipJinBiNoEnough"));
        return;
    }
    if (commodity->moneyType == DRAGON_COINS && playerInfo::getLongBi() < commodity->price) {
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
        return;
    }
    using GEnum::ENpcType::eEquipmentMerchant;
    int64_t merchant = merchantHere(eEquipmentMerchant);
    if (merchant == 0)
        return;
    packAlert::alertClose();
    auto* good = packData::getGoodTemple(commodity->goodId); // he may wear one since the tip opened
    if (good && packData::getEquipmentToPos(packData::getCurrentRoleId()).contains(good->categoryId))
        return;
    using namespace NetPacketID;
    // It comes to the hero or into the bag; the last two are refusals.
    sendOnce({kEquipmentChangeID, kItemsInventoryChangeID, KbuyEquipmentID, kBuyGoodID}, [=] {
        traderData::setPurchase({traderData::Purchase::ToWear, commodity->goodId, false});
        ItemsRequestHandler::SendBuyEquipment(recordedType(merchant, eEquipmentMerchant), merchant,
                                              packData::getCurrentRoleId(), commodityId);
    });
    packReceive::updateCombatVal();
}

// --- To other windows

void clickFlower() {
    Bag::endGuide(GEnum::EGuideList::Flower, 2);
    playerInfo::dispatchEvent(Event_OwnFlowers);
}

void openDaoJuDian() {
    using GEnum::ENpcType::ePropsMerchant;
    constexpr int64_t ELSEWHERE = 1503; // a merchant who always sells
    int64_t merchant = merchantHere(ePropsMerchant);
    equipTraderLayer::requestScene(merchant != 0 ? merchant : ELSEWHERE);
    rolePackLayer::btnClosed();
}

void openStorage() {
    rolePackLayer::btnClosed();
    storageWindow::pushScene();
}

} // namespace packClickEvent
