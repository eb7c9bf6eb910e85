#include "client/contests/arena/armoryWindow.h"

#include "base/common/GameString.h"
#include "base/kit/askServer.h"
#include "base/kit/dottedList.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "client/contests/arena/ArenaRequestHandler.h"
#include "client/contests/arena/arenaData.h"
#include "client/contests/arena/packetIds.h"
#include "client/people/playerView/playerLink.h"

namespace {

constexpr Size LIST{730, 350};
constexpr Vec2 LIST_PLACE{30, 52};
constexpr float ROWS = 10, ROW = LIST.height / ROWS;
constexpr float RANK_X = 110, NAME_X = 365, LEVEL_X = 620; // the middles of the columns
constexpr float RANK_ROOM = 180, NAME_ROOM = 300, LEVEL_ROOM = 180;

class ArmoryWindow : public ModalWindow {
  public:
    explicit ArmoryWindow(const std::vector<arenaData::Challenger>& heroes);

  private:
    Ref<Node> rowOf(const arenaData::Challenger& hero);
};

ArmoryWindow::ArmoryWindow(const std::vector<arenaData::Challenger>& heroes)
    : ModalWindow() {
    constexpr float CAPTIONS_Y = LIST_PLACE.y + LIST.height + 18;
    panel().put(engine::Sprite::create("ui/arena/hero.png"), title().position());
    auto addCaption = [&](const std::string& words, float x, float room) {
        putLine(panel(), words, {LIST_PLACE.x + x, CAPTIONS_Y}, room, FONT_SMM_SIZE, ccLYELLOW);
    };
    addCaption(text("RankWin_PaiMing"), RANK_X, RANK_ROOM);
    addCaption(text("RankWin_WanJia"), NAME_X, NAME_ROOM);
    addCaption(text("MyClan_level"), LEVEL_X, LEVEL_ROOM);

    auto list = DottedList::create(LIST, {LIST.width, ROW});
    for (const arenaData::Challenger& hero : heroes)
        list->add(rowOf(hero));
    list->reload();
    panel().put(list, LIST_PLACE);
}

Ref<Node> ArmoryWindow::rowOf(const arenaData::Challenger& hero) {
    constexpr float MIDDLE = ROW / 2;
    auto row = native::ZQDataListItem::create();
    row->setContentSize(LIST.width, ROW);
    putLine(*row, std::to_string(hero.rank + 1), {RANK_X, MIDDLE}, RANK_ROOM);
    auto name = playerLink(
        hero.playerID, hero.playerName, ccf(FONT_NAME, FONT_SMM_SIZE, ccWHITE, {}, true), [this] { close(); }, true);
    name->setScale(std::min(1.0F, NAME_ROOM / name->width()));
    row->put(name, {NAME_X, MIDDLE}, {.anchor = {{0.5F, 0.5F}}});
    putLine(*row, std::to_string(hero.level), {LEVEL_X, MIDDLE}, LEVEL_ROOM);
    return row;
}

} // namespace

namespace armoryWindow {

void onQueryHero() {
    askServer(NetPacketID::kLookArmoryID, ArenaRequestHandler::SendLookArmoryPacket,
              [](BuffPacket& packet) { openWindow<ArmoryWindow>(arenaData::readChallengers(packet)); });
}

} // namespace armoryWindow
