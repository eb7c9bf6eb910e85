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
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/items/backpack/packReceive.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/equip/enchantDlg.h"
#include "client/items/equip/enchantPackData.h"
#include "client/items/equip/equipUpDlg.h"
#include "client/items/equip/forgeGuide.h"
#include "client/items/equip/packetIds.h"
#include "client/items/equip/refineTab.h"
#include "client/items/gem/gemInlayWin.h"
#include "client/items/gem/gemPackData.h"
#include "client/items/gem/gemSynthesisWin.h"
#include "client/items/gem/packetIds.h"
#include "client/items/model/packData.h"

using namespace GEnum::EFunctionId;
using newFunction::judgePlayerFunction;

namespace equipStrengthenLayer {

namespace {

constexpr float LEFT = 25, BOTTOM = 20;
constexpr float TABS_Y = BOTTOM + TAB_SIZE.height + 4;
constexpr float CLOSE_WIDTH = 80, HELP_Y = 622;
constexpr Color3 OTHER_TAB{5, 194, 255}, CURRENT_TAB{248, 187, 47};

enum TabId { Refine, Inlay, Synthesis, Upgrade, Enchant };
constexpr size_t TABS = 5;
struct Tab {
    std::string caption;
    bool isOpen;
    void (*createScene)(Node& parent);
};

Tab describe(TabId tab) {
    constexpr int64_t FIRST_UPGRADE_LEVEL = 20;
    switch (tab) {
    case Refine:
        return {text("RefineWindow_refine"), true, refineTab::createScene};
    case Inlay:
        return {text("Gem_Label1"), judgePlayerFunction(sysytemopenconfigID_99), gemInlayWin::createScene};
    case Synthesis:
        return {text("Gem_Label2"), judgePlayerFunction(sysytemopenconfigID_99), gemSynthesisWin::createScene};
    case Upgrade:
        return {text("Gem_Label3"), playerInfo::getExpLevel() >= FIRST_UPGRADE_LEVEL, equipUpDlg::createScene};
    case Enchant:
        return {text("Enchant_Name_Btn"), judgePlayerFunction(ZodiacID), enchantDlg::createScene};
    }
    return {};
}

class Forge : public LBaseDlg {
  public:
    explicit Forge(TabId first);

    void show(TabId tab);
    Node& closeButton() const { return *close_; }

  private:
    void addHead();
    void addTabs();
    void readAnswers();

    Ref<UiButton> close_;
    Ref<LButton> tabs_[TABS]; // none where it isn't open
    Ref<Node> content_;
};

Weak<Forge> forge;

void leave() {
    if (forge)
        forge->free();
    playerInfo::dispatchEvent(Event::Event_WindowClosed);
}

Forge::Forge(TabId first)
    : LBaseDlg("ui/common/bg2.png")
    , content_(Node::create()) {
    content_->setContentSize(TAB_SIZE);
    bgSprite().put(content_, {LEFT, BOTTOM}, {.anchor = {{0, 0}}});
    addHead();
    addTabs();
    readAnswers();
    packData::setRefindEquipId(0);
    packData::setRefindRoleId(0);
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
    float x = LEFT;
    for (size_t i = 0; i < TABS; ++i) {
        const Tab tab = describe(static_cast<TabId>(i));
        if (!tab.isOpen)
            continue;
        tabs_[i] =
            LButton::create("ui/equip/commonSwitch_downSkin.png", {.down = "ui/equip/commonSwitch_upSkin.png",
                                                                   .disabled = "ui/equip/commonSwitch_upSkin.png",
                                                                   .caption = tab.caption,
                                                                   .fontSize = FONT_SMM_SIZE,
                                                                   .selectColor = OTHER_TAB,
                                                                   .defaultColor = CURRENT_TAB});
        tabs_[i]->setTapHandler([this, i] { show(static_cast<TabId>(i)); });
        bgSprite().put(tabs_[i], {x, TABS_Y});
        x += tabs_[i]->width();
    }
    if (tabs_[Inlay])
        forgeGuide::showGemTab(*tabs_[Inlay]);
}

void Forge::readAnswers() {
    using namespace NetPacketID;
    readWhile(*this, kRefiningID, refineTab::refiningEquipment);
    readWhile(*this, kCompoundID, packReceive::receiveCompound);
    readWhile(*this, kEnchanBindID, enchantPackData::receiveEnchantingPack);
    readWhile(*this, Gem_RefreshEquipItemID, gemPackData::refreshGemEquipPack);
    readWhile(*this, Gem_InlayID, gemPackData::receviedInlayGemPack);
    readWhile(*this, Gem_UnsnatchID, gemPackData::receviedUnloadGemPack);
    readWhile(*this, Gem_UnlockID, gemPackData::receviedUnLockPack);
    readWhile(*this, Gem_SynthesisID, gemPackData::receviedGemSynthesisPack);
}

void Forge::show(TabId tab) {
    for (size_t i = 0; i < TABS; ++i)
        if (tabs_[i])
            tabs_[i]->setEnabled(i != static_cast<size_t>(tab));
    if (tab == Inlay)
        forgeGuide::gemTabChosen();
    content_->removeAllChildren();
    describe(tab).createScene(*content_);
}

void open(TabId tab) {
    if (forge)
        return forge->show(tab);
    auto opened = engine::make<Forge>(tab);
    forge = opened;
    ControlHelper::addPopFunc(*opened, btnClosed);
    engine::runningScene()->addChild(opened, 65535);
    sendBackpackInfoToPack();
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
