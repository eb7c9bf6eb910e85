#include "client/luck/smashEgg/smashEggScene.h"

#include "base/common/Event.h"
#include "base/common/ServerTime.h"
#include "base/common/colors.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/ui/UiHyperLable.h"
#include "client/items/backpack/useItem.h"
#include "client/items/gem/gemData.h"
#include "client/items/model/packData.h"
#include "client/luck/smashEgg/eggView.h"
#include "client/luck/smashEgg/packetIds.h"
#include "client/luck/smashEgg/smashEggData.h"
#include "client/offers/vip/VipRechargeDlg.h"
#include "native/ZQList.h"

using namespace NetPacketID;

namespace {

const OpenedBy hammer(6150, smashEggScene::requestScene);

class EggWindow : public ModalWindow {
  public:
    EggWindow();
    void showAnnouncements();

  private:
    Node& addPanel(const Rect& place, const std::string& title);
    void addEggs();
    void showPrizes();
    void showCounts();

    void smash(int64_t egg);
    void askToSmash(int64_t egg);
    void crack(int64_t egg, const Reward& prize);
    void hurry(int64_t egg);
    EggView& egg(int64_t number) { return *eggs_.at(static_cast<size_t>(number)); }

    Ref<native::ZQList> announcements_;
    Ref<Node> prizes_ = Node::create();
    engine::Label *hammers_ = nullptr, *free_ = nullptr;
    std::vector<Ref<EggView>> eggs_;
    bool isCracking_ = false;
};

constexpr Rect ALL{24, 236, 306, 324}, OWN{24, 24, 306, 204}, EGGS{338, 24, 630, 536};
constexpr float MARGIN = 16, HEAD = 44;

Weak<EggWindow> shown;

EggWindow::EggWindow()
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
    constexpr float TITLE_Y = 622;
    panel().put(engine::Sprite::create("ui/smashEgg/title.png"), {panel().width() / 2, TITLE_Y});
    Node& all = addPanel(ALL, text("SmashEgg_Label1"));
    announcements_ = native::ZQList::create({ALL.width - 2 * MARGIN, ALL.height - HEAD - MARGIN});
    all.put(announcements_, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
    addPanel(OWN, text("SmashEgg_Label2")).addChild(prizes_);
    addEggs();
    showAnnouncements();
    showPrizes();
    showCounts();
    playerInfo::addEventListener(*this, std::to_string(GEnum::EFunctionConfig::SmashEggTimes),
                                 [this] { showCounts(); });
    playerInfo::addEventListener(*this, Event::Event_Items, [this] { showCounts(); });
    readWhile(*this, KsmashEggPanelID, [this](BuffPacket& packet) {
        smashEggData::receiveSmashEggPanelInfo(packet);
        showAnnouncements();
        showPrizes();
        for (const auto& egg : eggs_)
            egg->show();
    });
    askAgainWhile(*this, smashEggData::SendSmashEggPanel);
    ControlHelper::addPopFunc(*this, smashEggScene::popScene);
}

Node& EggWindow::addPanel(const Rect& place, const std::string& title) {
    auto box = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, {place.width, place.height});
    putLine(*box, title, {place.width / 2, place.height - HEAD / 2}, place.width - 2 * MARGIN, FONT_SMM_SIZE,
            ccLYELLOW);
    return panel().put(box, {place.x, place.y}, {.anchor = {{0, 0}}});
}

// Three in the upper row, the others under them.
Vec2 placeOf(int64_t egg, int64_t count) {
    constexpr int64_t UPPER = 3;
    constexpr float STEP = 200, UPPER_Y = 345, LOWER_Y = 140;
    const bool isUpper = egg < UPPER;
    const int64_t inRow = isUpper ? std::min(count, UPPER) : count - UPPER;
    const float fromMiddle = static_cast<float>(egg % UPPER) - static_cast<float>(inRow - 1) / 2;
    return {EGGS.width / 2 + fromMiddle * STEP, isUpper ? UPPER_Y : LOWER_Y};
}

void EggWindow::addEggs() {
    constexpr float FACTS = 462;
    Node& box = addPanel(EGGS, text("SmashEgg_Label3"));
    hammers_ = &putLine(box, "", {MARGIN, FACTS}, 0, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    free_ = &putLine(box, "", {EGGS.width / 2 - 40, FACTS}, 0, FONT_SMM_SIZE, ccWHITE, {0.5F, 0.5F});
    auto recharge = LButton::create("ui/common/common_upSkin.png",
                                    {.down = "ui/common/common_downSkin.png", .caption = text("SmashEgg_Label12")});
    recharge->setTapHandler([] {
        smashEggScene::popScene();
        VipRechargeDlg::VipRecharge();
    });
    box.put(recharge, {EGGS.width - MARGIN, FACTS}, {.anchor = {{1, 0.5F}}});
    const int64_t count = smashEggData::getEggCount();
    for (int64_t number = 0; number < count; ++number) {
        auto egg = engine::make<EggView>(number, EggView::Taps{.smash = [this, number] { smash(number); },
                                                               .hurry = [this, number] { hurry(number); }});
        box.put(egg, placeOf(number, count));
        eggs_.push_back(egg);
    }
}

// --- What has been won

void EggWindow::showAnnouncements() {
    constexpr float ROW = 66, WHO = 46, WHAT = 20;
    const float width = announcements_->width(), place = announcements_->offset().y;
    announcements_->getContainer().removeAllChildren();
    for (const auto& won : smashEggData::getAllSmashEggRecord()) {
        const auto* good = packData::getGoodTemple(won.gemId);
        auto row = Node::create();
        row->setContentSize(width, ROW);
        auto who = HyperLable::create(format(text("SmashEgg_Label7"), plain(won.name)));
        who->setScale(std::min(1.0F, width / who->width()));
        row->put(who, {0, WHO}, {.anchor = {{0, 0.5F}}});
        if (good)
            putLine(*row, good->goodName, {0, WHAT}, width, FONT_SMM_SIZE,
                    GEnum::colorOf(gemData::getQualityColorData(), good->border), {0, 0.5F});
        announcements_->addChild(row);
    }
    if (place < 0) // the player reads older ones
        announcements_->setOffset({0, place - ROW});
}

void EggWindow::showPrizes() {
    constexpr float FIRST = OWN.width / 4, ICON = 100, ICON_SCALE = 1.5F, COUNT = 42;
    prizes_->removeAllChildren();
    float x = FIRST;
    for (const Reward& prize : smashEggData::getPersonSmashEggRecord()) {
        prizes_->put(prize.picture(), {x, ICON}).setScale(ICON_SCALE);
        putLine(*prizes_, format("x %d", prize.amount), {x, COUNT}, 2 * FIRST - MARGIN);
        x += 2 * FIRST;
    }
}

void EggWindow::showCounts() {
    constexpr float WIDTH = 200;
    setLine(*hammers_, text("SmashEgg_Label13") + std::to_string(packData::getHammer()), WIDTH);
    setLine(*free_, text("SmashEgg_Label4") + std::to_string(smashEggData::getRemainCount()), WIDTH);
}

// --- Smashing

void EggWindow::smash(int64_t egg) {
    if (isCracking_)
        return;
    if (packData::isFull())
        return showMessage(text("PackDataProxy_tipPackFull"));
    const bool isFree = smashEggData::getRemainCount() > 0 || packData::getHammer() > 0;
    const int64_t price = isFree ? 0 : smashEggData::getSmashEggPrice();
    spend({.owner = this,
           .question = isFree ? "" : format(text("SmashEgg_Label11"), price),
           .askKey = "SmashEgg",
           .price = price,
           .answer = KsmashEggID,
           .send = [this, egg] { askToSmash(egg); }});
}

void EggWindow::askToSmash(int64_t egg) {
    askServer(
        *this, KsmashEggID, [egg] { smashEggData::SendSmashEgg(egg); },
        [this, egg](BuffPacket& packet) {
            if (const auto prize = smashEggData::receiveSmashEgg(packet, egg))
                crack(egg, *prize);
        });
}

std::string wordsOf(const Reward& prize) {
    return format(text("SmashEgg_Label10"), prize.kind == Reward::Gold ? text("Common_moneyType1") : prize.name(),
                  prize.amount);
}

void EggWindow::crack(int64_t number, const Reward& prize) {
    isCracking_ = true;
    showCounts();
    egg(number).crack([this, number, prize] {
        isCracking_ = false;
        showMessage(wordsOf(prize));
        egg(number).show();
        showPrizes();
    });
}

void EggWindow::hurry(int64_t number) {
    constexpr int64_t MINUTE = 60;
    const int64_t left = smashEggData::getCoolingEnd(number) - ServerTime::getServerTime();
    auto read = [this, number](BuffPacket& packet) {
        if (!smashEggData::receiveSmashEggCancelTime(packet, number))
            return;
        showMessage(text("IDS_SUCCESS"));
        egg(number).show();
    };
    auto ask = [this, number, read] {
        if (smashEggData::getCoolingEnd(number) != 0) // still, after the question
            askServer(
                *this, KsmashEggCancelTimeID, [number] { smashEggData::SendSmashEggCancelTime(number); }, read);
    };
    showMessage(format(text("Arena_tipTimeToCD"), (left + MINUTE - 1) / MINUTE), {.owner = this, .confirm = ask});
}

} // namespace

namespace smashEggScene {

void requestScene() {
    auto open = [] {
        popScene();
        shown = openWindow<EggWindow>();
    };
    if (smashEggData::isLoaded())
        return open();
    askServer(KsmashEggPanelID, smashEggData::SendSmashEggPanel, [open](BuffPacket& packet) {
        smashEggData::receiveSmashEggPanelInfo(packet);
        open();
    });
}

void popScene() {
    if (shown)
        shown->close();
}

void updataAwardInfo() {
    if (shown)
        shown->showAnnouncements();
}

} // namespace smashEggScene
