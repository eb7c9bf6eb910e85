#include "client/items/beset/besetBaptize.h"

#include "base/common/Event.h"
#include "base/common/FunctionConfig.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/spend.h"
#include "base/net/sendOnce.h"
#include "base/staticData/itemTables.h"
#include "client/items/beset/BesetRequestHandler.h"
#include "client/items/beset/CrystalWindow.h"
#include "client/items/beset/besetBatchBaptize.h"
#include "client/items/beset/crystalItem.h"
#include "client/items/beset/packetIds.h"

#include <cstdlib>

using namespace NetPacketID;

namespace besetBaptize {

// --- Values and prices

namespace {

using commonData::Crystal;

// The upper ends of the ranges, from the lowest.
std::vector<int64_t> boundsOf(int64_t propertyId, int64_t crystalId) {
    static const std::map<int64_t, std::string Crystal::*> COLUMNS{{4, &Crystal::hp},
                                                                   {5, &Crystal::physic_attack},
                                                                   {6, &Crystal::physic_defense},
                                                                   {7, &Crystal::skill_attack},
                                                                   {8, &Crystal::skill_defense},
                                                                   {9, &Crystal::spell_attack},
                                                                   {10, &Crystal::spell_defense},
                                                                   {12, &Crystal::hit_level},
                                                                   {13, &Crystal::block},
                                                                   {14, &Crystal::crit_level},
                                                                   {15, &Crystal::dodge},
                                                                   {16, &Crystal::resilence},
                                                                   {17, &Crystal::anti_block},
                                                                   {18, &Crystal::critical_damage}};
    const auto* row = commonData::getCrystalData(crystalId);
    auto column = COLUMNS.find(propertyId);
    if (!row || column == COLUMNS.end() || (row->*column->second).empty())
        return {};
    std::vector<int64_t> bounds;
    for (const std::string& range : Split(row->*column->second, "|"))
        bounds.push_back(std::strtoll(range.c_str(), nullptr, 10));
    return bounds;
}

Color3 colorOfRange(size_t range) {
    constexpr size_t GREEN = 4, BLUE = 7, PURPLE = 9; // ranges below these
    return GEnum::CrystalColor[range < GREEN ? 4 : range < BLUE ? 1 : range < PURPLE ? 2 : 3];
}

} // namespace

Range getMinMaxColor(const besetData::CrystalProperty& bar, int64_t crystalId) {
    auto bounds = boundsOf(bar.propertyId, crystalId);
    if (bounds.empty())
        return {};
    size_t range = 0;
    while (range + 1 < bounds.size() && bar.value > bounds[range])
        ++range;
    return {colorOfRange(range), bounds.front(), bounds.back()};
}

std::string describe(const besetData::CrystalProperty& bar) {
    const auto* property = commonData::getPlayerProperty(bar.propertyId);
    return format(text("BesetWindow_property"), property ? property->name : "", bar.value);
}

const commonData::ReforgingPrice& getPriceTab(const besetData::PropertyTab& bars) {
    static const commonData::ReforgingPrice UNKNOWN;
    int64_t locked = 0;
    for (const auto& [pos, bar] : bars)
        locked += bar.isLock ? 1 : 0;
    const auto* price = commonData::getCrystalRefogingPrice(locked);
    return price ? *price : UNKNOWN;
}

int64_t freeReforgings() {
    return std::max<int64_t>(0, FunctionConfig::getRemainCount(GEnum::EFunctionConfig::CrystalReforgeFree));
}

// --- The window

namespace {

constexpr Size FRAME{435, 535};
constexpr Color3 PRICE{239, 68, 8}, CLOSED{166, 166, 166};

class BaptizeWindow : public CrystalWindow {
  public:
    explicit BaptizeWindow(int64_t playerCrystalId)
        : CrystalWindow(playerCrystalId, "ui/beset/baptize_title.png", FRAME) {
        panel().addChild(content_);
        readAnswer(KBesetBaptizeID, 0, [this] { redraw(); });
        readAnswer(KBesetPropertyBarOpenID, 0, [this] { redraw(); });
        auto showPrice = [this] { redraw(); };
        playerInfo::addEventListener(*this, std::to_string(GEnum::EFunctionConfig::CrystalReforgeFree), showPrice);
        playerInfo::addEventListener(*this, Event::Event_CrystalShard, showPrice);
    }

  private:
    void redraw() override {
        constexpr Vec2 CRYSTAL{(FRAME.width - 88) / 2, 390};
        content_->removeAllChildren();
        content_->put(crystalItem::copyOf(crystal()), CRYSTAL);
        for (int64_t pos = 1; pos <= 3; ++pos)
            addBar(pos);
        content_->put(label(price(), PRICE, FRAME.width - 30), {FRAME.width / 2, 96}, {.anchor = {{0.5F, 0.5F}}});

        std::vector<Ref<LButton>> buttons;
        if (newFunction::judgePlayerFunction(GEnum::EFunctionId::BatchInlayID_62_VIP5))
            buttons.push_back(button("PolishAttributeWindow_butBatchPolish", [this] { openBatch(); }));
        buttons.push_back(
            button(freeReforgings() > 0 ? "PolishAttributeWindow_butFreePolish" : "PolishAttributeWindow_butPolish",
                   [this] { reforge(); }));
        addButtons(*content_, buttons, 20);
    }

    void addBar(int64_t pos) {
        constexpr Size BOX{272, 75};
        constexpr float X = 18, TOP = 296, STEP = 80, INSIDE = 12;
        float y = TOP - STEP * static_cast<float>(pos - 1), besideX = (X + BOX.width + FRAME.width) / 2;
        auto box = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, BOX);
        content_->put(box, {X, y}, {.anchor = {{0, 0}}});
        auto line = [&](const std::string& said, Color3 color, float lineY) {
            box->put(label(said, color, BOX.width - 2 * INSIDE), {INSIDE, lineY}, {.anchor = {{0, 0.5F}}});
        };
        const auto* bar = recordOf(crystal().propertyTab, pos);
        if (!bar) {
            line(text("BesetWindow_noOpen"), CLOSED, BOX.height / 2);
            if (pos == static_cast<int64_t>(crystal().propertyTab.size()) + 1)
                addOpenButton({besideX, y + BOX.height / 2});
            return;
        }
        Range range = getMinMaxColor(*bar, crystal().crystalId);
        line(describe(*bar), range.color, 51);
        line(format(text("BesetWindow_propertyRange"), range.lowest, range.highest), ccWHITE, 23);
        if (auto lock = lockBox(*bar))
            content_->put(lock, {besideX, y + BOX.height / 2});
    }

    void addOpenButton(Vec2 middle) {
        auto open = LButton::create("ui/common/18_upSkin.png", "ui/common/18_downSkin.png", {},
                                    text("PolishAttributeItem_butOpenAtt"));
        open->setTapHandler([this] { askToOpenBar(); });
        content_->put(open, {middle.x - open->width() / 2, middle.y - open->height() / 2});
    }

    std::string price() const {
        if (int64_t left = freeReforgings(); left > 0)
            return format(text("PolishAttributeWindow_freePolishNum"), left);
        const auto& price = getPriceTab(crystal().propertyTab);
        return hasShards(price)
                   ? format(text("PolishAttributeWindow_moneyPolishNum1"), price.crystalPieces, price.jinBi)
                   : format(text("PolishAttributeWindow_moneyPolishNum2"), price.longBi, price.jinBi);
    }

    static bool hasShards(const commonData::ReforgingPrice& price) {
        return playerInfo::getCrystalShard() >= price.crystalPieces;
    }

    void reforge() {
        // What has come is to be seen before it is replaced, and the price depends on the locks.
        if (wasJustAnswered(KBesetBaptizeID) || isAwaited(KBesetPropertyLockID))
            return;
        const auto& price = getPriceTab(crystal().propertyTab);
        if (freeReforgings() > 0 ||
            (canPay(Purse::Gold, price.jinBi) && (hasShards(price) || canPay(Purse::DragonCoins, price.longBi))))
            sendOnce(KBesetBaptizeID, [this] { BesetRequestHandler::SendBesetBaptizePacket(id()); });
    }

    void askToOpenBar() {
        if (isAwaited(KBesetPropertyBarOpenID)) // else it might be the next one's turn by the answer
            return;
        auto open = [id = id()] {
            constexpr int64_t PRICE = 20;
            if (canPay(Purse::DragonCoins, PRICE))
                sendOnce(KBesetPropertyBarOpenID, [id] { BesetRequestHandler::SendPropertyBarOpenPacket(id); });
        };
        askUnlessOff(text("PolishAttributeItem_butOpenAttTip1"), "besetOpen", {.owner = this, .confirm = open});
    }

    void openBatch() {
        Ref<Node> scene(parent());
        int64_t crystal = id();
        close();
        besetBatchBaptize::createBatchBaptizeWindow(*scene, crystal);
    }

    Ref<Node> content_ = Node::create();
};

} // namespace

void createBaptizeWindow(Node& scene, int64_t playerCrystalId) {
    engine::make<BaptizeWindow>(playerCrystalId)->openOver(scene);
}

} // namespace besetBaptize
