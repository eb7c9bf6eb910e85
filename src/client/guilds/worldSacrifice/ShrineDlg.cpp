#include "client/guilds/worldSacrifice/ShrineDlg.h"

#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/net/request.h"
#include "engine/log.h"
#include "engine/readText.h"

namespace {

struct Offering {
    const char* icon;
    std::string name; // in the keys of its texts
    Purse purse;
    int64_t vipLevel; // from which on it can be made
};
const Offering OFFERINGS[Shrine::KINDS] = {{"ui/guild/white_rose.png", "btx", Purse::Experience, 0},
                                           {"ui/guild/blue_rose.png", "shx", Purse::DragonCoins, 1},
                                           {"ui/guild/red_rose.png", "tmx", Purse::DragonCoins, 2}};

constexpr Rect SHRINE{30, 34, 612, 536}, LOG{656, 34, 306, 536};
constexpr float LOG_ROW = 62, MARGIN = 14, VALUE = 140, VALUE_WIDTH = LOG.width - VALUE - MARGIN;

int64_t vipLevel() { return playerInfo::getVipInfo().vipLevel; }

const std::string& shared(size_t kind, const char* fact) { // what the player gains, and the price, are the same for all
    return text("MyClan_Shrine_type", format("%d%s", kind, fact));
}

std::optional<int64_t> priceOf(size_t kind) {
    const std::string& digits = shared(kind, "ml");
    const auto price = engine::wholeIn(digits);
    if (!price)
        engine::log("the price of offering {} is no number: {}", kind, digits);
    return price;
}

} // namespace

ShrineDlg::ShrineDlg(const Shrine& shrine, const Ref<Node>& statue, bool returnToGuild)
    : GuildActivityDlg(shrine.title, returnToGuild)
    , shrine_(shrine)
    , sprStatue_(statue) {
    constexpr float STATUE_Y = 466;
    Node& panel = addPanel(SHRINE);
    panel.put(sprStatue_, {SHRINE.width / 2, STATUE_Y}, {.anchor = {{0.5F, 0.5F}}});
    for (size_t kind = 0; kind < Shrine::KINDS; ++kind)
        addOffering(panel, kind);
    addLog();
    setTouchHandler([this](const engine::Touch& touch) {
        if (touch.phase == engine::Touch::Began)
            onTouch(touch.point);
        return true;
    });
    readWhile(*this, shrine.infoId, [this](BuffPacket& packet) { update(packet); });
    readWhile(*this, shrine.offeringId, [this](BuffPacket& packet) { receiveResult(packet); });
    askWhile(*this, [this] {
        unanswered_.reset();
        requestSacrificeInfo();
    });
}

void ShrineDlg::addOffering(Node& panel, size_t kind) {
    constexpr float WIDTH = SHRINE.width / Shrine::KINDS, ICON_Y = 346, STAND_Y = 262, TIP_Y = 208, BUTTON_Y = 20;
    const Offering& offering = OFFERINGS[kind];
    const float middle = WIDTH * (static_cast<float>(kind) + 0.5F);
    stands_[kind] = engine::Sprite::create("ui/guild/s3.png");
    panel.put(stands_[kind], {middle, STAND_Y});
    panel.put(engine::Sprite::create(offering.icon), {middle, ICON_Y});
    putLine(panel, shrine_.words(offering.name), {middle, STAND_Y}, WIDTH - 36, FONT_SM_SIZE, ccLYELLOW);
    auto tip =
        engine::Label::create(format(shrine_.words(offering.name + "Tip"), shrine_.words(format("type%dzf", kind)),
                                     shared(kind, "sw"), shared(kind, "ml")),
                              {.size = FONT_SMMM_SIZE}, {WIDTH - 16, 0}, engine::Align::Center);
    panel.put(tip, {middle, TIP_Y}, {.anchor = {{0.5F, 1}}});
    buttons_[kind] =
        LButton::create("common/tongyong_1063.png", {.caption = text("MyClan_Shrine_btn"), .greyDisabled = true});
    buttons_[kind]->setEnabled(false);
    buttons_[kind]->setTapHandler([this, kind] { offer(kind); });
    panel.put(buttons_[kind], {middle - buttons_[kind]->width() / 2, BUTTON_Y});
}

void ShrineDlg::addLog() {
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

void ShrineDlg::requestSacrificeInfo() const { sendRequest(shrine_.infoId, u8(0)); }

void ShrineDlg::offer(size_t kind) {
    const auto price = priceOf(kind);
    if (!price || !canPay(OFFERINGS[kind].purse, *price))
        return;
    sendOnce(shrine_.offeringId, [&] {
        unanswered_ = kind;
        sendRequest(shrine_.offeringId, u8(static_cast<int64_t>(kind)));
    });
}

void ShrineDlg::update(BuffPacket& packet) {
    const bool isDone = packet.ReadUInt8() >= 1;
    lv_ = shrine_.levelOf(packet.ReadUInt8());
    const int64_t exp = packet.ReadUInt32(), needed = shrine_.expOf(*lv_);
    for (size_t kind = 0; kind < Shrine::KINDS; ++kind)
        buttons_[kind]->setEnabled(!isDone && vipLevel() >= OFFERINGS[kind].vipLevel);
    level_->setText(std::to_string(*lv_));
    setLine(*exp_, needed > 0 ? format("%d/%d", exp, needed) : std::to_string(exp), VALUE_WIDTH);

    log_->removeAll();
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        Shrine::Offered offered{.age = ServerTime::getServerTime() - packet.ReadUInt32()};
        offered.playerId = packet.ReadUInt64();
        offered.name = packet.ReadString();
        const int64_t kind = packet.ReadUInt8();
        offered.offering = OFFERINGS[kind == 1 || kind == 2 ? kind : 0].name;
        auto row = native::ZQDataListItem::create();
        shrine_.writeOffered(*row, {log_->width(), LOG_ROW}, offered);
        log_->addDataItem(row);
    }
    log_->reloadData();
}

void ShrineDlg::receiveResult(BuffPacket& packet) {
    for (const auto& button : buttons_)
        button->setEnabled(false); // until it is known what may still be offered
    requestSacrificeInfo();
    const bool isDone = packet.ReadUInt8() == 1;
    const auto kind = std::exchange(unanswered_, std::nullopt);
    if (!kind)
        return;
    if (!isDone)
        return sayRefused();
    const auto& gains = shrine_.gains[*kind];
    showInformationDlg(
        format(text("MyClan_Shrine_sxAlert"), shrine_.words(format("type%d", *kind)), gains[0], gains[1], gains[2]));
}

void ShrineDlg::onTouch(Vec2 point) {
    for (size_t kind = 0; kind < Shrine::KINDS; ++kind)
        if (stands_[kind]->holds(point) && vipLevel() < OFFERINGS[kind].vipLevel)
            return showMessage(format(text("MyClan_noVipToolTip2"), OFFERINGS[kind].vipLevel));
    if (!lv_ || !sprStatue_->holds(point))
        return;
    if (const std::string blessing = shrine_.blessing(*lv_); !blessing.empty())
        showMessage(blessing);
}
