#include "client/items/equip/equipUpDlg.h"

#include "base/globals.h"
#include "base/kit/putLine.h"
#include "client/items/backpack/gameGoodsItem.h"
#include "client/items/backpack/heChengClickEvent.h"
#include "client/items/equip/HeroPages.h"
#include "client/items/equip/equipStrengthenLayer.h"

namespace equipUpDlg {

namespace {

using heChengClickEvent::Compound;

constexpr float MARGIN = 10;
constexpr Size PANEL{equipStrengthenLayer::RIGHT_SIDE, equipStrengthenLayer::TAB_SIZE.height};
constexpr float LIST_Y = 100, KEPT_Y = 86, BUTTONS_Y = 28;

// What it takes to make the next better piece.
class Panel : public Node {
  public:
    Panel() {
        addChild(equipStrengthenLayer::createSide(PANEL.width));
        content_->setContentSize(PANEL);
        addChild(content_);
    }
    void show(int64_t itemId); // nothing where it can't become better

  private:
    void addButtons(const packData::UpgradeMaterials& materials);
    void compound() { heChengClickEvent::sendHeChengPack(*compound_, false); }
    void payAndCompound() { heChengClickEvent::askToPay(*compound_, *content_); }
    void find(const packData::MaterialEntry& material);

    Ref<Node> content_ = Node::create();
    std::optional<Compound> compound_;
    bool isLeaving_ = false;
};

void Panel::show(int64_t itemId) {
    content_->removeAllChildren();
    compound_.reset();
    auto* worn = equipStrengthenLayer::getRoleEquipmentList(itemId);
    if (!worn)
        return;
    auto owned = packData::getCanUpEquipment();
    auto& scrolls = packData::getJuanZhouEquipIdMap();
    Compound compound{.wornId = itemId};
    bool ownsScroll = false;
    if (auto scroll = owned.find(worn->wuPingTempleId); scroll != owned.end()) {
        compound.scrollId = scroll->second.juanZhouWuPingTab.front();
        compound.scrollTempleId = scroll->second.juanZhouTempleId;
        ownsScroll = true;
    } else if (auto known = scrolls.find(worn->wuPingTempleId); known != scrolls.end()) {
        compound.scrollTempleId = known->second;
    } else {
        return;
    }
    compound_ = compound;
    auto materials = packData::getEquipNextLevelYuanLiao(compound.scrollTempleId, ownsScroll);
    content_->put(gameGoodsItem::createMaterialList(PANEL.width - 2 * MARGIN, materials.caiLiaoInfo,
                                                    [this](auto& material) { find(material); }),
                  {MARGIN, LIST_Y});
    auto better = packData::getHeChengInfo(compound.scrollTempleId, itemId);
    if (better && better->refiningLevel < worn->refiningLevel) // what has cost him gold
        putLine(*content_, format(text("EquipUp_Label2"), better->refiningLevel), {PANEL.width / 2, KEPT_Y},
                PANEL.width - 2 * MARGIN, FONT_SMMM_SIZE, ccLYELLOW);
    addButtons(materials);
}

void Panel::addButtons(const packData::UpgradeMaterials& materials) {
    auto deed = [this, isLevelEnough = materials.isLevelEnough](void (Panel::*act)()) {
        return [this, isLevelEnough, act] {
            if (!isLevelEnough)
                showMessage(text("EquipUp_Label1"));
            else if (compound_)
                (this->*act)();
        };
    };
    gameGoodsItem::CompoundDeeds deeds{.compound = deed(&Panel::compound)};
    if (compound_->scrollId != 0 && heChengClickEvent::canPayForMissing())
        deeds.compoundAtOnce = deed(&Panel::payAndCompound);
    gameGoodsItem::addCompoundButtons(*content_, BUTTONS_Y, materials.isFull, deeds);
}

void Panel::find(const packData::MaterialEntry& material) {
    if (material.instanceId == 0 || std::exchange(isLeaving_, true))
        return;
    heChengClickEvent::findFuBen(material.instanceId, equipStrengthenLayer::btnClosed);
}

} // namespace

void createScene(Node& parent) {
    auto right = engine::make<Panel>();
    auto left = HeroPages::create(
        {.onChosen = [right = right.get()](int64_t itemId) { right->show(itemId); }, .marksUpgrades = true});
    parent.put(right, {parent.width() - PANEL.width, 0});
    parent.addChild(left);
    left->open();
}

} // namespace equipUpDlg
