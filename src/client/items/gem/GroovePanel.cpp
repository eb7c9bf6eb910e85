#include "client/items/gem/GroovePanel.h"

#include "base/common/Event.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/net/request.h"
#include "base/net/sendOnce.h"
#include "base/staticData/commonData.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/equip/forgeGuide.h"
#include "client/items/gem/gemData.h"
#include "client/items/gem/gemInlayWin.h"
#include "client/items/gem/packetIds.h"
#include "client/items/model/packAlert.h"

using namespace NetPacketID;
using gemData::getPiece;
namespace EGroove = gemData::EGroove;

namespace {

constexpr float HEIGHT = equipStrengthenLayer::TAB_SIZE.height;
constexpr float MIDDLE = GroovePanel::WIDTH / 2;
constexpr float PIECE_Y = HEIGHT - 78, PIECE_SCALE = 1.3F;
constexpr float GROOVES_Y = HEIGHT - 188, GROOVES_STEP = 104;
constexpr float TITLE_Y = 250;
constexpr size_t COLUMNS = 5, ROWS = 2, PAGE = COLUMNS * ROWS;
constexpr float CELL = 84;
constexpr Size BAG{COLUMNS * CELL, ROWS* CELL};
constexpr Vec2 BAG_PLACE{(GroovePanel::WIDTH - BAG.width) / 2 + 1, 60};

int64_t openedGrooves(const GoodRecord& piece) {
    return std::count_if(piece.gemGroveTab.begin(), piece.gemGroveTab.end(),
                         [](auto& groove) { return groove.status != EGroove::Locked; });
}

} // namespace

GroovePanel::GroovePanel() {
    addChild(equipStrengthenLayer::createSide(WIDTH));
    addChild(content_);
    playerInfo::addEventListener(*this, Event::Event_Items, [this] { drawPiece(); });
    playerInfo::addEventListener(*this, Event::Event_Gems, [this] { fillBag(); });
}

void GroovePanel::show(int64_t itemId) {
    itemId_ = itemId;
    content_->removeAllChildren();
    piece_ = nullptr;
    bag_ = nullptr;
    if (!getPiece(itemId))
        return;
    piece_ = Node::create();
    content_->addChild(piece_);
    drawPiece();

    putLine(*content_, text("Gem_knapsackLabel"), {MIDDLE, TITLE_Y}, 220, FONT_SMM_SIZE, ccLYELLOW);
    bag_ = DottedList::create(BAG, {CELL, CELL});
    content_->put(bag_, BAG_PLACE);
    fillBag();
}

void GroovePanel::drawPiece() {
    auto* piece = getPiece(itemId_);
    if (!piece_ || !piece)
        return;
    piece_->removeAllChildren();
    auto icon = ItemCell::create({.icon = gemData::pictureOf(*piece)});
    icon->setTapHandler([this, &icon = *icon] {
        auto* piece = getPiece(itemId_);
        auto* good = piece ? packData::getGoodTemple(piece->wuPingTempleId) : nullptr;
        if (auto tip = good ? packData::getGoodInfo(*good, *piece) : std::nullopt)
            packAlert::showTip(*tip, icon);
    });
    icon->setScale(PIECE_SCALE);
    piece_->put(icon, {MIDDLE, PIECE_Y}, {.anchor = {{0.5F, 0.5F}}});

    for (size_t i = 0; i < piece->gemGroveTab.size(); ++i) {
        auto cell = ItemCell::create(gemData::grooveLook(piece->gemGroveTab[i]));
        cell->setTapHandler([this, i, &cell = *cell] { tapGroove(i, cell); });
        piece_->put(cell, {MIDDLE + (static_cast<float>(i) - 1) * GROOVES_STEP, GROOVES_Y}, {.anchor = {{0.5F, 0.5F}}});
    }
}

// Whole pages, the last one with empty cells.
void GroovePanel::fillBag() {
    if (!bag_)
        return;
    const int page = bag_->list().getPageIndex();
    bag_->clear();
    auto& gems = gemData::getBackpackData();
    size_t pages = std::max<size_t>(1, (gems.size() + PAGE - 1) / PAGE);
    for (size_t i = 0; i < pages * PAGE; ++i) {
        auto* gem = i < gems.size() ? commonData::getGoodInfo(gems[i].templateID) : nullptr;
        auto cell = ItemCell::create();
        if (gem) {
            cell->show(
                {.icon = iconOf(gem->iconId), .border = gem->border, .count = gems[i].overlapNum, .showsOne = true});
            cell->setTapHandler([this, gem = gems[i], &cell = *cell] {
                packData::TipButton button{text("Gem_InlayLabel"), [this, id = gem.gemID] { inlay(id); }};
                button.isPointedAt = forgeGuide::gemTapped();
                gemInlayWin::showGemDetailToTip(gem.templateID, cell, {button});
            });
        }
        bag_->add(cell);
    }
    bag_->reload();
    bag_->list().openAt(page); // or the last one
    if (!gems.empty())
        forgeGuide::showGems(*content_, BAG_PLACE + Vec2{CELL / 2, BAG.height});
}

// --- What a tap asks for

void GroovePanel::tapGroove(size_t groove, Node& cell) {
    auto* piece = getPiece(itemId_);
    if (!piece || groove >= piece->gemGroveTab.size())
        return;
    auto [status, gem] = piece->gemGroveTab[groove];
    if (status == EGroove::Filled)
        gemInlayWin::showGemDetailToTip(gem, cell, {{text("Gem_UnInlayLabel"), [this, groove] { takeOut(groove); }}});
    else if (status == EGroove::Locked && groove > 0)
        askToUnlock(groove);
}

void GroovePanel::inlay(int64_t gemId) {
    auto* piece = getPiece(itemId_);
    if (!piece)
        return;
    auto& grooves = piece->gemGroveTab;
    auto hasStatus = [](int64_t status) { return [status](auto& groove) { return groove.status == status; }; };
    auto open = std::find_if(grooves.begin(), grooves.end(), hasStatus(EGroove::Open));
    if (open != grooves.end()) {
        sendOnce(Gem_InlayID, [&] { sendRequest(Gem_InlayID, u32(gemId), u32(itemId_), u8(open - grooves.begin())); });
        if (forgeGuide::gemInlaid())
            packAlert::alertClose();
        return;
    }
    bool canUnlock = std::any_of(grooves.begin(), grooves.end(), hasStatus(EGroove::Locked));
    packAlert::alertClose();
    showMessage(canUnlock ? text("Gem_NotGroove_Punch") : text("Gem_NotGroove_Available"));
}

void GroovePanel::takeOut(size_t groove) {
    if (packData::isFull())
        showMessage(text("PackDataProxy_tipPackFull"));
    else
        sendOnce(Gem_UnsnatchID, [&] { sendRequest(Gem_UnsnatchID, u32(itemId_), u8(static_cast<int64_t>(groove))); });
}

// Price and level go by how many grooves are open, whichever of the others is tapped.
void GroovePanel::askToUnlock(size_t groove) {
    if (isAwaited(Gem_UnlockID)) // the next one is dearer
        return;
    using namespace GEnum::ESystemPrice;
    constexpr int64_t SECOND = 100, THIRD = 101; // of the table of functions
    auto* piece = getPiece(itemId_);
    bool isSecond = piece->gemGroveTab[1].status == EGroove::Locked;
    auto* price = commonData::getSystemPriceInfo(openedGrooves(*piece) < 2 ? GemUnlockGroove2 : GemUnlockGroove3);
    auto* opening = commonData::getGuideConfigInfo(isSecond ? SECOND : THIRD);
    if (!price || !opening)
        return;
    showMessage(format(text("Gem_Consumption_OpenGroove"), price->value),
                {.owner = this, .confirm = [itemId = itemId_, groove, isSecond, level = opening->value] {
                     if (playerInfo::getExpLevel() >= level)
                         sendOnce(Gem_UnlockID,
                                  [&] { sendRequest(Gem_UnlockID, u32(itemId), u8(static_cast<int64_t>(groove))); });
                     else
                         showMessage(format(isSecond ? text("Gem_GrooveOne") : text("Gem_GrooveTwo"), level));
                 }});
}
