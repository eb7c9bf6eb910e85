#include "client/hero/birthChart/HoroscopeBag.h"

#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/lib/ControlHelper.h"
#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/birthChartScene.h"
#include "client/hero/birthChart/horoscopeGuide.h"
#include "client/hero/birthChart/horoscopeLook.h"
#include "client/hero/birthChart/horoscopeRequests.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/hero/birthChart/nebulaExchange.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/birthChart/packetScene.h"
#include "client/items/backpack/windowHead.h"

using namespace horoscopeData;

namespace {

constexpr float BOTTOM = 24, LEFT = 28, RIGHT = 508;
constexpr size_t COLUMNS = 5;
constexpr Size STEP{92, 110};
constexpr Vec2 FIRST_CELL{RIGHT + STEP.width / 2, 504};

const commonData::Horoscope& kindOf(const HoroscopeRecord& record) {
    return *commonData::getHoroscopeById(record.templateId);
}

void leave() { packetScene::popScene(); }

} // namespace

class HoroscopeItem : public LTouchLayer {
  public:
    HoroscopeItem(const HoroscopeRecord& record, size_t cell)
        : record(record)
        , cell(cell) {
        setContentSize(HOROSCOPE_CELL);
        setAnchor(0.5F, 0.5F);
        addChild(horoscopeFace(kindOf(record)));
        setDragEnabled(true);
    }

    HoroscopeRecord record;
    size_t cell;
    engine::Callback<void()> onTouch;

  protected:
    void touchBegan(Vec2 point) override {
        onTouch.call("horoscope");
        LTouchLayer::touchBegan(point);
    }
    void cleaned() override {
        onTouch = nullptr;
        LTouchLayer::cleaned();
    }
};

HoroscopeBag::HoroscopeBag()
    : LBaseDlg("ui/common/bg2.png")
    , strip_(engine::make<HeroStrip>([this](int64_t hero) { showHero(hero); })) {
    setTouchLayer(*this);
    addGround();
    bgSprite().put(strip_, {LEFT, BOTTOM});
    addHead();
    addButtons();
    addCells();
    ControlHelper::addPopFunc(*this, packetScene::popScene);
    readWhile(*this, NetPacketID::kExchangeNebula, nebulaExchange::receive);
    playerInfo::addEventListener(*this, CHANGED, [this](const EventData& data) {
        if (data.as<Change>().kind == Change::Added)
            isMoving_ = false;
        if (!isMoving_)
            fill();
    });
    askWhile(*this, [] { horoscopeRequests::list(BAG); });
    askAgainWhile(*this, [this] {
        isMoving_ = false;
        horoscopeRequests::list(strip_->hero());
    });
    strip_->open();
    if (horoscopeGuide::pass(5, 6))
        horoscopeGuide::pointAt(*cells_[HERO_SLOTS].area, horoscopeGuide::From::Left,
                                text("AstrologyWindow_doubleclick"));
}

HoroscopeBag::~HoroscopeBag() = default;

// A board for each side, and behind the hero the wheel of the sky.
void HoroscopeBag::addGround() {
    constexpr Size BOARD{472, 532};
    constexpr Rect WHEEL{206, 11, 448, 448};
    for (float x : {LEFT - 8, RIGHT - 10}) {
        auto board = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, BOARD);
        bgSprite().put(board, {x, BOTTOM - 4}, {.anchor = {{0, 0}}});
    }
    auto sky = engine::Sprite::create("ui/zodiac/zodiac_background.png");
    sky->setTextureRect(WHEEL);
    const Vec2 middle = (HeroStrip::placeOf(0) + HeroStrip::placeOf(HERO_SLOTS / 2)) * 0.5F;
    bgSprite().put(sky, Vec2{LEFT, BOTTOM} + middle);
}

void HoroscopeBag::addHead() {
    constexpr float HELP_FROM_CLOSE = 130, MIDDLE = 622;
    Node& panel = bgSprite();
    if (huntScene::isOpen()) {
        panel.put(engine::Sprite::create("ui/common/astrology_upSkin.png"), {25, 588}, {.anchor = {{0, 0}}});
    } else {
        addPageButtons(panel, HeadPage::Horoscopes, leave, leave);
    }
    close_ = addCloseButton(panel, [] {
        if (horoscopeGuide::pass(7, 8))
            huntScene::newhandReturn();
        leave();
    });
    auto help = UiButton::create("ui/common/btnHelp_upSkin.png", "ui/common/btnHelp_downSkin.png");
    help->setTapHandler([] { showInformationDlg(text("AstrologyWindow_butIconHelp")); });
    panel.put(help, {panel.width() - HELP_FROM_CLOSE, MIDDLE - help->height() / 2});
}

void HoroscopeBag::addButtons() {
    constexpr int64_t NEBULA_LEVEL = 60;
    constexpr float SCALE = 0.92F, STEP = 116, Y = BOTTOM + 8; // four in a row
    float x = RIGHT - 2;
    auto add = [&](const std::string& caption, std::function<void()> onTap) {
        auto button = LButton::create(
            "ui/common/tongyong_upSkin.png",
            {.down = "ui/common/tongyong_downSkin.png", .caption = caption, .fontSize = FONT_NINE_SIZE});
        button->setScale(SCALE);
        button->setTapHandler(std::move(onTap));
        bgSprite().put(button, {x, Y});
        x += STEP;
    };
    add(text("AstrologyWindow_butCompoundAll"), [this] {
        showMessage(text("AstrologyWindowMediator_confirmCompoundFast") + "?",
                    {.owner = this, .confirm = [this] { mergeAll(); }});
    });
    add(text("AstrologyWindow_butStartAstrology"), [] {
        leave();
        huntScene::pushScene();
    });
    add(text("FragmentsItem_butRecharge"), [] {
        leave();
        birthChartScene::pushScene();
    });
    if (playerInfo::getExpLevel() >= NEBULA_LEVEL)
        add(text("AstrologyWindow_butNebula"), nebulaExchange::open);
}

void HoroscopeBag::addCells() {
    for (int64_t slot = 0; slot < HERO_SLOTS; ++slot) {
        auto area = engine::make<LTouchLayer>();
        area->setContentSize(HOROSCOPE_CELL);
        area->onClick = [this, slot] {
            if (strip_->isLocked(slot))
                showMessage(format(text("AstrologyWindowMediator_lockTip"), levelOfSlot(slot)));
        };
        addCell(strip_->hero(), slot, area, strip_->position() + HeroStrip::placeOf(slot));
    }
    for (int64_t pos = 0; pos < BAG_CELLS; ++pos) {
        auto column = static_cast<float>(static_cast<size_t>(pos) % COLUMNS);
        auto row = static_cast<float>(static_cast<size_t>(pos) / COLUMNS);
        addCell(BAG, pos, LTouchLayer::create("ui/birthChart/bgBody.png"),
                FIRST_CELL + Vec2{column * STEP.width, -row * STEP.height});
    }
    // The finger has gone, whatever has become of what it held.
    cells_.front().area->onRelease = [this](Vec2) { strip_->setScrollEnabled(true); };
}

void HoroscopeBag::addCell(int64_t owner, int64_t pos, const Ref<LTouchLayer>& area, Vec2 middle) {
    area->setPutEnabled(true);
    area->onPut = [this, cell = cells_.size()](LTouchLayer& dragged) {
        drop(dynamic_cast<HoroscopeItem&>(dragged), cell);
    };
    bgSprite().put(area, middle, {.anchor = {{0.5F, 0.5F}}});
    cells_.push_back({owner, pos, area, nullptr});
}

// --- What lies where

void HoroscopeBag::showHero(int64_t hero) {
    for (size_t slot = 0; slot < HERO_SLOTS; ++slot)
        cells_[slot].owner = hero;
    fill();
    horoscopeRequests::list(hero);
}

void HoroscopeBag::fill() {
    strip_->redraw(strip_->hero());
    for (size_t i = 0; i < cells_.size(); ++i) {
        Cell& cell = cells_[i];
        auto& owned = of(cell.owner);
        auto now = owned.find(cell.pos);
        bool isThere = now != owned.end() && commonData::getHoroscopeById(now->second.templateId);
        if (cell.item && isThere && cell.item->record == now->second) {
            if (isOfHero(cell))
                strip_->setShown(cell.pos, !cell.item->isVisible());
            continue;
        }
        if (auto before = std::exchange(cell.item, nullptr))
            before->free();
        if (isThere)
            putItem(i, now->second);
    }
}

void HoroscopeBag::putItem(size_t cell, const HoroscopeRecord& record) {
    auto item = engine::make<HoroscopeItem>(record, cell);
    HoroscopeItem* self = item.get();
    item->onTouch = [this] { strip_->setScrollEnabled(false); };
    item->onDragBegan = [this, self] {
        self->setVisible(true);
        if (isOfHero(cells_[self->cell]))
            strip_->setShown(cells_[self->cell].pos, false);
    };
    item->onDragEnd = [this, self] { rest(*self); };
    item->onClick = [self] { openHoroscopeTip(self->record, self->touchEndPoint()); };
    item->onDbClick = [this, self] { changeSides(*self); };
    cells_[cell].item = item;
    bgSprite().addChild(item);
    rest(*item);
}

// On a hero it stays invisible: what one sees there is a part of his page and turns with it.
void HoroscopeBag::rest(HoroscopeItem& item) {
    const Cell& cell = cells_[item.cell];
    item.setPosition(cell.area->position());
    item.setVisible(!isOfHero(cell));
    if (isOfHero(cell))
        strip_->setShown(cell.pos, true);
}

OwnedHoroscope HoroscopeBag::at(const Cell& cell) const {
    HoroscopeRecord record = cell.item->record;
    record.pos = cell.pos;
    return {cell.owner, record};
}

// --- What is done with it

void HoroscopeBag::drop(HoroscopeItem& item, size_t to) {
    const Cell &from = cells_[item.cell], &target = cells_[to];
    rest(item);
    if (&from == &target || isLocked(target))
        return;
    if (target.item)
        merge(target, from);
    else if (isOfHero(target) && !isOfHero(from) && isWornAlready(item))
        showMessage(text("AstrologyWindowMediator_sameAttAstroloty"));
    else if (!isMoving_)
        move(item, to);
}

void HoroscopeBag::changeSides(HoroscopeItem& item) {
    if (horoscopeGuide::pass(6, 7))
        horoscopeGuide::pointAt(*close_);
    bool takesOff = isOfHero(cells_[item.cell]);
    auto isFree = [&](const Cell& cell) { return isOfHero(cell) != takesOff && !cell.item && !isLocked(cell); };
    auto free = std::find_if(cells_.begin(), cells_.end(), isFree);
    if (free != cells_.end())
        drop(item, static_cast<size_t>(free - cells_.begin()));
    else
        showMessage(takesOff ? text("StartAstrologyViewMediator_AstrologyPackFull")
                             : text("StartAstrologyViewMediator_StartAstrologyRoomFull"));
}

bool HoroscopeBag::isWornAlready(const HoroscopeItem& item) const {
    return std::any_of(cells_.begin(), cells_.begin() + HERO_SLOTS, [&](const Cell& cell) {
        return cell.item && kindOf(cell.item->record).mv2_shuxing == kindOf(item.record).mv2_shuxing;
    });
}

void HoroscopeBag::move(HoroscopeItem& item, size_t to) {
    constexpr double PATIENCE = 5;
    constexpr int WAITING = 4101;
    Cell &from = cells_[item.cell], &target = cells_[to];
    horoscopeRequests::move(item.record.id, from.owner, target.owner, target.pos);
    isMoving_ = true;
    if (isOfHero(from))
        strip_->setShown(from.pos, false);
    target.item = std::exchange(from.item, nullptr);
    item.cell = to;
    item.record.pos = -1; // so that the answer makes it anew, at rest
    item.setPosition(target.area->position());
    item.setVisible(true);

    // An answer that never comes leaves nothing where it isn't.
    stopAction(WAITING);
    runAction(act::sequence(act::delay(PATIENCE), act::call([this] {
                                if (!std::exchange(isMoving_, false))
                                    return;
                                horoscopeRequests::list(BAG);
                                horoscopeRequests::list(strip_->hero());
                            })),
              WAITING);
}

void HoroscopeBag::merge(const Cell& lying, const Cell& dropped) {
    Swallowing result = swallowing(at(lying), at(dropped));
    if (!result.refusal.empty()) {
        showMessage(result.refusal);
        return;
    }
    showMessage(result.question, {.owner = this, .confirm = [result] {
                                      horoscopeRequests::merge({.owner = result.eater.owner,
                                                                .target = result.eater.record,
                                                                .from = result.eaten.owner,
                                                                .sources = {result.eaten.record.id},
                                                                .mode = horoscopeRequests::Merge::One});
                                  }});
}

// The best one below the full level takes in the others; the server merges nebulas as well.
void HoroscopeBag::mergeAll() {
    auto rank = [](const HoroscopeRecord& record) {
        return std::pair(kindOf(record).mv2_quanlity, kindOf(record).mv2_lvl);
    };
    horoscopeRequests::Merge merge;
    bool hasNebula = false, hasTarget = false;
    for (auto& [pos, record] : of(BAG)) {
        if (record.templateId == NEBULA) {
            hasNebula = true;
        } else if (const auto* kind = commonData::getHoroscopeById(record.templateId);
                   kind && kind->mv2_lvl < FULL_LEVEL) {
            if (!std::exchange(hasTarget, true)) {
                merge.target = record;
            } else if (rank(record) > rank(merge.target)) {
                merge.sources.push_back(std::exchange(merge.target, record).id);
            } else {
                merge.sources.push_back(record.id);
            }
        }
    }
    if (hasTarget || hasNebula)
        horoscopeRequests::merge(merge);
}
