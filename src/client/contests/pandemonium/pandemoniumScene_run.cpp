// What a run shows: the floor's three opponents, the bonuses that stars buy, and the box after every fifth floor.
#include "client/contests/pandemonium/pandemoniumScene.h"

#include "base/UiFrame/LAnimation.h"
#include "base/UiFrame/LButton.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/itemCell.h"
#include "base/kit/putLine.h"
#include "base/kit/restAfterTap.h"
#include "base/kit/spend.h"
#include "base/kit/tip.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/itemTables.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/contests/pandemonium/PandemoniumHandler.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/contests/pandemonium/pandemoniumData.h"
#include "client/items/rewards/reward.h"

using namespace pandemoniumData;

namespace pandemoniumScene {

namespace {

constexpr int64_t GROUND = 1173, MUSIC = 1008; // by the maps that they belong to
constexpr float STAR = 0.5F, MIDDLE = CONTENT.width / 2;

// --- What the screens share

struct Bonus {
    int64_t icon = 0, name = 0; // a talent's, and of the list of attributes
    int64_t Run::*percent = nullptr;
};
constexpr Bonus PHYSICAL_ATTACK{2, 5, &Run::physicalAttack}, PHYSICAL_DEFENCE{3, 6, &Run::physicalDefense},
    MAGIC_ATTACK{6, 9, &Run::magicAttack}, MAGIC_DEFENCE{7, 10, &Run::magicDefense}, HP{1, 4, &Run::hp};
constexpr Bonus BY_BUFF[] = {PHYSICAL_ATTACK, PHYSICAL_DEFENCE, MAGIC_ATTACK, MAGIC_DEFENCE, HP};

const std::string& nameOf(const Bonus& bonus) { return textList("Attribute_Name", bonus.name); }
Ref<engine::Sprite> iconOf(const Bonus& bonus) {
    return engine::Sprite::create("talentIco/" + std::to_string(bonus.icon) + ".png");
}

// A line with a star behind it.
void putStars(Node& panel, const std::string& words, Vec2 place, float room) {
    constexpr float GAP = 6;
    auto& line = putLine(panel, words, place, room, FONT_SMM_SIZE, ccRYELLOW, {0, 0.5F});
    auto star = engine::Sprite::create("ui/pandemonium/star.png");
    star->setScale(STAR);
    panel.put(star, {place.x + line.boxInParent().width + GAP, place.y + 1}, {.anchor = {{0, 0.5F}}});
}

Node& addPanel(Node& content, const std::string& picture, int64_t floor) {
    constexpr float TOP = 38, LEFT = 46, STARS = 210, STARS_LEFT = 520, ROOM = 270, CORNER = 38;
    Node& panel = content.put(engine::Sprite::create(picture), {MIDDLE, CONTENT.height / 2});
    const float y = panel.height() - TOP, narrower = panel.width() / CONTENT.width;
    putLine(panel, format(text("Wanmodian_label04"), floor), {LEFT, y}, (STARS - LEFT) * narrower, FONT_SM_SIZE,
            ccLYELLOW, {0, 0.5F});
    putStars(panel, format(text("Wanmodian_label05"), getpmData().totalStarNum), {STARS * narrower, y},
             ROOM * narrower);
    putStars(panel, format(text("Wanmodian_label06"), getpmData().surplusStarNum), {STARS_LEFT * narrower, y},
             ROOM * narrower);
    addRulesButton(panel, {panel.width() - CORNER, y});
    return panel;
}

void addBonusBar(Node& panel) {
    constexpr float LEFT = 46, ICONS = 230, STEP = 92, Y = 74, RECORD_Y = 34, SCALE = 0.4F, ICON = 32;
    putLine(panel, text("Wanmodian_label10"), {LEFT, Y}, ICONS - LEFT - 10, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
    float x = ICONS;
    for (const Bonus& bonus : {HP, PHYSICAL_ATTACK, PHYSICAL_DEFENCE, MAGIC_ATTACK, MAGIC_DEFENCE}) {
        const std::string percent = std::to_string(getpmData().*bonus.percent) + "%";
        auto face = iconOf(bonus);
        face->setScale(SCALE);
        auto icon = engine::MenuItem::create(face);
        icon->onTap([icon = icon.get(), said = nameOf(bonus) + " +" + percent] { openTip("", said, *icon); });
        panel.put(icon, {x + ICON / 2, Y});
        putLine(panel, percent, {x + ICON + 4, Y}, STEP - ICON - 8, FONT_SMM_SIZE, ccGREEN, {0, 0.5F});
        x += STEP;
    }
    putLine(panel, format(text("Wanmodian_label11"), getpmData().maxLayerCount), {LEFT, RECORD_Y}, 600, FONT_SMM_SIZE,
            ccRYELLOW, {0, 0.5F});
}

// --- Fighting

void payRevival() {
    const int64_t price = getFuHuoLongBiPrice();
    spend({.question = format(text("Wanmodian_label34"), price),
           .price = price,
           .answer = NetPacketID::kPandemoniumResurgenceID,
           .send = revive});
}

void challenge(size_t index) { // from 1 on
    if (packData::isFull())
        return showMessage(text("PackDataProxy_tipPackFull"));
    if (getpmData().resurgence == 1)
        return payRevival();
    forgetFight();
    PandemoniumHandler::SendFightPacket(getpmBattleData().infoTab[index - 1].count);
    FightScene::pushScene({}, GROUND);
    FightScene::setResultDlgCallBack(
        [index](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
            const int64_t stars = getFightWinStarNum(), price = getFuHuoLongBiPrice();
            if (outcome.isWon())
                dialog.showWinPandmonium(format(text("Wanmodian_label13"), stars, index), stars, askInterface);
            else
                dialog.showPandmonium(format(text("Wanmodian_label34"), price), {.price = price, .send = revive},
                                      askInterface);
        },
        [] { return getFightWinStarNum() > 0; });
}

Ref<Node> figure(int64_t monsterId, float scale) {
    constexpr Size SIZE{200, 210};
    auto face = Node::create();
    face->setContentSize(SIZE);
    if (const auto* monster = commonData::getMonsterInfoByID(monsterId)) {
        auto body = LAnimation::getNpc(monster->imageId);
        body->setScale(scale);
        face->put(body, {SIZE.width / 2, 20});
    }
    return face;
}

Ref<Node> opponentCell(size_t index, const Opponent& opponent, int64_t boxId) {
    constexpr Size CELL{280, 360};
    constexpr Color3 COLORS[OPPONENTS] = {{254, 231, 182}, {1, 229, 0}, {240, 155, 2}};
    constexpr float CAPTION_Y = 338, NUMBER_Y = 310, BASE_Y = 82, BOX_Y = 26, FULL = 1.3F, PRESSED = 1.24F, GAP = 4;
    const Color3 color = COLORS[index - 1];
    const std::string stars = std::to_string(opponent.count);
    auto cell = Node::create();
    cell->setContentSize(CELL);

    auto caption = Node::create();
    auto& words = putLine(*caption, textList("Wanmodian_label28", static_cast<int64_t>(index)) + stars, {0, 0}, 200,
                          FONT_SMM_SIZE, color, {0, 0.5F});
    auto& star = caption->put(engine::Sprite::create("ui/pandemonium/battle02.png"),
                              {words.boxInParent().width + GAP, 0}, {.anchor = {{0, 0.5F}}});
    auto& worth =
        putLine(*caption, stars, {star.boxInParent().x + star.width() + GAP, 0}, 40, FONT_SMM_SIZE, color, {0, 0.5F});
    cell->put(caption, {(CELL.width - worth.boxInParent().x - worth.width()) / 2, CAPTION_Y});
    putLine(*cell, format(text("Wanmodian_label09"), index), {CELL.width / 2, NUMBER_Y}, CELL.width, FONT_SMM_SIZE,
            color);

    cell->put(engine::Sprite::create("ui/pandemonium/battle03.png"), {CELL.width / 2, BASE_Y});
    auto body = engine::MenuItem::create(figure(opponent.monsterId, FULL), figure(opponent.monsterId, PRESSED));
    body->onTap([index] { challenge(index); });
    restAfterTap(*body); // on "start", which lay here
    cell->put(body, {CELL.width / 2, BASE_Y - 20}, {.anchor = {{0.5F, 0}}});
    if (const auto* box = commonData::getGoodInfo(boxId))
        cell->put(itemPicture({.icon = ::iconOf(box->iconId)}), {CELL.width / 2, BOX_Y});
    return cell;
}

void restart(Node& content) {
    showMessage(text("Wanmodian_label30") + (getRemainCount() > 0 ? "" : "\n" + text("Wanmodian_label12")),
                {.owner = &content, .confirm = giveUp});
}

// --- Bonuses

bool isAffordable(const BuffOffer& offer) {
    return offer.val <= (getpmData().iType == StartBuff ? getpmBuffData().totalCount : getpmData().surplusStarNum);
}

void choose(const BuffOffer& offer, Node& card) {
    showMessage(format(text("Wanmodian_label19"), offer.val, offer.val, nameOf(BY_BUFF[offer.buffId])),
                {.owner = &card, .confirm = [offer] {
                     isAffordable(offer) ? addBuff(offer.buffId) : showMessage(text("Wanmodian_label20"));
                 }});
}

Ref<Node> offerCard(const BuffOffer& offer) {
    constexpr float ICON_Y = 256, GAIN_Y = 180, PRICE_Y = 138, BUTTON_Y = 62, MARGIN = 28, STAR_SMALL = 0.4F;
    const Bonus& bonus = BY_BUFF[offer.buffId];
    auto card = engine::Sprite::create("ui/pandemonium/buff_background2.png");
    const float middle = card->width() / 2, room = card->width() - 2 * MARGIN;
    card->put(iconOf(bonus), {middle, ICON_Y});
    putLine(*card, format(text("Wanmodian_label16"), nameOf(bonus), offer.val), {middle, GAIN_Y}, room, FONT_SMM_SIZE,
            ccC_020);
    auto& price = putLine(*card, format(text("Wanmodian_label17"), offer.val), {middle - 8, PRICE_Y}, room,
                          FONT_SMM_SIZE, ccC_020);
    auto star = engine::Sprite::create("ui/pandemonium/star.png");
    star->setScale(STAR_SMALL);
    card->put(star, {middle + price.width() / 2, PRICE_Y}, {.anchor = {{0, 0.5F}}});
    auto select = LButton::create("ui/pandemonium/select_button.png");
    select->setTapHandler([offer, card = card.get()] { choose(offer, *card); });
    card->put(select, {middle, BUTTON_Y}, {.anchor = {{0.5F, 0.5F}}});
    return card;
}

void buyStars() {
    const int64_t missing = FULL_STARS - getpmData().surplusStarNum, price = getStarPrice() * missing;
    spend({.question = format(text("Wanmodian_label38"), price, missing),
           .price = price,
           .answer = NetPacketID::kPandemoniumAddStarID,
           .send = addStars});
}

// --- The box

void claim(LButton& button) {
    constexpr double READING = 2; // the message, before the next screen comes
    const int64_t room = playerInfo::getRoleGoodCapacity() - std::ssize(playerInfo::getRoleGoodList());
    if (room < std::ssize(getPassReward(getpmData().currCount)))
        return showMessage(text("PackDataProxy_tipPackFull"));
    askServer(*open(), NetPacketID::kPandemoniumGetRewardID, PandemoniumHandler::SendGetRewardPacket,
              [tapped = Weak<LButton>(&button)](BuffPacket& packet) {
                  if (packet.ReadUInt8() != 0)
                      return showMessage(text("GM_AddPlayerGmOpLogFail"));
                  showMessage(text("Wanmodian_label33"));
                  if (!tapped)
                      return;
                  tapped->setEnabled(false);
                  tapped->delay(READING, askInterface);
              });
}

std::vector<Reward> rewards() {
    const auto& stars = getpmRewardData();
    std::vector<Reward> all{amountOf(Reward::Gold, stars.jinBi)};
    if (stars.longBi >= 1)
        all.push_back(amountOf(Reward::DragonCoins, stars.longBi));
    std::ranges::copy(getPassReward(getpmData().currCount), std::back_inserter(all));
    return all;
}

} // namespace

void battleInterface(Node& content) {
    constexpr float AHEAD_Y = 480, CELLS_Y = 104, STEP = 280 + 30, FIRST = -10, RESTART = 790, RESTART_Y = 54;
    if (content.isRunning()) // else a battle lies over it
        SoundPlay::citySound(MUSIC);
    const int64_t floor = getpmData().currCount + 1, ahead = getRemainNum(floor);
    Node& panel = addPanel(content, "ui/pandemonium/battle01.png", floor);
    auto again = LButton::create("ui/pandemonium/reStart_button.png");
    again->setTapHandler([&content] { restart(content); });
    panel.put(again, {RESTART, RESTART_Y}, {.anchor = {{0.5F, 0.5F}}});
    putLine(panel, ahead == 0 ? text("Wanmodian_label08") : format(text("Wanmodian_label07"), ahead), {MIDDLE, AHEAD_Y},
            600, FONT_SMM_SIZE, ccGREEN);

    const auto& [opponents, boxId, boxPos] = getpmBattleData();
    if (opponents.size() != OPPONENTS)
        return;
    for (size_t i = 0; i < OPPONENTS; ++i)
        panel.put(opponentCell(i + 1, opponents[i], static_cast<int64_t>(i) == boxPos ? boxId : 0),
                  {FIRST + STEP * static_cast<float>(i), CELLS_Y});
    addBonusBar(panel);
}

void buffInterface(Node& content) {
    constexpr float TASK_Y = 478, CARDS_Y = 282, STEP = 250, ADD = 755;
    const bool takesPoints = getpmData().iType == StartBuff;
    Node& panel = addPanel(content, "ui/pandemonium/buff_background.png", getpmData().currCount);
    if (getpmData().surplusStarNum < FULL_STARS && !takesPoints) {
        auto add = LButton::create(
            "ui/common/common_upSkin.png",
            {.down = "ui/common/common_downSkin.png", .caption = text("Wanmodian_label37"), .fontSize = FONT_SMM_SIZE});
        add->setTapHandler(buyStars);
        panel.put(add, {ADD, TASK_Y - 4}, {.anchor = {{0.5F, 0.5F}}});
    }
    putLine(panel,
            takesPoints ? format(text("Wanmodian_label15"), getpmBuffData().totalCount) : text("Wanmodian_label14"),
            {46, TASK_Y}, 600, FONT_SMM_SIZE, ccGREEN, {0, 0.5F});
    const auto& offers = getpmBuffData().infoTab;
    for (size_t i = 0; i < std::min<size_t>(offers.size(), 3); ++i)
        if (offers[i].buffId < std::ssize(BY_BUFF))
            panel.put(offerCard(offers[i]), {MIDDLE + STEP * (static_cast<float>(i) - 1), CARDS_Y});
    addBonusBar(panel);
}

void rewardInterface(Node& content) {
    constexpr float LAST_FIVE = 4, PRAISE_Y = 366, STARS_Y = 322, ICONS_Y = 220, GAP = 20, CLAIM_Y = 74;
    const int64_t floor = getpmData().currCount;
    Node& panel = addPanel(content, "ui/pandemonium/reward_background.png", floor);
    const float middle = panel.width() / 2;
    putLine(panel, text("Wanmodian_label18"), {middle, PRAISE_Y}, panel.width(), FONT_DEF_SIZE, ccLYELLOW);
    putStars(panel, format(text("Wanmodian_label21"), floor - LAST_FIVE, floor, getpmRewardData().totalStarNum),
             {middle - 170, STARS_Y}, 400);

    std::vector<Ref<Node>> icons;
    float width = -GAP;
    for (const Reward& reward : rewards()) {
        auto icon = rewardIcon(reward);
        const char* times = reward.kind == Reward::Item ? " *" : " ";
        icon->onTap([icon = icon.get(), said = reward.name() + times + std::to_string(reward.amount)] {
            openTip("", said, *icon);
        });
        icons.push_back(icon);
        width += icons.back()->width() + GAP;
    }
    float x = middle - width / 2;
    for (const Ref<Node>& icon : icons) {
        panel.put(icon, {x, ICONS_Y}, {.anchor = {{0, 0.5F}}});
        x += icon->width() + GAP;
    }
    auto take = LButton::create("ui/pandemonium/receiveReward.png");
    take->setTapHandler([](LButton& button) { claim(button); });
    panel.put(take, {middle, CLAIM_Y}, {.anchor = {{0.5F, 0.5F}}});
}

} // namespace pandemoniumScene
