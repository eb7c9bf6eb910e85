#include "client/guild/sacrificeDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/kit/timeAgo.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "base/ui/UiHyperLable.h"
#include "client/guild/GuildActivityDlg.h"
#include "engine/clock.h"
#include "engine/log.h"
#include "native/ZQDataList.h"

#include <charconv>

namespace sacrificeScene {

using namespace NetPacketID;

namespace {

constexpr size_t KINDS = 3;
struct Offering {
    const char* icon;
    std::string name; // in the keys of its texts
    Purse purse;
    int64_t vipLevel; // from which on it can be made
    const char* success[3];
};
const Offering OFFERINGS[KINDS] = {{"ui/guild/white_rose.png", "btx", Purse::Experience, 0, {"10", "10", "5"}},
                                   {"ui/guild/blue_rose.png", "shx", Purse::DragonCoins, 1, {"30", "100", "50"}},
                                   {"ui/guild/red_rose.png", "tmx", Purse::DragonCoins, 2, {"100", "1000", "500"}}};

const std::string& written(size_t kind, const char* fact) { // what the shrine and the player gain, and the price
    return text("MyClan_Shrine_type", format("%d%s", kind, fact));
}

constexpr Rect SHRINE{30, 34, 612, 536}, LOG{656, 34, 306, 536};
constexpr float LOG_ROW = 62, MARGIN = 14, VALUE = 140, VALUE_WIDTH = LOG.width - VALUE - MARGIN;

int64_t vipLevel() { return playerInfo::getVipInfo().vipLevel; }

std::optional<int64_t> priceOf(size_t kind) {
    const std::string& digits = written(kind, "ml");
    int64_t price = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), price);
    if (error == std::errc() && end == digits.data() + digits.size())
        return price;
    engine::log("the price of offering {} is no number: {}", kind, digits);
    return std::nullopt;
}

void requestSacrificeInfo() { sendRequest(PID_SACRIFICE_2230, u8(0)); }
void requestSacrifice(int64_t kind) { sendRequest(PID_SACRIFICE_2231, u8(kind)); }

class sacrificeDlg : public GuildActivityDlg {
  public:
    explicit sacrificeDlg(bool returnToGuild);

  private:
    void addOffering(Node& panel, size_t kind);
    void addLog();
    void offer(size_t kind);
    void update(BuffPacket& packet);
    void receiveResult(BuffPacket& packet);
    void onTouch(Vec2 point);

    Ref<engine::SectionAnimation> sprStatue_;
    Ref<Node> stands_[KINDS];
    Ref<LButton> buttons_[KINDS];
    Ref<engine::Label> level_, exp_;
    Ref<native::ZQDataList> log_;
    size_t sacrificeType_ = 0;  // what was offered last
    std::optional<int64_t> lv_; // as shown
};

Weak<sacrificeDlg> dialog;

sacrificeDlg::sacrificeDlg(bool returnToGuild)
    : GuildActivityDlg("ui/guild/shrineTitle.png", returnToGuild) {
    constexpr float STATUE_Y = 466;
    constexpr int64_t STATUE = 1212;
    Node& panel = addPanel(SHRINE);
    sprStatue_ = libAnimation::createAvatar(STATUE);
    sprStatue_->setScale(1.5F);
    panel.put(sprStatue_, {SHRINE.width / 2, STATUE_Y}, {.anchor = {{0.5F, 0.5F}}});
    for (size_t kind = 0; kind < KINDS; ++kind)
        addOffering(panel, kind);
    addLog();
    setTouchHandler([this](const engine::Touch& touch) {
        if (touch.phase == engine::Touch::Began)
            onTouch(touch.point);
        return true;
    });
    readWhile(*this, PID_SACRIFICE_2230, [this](BuffPacket& packet) { update(packet); });
    readWhile(*this, PID_SACRIFICE_2231, [this](BuffPacket& packet) { receiveResult(packet); });
    requestSacrificeInfo();
}

void sacrificeDlg::addOffering(Node& panel, size_t kind) {
    constexpr float WIDTH = SHRINE.width / KINDS, ICON_Y = 346, STAND_Y = 262, TIP_Y = 208, BUTTON_Y = 20;
    const Offering& offering = OFFERINGS[kind];
    const float middle = WIDTH * (static_cast<float>(kind) + 0.5F);
    stands_[kind] = engine::Sprite::create("ui/guild/s3.png");
    panel.put(stands_[kind], {middle, STAND_Y});
    panel.put(engine::Sprite::create(offering.icon), {middle, ICON_Y});
    putLine(panel, text("MyClan_Shrine_", offering.name), {middle, STAND_Y}, WIDTH - 36, FONT_SM_SIZE, ccLYELLOW);
    auto tip = engine::Label::create(format(text("MyClan_Shrine_", offering.name + "Tip"), written(kind, "zf"),
                                            written(kind, "sw"), written(kind, "ml")),
                                     {.size = FONT_SMMM_SIZE}, {WIDTH - 16, 0}, engine::Align::Center);
    panel.put(tip, {middle, TIP_Y}, {.anchor = {{0.5F, 1}}});
    buttons_[kind] = LButton::create(
        "common/tongyong_1063.png",
        {.disabled = "common/tongyong_1063.png", .caption = text("MyClan_Shrine_btn"), .greyDisabled = true});
    buttons_[kind]->setEnabled(false);
    buttons_[kind]->setTapHandler([this, kind] { offer(kind); });
    panel.put(buttons_[kind], {middle - buttons_[kind]->width() / 2, BUTTON_Y});
}

void sacrificeDlg::addLog() {
    constexpr float FACTS_Y = 506, STEP = 34;
    Node& panel = addPanel(LOG);
    const float width = LOG.width - 2 * MARGIN;
    auto addFact = [&](const char* caption, float y) {
        putLine(panel, text(caption), {MARGIN, y}, VALUE - MARGIN, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
        return Ref(&putLine(panel, "0", {VALUE, y}, VALUE_WIDTH, FONT_SMM_SIZE, ccWHITE, {0, 0.5F}));
    };
    level_ = addFact("Altar_Level", FACTS_Y);
    exp_ = addFact("Altar_Exp", FACTS_Y - STEP);
    const Size view{width, FACTS_Y - 2 * STEP - MARGIN};
    log_ = native::ZQDataList::create(view, {width, LOG_ROW}, false);
    panel.put(log_, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
}

void sacrificeDlg::offer(size_t kind) {
    const auto price = priceOf(kind);
    if (!price || !canPay(OFFERINGS[kind].purse, *price))
        return;
    sacrificeType_ = kind;
    requestSacrifice(static_cast<int64_t>(kind));
}

void sacrificeDlg::update(BuffPacket& packet) {
    const bool isDone = packet.ReadUInt8() >= 1;
    lv_ = std::max<int64_t>(1, packet.ReadUInt8());
    const int64_t exp = packet.ReadUInt32();
    for (size_t kind = 0; kind < KINDS; ++kind)
        buttons_[kind]->setEnabled(!isDone && vipLevel() >= OFFERINGS[kind].vipLevel);
    level_->setText(std::to_string(*lv_));
    setLine(*exp_, format("%d/%d", exp, expOfLevel(*lv_)), VALUE_WIDTH);

    log_->removeAll();
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        const int64_t age = engine::clock::deviceSeconds() - packet.ReadUInt32();
        packet.ReadUInt64(); // who it was
        const std::string name = packet.ReadString();
        const int64_t type = packet.ReadUInt8();
        const std::string& said = text("MyClan_Shrine_", OFFERINGS[type == 1 || type == 2 ? type : 0].name + "Log");
        auto row = native::ZQDataListItem::create();
        auto words =
            HyperLable::create(wrapped(format(said, timeAgo(age, text("Arena_RightNow")), plain(name)), log_->width()));
        row->put(words, {0, LOG_ROW - words->height()});
        log_->addDataItem(row);
    }
    log_->reloadData();
}

void sacrificeDlg::receiveResult(BuffPacket& packet) {
    requestSacrificeInfo();
    const Offering& made = OFFERINGS[sacrificeType_];
    if (packet.ReadUInt8() == 1)
        showInformationDlg(format(text("MyClan_Shrine_sxAlert"),
                                  text("MyClan_Shrine_type", static_cast<int64_t>(sacrificeType_)), made.success[0],
                                  made.success[1], made.success[2]));
}

void sacrificeDlg::onTouch(Vec2 point) {
    for (size_t kind = 0; kind < KINDS; ++kind)
        if (stands_[kind]->holds(point) && vipLevel() < OFFERINGS[kind].vipLevel)
            return showMessage(format(text("MyClan_noVipToolTip2"), OFFERINGS[kind].vipLevel));
    if (lv_ && sprStatue_->holds(point))
        showMessage(format(text("Myclan_shrine_figureToolTipMoney"), *lv_ * 10));
}

} // namespace

void pushScene(bool returnToGuild) { openActivity(dialog, returnToGuild); }

void popScene() {
    if (dialog)
        dialog->close();
}

} // namespace sacrificeScene
