#include "client/items/backpack/Bag.h"

#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/kit/restAfterTap.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/configTables.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "client/items/backpack/impartWindow.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/packetIds.h"
#include "client/items/backpack/roleLayer.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/trainingLayer.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/model/packAlert.h"
#include "client/items/storage/storageData.h"

using namespace GEnum::EFunctionId;
using newFunction::judgePlayerFunction;

namespace {

constexpr float HEROES_Y = 98;

Weak<Bag> shown;

bool isImpartOpen() {
    auto* condition = commonData::getGuideConfigInfo(InheritID_63);
    bool byLevel = GLOBAL_CONFIG.text("PARENTSTORE").find("BQM") != std::string::npos;
    return condition && condition->value <= (byLevel ? playerInfo::getExpLevel() : playerInfo::getNormalInstance());
}

} // namespace

Bag* Bag::open() { return shown.get(); }

Bag::Bag() {
    shown = this;
    packData::setSendState(false); // an answer that came after the last closing was never read
    addTabs();
    addPackButtons();
    addHeroes();
    readAnswers();
    equipStrengthenLayer::sendBackpackInfoToPack();
    onEnter([this] { guideToGift(); });
    onClean([] {
        newhandGuide::clearNewhandTab();
        packData::setRoleCurrPage(0);
        heChengClickEvent::closeCompoundPanel();
    });
}

void Bag::addTabs() {
    auto back = [] {
        rolePackLayer::popScene();
        roleLayer::pushScene();
    };
    addPageButtons(panel(), HeadPage::Bag, back, rolePackLayer::popScene);
    close_ = addCloseButton(panel(), rolePackLayer::btnClosed);
}

// --- Heroes

void Bag::addHeroes() {
    left_ = Ref<Node>(&addLeftPanel());
    heroIds_ = packData::getRolePosToId();
    int first = 1;
    if (packData::getRoleCurrPage() != 1) {
        auto current = std::find(heroIds_.begin(), heroIds_.end(), packData::getCurrentRoleId());
        if (current != heroIds_.end())
            first = 1 + static_cast<int>(current - heroIds_.begin());
    }
    heroes_ = DottedList::create(roleItem::SIZE, roleItem::SIZE);
    for (int64_t id : heroIds_) {
        heroPages_.push_back(roleItem::create(id));
        heroes_->add(heroPages_.back());
    }
    left_->put(heroes_, {0, HEROES_Y});
    heroes_->list().openAt(first);
    heroes_->onPage([this](int page) { showHero(page); });
    heroes_->reload();
    trainingLayer::SendNotSavedPacket();
}

void Bag::showHero(int page) {
    if (heroIds_.empty())
        return;
    packData::setCurrentRoleId(heroIds_.at(static_cast<size_t>(page - 1)));
    packData::setRoleCurrPage(page);
    packReceive::updateCombatVal();
    packAlert::alertClose();
    showHeroButtons();
    if (potions_)
        potions_->redraw();
    if (side_ == Side::Training)
        trainingLayer::refreshNode(packData::getCurrentRoleId());
}

void Bag::showHeroButtons() {
    int64_t hero = packData::getCurrentRoleId();
    bool isMain = hero == playerInfo::getPlayerTempID();
    flower_ = nullptr;
    std::vector<Ref<LButton>> row;
    auto add = [&](const std::string& caption, auto deed) {
        row.push_back(smallButton(caption));
        row.back()->setTapHandler(std::move(deed));
        return row.back();
    };
    if (isMain) {
        add(text("Figure_butPal"), [] {
            rolePackLayer::popScene();
            jiuGuanLayer::pushScene();
        });
        if (judgePlayerFunction(FlowerID_26))
            flower_ = add(text("Figure_butFlower"), packClickEvent::clickFlower);
    } else {
        add(text("Figure_butLeave"), packClickEvent::leaveQiTiXing);
    }
    if (judgePlayerFunction(FosterID_5))
        training_ = add(text("trainingwindowtitle"), packClickEvent::peiYangClick);
    if (judgePlayerFunction(PanaceaID_34))
        potion_ = add(text("IDS_MEDICINE"), packClickEvent::potionClick);
    if (!isMain && isImpartOpen()) {
        auto impart = add(text("IMPART_TIP"), [hero](LButton& button) {
            constexpr double ONCE = 0.5; // the window waits for the server
            button.setEnabled(false);
            button.delay(ONCE, [&button] { button.setEnabled(true); });
            impartWindow::showImpartWindow(hero);
        });
        impart->setEnabled(playerInfo::getMainCharacter()[hero].receviePartner == 0);
    }
    if (heroButtons_)
        heroButtons_->removeFromParent();
    heroButtons_ = addButtonRow(*left_, row);
    showChosen();
    guideToButtons();
}

void Bag::heroLeft(int64_t heroId) {
    auto at = std::find(heroIds_.begin(), heroIds_.end(), heroId);
    if (at == heroIds_.end())
        return;
    auto gone = at - heroIds_.begin();
    int page = heroes_->list().getPageIndex();
    heroes_->list().removeItem(*heroPages_[static_cast<size_t>(gone)]);
    heroIds_.erase(at);
    heroPages_.erase(heroPages_.begin() + gone);
    heroes_->list().openAt(page > gone ? std::max(1, page - 1) : page);
    heroes_->reload();
}

void Bag::draw() {
    InventoryScreen::draw();
    guideToGift();
    for (auto& page : heroPages_)
        page->redraw();
    if (potions_)
        potions_->redraw();
}

// --- The right side

void Bag::addPackButtons() {
    std::vector<Ref<LButton>> row;
    auto add = [&](const std::string& caption, void (*deed)()) {
        row.push_back(smallButton(caption));
        row.back()->setTapHandler(deed);
        return row.back();
    };
    if (judgePlayerFunction(PropID_7))
        shop_ = add(text("IDS_DAO_JU_DIAN"), packClickEvent::openDaoJuDian);
    add(text("PackWindow_butBackpack"), packClickEvent::btnClearUp);
    if (storageData::isStorageOpen())
        add(text("PackWindow_butWarehouse"), packClickEvent::openStorage);
    packButtons_ = addButtonRow(pack(), row);
}

void Bag::toggle(Side side) {
    packAlert::alertClose();
    if (side_ == Side::Training)
        trainingLayer::popLayer();
    side_ = side_ == side ? Side::Pack : side;
    pack().setPagesVisible(side_ == Side::Pack);
    packButtons_->setVisible(side_ == Side::Pack);
    if (side_ == Side::Potions && !potions_) {
        potions_ = gameGoodsItem::PotionPanel::create();
        pack().put(potions_, {(pack().width() - potions_->width()) / 2, pack().height() - potions_->height() - 27});
    }
    if (potions_) {
        potions_->setVisible(side_ == Side::Potions);
        potions_->redraw();
    }
    if (side_ == Side::Training)
        trainingLayer::pushLayer(pack(), packData::getCurrentRoleId());
    showChosen();
    if (const auto& tapped = side == Side::Training ? training_ : potion_; tapped && side_ == side)
        restAfterTap(*tapped);
}

void Bag::showChosen() {
    auto mark = [](const Ref<LButton>& button, bool chosen) {
        if (button)
            chosen ? button->selected() : button->unselected();
    };
    mark(potion_, side_ == Side::Potions);
    mark(training_, side_ == Side::Training);
}

void Bag::readAnswers() {
    using namespace NetPacketID;
    readWhile(*this, kDressEquipmentID, packReceive::receiveDressEquipment);
    readWhile(*this, kUndressEquipmentID, packReceive::receiveUndressEquipment);
    readWhile(*this, kMoveItemsID, packReceive::receiveMoveItems);
    readWhile(*this, kArrangeInventoryID, packReceive::receiveArrangeInventory);
    readWhile(*this, kUseItemID, packReceive::receiveLiBaoOpen);
    readWhile(*this, kRandomBoxID, packReceive::receiveRandomBox);
    readWhile(*this, KSpecialitemsID, packReceive::ReceiveSpecialitems);
    readWhile(*this, kCompoundID, packReceive::receiveCompound);
    readWhile(*this, kTrainingRequestValue, trainingLayer::receiveNotSaveValue);
    readWhile(*this, kTrainingRequestID, trainingLayer::receiveNotSaveValue); // once its panel is closed
}
