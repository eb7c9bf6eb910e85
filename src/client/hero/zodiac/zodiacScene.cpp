#include "client/hero/zodiac/zodiacScene.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/net/request.h"
#include "base/staticData/growthTables.h"
#include "base/staticData/itemTables.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/hero/zodiac/packetIds.h"
#include "client/hero/zodiac/zodiacData.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/equip/enchantExchange.h"
#include "client/items/model/packData.h"

using zodiacData::CHECKPOINTS;

namespace {

class ZodiacWindow : public LBaseDlg {
  public:
    ZodiacWindow();
    void showProgress();

  private:
    void addHead();
    void addPalace();
    void showPlace(int64_t checkpoint);
    void passOn(const std::vector<std::string>& signs);
    void startFight();

    Ref<Node> palace_ = engine::Sprite::create("ui/zodiac/zodiac_background.png");
    Ref<engine::Label> name_;
    std::array<Ref<engine::Sprite>, 3> signs_;
    std::array<Ref<Node>, CHECKPOINTS> places_; // of the palace's checkpoints
    Ref<Node> dot_ = engine::Sprite::create("ui/zodiac/dot.png");
    Ref<LButton> exchange_, start_;
    Ref<UiButton> close_;
    std::optional<int64_t> shown_; // the checkpoint whose signs are there
};

constexpr int64_t GROUND = 9998;
constexpr Color3 PALACE_COLOR{64, 211, 254};
constexpr float PALACE_Y = 98;

Weak<ZodiacWindow> open;

// Who has passed them all still sees those of the last one.
std::vector<std::string> signsOf(int64_t checkpoint) {
    const auto* record = commonData::getZodiacInfo(checkpoint);
    if (!record)
        record = commonData::getZodiacInfo(checkpoint - 1);
    std::vector<std::string> pictures;
    if (record)
        for (const std::string& name : Split(record->image, ","))
            pictures.push_back("ui/zodiac/" + name + ".png");
    return pictures;
}

// --- Where a sign stands in the palace, and the corner into which it flies: above, at the right, at the left

Vec2 placeOf(size_t slot, const Node& palace, Size sign) {
    constexpr float FROM_TOP = 263, LOWER = 107, APART = 30;
    const float middle = (palace.width() - sign.width) / 2, aside = sign.width + APART;
    const Vec2 places[] = {{middle, palace.height() - FROM_TOP}, {middle + aside, LOWER}, {middle - aside, LOWER}};
    return places[slot];
}

Vec2 cornerOf(size_t slot, const Node& palace, Size sign) {
    const Vec2 corners[] = {
        {(palace.width() - sign.width) / 2, palace.height() - sign.height}, {palace.width() - sign.width, 0}, {0, 0}};
    return corners[slot];
}

// --- The window

ZodiacWindow::ZodiacWindow()
    : LBaseDlg("ui/common/bg2.png") {
    addHead();
    addPalace();
    start_ = LButton::create("ui/zodiac/start_upSkin.png", "ui/zodiac/start_downSkin.png");
    start_->setTapHandler([this] { startFight(); });
    bgSprite().put(start_, {(bgSprite().width() - start_->width()) / 2, 26});
    readWhile(*this, NetPacketID::kZodiacPlayID, [](BuffPacket&) { FightScene::expectRecord(); });
    onEnter([this] { showProgress(); }); // also after a fight
}

void ZodiacWindow::addHead() {
    constexpr float TITLE_Y = 622;
    auto plate = engine::Sprite::create("ui/common/sweepDialogTitle_background.png");
    plate->put(engine::Sprite::create("ui/zodiac/title.png"), {plate->width() / 2, plate->height() / 2});
    bgSprite().put(plate, {bgSprite().width() / 2, TITLE_Y});
    close_ = addCloseButton(bgSprite(), [this] { free(); });
}

void ZodiacWindow::addPalace() {
    constexpr float MARGIN = 24;
    // The places of a palace's checkpoints, on a strip in its middle.
    constexpr float STRIP = 491, TRACK_Y = 50, TRACK[] = {144, 192, 243, 297, 347};
    Node& palace = bgSprite().put(palace_, {bgSprite().width() / 2, PALACE_Y}, {.anchor = {{0.5F, 0}}});
    name_ = engine::Label::create("", FONT_NAME, FONT_DEF_SIZE);
    name_->setColor(PALACE_COLOR);
    palace.put(name_, {MARGIN, palace.height() - MARGIN}, {.anchor = {{0, 1}}});
    exchange_ = LButton::create("ui/common/liJiHeCheng_upSkin.png", "ui/common/liJiHeCheng_downSkin.png", {},
                                text("Zodiac_Exchange_Essence"));
    exchange_->setTapHandler(enchantExchange::createExchangeWindow);
    palace.put(exchange_,
               Vec2{palace.width() - MARGIN, palace.height() - MARGIN} - Vec2{exchange_->width(), exchange_->height()});
    exchange_->setVisible(false);

    for (size_t i = 0; i < places_.size(); ++i) {
        places_[i] = engine::Sprite::create("ui/common/pageDot_upSkin.png");
        palace.put(places_[i], {(palace.width() - STRIP) / 2 + TRACK[i], TRACK_Y}).setVisible(false);
    }
    palace.addChild(dot_, 1);
    dot_->setVisible(false);
    for (size_t slot = 0; slot < signs_.size(); ++slot) {
        signs_[slot] = engine::Sprite::create("ui/zodiac/13.png"); // nothing to be seen
        palace.put(signs_[slot], placeOf(slot, palace, signs_[slot]->contentSize()), {.anchor = {{0, 0}}});
    }
}

// --- How far he is

void ZodiacWindow::showProgress() {
    const auto next = zodiacData::nextCheckpoint();
    if (!next || !isRunning() || next == shown_)
        return;
    const bool hasPassed = std::exchange(shown_, next).has_value();
    showPlace(*next);
    const auto signs = signsOf(*next);
    if (hasPassed)
        return passOn(signs);
    for (size_t slot = 0; slot < std::min(signs.size(), signs_.size()); ++slot)
        signs_[slot]->setTexture(signs[slot]);
}

void ZodiacWindow::showPlace(int64_t checkpoint) {
    const bool isThere = commonData::getZodiacInfo(checkpoint) != nullptr; // else he has passed them all
    const int64_t palace = (checkpoint - 1) / CHECKPOINTS + 1;
    name_->setText(isThere ? text("Zodiac_Palace_", palace) : text("Zodiac_AllPassed"));
    exchange_->setVisible(palace > 1);
    start_->setVisible(isThere);
    for (auto& place : places_)
        place->setVisible(isThere);
    dot_->setVisible(isThere);
    dot_->setPosition(places_[static_cast<size_t>((checkpoint - 1) % CHECKPOINTS)]->position());
}

// The signs of the passed checkpoint fly into the corners and come back as those of the next one.
void ZodiacWindow::passOn(const std::vector<std::string>& signs) {
    constexpr double FLIGHT = 1, AWAY = 0.5;
    for (size_t slot = 0; slot < signs_.size(); ++slot) {
        auto& sign = *signs_[slot];
        const Size size = sign.contentSize();
        const std::string next = slot < signs.size() ? signs[slot] : "ui/zodiac/13.png";
        sign.stopAllActions();
        sign.runAction(act::sequence(act::moveTo(FLIGHT, cornerOf(slot, *palace_, size)), act::hide(), act::delay(AWAY),
                                     act::call([&sign, next] { sign.setTexture(next); }), act::show(),
                                     act::moveTo(FLIGHT, placeOf(slot, *palace_, size))));
    }
    auto setButtons = [this](bool enabled) {
        return act::call([this, enabled] {
            start_->setEnabled(enabled);
            close_->setEnabled(enabled);
        });
    };
    palace_->stopAllActions();
    palace_->runAction(act::sequence(act::delay(FLIGHT), setButtons(false), act::delay(AWAY), setButtons(true)));
}

// --- The fight

std::string rewardText() {
    const auto& reward = zodiacData::getRewardInfo();
    if (!reward)
        return "";
    const auto* goods = commonData::getGoodInfo(reward->goodsId);
    return text("Zodiac_GET_Wuhun") + std::to_string(reward->soul) +
           (goods ? " " + text("Zodiac_GET_Goods") + goods->goodName : "");
}

void ZodiacWindow::startFight() {
    const int64_t next = zodiacData::getUsedFubenID() + 1; // a newcomer's progress may be told after his first fight
    const auto* checkpoint = commonData::getZodiacInfo(next);
    if (!checkpoint)
        return;
    if (playerInfo::getExpLevel() < checkpoint->openlvl)
        return showMessage(format(text("Zodiac_LevelNeeded"), checkpoint->openlvl));
    if (packData::isFull())
        return showMessage(text("PackDataProxy_tipPackFull"));
    zodiacData::setRewardInfo({}); // that of an earlier fight is not this one's
    sendRequest(NetPacketID::kZodiacPlayID, u8(next));
    FightScene::pushScene({}, GROUND);
    FightScene::setResultDlgCallBack(
        [](FightResultDlg& dialog, const FightScene::Outcome& outcome) {
            dialog.leaveByButton();
            outcome.isWon() ? dialog.showWinPvp(rewardText()) : dialog.showLose();
        },
        [] { return zodiacData::getRewardInfo().has_value(); });
}

} // namespace

namespace zodiacScene {

void createScene() { openDialog(open); }

void showProgress() {
    if (open)
        open->showProgress();
}

} // namespace zodiacScene
