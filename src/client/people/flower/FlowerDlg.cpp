#include "client/people/flower/FlowerDlg.h"

#include "base/common/GameString.h"
#include "base/common/colors.h"
#include "base/common/playerInfo.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/items/backpack/packClickEvent.h"
#include "client/people/flower/FlowerData.h"
#include "client/people/flower/FlowerPackData.h"
#include "client/people/flower/GiveFlowerDlg.h"
#include "client/people/flower/flowerRecords.h"
#include "client/people/flower/packetIds.h"
#include "client/people/playerView/playerLink.h"
#include "native/ZQDataList.h"

namespace FlowerDlg {

namespace {

const Hears fromTheBag(playerInfo::events(), packClickEvent::Event_OwnFlowers, FlowerDlg::clickFlower);

Weak<ModalWindow> own, ranking;

class Ranking : public ModalWindow {
  public:
    Ranking()
        : ModalWindow({.title = text("Flower_ranking"), .size = {790, 600}}) {
        const std::string heads[] = {text("Xunlongduobao_Ranking"), text("RankWin_WanJia"), text("Flower_flowerTotal")};
        for (size_t i = 0; i < std::size(heads); ++i)
            putLine(panel(), heads[i], {PLACE.x + COLUMNS[i], PLACE.y + VIEW.height + 22}, 200, FONT_SMM_SIZE,
                    ccLYELLOW);
        for (int line = 0; line < ROWS; ++line)
            panel().put(engine::Sprite::create("ui/common/strip.png"),
                        {panel().width() / 2, PLACE.y + static_cast<float>(line) * ROW});
        panel().put(list_, PLACE, {.anchor = {{0, 0}}});
        list_->setVerticalFillOrder(true);
        FlowerPackData::events().addEventListener(*this, FlowerPackData::Event_FlowerRanking, [this] { fill(); });
        askAgainWhile(*this, sendFindFlowerRanking);
        fill();
    }

  private:
    static constexpr int ROWS = 10; // of a page
    static constexpr float ROW = 45, COLUMNS[] = {110, 360, 610};
    static constexpr Size VIEW{730, ROWS* ROW};
    static constexpr Vec2 PLACE{30, 30};

    void fill() {
        list_->removeAll();
        int64_t rank = 0;
        for (const auto& entry : FlowerData::getRankingList()) {
            auto row = native::ZQDataListItem::create();
            putLine(*row, std::to_string(++rank), {COLUMNS[0], ROW / 2}, 100);
            FontRecord font = m_Font.Link;
            font.size = FONT_SMM_SIZE;
            font.color = GEnum::colorOf(GEnum::QualityColor, 3);
            auto name = playerLink(entry.playerID, entry.playerName, font, [] {
                GiveFlowerDlg::BtnClose2();
                rankingToClose2();
            });
            row->put(name, {COLUMNS[1], ROW / 2}, {.anchor = {{0.5F, 0.5F}}});
            putLine(*row, std::to_string(entry.flowerNum), {COLUMNS[2], ROW / 2}, 200);
            list_->addDataItem(row);
        }
        list_->reloadData();
    }

    Ref<native::ZQDataList> list_ = native::ZQDataList::create(VIEW, {VIEW.width, ROW}, true);
};

} // namespace

void clickFlower() {
    auto window = ModalWindow::open({.title = text("Flower_own")});
    window->panel().put(flowerRecords(playerInfo::getPlayerID(), {730, 404}), {30, 26});
    own = window;
    askWhile(*window, [] {
        sendFindFlower(playerInfo::getPlayerID());
        sendFindFlowerRanking();
    });
}

void inRankingList() {
    if (own)
        own->close();
    ranking = openWindow<Ranking>();
}

void rankingToClose2() {
    if (ranking)
        ranking->close();
}

void sendFindFlower(int64_t playerId) { sendRequest(NetPacketID::PID_FIND_FLOWER, u64(playerId)); }
void sendFindFlowerRanking() { sendRequest(NetPacketID::PID_FLOWER_RANKING, u8(0)); }

} // namespace FlowerDlg
