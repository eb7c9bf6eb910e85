#include "client/guilds/guild/findDragonDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/sendAndWait.h"
#include "base/net/request.h"
#include "client/guilds/guild/GuildActivityDlg.h"
#include "client/guilds/guild/findDragonRanks.h"
#include "client/guilds/guild/packetIds.h"
#include "client/world/worldFindDragon/CardTable.h"

namespace findDragonScene {

using namespace NetPacketID;

namespace {

constexpr std::array<int64_t, CardTable::COLUMNS + 1> POINTS{1,  5,   10, 30,
                                                             90, 180, 360}; // by how many dragons were drawn
constexpr int64_t ONE_KEY_VIP = 2;

constexpr Rect TABLE{30, 104, 650, 466}, FACTS{694, 34, 268, 536};
constexpr float MARGIN = 16, FACT_WIDTH = FACTS.width - 2 * MARGIN;
constexpr float BUTTONS_Y = 40;
constexpr CardTable::Look CARDS{.top = {66, 368}, .step = {103.5F, 54}, .rise = 296, .card = 0.72F, .drawn = 0.79F};

void requestRanks() { sendRequest(PID_RAIDER_2220, u8(0)); }
void requestRaiderInfo() { sendRequest(PID_RAIDER_2221, u8(0)); }
void requestPlayOnce() { sendRequest(PID_RAIDER_2222, u8(0)); }
void requestOneKeyFindDragon() { sendRequest(PID_RAIDER_2225, u8(0)); }

int64_t playsLeft() { return FunctionConfig::getRemainCount(GEnum::EFunctionConfig::DuoBaoQiBing); }

bool canPlay() {
    if (playsLeft() > 0)
        return true;
    showMessage(text("PRACTICE_REMAIN_COUNT_EQUAL_TO_ZERO"));
    return false;
}

void say(engine::Label& fact, const char* caption, int64_t value) {
    setLine(fact, format(text(caption), value), FACT_WIDTH);
}

struct Summary {
    int64_t others = 0, dragons = 0, points = 0, left = 0;
    std::string words() const { return format(text("Xunlongduobao_TongJiAlert"), others, dragons, points, left); }
};

class findDragonDlg : public GuildActivityDlg {
  public:
    explicit findDragonDlg(bool returnToGuild);

  private:
    void addFacts();
    void addPlayButtons();
    void showPoints(int64_t today, int64_t week, int64_t guild);
    void showPlaysLeft();

    void playOnce();
    void showResult(const CardTable::Cards& cardPoint);
    void showDrawn(const CardTable::Cards& cardPoint);
    void sumUp(int64_t dragons);

    void update(BuffPacket& info);
    void receiveOneKeyFindDragonData(BuffPacket& packet);

    Ref<CardTable> table_ = engine::make<CardTable>(CARDS);
    Ref<LButton> btnAutoPlay_;
    Ref<engine::Label> todayPoint_, weekPoint_, guildPoint_, playsLeft_;
    findDragonRanks::Ranks ranks_;
    bool isDrawn_ = false; // what was asked for last
};

Weak<findDragonDlg> dialog;

// --- The window

findDragonDlg::findDragonDlg(bool returnToGuild)
    : GuildActivityDlg("ui/worldFindDragon/title.png", returnToGuild) {
    addPanel(TABLE).addChild(table_);
    addFacts();
    addPlayButtons();

    readWhile(*this, PID_RAIDER_2220, [this](BuffPacket& packet) { ranks_ = findDragonRanks::read(packet); });
    readWhile(*this, PID_RAIDER_2221, [this](BuffPacket& packet) { update(packet); });
    readWhile(*this, PID_RAIDER_2222, [this](BuffPacket& packet) {
        CardTable::Cards cardPoint{};
        for (int64_t& card : cardPoint)
            card = packet.ReadUInt8();
        showResult(cardPoint);
    });
    askWhile(*this, [this] {
        requestRaiderInfo();
        requestRanks();
        btnAutoPlay_->setEnabled(true);
    });
}

void findDragonDlg::addFacts() {
    constexpr float FIRST = 500, STEP = 42, LINKS = 296, BUTTONS = 104;
    Node& panel = addPanel(FACTS);
    const float middle = FACTS.width / 2;
    float y = FIRST;
    for (Ref<engine::Label>* fact : {&todayPoint_, &weekPoint_, &guildPoint_, &playsLeft_}) {
        *fact = Ref(&putLine(panel, "", {MARGIN, y}, FACT_WIDTH, FONT_SMM_SIZE, ccWHITE, {0, 0.5F}));
        y -= STEP;
    }
    showPoints(0, 0, 0);
    say(*playsLeft_, "Xunlongduobao_TodayPickTimes", 0);

    y = LINKS;
    for (auto [caption, told] : {std::pair{"Xunlongduobao_ViewPersonalReward", "Xunlongduobao_PersonalReward"},
                                 {"Xunlongduobao_ViewGangReward", "Xunlongduobao_GangReward"}}) {
        auto label = engine::Label::create(text(caption), {.size = FONT_SMM_SIZE, .underline = true});
        label->setColor(ccSKYBLUE);
        auto link = engine::MenuItem::ofLabel(label);
        link->setTouchGrowth({16, 16});
        link->onTap([told = told] { showInformationDlg(text(told)); });
        panel.put(link, {middle, y}, {.anchor = {{0.5F, 0.5F}}});
        y -= STEP;
    }

    y = BUTTONS;
    auto addButton = [&](const char* caption, std::function<void()> act) {
        auto button = LButton::create("common/tongyong_1064.png", {.caption = text(caption)});
        button->setTapHandler(std::move(act));
        panel.put(button, {middle - button->width() / 2, y});
        y -= button->height() + MARGIN;
    };
    addButton("Xunlongduobao_Ranking", [this] { findDragonRanks::showRanks(ranks_); });
    addButton("Xunlongduobao_RuleButton", [] { showInformationDlg(text("Xunlongduobao_Rule")); });
}

void findDragonDlg::addPlayButtons() {
    constexpr float GAP = 24;
    btnAutoPlay_ =
        LButton::create("common/tongyong_1064.png", {.caption = text("WORLD_FIND_DRAGON_btn2"), .greyDisabled = true});
    btnAutoPlay_->setTapHandler([this] { playOnce(); });
    const float middle = TABLE.x + TABLE.width / 2, width = btnAutoPlay_->width();
    const bool hasOneKey = playerInfo::getVipInfo().vipLevel >= ONE_KEY_VIP;
    bgSprite().put(btnAutoPlay_, {hasOneKey ? middle - width - GAP / 2 : middle - width / 2, BUTTONS_Y});
    if (!hasOneKey)
        return;
    auto oneKeyFindDragonBtn = LButton::create("common/tongyong_1027.png", {.caption = text("WORLD_FIND_DRAGON_btn1")});
    oneKeyFindDragonBtn->setTapHandler([this] {
        if (canPlay())
            askServer(*this, PID_RAIDER_2225, requestOneKeyFindDragon,
                      [this](BuffPacket& packet) { receiveOneKeyFindDragonData(packet); });
    });
    bgSprite().put(oneKeyFindDragonBtn, {middle + GAP / 2, BUTTONS_Y});
}

void findDragonDlg::showPoints(int64_t today, int64_t week, int64_t guild) {
    say(*todayPoint_, "Xunlongduobao_danTianJiFen", today);
    say(*weekPoint_, "Xunlongduobao_BenZhouZuiGaoJiFen", week);
    say(*guildPoint_, "Xunlongduobao_GongHuiJiFen", guild);
}

void findDragonDlg::showPlaysLeft() {
    say(*playsLeft_, "Xunlongduobao_TodayPickTimes", std::max<int64_t>(0, playsLeft()));
}

void findDragonDlg::update(BuffPacket& info) {
    const int64_t today = info.ReadUInt32(), week = info.ReadUInt32(), guild = info.ReadUInt32();
    showPoints(today, week, guild);
    showPlaysLeft();
}

// --- The cards

void findDragonDlg::playOnce() {
    btnAutoPlay_->setEnabled(false);
    if (!canPlay())
        return;
    isDrawn_ = false;
    sendAndWait(*btnAutoPlay_, PID_RAIDER_2222, requestPlayOnce, [this] {
        if (!isDrawn_) // the answer is lost
            btnAutoPlay_->setEnabled(true);
    });
}

void findDragonDlg::showResult(const CardTable::Cards& cardPoint) {
    isDrawn_ = true;
    btnAutoPlay_->setEnabled(false); // until it is summed up, also when the answer comes late
    showPlaysLeft();
    table_->pulse();
    delayExecute([this, cardPoint] { showDrawn(cardPoint); }, 1);
}

void findDragonDlg::showDrawn(const CardTable::Cards& cardPoint) {
    table_->show(cardPoint);
    requestRaiderInfo();
    requestRanks();
    delayExecute([this, dragons = std::ranges::count(cardPoint, CardTable::DRAGON)] { sumUp(dragons); }, 1);
}

void findDragonDlg::sumUp(int64_t dragons) {
    const Summary summary{static_cast<int64_t>(CardTable::COLUMNS) - dragons, dragons, POINTS.at(dragons), playsLeft()};
    showMessage(summary.words(), {.owner = this,
                                  .confirm =
                                      [this] {
                                          table_->deal();
                                          btnAutoPlay_->setEnabled(true);
                                      },
                                  .onlyOk = true});
}

void findDragonDlg::receiveOneKeyFindDragonData(BuffPacket& packet) {
    requestRaiderInfo();
    requestRanks();
    if (packet.ReadUInt8() != 1)
        return showMessage(text("FIND_DRAGON_ONE_KEY_FIND_DRAGON_FAILED_MSG"));
    Summary all;
    for (int64_t plays = packet.ReadUInt8(); plays > 0; --plays) {
        all.others += packet.ReadUInt8();
        all.dragons += packet.ReadUInt8();
        all.points += packet.ReadUInt32();
        all.left = packet.ReadUInt8();
    }
    showMessage(all.words(), {.confirm = [] {}, .onlyOk = true});
}

} // namespace

void pushScene(bool returnToGuild) { openActivity(dialog, returnToGuild); }

void popScene() {
    if (dialog)
        dialog->close();
}

} // namespace findDragonScene
