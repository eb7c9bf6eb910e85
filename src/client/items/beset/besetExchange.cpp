#include "client/items/beset/besetExchange.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/lib/ControlHelper.h"
#include "base/net/sendOnce.h"
#include "base/staticData/configTables.h"
#include "base/staticData/growthTables.h"
#include "client/items/beset/BesetRequestHandler.h"
#include "client/items/beset/crystalItem.h"
#include "client/items/beset/packetIds.h"

using besetData::CrystalOffer;

namespace {

constexpr Size FRAME{936, 610}, PANEL{909, 510}, OFFER{429, 108};
constexpr Color3 PRICE{255, 232, 120};
constexpr size_t PER_PAGE = 8;

class ExchangeWindow : public ModalWindow {
  public:
    ExchangeWindow()
        : ModalWindow({.size = FRAME,
                       .closeImage = "ui/common/smallClose_downSkip.png",
                       .scale = std::min(DEFAULT_SCREEN_W / 999, DEFAULT_SCREEN_H / 666)}) {
        ControlHelper::addPopFunc(*this, [this] { close(); });
        panel().put(engine::Sprite::create("ui/beset/exchange_title.png"), {FRAME.width / 2, FRAME.height - 34});
        panel().put(engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, PANEL),
                    {(FRAME.width - PANEL.width) / 2, 18}, {.anchor = {{0, 0}}});
        addPages();
        updateExchangeBtn();
        playerInfo::events().addEventListener(*this, Event::Event_CrystalShard, [this] { updateExchangeBtn(); });
        readWhile(*this, NetPacketID::KBesetBuyCrystalID, receiveBought);
    }

  private:
    void addPages() {
        constexpr float DOTS = 30;
        const Size page{PANEL.width - 8, PANEL.height - DOTS};
        const auto& offers = besetData::getShopInfo();
        if (offers.empty())
            return;
        auto pages = DottedList::create(page, page);
        Ref<Node> items;
        size_t i = 0;
        for (const auto& [id, offer] : offers) {
            if (i % PER_PAGE == 0) {
                items = native::ZQDataListItem::create();
                items->setContentSize(page);
                pages->add(items);
            }
            items->put(cellOf(offer), placeOf(i++ % PER_PAGE, page), {.anchor = {{0, 0}}});
        }
        pages->reload();
        panel().put(pages, {(FRAME.width - page.width) / 2, 18 + DOTS});
    }

    static Vec2 placeOf(size_t index, Size page) {
        constexpr float LEFT = 10, ACROSS = 20, DOWN = 10;
        return {LEFT + static_cast<float>(index % 2) * (OFFER.width + ACROSS),
                page.height - static_cast<float>(index / 2 + 1) * (OFFER.height + DOWN)};
    }

    Ref<Node> cellOf(const CrystalOffer& offer) {
        constexpr float PICTURE_X = 56, WORDS_X = 106, WORDS = 190;
        auto cell = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, OFFER);
        cell->put(engine::Sprite::create(pictureOfCrystal(offer.crystalId)), {PICTURE_X, OFFER.height / 2});
        auto line = [&](const std::string& said, Color3 color, float y) {
            auto label = engine::Label::create(said, FONT_NAME, FONT_SMM_SIZE);
            label->setColor(color);
            label->setScale(std::min(1.0F, WORDS / std::max(1.0F, label->width())));
            cell->put(label, {WORDS_X, y}, {.anchor = {{0, 0.5F}}});
        };
        const auto* crystal = commonData::getCrystalData(offer.crystalId);
        const auto* point = commonData::getPlayerPointData(offer.pointId);
        line(crystal ? crystal->name : "", colorOfCrystal(offer.crystalId), 70);
        line((point ? point->name : "") + " " + std::to_string(offer.price), PRICE, 38);

        auto button = LButton::create("ui/common/smallBtn_upSkin.png", "ui/common/smallBtn_downSkin.png",
                                      "ui/common/smallBtn_disabled.png", text("BesetWindow_butExchange"));
        button->setTapHandler([offer] {
            if (playerInfo::getCrystalShard() < offer.price)
                return showMessage(text("CrystalExchangeWindow_tipCrystalShardNoEnough"));
            sendOnce(NetPacketID::KBesetBuyCrystalID, [&] { BesetRequestHandler::SendBesetBuyCrystalPacket(offer); });
        });
        cell->put(button, {OFFER.width - button->width() - 12, (OFFER.height - button->height()) / 2});
        buttons_.push_back({button, offer.price});
        return cell;
    }

    void updateExchangeBtn() {
        for (auto& [button, price] : buttons_)
            button->setEnabled(playerInfo::getCrystalShard() >= price);
    }

    static void receiveBought(BuffPacket& packet) {
        packet.ReadUInt16(); // the offer
        packet.ReadUInt8();
        packet.ReadUInt32();
        int64_t result = packet.ReadUInt8();
        showMessage(result == besetData::DONE ? text("CrystalExchangeWindow_exchangeSucceed")
                                              : resultText("BESET_result", result));
    }

    struct Button {
        Ref<LButton> button;
        int64_t price;
    };
    std::vector<Button> buttons_;
};

} // namespace

void besetExchange::createExchangeWindow() { openWindow<ExchangeWindow>(); }
