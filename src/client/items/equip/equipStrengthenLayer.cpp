#include "client/items/equip/equipStrengthenLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/kit/tabRow.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/equip/enchantDlg.h"
#include "client/items/equip/equipUpDlg.h"
#include "client/items/equip/forgeGuide.h"
#include "client/items/equip/refineTab.h"
#include "client/items/gem/gemInlayWin.h"
#include "client/items/gem/gemPackData.h"
#include "client/items/gem/gemSynthesisWin.h"
#include "client/items/gem/packetIds.h"

using namespace GEnum::EFunctionId;
using newFunction::judgePlayerFunction;

namespace equipStrengthenLayer {

namespace {

constexpr float LEFT = 25, BOTTOM = 20;
constexpr float TABS_Y = BOTTOM + TAB_SIZE.height + 4;
constexpr float CLOSE_WIDTH = 80, HELP_Y = 622;
constexpr Color3 OTHER_TAB{5, 194, 255}, CURRENT_TAB{248, 187, 47};

enum TabId { Refine, Inlay, Synthesis, Upgrade, Enchant }; // in their row

class Forge : public LBaseDlg {
  public:
    explicit Forge(TabId first);

    void show(TabId tab) { tabs_->choose(tab); }
    Node& closeButton() const { return *close_; }

  private:
    void addHead();
    void addTabs();
    void readAnswers();

    Ref<UiButton> close_;
    Ref<TabRow> tabs_;
    Ref<Node> content_;
};

Weak<Forge> forge;

void leave() {
    if (forge)
        forge->free();
}

Forge::Forge(TabId first)
    : LBaseDlg("ui/common/bg2.png")
    , content_(Node::create()) {
    content_->setContentSize(TAB_SIZE);
    bgSprite().put(content_, {LEFT, BOTTOM}, {.anchor = {{0, 0}}});
    addHead();
    addTabs();
    readAnswers();
    onEnter([this, first] {
        if (content_->children().empty())
            show(first);
    });
}

void Forge::addHead() {
    addPageButtons(bgSprite(), HeadPage::Forge, leave, leave);
    close_ = addCloseButton(bgSprite(), btnClosed);
    auto help = UiButton::create("ui/common/btnHelp_upSkin.png", "ui/common/btnHelp_downSkin.png");
    help->setTapHandler([] { showInformationDlg(text("RefineWindow_butIconHelp")); });
    bgSprite().put(help, {bgSprite().width() - CLOSE_WIDTH - help->width(), HELP_Y - help->height() / 2});
}

void Forge::addTabs() {
    constexpr int64_t FIRST_UPGRADE_LEVEL = 20;
    const bool hasGems = judgePlayerFunction(sysytemopenconfigID_99);
    auto content = [this](void (*createScene)(Node & parent)) {
        return [this, createScene] {
            content_->removeAllChildren();
            createScene(*content_);
        };
    };
    auto inlay = [show = content(gemInlayWin::createScene)] {
        forgeGuide::gemTabChosen();
        show();
    };
    tabs_ = TabRow::create(
        {{text("RefineWindow_refine"), content(refineTab::createScene)},
         {text("Gem_Label1"), inlay, hasGems},
         {text("Gem_Label2"), content(gemSynthesisWin::createScene), hasGems},
         {text("Gem_Label3"), content(equipUpDlg::createScene), playerInfo::getExpLevel() >= FIRST_UPGRADE_LEVEL},
         {text("Enchant_Name_Btn"), content(enchantDlg::createScene), judgePlayerFunction(ZodiacID)}},
        {.up = "ui/equip/commonSwitch_downSkin.png",
         .chosen = "ui/equip/commonSwitch_upSkin.png",
         .color = OTHER_TAB,
         .chosenColor = CURRENT_TAB,
         .gap = 0});
    bgSprite().put(tabs_, {LEFT, TABS_Y});
    if (LButton* gems = tabs_->button(Inlay))
        forgeGuide::showGemTab(*gems);
}

void Forge::readAnswers() {
    using namespace NetPacketID;
    readWhile(*this, kCompoundID, packReceive::receiveCompound);
    readWhile(*this, Gem_InlayID, gemPackData::receviedInlayGemPack);
    readWhile(*this, Gem_UnsnatchID, gemPackData::receviedUnloadGemPack);
    readWhile(*this, Gem_UnlockID, gemPackData::receviedUnLockPack);
    readWhile(*this, Gem_SynthesisID, gemPackData::receviedGemSynthesisPack);
}

void open(TabId tab) {
    if (forge)
        return forge->show(tab);
    auto opened = engine::make<Forge>(tab);
    forge = opened;
    ControlHelper::addPopFunc(*opened, btnClosed);
    engine::runningScene()->addChild(opened, 65535);
    askWhile(*opened, sendBackpackInfoToPack);
}

} // namespace

Ref<Node> createSide(float width) {
    auto side = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {width, TAB_SIZE.height});
    side->setAnchor(0, 0);
    return side;
}

void pushScene() { open(Refine); }
void quickJumpInlayWin() { open(Inlay); }
void quickJumpSynthesisWin() { open(Synthesis); }
void quickJumpEnchantWin() { open(Enchant); }

void jumpInlayWin() {
    constexpr int64_t FIRST_LEVEL = 21;
    if (playerInfo::getExpLevel() < FIRST_LEVEL) {
        showMessage(text("Gem_Module_NotOpen"));
        return;
    }
    rolePackLayer::popScene();
    quickJumpInlayWin();
}

void btnClosed() {
    if (!forge)
        return;
    forgeGuide::forgeClosed();
    leave();
}

Node* getCloseButton() { return forge ? &forge->closeButton() : nullptr; }

void sendBackpackInfoToPack() { sendRequest(NetPacketID::Gem_LookBackpackID, u8(0)); }

// --- What the heroes wear

const GoodRecord* getRoleEquipmentList(int64_t itemId) {
    if (auto& heroes = playerInfo::getRoleEquipmentList())
        for (auto& [hero, worn] : *heroes)
            if (auto item = worn.find(itemId); item != worn.end())
                return &item->second;
    return nullptr;
}

void changeWorn(int64_t itemId, const std::function<void(GoodRecord& worn)>& change) {
    auto heroes = playerInfo::getRoleEquipmentList().value_or(playerInfo::WornEquipment{});
    for (auto& [hero, worn] : heroes)
        if (auto item = worn.find(itemId); item != worn.end())
            change(item->second);
    playerInfo::setRoleEquipmentList(std::move(heroes));
    playerInfo::dispatchEvent(Event::Event_Items);
}

} // namespace equipStrengthenLayer
