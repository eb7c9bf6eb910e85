#include "client/people/flower/flowerRecords.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/kit/putLine.h"
#include "base/kit/timeAgo.h"
#include "base/staticData/characterTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/people/flower/FlowerData.h"
#include "client/people/flower/FlowerDlg.h"
#include "client/people/flower/FlowerPackData.h"
#include "native/ZQDataList.h"

namespace {

constexpr float HEADER = 64, PADDING = 10, ROW_HEIGHT = 76;

Ref<Node> rowOf(const FlowerData::FlowerRecord& record, float width) {
    constexpr float HEAD = 64, LEFT = HEAD + 14;
    auto row = native::ZQDataListItem::create();
    if (const auto* role = commonData::getRoleInfo(record.acceptTemplateID)) {
        auto head = engine::Sprite::create(format("headIco/%d.png", role->headImageId));
        head->setScale(HEAD / head->height());
        row->put(head, {HEAD / 2, ROW_HEIGHT / 2});
    }
    const std::string gift = format(text("Flower_ObtainFlower"), plain(record.acceptPlayerName),
                                    format(text("Flower_JiDuoHua"), record.flowerNum));
    const std::string when = timeAgo(ServerTime::getServerTime() - record.flowerTime, text("Arena_RightNow"));
    auto words = HyperLable::create(wrapped(gift, width - LEFT) + "\n<font color='#00aeef'>" + when + "</font>");
    row->put(words, {LEFT, (ROW_HEIGHT - words->height()) / 2});
    return row;
}

class Records : public Node {
  public:
    Records(int64_t playerId, Size size)
        : playerId_(playerId) {
        setContentSize(size);
        setAnchor(0, 0);
        const Size box{size.width, size.height - HEADER};
        put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, box), {0, 0}, {.anchor = {{0, 0}}});
        list_ = native::ZQDataList::create({box.width - 2 * PADDING, box.height - 2 * PADDING}, {box.width, ROW_HEIGHT},
                                           false);
        list_->setVerticalFillOrder(true);
        put(list_, {PADDING, PADDING}, {.anchor = {{0, 0}}});

        auto ranking = LButton::create("ui/common/common_upSkin.png",
                                       {.down = "ui/common/common_downSkin.png", .caption = text("Flower_viewBoard")});
        ranking->setTapHandler(FlowerDlg::inRankingList);
        put(ranking, {size.width - ranking->width(), size.height - ranking->height()});
        const float room = size.width - ranking->width() - PADDING;
        total_ =
            &putLine(*this, "", {0, size.height - ranking->height() / 2}, room, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});

        FlowerPackData::events().addEventListener(*this, Event::Event_FindFlower, [this] { fill(); });
        fill();
    }

  private:
    void fill() {
        const auto total = FlowerData::getFlowerTotal(playerId_);
        if (!total) // the answer is about somebody else
            return;
        setLine(*total_, format(text("Flower_flowerNum"), *total), width() / 2);
        list_->removeAll();
        for (const auto& record : FlowerData::getAcceptFlowerArr(playerId_))
            list_->addDataItem(rowOf(record, list_->width()));
        list_->reloadData();
    }

    int64_t playerId_;
    Ref<native::ZQDataList> list_;
    engine::Label* total_ = nullptr;
};

} // namespace

Ref<Node> flowerRecords(int64_t playerId, Size size) { return engine::make<Records>(playerId, size); }
