#include "client/items/beset/besetScene.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/lib/ControlHelper.h"
#include "base/staticData/characterTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/beset/besetBatchBaptize.h"
#include "client/items/beset/packetIds.h"
#include "client/items/model/packData.h"

using namespace NetPacketID;

namespace {

constexpr float BOTTOM = 24, HEIGHT = 512, LEFT_X = 30, LEFT_WIDTH = 422, RIGHT_X = 480, RIGHT_WIDTH = 480;
constexpr float HEADER_Y = 622;
constexpr Color3 EXPLANATION{255, 104, 84}, SHARDS{253, 228, 109}, SELL{0, 195, 255}, HERO{255, 177, 32};

Weak<besetScene> shown;

Ref<engine::Label> label(const std::string& text, Color3 color, float size = FONT_SMM_SIZE) {
    auto made = engine::Label::create(text, FONT_NAME, size);
    made->setColor(color);
    return made;
}

Ref<Node> panel(float width) {
    return engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, {width, HEIGHT});
}

// The button's face, its arrow down while the list is open.
Ref<Node> heroFace(bool isOpen) {
    constexpr Size FACE{220, 42};
    auto face = engine::NineSlice::create("ui/common/sudoku1.png", {30, 30, 36, 36}, FACE);
    auto arrow = engine::Sprite::create("ui/beset/triangle.png");
    arrow->setRotation(isOpen ? 90 : 0);
    face->put(label(text("BesetWindow_changeCharacter"), HERO), {18, FACE.height / 2}, {.anchor = {{0, 0.5F}}});
    face->put(arrow, {FACE.width - 24, FACE.height / 2});
    return face;
}

void askForCrystals() { // of the hero on show, and in the bag
    BesetRequestHandler::SendBesetEquipInfoPacket(besetData::getRequestRoleId());
    BesetRequestHandler::SendBesetPackContentPacket();
}

} // namespace

// --- Open and closed

void besetScene::requestScene() {
    if (open())
        return;
    askServer(
        KBesetPackContentID,
        [] {
            besetData::setRequestRoleId(playerInfo::getPlayerTempID());
            askForCrystals();
        },
        besetData::BesetPackContentReceive);
}

void besetScene::pushScene() {
    if (open())
        return open()->redraw();
    auto scene = engine::make<besetScene>();
    ControlHelper::addPopFunc(*scene, [] {
        if (!besetBatchBaptize::isUndecided())
            popScene();
    });
    engine::runningScene()->addChild(scene, 65535);
}

void besetScene::popScene() {
    if (open())
        open()->free();
}

besetScene* besetScene::open() { return shown.get(); }

besetScene::besetScene()
    : LBaseDlg("ui/common/bg2.png")
    , left_(panel(LEFT_WIDTH))
    , right_(panel(RIGHT_WIDTH))
    , rightArea_(Node::create()) {
    shown = this;
    addHeader();
    bgSprite().put(left_, {LEFT_X, BOTTOM}, {.anchor = {{0, 0}}});
    bgSprite().put(right_, {RIGHT_X, BOTTOM}, {.anchor = {{0, 0}}});
    heroButton_ = engine::MenuItem::create(heroFace(false), heroFace(true));
    heroButton_->onTap([this] { openHeroes(); });
    right_->put(heroButton_, {14, HEIGHT - 12}, {.anchor = {{0, 1}}});
    right_->addChild(rightArea_);
    addPack();
    updateRightArea();
    readAnswers();
    setTouchHandler([this](const engine::Touch& touch) { return onTouch(touch); }, {.priority = engine::MENU_PRIORITY});
    onClean(besetData::release);
}

void besetScene::readAnswers() {
    readWhile(*this, KBesetPackContentID, besetData::BesetPackContentReceive);
    askAgainWhile(*this, askForCrystals);
    readWhile(*this, KBesetCrystalChangeID, besetData::BesetCrystalChangeReceive);
    readWhile(*this, KBesetCrystalMoveID, besetData::BesetCrystalMoveReceive);
    readWhile(*this, KBesetCrystalSellID, besetData::BesetCrystalSellReceive);
}

// --- What stands in it

void besetScene::addHeader() {
    constexpr Vec2 TITLE{25, 590};
    constexpr float SHARDS_X = 350, EXCHANGE_X = 730;
    constexpr int64_t FAR_ENOUGH = 25; // in the dragon lair
    Node& head = bgSprite();
    auto title = engine::Sprite::create("ui/common/title.png");
    title->put(engine::Sprite::create("ui/beset/title.png"), {title->width() / 2, title->height() / 2});
    head.put(title, TITLE, {.anchor = {{0, 0}}});

    auto icon = engine::Sprite::create("ui/beset/crystalPieces.png");
    auto words = label(text("BesetWindow_labBesetNum"), SHARDS, FONT_SM_SIZE);
    shards_ = label(std::to_string(playerInfo::getCrystalShard()), SHARDS, FONT_SM_SIZE);
    float x = SHARDS_X;
    for (const Ref<Node>& part : {Ref<Node>(icon), Ref<Node>(words), Ref<Node>(shards_)}) {
        head.put(part, {x, HEADER_Y}, {.anchor = {{0, 0.5F}}});
        x += part->width() + 8;
    }
    playerInfo::events().addEventListener(*this, Event::Event_CrystalShard, [this](const EventData& shards) {
        shards_->setText(std::to_string(shards.number()));
    });

    if (playerInfo::getHighestRecord() >= FAR_ENOUGH) {
        auto exchange =
            LButton::create("ui/common/redBtn0.png", "ui/common/redBtn1.png", {}, text("BesetWindow_butExchange"));
        exchange->setTapHandler([] {
            askServer(KBesetShopContentID, BesetRequestHandler::SendShopContentPacket, besetData::BesetShopContentSave);
        });
        head.put(exchange, {EXCHANGE_X, HEADER_Y - exchange->height() / 2});
    }
    addCloseButton(head, popScene);
}

void besetScene::addPack() {
    constexpr int COLUMNS = 4;
    constexpr float FIRST_X = 17, TOP = HEIGHT - 14, ACROSS = 12, DOWN = 15;
    auto explanation = engine::Label::create(text("BesetWindow_labOperatingExplain"),
                                             {.size = FONT_SM_SIZE, .outline = ccBLACK, .outlineWidth = 1});
    explanation->setColor(EXPLANATION);
    bgSprite().put(explanation, {LEFT_X, BOTTOM + HEIGHT + 21}, {.anchor = {{0, 0.5F}}});

    for (int64_t pos = 0; pos < besetData::PACK_CELLS; ++pos) {
        auto cell = crystalItem::create(besetData::PACK, pos);
        float column = static_cast<float>(pos % COLUMNS), row = static_cast<float>(pos / COLUMNS + 1);
        left_->put(cell, {FIRST_X + column * (cell->width() + ACROSS), TOP - row * cell->height() - (row - 1) * DOWN});
        pack_.push_back(cell);
    }

    sellArea_ = engine::Sprite::create("ui/beset/sellUp.png");
    putLine(*sellArea_, text("BesetWindow_butSellPlace"), {sellArea_->width() / 2, sellArea_->height() / 2},
            sellArea_->width() - 40, FONT_SM_SIZE, SELL);
    left_->put(sellArea_, {LEFT_WIDTH / 2, 6}, {.anchor = {{0.5F, 0}}});
    redraw();
}

void besetScene::updateRightArea() {
    rightArea_->removeAllChildren();
    slots_.clear();
    int64_t heroId = besetData::getRequestRoleId();
    const auto* hero = recordOf(playerInfo::getMainCharacter(), heroId);
    const auto* role = commonData::getRoleInfo(heroId);
    if (!hero || !role)
        return;
    constexpr float MARGIN = 14;
    putLine(*rightArea_, format(text("BesetWindow_characterLevel"), hero->name, hero->expLevel),
            {RIGHT_WIDTH - MARGIN, HEIGHT - 33}, RIGHT_WIDTH - heroButton_->width() - 3 * MARGIN, FONT_SM_SIZE,
            GEnum::colorOf(GEnum::QualityColor, role->quality), {1, 0.5F});

    const GoodRecord* weapon = besetData::weaponOf(heroId);
    const auto* good = weapon ? packData::getGoodTemple(weapon->wuPingTempleId) : nullptr;
    if (!good) {
        auto nothing = engine::Label::create(text("BesetWindow_labBesetUserNull"), {.size = FONT_SM_SIZE}, {380, 0},
                                             engine::Align::Center);
        nothing->setColor(EXPLANATION);
        rightArea_->put(nothing, {RIGHT_WIDTH / 2, HEIGHT / 2}, {.anchor = {{0.5F, 0.5F}}});
        return;
    }
    auto line = HyperLable::create(format(text("BesetWindow_strengtheninfo"), good->goodName, weapon->refiningLevel));
    rightArea_->put(line, {(RIGHT_WIDTH - line->width()) / 2, HEIGHT - 92});
    rightArea_->put(engine::Sprite::create("ui/beset/wuqi0" + std::to_string(role->zhiYeID) + ".png"),
                    {RIGHT_WIDTH / 2, 20}, {.anchor = {{0.5F, 0}}});
    addSlots();
}

void besetScene::addSlots() {
    constexpr float FIRST_X = 16, TOP = 318, ACROSS = 360, DOWN = 146;
    for (const auto& [pos, crystal] : besetData::getEquipCrystalInfo()) {
        auto slot = crystalItem::create(besetData::getRequestRoleId(), pos);
        slot->show(crystal);
        float column = static_cast<float>((pos - 1) % 2), row = static_cast<float>((pos - 1) / 2);
        rightArea_->put(slot, {FIRST_X + column * ACROSS, TOP - row * DOWN});
        slots_.push_back(slot);
    }
}

void besetScene::redraw() {
    static const besetData::CrystalRecord NOTHING;
    for (auto& cell : pack_) {
        const auto* crystal = recordOf(besetData::getPackCrystalInfo(), cell->pos());
        cell->show(crystal ? *crystal : NOTHING);
    }
    const auto& slots = besetData::getEquipCrystalInfo();
    if (slots.size() != slots_.size())
        updateRightArea();
    for (auto& slot : slots_)
        slot->show(slots.at(slot->pos()));
    if (!dragged_)
        return;
    if (currentItem_ && currentItem_->crystal().playerCrystalId == pressed_)
        currentItem_->removeImage(); // still under the finger
    else
        putDown(); // it has gone another way
}
