#include "client/luck/treasureHouse/treasure.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "client/items/backpack/useItem.h"
#include "client/items/model/packData.h"
#include "client/items/rewards/reward.h"
#include "client/luck/treasureHouse/packetIds.h"
#include "client/luck/treasureHouse/treasureData.h"
#include "client/luck/treasureHouse/wareHouse.h"
#include "native/ZQList.h"

namespace {

const OpenedBy key(treasureData::KEY, treasure::createWindow);

using namespace treasureData;

// On the window's picture, from its lower left corner.
constexpr float MIDDLE = 496, TITLE_Y = 622, GROUND_Y = 22;
constexpr Size LIST_PANEL{456, 208};
constexpr float LISTS_Y = 356, MESSAGES_X = 34, RECORDS_X = 502;
constexpr float BUTTONS_Y = 112, PRICES_Y = 96, FOOT_Y = 54;

class TreasureWindow : public ModalWindow {
  public:
    TreasureWindow();

  private:
    Ref<native::ZQList> addList(const std::string& title, float x);
    void addPrizes();
    void addPrize(const Prize& prize, Vec2 place);
    void addButtons();

    void showFinds(); // those that are new
    void showAfresh();
    void showKeys();
    void shakeAll();
    void explore(DrawKind kind);

    Ref<native::ZQList> messages_, records_;
    std::vector<std::pair<Ref<ItemCell>, Vec2>> prizes_; // and where they rest
    Ref<Node> fiftyBonus_;
    engine::Label* keys_ = nullptr;
};

int64_t countKeys() { return packData::getAllTempleToCount()[KEY]; }

std::string named(const Prize& prize) { return itemReward(prize.itemID, prize.num).words(); }

TreasureWindow::TreasureWindow()
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
    auto plate = engine::Sprite::create("ui/common/sweepDialogTitle_background.png");
    plate->put(engine::Sprite::create("ui/treasure/title.png"), {plate->width() / 2, plate->height() / 2});
    panel().put(plate, {MIDDLE, TITLE_Y});
    for (bool isMirrored : {false, true}) {
        auto ground = engine::Sprite::create("ui/treasure/bg.png");
        ground->setFlippedX(isMirrored);
        panel().put(ground, {MIDDLE, GROUND_Y}, {.anchor = {{isMirrored ? 0.F : 1.F, 0}}});
    }
    messages_ = addList(text("Treasure_Message"), MESSAGES_X);
    records_ = addList(text("Treasure_Record"), RECORDS_X);
    addPrizes();
    addButtons();
    showFinds();
    showKeys();
    playerInfo::addEventListener(*this, Event::Event_Items, [this] { showKeys(); });
    askAgainWhile(*this, [this] {
        sendOpenPacket([self = Weak<TreasureWindow>(this)] {
            if (self)
                self->showAfresh();
            wareHouse::refresh();
        });
    });
}

Ref<native::ZQList> TreasureWindow::addList(const std::string& title, float x) {
    constexpr float HEAD = 40, MARGIN = 14;
    auto box = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, LIST_PANEL);
    putLine(*box, title, {LIST_PANEL.width / 2, LIST_PANEL.height - HEAD / 2}, LIST_PANEL.width - 2 * MARGIN,
            FONT_SMM_SIZE, ccLYELLOW);
    auto list = native::ZQList::create({LIST_PANEL.width - 2 * MARGIN, LIST_PANEL.height - HEAD - MARGIN});
    box->put(list, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
    panel().put(box, {x, LISTS_Y}, {.anchor = {{0, 0}}});
    return list;
}

// --- What can be won

void TreasureWindow::addPrizes() {
    constexpr int IN_A_ROW = 9;
    constexpr float COLUMN = 82, ROW = 84, LEFT = MIDDLE - COLUMN * IN_A_ROW / 2, LOWER_Y = 180, END_GAP = 10;
    const auto& shown = getShowList();
    for (size_t i = 0; i < shown.size(); ++i)
        addPrize(shown[i],
                 {LEFT + COLUMN * static_cast<float>(i % IN_A_ROW), LOWER_Y + ROW * static_cast<float>(i / IN_A_ROW)});
    const Vec2 ends[BEST_PRIZES] = {{LEFT - COLUMN - END_GAP, LOWER_Y + ROW / 2},
                                    {LEFT + COLUMN * IN_A_ROW + END_GAP, LOWER_Y + ROW / 2}};
    const auto best = getBestList();
    for (size_t i = 0; i < best.size(); ++i)
        addPrize(best[i], ends[i]);
}

void TreasureWindow::addPrize(const Prize& prize, Vec2 place) {
    auto cell = rewardCell(itemReward(prize.itemID, prize.num));
    panel().put(cell, place);
    prizes_.emplace_back(cell, place);
}

void TreasureWindow::shakeAll() {
    constexpr int SHAKE = 7301, MOVES = 20;
    constexpr double MOVE_SECONDS = 0.03;
    constexpr int64_t AROUND = 10;
    for (const auto& [cell, home] : prizes_) {
        std::vector<engine::ActionPtr> moves;
        for (int i = 0; i < MOVES; ++i)
            moves.push_back(act::moveTo(MOVE_SECONDS, home + Vec2{static_cast<float>(randomBetween(-AROUND, AROUND)),
                                                                  static_cast<float>(randomBetween(-AROUND, AROUND))}));
        moves.push_back(act::moveTo(MOVE_SECONDS, home));
        cell->stopAction(SHAKE);
        cell->setPosition(home);
        cell->runAction(act::sequence(std::move(moves)), SHAKE);
    }
}

// --- Drawing

void TreasureWindow::addButtons() {
    constexpr float FIRST_X = 40, STEP = 176, WIDTH = 150;
    const std::pair<DrawKind, std::string> draws[] = {{DrawKind::One, text("Treasure_Explore1")},
                                                      {DrawKind::Ten, text("Treasure_Explore10")},
                                                      {DrawKind::Fifty, text("Treasure_Explore50")}};
    float x = FIRST_X;
    for (const auto& [kind, caption] : draws) {
        auto button =
            LButton::create("ui/common/common_upSkin.png",
                            {.down = "ui/common/common_downSkin.png", .caption = caption, .fontSize = FONT_SMM_SIZE});
        button->setTapHandler([this, kind = kind] { explore(kind); });
        panel().put(button, {x, BUTTONS_Y});
        putLine(panel(), format(text("Treasure_LB"), getCost(kind)), {x + WIDTH / 2, PRICES_Y}, WIDTH, FONT_SMMM_SIZE);
        x += STEP;
    }
    fiftyBonus_ = Ref<Node>(&putLine(panel(), text("Treasure_hanfanjinbi"), {x - STEP + WIDTH + 10, BUTTONS_Y + 25},
                                     210, FONT_SMM_SIZE, ccGREEN, {0, 0.5F}));
    auto ware = LButton::create(
        "ui/common/tongyong1_upSkin.png",
        {.down = "ui/common/tongyong1_downSkin.png", .caption = text("Treasure_WareHouse"), .fontSize = FONT_SMM_SIZE});
    ware->setTapHandler(wareHouse::createWindow);
    panel().put(ware, {2 * MIDDLE - FIRST_X - ware->width(), BUTTONS_Y});
    putLine(panel(), text("Treasure_First"), {FIRST_X, FOOT_Y}, 640, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
    keys_ = &putLine(panel(), "", {2 * MIDDLE - FIRST_X, FOOT_Y}, 240, FONT_SMM_SIZE, ccWHITE, {1, 0.5F});
}

void TreasureWindow::explore(DrawKind kind) {
    const std::string question = kind == DrawKind::One && countKeys() > 0
                                     ? text("Treasure_UseKey")
                                     : format(text("Treasure_SpendJoin"), getCost(kind));
    spend({.owner = this, .question = question, .answer = NetPacketID::Treasure_ExploreID, .send = [this, kind] {
               sendExplorePacket(*this, kind, [this] {
                   showFinds();
                   shakeAll();
               });
           }});
}

// --- What has been won

void TreasureWindow::showFinds() {
    const auto addNew = [](native::ZQList& list, const auto& all, const auto& wordsOf) {
        for (size_t i = list.getContainer().children().size(); i < all.size(); ++i)
            list.addChild(engine::Label::create(wordsOf(all[i]), {.size = FONT_SMMM_SIZE}, {list.width(), 0},
                                                engine::Align::Left));
    };
    addNew(*messages_, getMessages(),
           [](const Find& find) { return format(text("Treasure_OneGet"), find.name, named(find.prize)); });
    addNew(*records_, getRecords(), [](const std::vector<Prize>& draw) {
        std::string prizes;
        for (const Prize& prize : draw)
            prizes += "【" + named(prize) + "】";
        return format(text("Treasure_YouGet"), prizes);
    });
    fiftyBonus_->setVisible(hasFiftyBonus());
}

// What the server has told once more needn't begin where the lists did.
void TreasureWindow::showAfresh() {
    messages_->getContainer().removeAllChildren();
    records_->getContainer().removeAllChildren();
    showFinds();
}

void TreasureWindow::showKeys() { setLine(*keys_, format(text("Treasure_Key"), countKeys()), 240); }

} // namespace

void treasure::createWindow() {
    if (!newFunction::judgePlayerFunction(GEnum::EFunctionId::TreasureID))
        return showMessage(text("SYSYTEM_CLOSE"));
    sendOpenPacket([] { openWindow<TreasureWindow>(); });
}
