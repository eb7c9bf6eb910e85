#include "client/world/mineWarfare/mineSlotPanel.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/kit/putLine.h"
#include "base/lib/ControlHelper.h"
#include "base/ui/UiHyperLable.h"

using mineWarData::Slot;

namespace {

constexpr float MARGIN = 16;
constexpr Size CARD{288, 226};
constexpr float PICTURE_Y = 166, CAPTION_X = 112;
constexpr Color3 RED{248, 35, 7}, GREEN{23, 240, 23};

std::string coinsOf(const Slot& slot, const mineWarData::Band& band) {
    return std::to_string(slot.occupation.coins(band.getMineOutputInfo(slot.mine.type))) + " " +
           text("Common_moneyType1");
}

Ref<LButton> smallButton(const std::string& caption, std::function<void()> act) {
    auto button = LButton::create("ui/common/smallBtn_upSkin.png", {.caption = caption, .fontSize = FONT_SMM_SIZE});
    button->setTapHandler(std::move(act));
    return button;
}

} // namespace

MineSlotPanel::MineSlotPanel(const mineWarData::Band& band, Listener listener)
    : band_(band)
    , listener_(std::move(listener)) {
    auto ground = engine::Sprite::create("ui/mineWarfare/minePanel_background.png");
    const Size size = ground->contentSize();
    setContentSize(size);
    put(ground, {0, 0}, {.anchor = {{0, 0}}});
    addChild(ControlHelper::getMaskLayer(size));
    list_ = native::ZQList::create({CARD.width, size.height - 2 * MARGIN});
    put(list_, {(size.width - CARD.width) / 2, MARGIN}, {.anchor = {{0, 0}}});
    runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { tick(); }))));
}

void MineSlotPanel::show(const mineWarData::Holdings& holdings) {
    held_.clear();
    list_->getContainer().removeAllChildren();
    for (const Slot& slot : holdings.slots)
        list_->addChild(cardOf(slot));
    addProduction(holdings);
    list_->showTop();
    tick();
}

Ref<Node> MineSlotPanel::cardOf(const Slot& slot) {
    constexpr float GAP = 6, BUTTON_Y = 14;
    auto card = Node::create();
    card->setContentSize(CARD);
    card->put(engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {CARD.width, CARD.height - GAP}),
              {0, GAP}, {.anchor = {{0, 0}}});
    const bool isHeld = slot.holds();
    if (slot.status != Slot::Locked && !slot.isFree() && !isHeld) {
        CCLog("a mine's place with the unknown status %d", slot.status);
        return card;
    }
    card->put(engine::Sprite::create(mineWarData::getPicTab(isHeld ? slot.mine.type : mineWarData::Iron)),
              {MARGIN, PICTURE_Y}, {.anchor = {{0, 0.5F}}});
    Ref<LButton> button;
    if (isHeld) {
        addHeld(*card, slot);
        button = smallButton(text("MineWar_GiveUp_Label"), [this, mine = slot.mine] { listener_.giveUp(mine); });
    } else {
        putLine(*card, slot.isFree() ? text("MineWar_NotOccupation_Label") : text("MineWar_NotOpen_Label"),
                {CAPTION_X, PICTURE_Y}, CARD.width - CAPTION_X - MARGIN, FONT_SMM_SIZE, RED, {0, 0.5F});
        if (slot.status == Slot::Locked)
            button = smallButton(text("MineWar_Open_Label"), [this] { listener_.open(); });
    }
    if (button)
        card->put(button, {(CARD.width - button->width()) / 2, BUTTON_Y});
    return card;
}

void MineSlotPanel::addHeld(Node& card, const Slot& slot) {
    constexpr float UPPER = 190, LINE = 24, FIGURES = 106, ROOM = CARD.width - 2 * MARGIN;
    const std::string perMinute = format(text("MineWar_EnProduction_Minutes"), band_.getMineOutputInfo(slot.mine.type));
    const auto line = [&](const std::string& words, Vec2 place, Color3 color = ccWHITE) {
        return &putLine(card, words, place, CARD.width - place.x - MARGIN, FONT_SMMM_SIZE, color, {0, 0.5F});
    };
    line(text("MineWar_Type", slot.mine.type), {CAPTION_X, UPPER}, ccLYELLOW);
    line(text("MineWar_Output_Label") + " " + perMinute, {CAPTION_X, UPPER - LINE});
    line(text("MineWar_Being_Attacked_Label") + " " + std::to_string(slot.occupation.attacks),
         {CAPTION_X, UPPER - 2 * LINE}, GREEN);
    const auto figure = [&](const std::string& caption, float y) {
        line(caption, {MARGIN, y}, ccLGRAY);
        return &putLine(card, "", {CARD.width - MARGIN, y}, ROOM / 2, FONT_SMMM_SIZE, ccWHITE, {1, 0.5F});
    };
    engine::Label* left = figure(text("MineWar_ExecTime_Label"), FIGURES);
    held_.push_back({slot, left, figure(text("MineWar_Has_Been_Made_Label"), FIGURES - LINE)});
}

void MineSlotPanel::addProduction(const mineWarData::Holdings& holdings) {
    constexpr float SIZE = 8, GAP = 4;
    for (const auto& [type, coins] : holdings.production) {
        auto words = HyperLable::create(
            wrapped(format(text("MineWar_Describe_Label"), text("MineWar_Type", type), coins), CARD.width, SIZE), SIZE);
        auto row = Node::create();
        row->setContentSize(CARD.width, words->height() + GAP);
        row->put(words, {0, GAP / 2});
        list_->addChild(row);
    }
}

void MineSlotPanel::tick() {
    for (const Held& held : held_) {
        held.left->setText(formatTime(held.slot.occupation.secondsLeft()));
        held.coins->setText(coinsOf(held.slot, band_));
    }
    const auto ended = std::ranges::find_if(held_, [](const Held& held) { return !held.slot.holds(); });
    if (ended != held_.end())
        listener_.onEnd(mineWarData::Mine(ended->slot.mine)); // shows them all anew
}
