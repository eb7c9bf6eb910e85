#include "client/items/beset/besetBatchBaptize.h"

#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/net/NetdataHandler.h"
#include "base/net/sendOnce.h"
#include "client/items/beset/BesetRequestHandler.h"
#include "client/items/beset/CrystalWindow.h"
#include "client/items/beset/besetBaptize.h"
#include "client/items/beset/crystalItem.h"
#include "client/items/beset/packetIds.h"

using namespace NetPacketID;

namespace besetBatchBaptize {

Price countPrice(const besetData::PropertyTab& bars) {
    constexpr int64_t REFORGINGS = 10;
    const auto& price = besetBaptize::getPriceTab(bars);
    int64_t paid = std::max<int64_t>(0, REFORGINGS - besetBaptize::freeReforgings());
    int64_t inShards = paid;
    if (price.crystalPieces * paid > playerInfo::getCrystalShard())
        inShards = playerInfo::getCrystalShard() / price.crystalPieces;
    return {price.crystalPieces * inShards, price.longBi * (paid - inShards), price.jinBi * paid};
}

namespace {

constexpr Size FRAME{840, 660};
constexpr float COLUMN = 240, WIDEST_BAR = 228;
constexpr Color3 CAPTION{239, 68, 8}, LOCKED{153, 153, 153};

class BatchWindow : public CrystalWindow {
  public:
    explicit BatchWindow(int64_t playerCrystalId)
        : CrystalWindow(playerCrystalId, "ui/beset/batchBaptize_title.png", FRAME) {
        panel().addChild(content_);
        readWhile(*this, KBesetBatchBaptizeID, [this](BuffPacket& packet) { receiveResults(packet); });
        readAnswer(KBesetBatchBaptizeSaveID, 1, [this] { forgetResults(); });
        playerInfo::addEventListener(*this, NetdataHandler::Event_Connection_Lost, [this] {
            if (isAwaited(KBesetBatchBaptizeID)) // the server may have replaced what is on show
                forgetResults();
        });
    }

    bool isUndecided() const { return !results_.empty() || isAwaited(KBesetBatchBaptizeID); }

  private:
    void receiveResults(BuffPacket& packet) {
        bool isOurs = packet.ReadUInt32() == id();
        packet.ReadUInt8(); // whatever is called the result: what was made is shown
        std::map<int64_t, besetData::PropertyTab> results;
        for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
            int64_t serialNum = packet.ReadUInt8();
            results[serialNum] = besetData::readProperties(packet);
        }
        if (results.empty())
            return sayRefused();
        if (!isOurs)
            return;
        results_ = std::move(results);
        chosen_ = results_.begin()->first;
        redraw();
    }

    void forgetResults() {
        results_.clear();
        redraw();
    }

    void redraw() override {
        content_->removeAllChildren();
        content_->put(crystalItem::copyOf(crystal()), {22, 532});
        content_->put(label(text("BatchPolishAttributeWindow_labAttributeName"), CAPTION, 500), {126, 606},
                      {.anchor = {{0, 0.5F}}});
        for (const auto& [pos, bar] : crystal().propertyTab)
            addBar(bar);
        addResults();

        std::vector<Ref<LButton>> buttons{button("PolishAttributeWindow_butBatchPolish", [this] { askToReforge(); })};
        if (!results_.empty())
            buttons.insert(buttons.begin(), button("BesetWindow_save", [this] { save(); }));
        addButtons(*content_, buttons, 117);
    }

    Ref<engine::Label> describe(const besetData::CrystalProperty& bar) const {
        Color3 color = bar.isLock ? LOCKED : besetBaptize::getMinMaxColor(bar, crystal().crystalId).color;
        return label(besetBaptize::describe(bar), color, WIDEST_BAR);
    }

    void addBar(const besetData::CrystalProperty& bar) {
        constexpr float X = 126, NAME_Y = 536, LOCK_Y = 572;
        float x = X + COLUMN * static_cast<float>(bar.pos - 1);
        content_->put(describe(bar), {x, NAME_Y}, {.anchor = {{0, 0.5F}}});
        auto lock = lockBox(bar);
        if (!lock)
            return;
        lock->setEnabled(results_.empty()); // these were made with the bars as they are
        lock->setOpacity(lock->isEnabled() ? 255 : 110);
        lock->setCascadesOpacity(true);
        content_->put(lock, {x + 50, LOCK_Y});
    }

    void addResults() {
        auto ground = engine::Sprite::create("ui/beset/batchBaptize_small_bg.png");
        content_->put(ground, {FRAME.width / 2, 80}, {.anchor = {{0.5F, 0}}});
        if (results_.empty()) {
            auto tip = engine::Label::create(text("BatchPolishAttributeWindow_labBatchPolishOperateTip"),
                                             {.size = FONT_SMM_SIZE}, {600, 0}, engine::Align::Center);
            ground->put(tip, {ground->width() / 2, ground->height() / 2}, {.anchor = {{0.5F, 0.5F}}});
        }
        float y = ground->height();
        for (const auto& [serialNum, bars] : results_)
            ground->put(rowOf(serialNum, bars), {0, y -= ROW}, {.anchor = {{0, 0}}});
    }

    Ref<Node> rowOf(int64_t serialNum, const besetData::PropertyTab& bars) {
        constexpr float RADIO_X = 30, FIRST_X = 62;
        auto row = engine::MenuItem::area({FRAME.width - 40, ROW});
        row->put(engine::Sprite::create(serialNum == chosen_ ? "ui/instance/radio_selectedSkin.png"
                                                             : "ui/instance/radio_normalSkin.png"),
                 {RADIO_X, ROW / 2});
        for (const auto& [pos, bar] : bars)
            row->put(describe(bar), {FIRST_X + COLUMN * static_cast<float>(pos - 1), ROW / 2}, {.anchor = {{0, 0.5F}}});
        row->onTap([this, serialNum] {
            chosen_ = serialNum;
            redraw();
        });
        return row;
    }

    void askToReforge() {
        // What comes is to be seen before it is replaced, and the price depends on the locks.
        if (isAwaited({KBesetBatchBaptizeID, KBesetPropertyLockID}))
            return;
        const Price price = countPrice(crystal().propertyTab);
        const auto [shards, dragonCoins, gold] = price;
        std::string question =
            shards > 0 && dragonCoins > 0
                ? format(text("BatchPolishAttributeWindowMediator_tipButBatchPolish1"), shards, dragonCoins, gold)
            : shards > 0 ? format(text("BatchPolishAttributeWindowMediator_tipButBatchPolish0"), shards, gold)
                         : format(text("BatchPolishAttributeWindowMediator_tipButBatchPolish2"), dragonCoins, gold);
        showMessage(question, {.owner = this, .confirm = [this, price] {
                                   if (price != countPrice(crystal().propertyTab)) // fewer shards reach less far
                                       return askToReforge();
                                   if (canPay(Purse::Gold, price.gold) && canPay(Purse::DragonCoins, price.dragonCoins))
                                       sendOnce(KBesetBatchBaptizeID,
                                                [this] { BesetRequestHandler::SendBesetBatchBaptizePacket(id()); });
                               }});
    }

    void save() {
        if (isAwaited(KBesetBatchBaptizeID)) // the server has replaced what is on show
            return;
        sendOnce(KBesetBatchBaptizeSaveID,
                 [this] { BesetRequestHandler::SendBesetBatchBaptizeSavePacket(id(), chosen_); });
    }

    static constexpr float ROW = 43;
    std::map<int64_t, besetData::PropertyTab> results_; // by serial number
    int64_t chosen_ = 0;
    Ref<Node> content_ = Node::create();
};

Weak<BatchWindow> shown;

} // namespace

void createBatchBaptizeWindow(Node& scene, int64_t playerCrystalId) {
    auto window = engine::make<BatchWindow>(playerCrystalId);
    shown = window;
    window->openOver(scene);
}

bool isUndecided() { return shown && shown->isUndecided(); }

} // namespace besetBatchBaptize
