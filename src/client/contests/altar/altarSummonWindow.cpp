#include "client/contests/altar/altarSummonWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/common/UtilityFunction.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/spend.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/contests/altar/AltarRequestHandler.h"
#include "client/contests/altar/altarData.h"
#include "client/contests/altar/altarGuide.h"
#include "client/contests/altar/packetIds.h"
#include "native/ZQGraySprite.h"

using namespace AltarRequestHandler;
using altarData::Exp, altarData::Gold, altarData::TOP_QUALITY, altarData::TOP_QUALITY_COST;

namespace {

class SummonWindow : public ModalWindow {
  public:
    SummonWindow(std::optional<int64_t> pillar, int64_t type);

  private:
    void selectFirst();
    void addPartner();
    void addQualities();
    void addButtons();
    void showPartner();
    void showQuality();

    void turn(int64_t by);
    void summon();
    void summonAll();
    void refreshQuality();
    void refreshToTopQuality();

    const PartnerRecord& partner() const { return partners_.at(selected_); }
    int64_t quality() const { return pillar_ ? altarData::getQuality(type_) : TOP_QUALITY; }
    bool mayLearn(int64_t quality) const; // says why not
    std::string gain() const;

    std::optional<int64_t> pillar_;
    int64_t type_;
    std::vector<PartnerRecord> partners_;
    size_t selected_ = 0;
    Node& box_;
    Ref<Node> partner_ = Node::create(), marker_ = engine::Sprite::create("ui/altar/selected_background.png");
    std::vector<Vec2> icons_;
    engine::Label *quality_ = nullptr, *gain_ = nullptr, *price_ = nullptr;
    Ref<LButton> refresh_, summon_;
};

constexpr Size WINDOW{653, 474}, BOX{613, 324};
constexpr Vec2 BOX_PLACE{20, 82};
constexpr float TITLE_Y = 440, MIDDLE = BOX.width / 2;
constexpr float PARTNER_Y = 262, STRIP_Y = 202, FACTS_Y = 178, ICONS_Y = 106, NAMES_Y = 42;

Weak<SummonWindow> shown;
int64_t lastPartner = 0; // for whom the player has summoned, 0 for nobody
const ForgetsPlayer forgets([] { lastPartner = 0; });

std::string qualityName(int64_t quality) {
    const std::string* names[] = {&text("Altar_Tree"), &text("Altar_Fe"), &text("Altar_Cu"), &text("Altar_Ag"),
                                  &text("Altar_Au")};
    return *names[quality];
}

std::string qualityIcon(int64_t type, int64_t quality) {
    const bool isHoliday = altarData::getIsChristmasActivity();
    const char* icon = type == Gold
                           ? (isHoliday ? "ui/altar/Christmas_socks%d.png" : "ui/altar/tcicon%d_background.png")
                           : (isHoliday ? "ui/altar/Christmas_bell%d.png" : "ui/altar/hgicon%d_background.png");
    return format(icon, quality);
}

SummonWindow::SummonWindow(std::optional<int64_t> pillar, int64_t type)
    : ModalWindow({.size = WINDOW, .closeImage = "ui/common/smallClose_downSkip.png"})
    , pillar_(pillar)
    , type_(type)
    , partners_(altarData::getSummonPartners(type))
    , box_(panel().put(engine::NineSlice::create("ui/common/sudoku1.png", {30, 30, 36, 36}, BOX), BOX_PLACE,
                       {.anchor = {{0, 0}}})) {
    panel().put(engine::Sprite::create(type == Gold ? "ui/altar/summonTreasureBoxTitle_background.png"
                                                    : "ui/altar/summonHolyWaterTitle_background.png"),
                {WINDOW.width / 2, TITLE_Y});
    selectFirst();
    addPartner();
    addQualities();
    addButtons();
    showPartner();
    showQuality();
    readWhile(*this, NetPacketID::kAltarGetQualityID, [this](BuffPacket&) { showQuality(); });
    playerInfo::addEventListener(*this, std::to_string(GEnum::EFunctionConfig::FreshPlant),
                                 [this] { showQuality(); }); // the next refresh may cost more
    if (altarGuide::pass(altarGuide::AtChoice))
        altarGuide::pointAt(*refresh_);
}

// Experience goes to who has least of it, gold grows with the level. The last choice goes before both.
void SummonWindow::selectFirst() {
    auto isBefore = [this](const PartnerRecord& left, const PartnerRecord& right) {
        return type_ == Gold ? left.expLevel > right.expLevel
                             : std::pair(left.expLevel, left.templeExp) < std::pair(right.expLevel, right.templeExp);
    };
    auto first = std::find_if(partners_.begin(), partners_.end(),
                              [](const PartnerRecord& partner) { return partner.templeId == lastPartner; });
    if (first == partners_.end())
        first = std::min_element(partners_.begin(), partners_.end(), isBefore);
    selected_ = static_cast<size_t>(first - partners_.begin());
}

// --- The partner

void SummonWindow::addPartner() {
    constexpr float ASIDE = 250;
    constexpr const char *UP = "ui/altar/nextCharacterBtn_upSkin.png", *DOWN = "ui/altar/nextCharacterBtn_downSkin.png";
    auto previous = LButton::create(UP, {.down = DOWN, .greyFaces = true, .flipX = true});
    previous->setTapHandler([this] { turn(-1); });
    auto next = LButton::create(UP, DOWN);
    next->setTapHandler([this] { turn(1); });
    box_.put(previous, {MIDDLE - ASIDE, PARTNER_Y}, {.anchor = {{0.5F, 0.5F}}});
    box_.put(next, {MIDDLE + ASIDE, PARTNER_Y}, {.anchor = {{0.5F, 0.5F}}});
    box_.put(engine::Sprite::create("ui/common/strip.png"), {MIDDLE, STRIP_Y});
    box_.addChild(partner_);
}

void SummonWindow::turn(int64_t by) {
    const int64_t to = static_cast<int64_t>(selected_) + by;
    if (to < 0 || to >= static_cast<int64_t>(partners_.size()))
        return;
    selected_ = static_cast<size_t>(to);
    refresh_->setEnabled(true); // this one may have more to learn
    showPartner();
    showQuality();
}

void SummonWindow::showPartner() {
    constexpr float HEAD = 130, WORDS = 200, LINE = 32, HEAD_SIZE = 100;
    partner_->removeAllChildren();
    const auto* role = commonData::getRoleInfo(partner().templeId);
    if (role) {
        auto head = engine::Sprite::create(format("headIco/%d.png", role->headImageId));
        head->setScale(HEAD_SIZE / head->height());
        partner_->put(head, {HEAD, PARTNER_Y});
    }
    const auto& lineup = playerInfo::getEmbattle();
    const bool isPlaying = std::any_of(lineup.begin(), lineup.end(),
                                       [this](const LineupEntry& entry) { return entry.id == partner().templeId; });
    auto addLine = [&](float line, const std::string& words, Color3 color = ccWHITE) {
        putLine(*partner_, words, {WORDS, PARTNER_Y + line * LINE}, MIDDLE, FONT_SMM_SIZE, color, {0, 0.5F});
    };
    addLine(1, (role ? role->name : partner().name) + (isPlaying ? text("ALTAR_PLAYED") : ""),
            GEnum::colorOf(GEnum::QualityColor, role ? role->quality : 0));
    addLine(0, text("ALTAR_LEVEL") + std::to_string(partner().expLevel));
    addLine(-1, text("ALTAR_EXP") + format("%d/%d", partner().templeExp, partner().maxExp));
}

// --- The quality

void SummonWindow::addQualities() {
    constexpr float STEP = 118, ICON = 80;
    const std::string& kind = type_ == Gold ? text("Altar_TreasureChests") : text("Altar_HolyGrail");
    for (int64_t quality = 0; quality <= TOP_QUALITY; ++quality) {
        const float x = MIDDLE + STEP * static_cast<float>(quality - TOP_QUALITY / 2);
        auto icon = engine::Sprite::create(qualityIcon(type_, quality));
        icon->setScale(ICON / icon->height());
        box_.put(icon, {x, ICONS_Y});
        icons_.push_back({x, ICONS_Y});
        putLine(box_, format(kind, qualityName(quality)), {x, NAMES_Y}, STEP - 8, FONT_SMMM_SIZE);
    }
    box_.addChild(marker_, 1);
    quality_ = &putLine(box_, "", {30, FACTS_Y}, 0, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
    gain_ = &putLine(box_, "", {BOX.width - 30, FACTS_Y}, 0, FONT_SMM_SIZE, ccLYELLOW, {1, 0.5F});
}

std::string SummonWindow::gain() const {
    const auto pillar = pillar_ ? pillar_ : altarData::getFirstAvailablePillar();
    const double gain = pillar ? altarData::getSummonGainValue(type_, *pillar, partner().expLevel, quality()) : 0;
    return format("%s", gain) + (altarData::getIsChristmasActivity()
                                     ? format(text("ALTAR_add"), format("%d%%", altarData::eventBonus(quality())))
                                     : "");
}

void SummonWindow::showQuality() {
    constexpr float QUALITY_WIDTH = 200, GAIN_WIDTH = 340, PRICE_WIDTH = 120;
    setLine(*quality_, text("ALTAR_QUALITY") + qualityName(quality()), QUALITY_WIDTH);
    setLine(*gain_, (type_ == Gold ? text("ALTAR_GOLD") : text("ALTAR_EXP")) + gain(), GAIN_WIDTH);
    setLine(*price_, format("%d ", altarData::getRefreshQualityCost()) + text("Common_moneyType0"), PRICE_WIDTH);
    marker_->setPosition(icons_.at(static_cast<size_t>(quality())));
}

bool SummonWindow::mayLearn(int64_t quality) const {
    const auto pillars = pillar_ ? std::vector{*pillar_} : altarData::getBatchSummonPillars(Exp);
    if (type_ != Exp || altarData::canPartnerSummon(pillars, partner(), quality))
        return true;
    showMessage(text("Altar_NotHigherMain"));
    return false;
}

void SummonWindow::refreshQuality() {
    if (altarGuide::pass(altarGuide::AtQuality))
        altarGuide::pointAt(*summon_);
    if (quality() >= TOP_QUALITY)
        return showMessage(text("Altar_HasedFullLevel"));
    if (!mayLearn(quality() + 1))
        return refresh_->setEnabled(false);
    spend({.price = altarData::getRefreshQualityCost(),
           .answer = together(NetPacketID::kAltarGetQualityID, NetPacketID::kPlayerAbilityID),
           .send = [this] { SendRefreshQualityPacket(type_, false); }});
}

void SummonWindow::refreshToTopQuality() {
    if (quality() >= TOP_QUALITY)
        return showMessage(text("Altar_HasedFullLevel"));
    if (mayLearn(TOP_QUALITY))
        spend({.owner = this,
               .question = format(text("ALTAR_TOP_LEVEL_COST"), UtilityFunction::numFormat(TOP_QUALITY_COST)),
               .price = TOP_QUALITY_COST,
               .answer = paid(NetPacketID::kAltarGetQualityID),
               .send = [this] { SendRefreshQualityPacket(type_, true); }});
}

// --- The summon

void SummonWindow::addButtons() {
    constexpr float BUTTONS = 48;
    auto add = [&](const std::string& size, const std::string& caption, float x, void (SummonWindow::*act)()) {
        auto button =
            LButton::create("ui/altar/" + size + "_upSkin.png",
                            {.down = "ui/altar/" + size + "_downSkin.png", .caption = caption, .greyDisabled = true});
        button->setTapHandler([this, act] { (this->*act)(); });
        panel().put(button, {x, BUTTONS}, {.anchor = {{0.5F, 0.5F}}});
        return button;
    };
    price_ = &putLine(panel(), "", {180, BUTTONS}, 0, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    refresh_ = add("altarSmallBtn", text("Altar_Refresh"), 114, &SummonWindow::refreshQuality);
    summon_ = pillar_ ? add("altarSmallBtn", text("IDS_CONFIRM"), 410, &SummonWindow::summon)
                      : add("altarBtn", text("Altar_BatchCall"), 430, &SummonWindow::summonAll);
    if (pillar_ &&
        commonData::getGuideConfigData(GEnum::EFunctionId::AltarRefreshID_67_VIP5, playerInfo::getVipInfo().vipLevel))
        add("altarSmallBtn", text("ALTAR_TOP_LEVEL"), 560, &SummonWindow::refreshToTopQuality);
}

void SummonWindow::summon() {
    if (!mayLearn(quality()))
        return;
    altarGuide::pass(altarGuide::AtSummon);
    lastPartner = partner().templeId;
    SendSummonPacket(*pillar_ - 1, type_, lastPartner);
    close();
}

void SummonWindow::summonAll() {
    const auto pillars = altarData::getBatchSummonPillars(type_);
    if (pillars.empty())
        return showMessage(text("Altar_NotFreeMC"));
    if (!mayLearn(quality()))
        return;
    const int64_t price = static_cast<int64_t>(pillars.size()) * TOP_QUALITY_COST;
    const std::string question =
        text("ALTAR_BATCH_SUMMON") + (type_ == Gold ? text("Altar_CallTreasureChests") : text("Altar_CallHolyGrail"));
    spend({.owner = this,
           .question = format(question, UtilityFunction::numFormat(price)),
           .askKey = "Altar_BatchCall",
           .price = price,
           .answer = paid(NetPacketID::kAltarRefreshStatusID),
           .send = [this, pillars] {
               if (altarData::getBatchSummonPillars(type_) != pillars) // another one has rested, behind the question
                   return summonAll();
               lastPartner = partner().templeId;
               SendBatchSummonPakcet(type_, lastPartner);
               close();
           }});
}

} // namespace

namespace altarSummonWindow {

void showAltarSummonWindow(std::optional<int64_t> pillar, int64_t type) {
    closeAltarSummonWindow();
    if (!altarData::getSummonPartners(type).empty())
        shown = openWindow<SummonWindow>(pillar, type);
}

void closeAltarSummonWindow() {
    if (shown)
        shown->close();
}

} // namespace altarSummonWindow
