#include "client/hero/fighting/fightingLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/tabRow.h"
#include "base/net/request.h"
#include "base/ui/UiLabel.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/hero/fighting/fightingData.h"
#include "client/hero/fighting/packetIds.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/godWing/packetIds.h"
#include "client/hero/pet/PetHandler.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petWindow.h"
#include "client/hero/stunt/stuntLayer.h"
#include "client/hero/thaumaturgy/thaumaturgyLayer.h"
#include "client/items/backpack/roleLayer.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/beset/besetScene.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/model/packData.h"
#include "client/people/playerView/playerLink.h"
#include "native/ZQDataList.h"

using namespace NetPacketID;

namespace fightingLayer {

namespace {

constexpr float BOTTOM = 28, LEFT_X = 22, RIGHT_X = 250;
constexpr float LIST_WIDTH = 714;

class PowerWindow : public LBaseDlg {
  public:
    PowerWindow();
    void redraw() { (this->*draw_)(); }

  private:
    using Draw = void (PowerWindow::*)();

    void addHead();
    void addPortrait();
    void showTab(Draw draw);
    void clear();
    void fightingUpContent();
    void fightingRankContent();
    void showInStrip(const std::string& picture, const std::string& number = "");
    void addList(float rowHeight, float height, const std::vector<Ref<Node>>& rows);

    Ref<TabRow> tabs_;
    Ref<engine::Sprite> strip_, header_, area_;
    Ref<native::ZQDataList> list_;
    Draw draw_ = &PowerWindow::fightingUpContent;
};

Weak<PowerWindow> shown;

// --- The frame

PowerWindow::PowerWindow()
    : LBaseDlg("ui/common/bg2.png") {
    addHead();
    addPortrait();
    area_ = engine::Sprite::create("ui/fighting/number_background.png");
    bgSprite().put(area_, {RIGHT_X, BOTTOM}, {.anchor = {{0, 0}}});
    header_ = engine::Sprite::create("ui/fighting/font_border_background.png");
    bgSprite().put(header_, {RIGHT_X, BOTTOM + area_->height()}, {.anchor = {{0, 0}}});
    readWhile(*this, kZhanDouLiRankID, fightingData::receiveRankData);
    readWhile(*this, KPetInfoUpdateID, fightingData::receivePetUpdate);
    readWhile(*this, kGodWingUpdateID, fightingData::receivewingUpdate);
    tabs_->choose(0);
}

void PowerWindow::addHead() {
    constexpr Vec2 TABS{400, 599};
    addTitle(bgSprite(), "ui/fighting/fighting.png");
    addCloseButton(bgSprite(), btnClosed);
    auto tab = [this](const std::string& name, Draw draw) {
        return TabRow::Tab{
            .show = [this, draw] { showTab(draw); }, .up = name + "_downSkin.png", .chosen = name + "_upSkin.png"};
    };
    tabs_ = TabRow::create({tab("ui/fighting/fightingUp", &PowerWindow::fightingUpContent),
                            tab("ui/fighting/fightingRank", &PowerWindow::fightingRankContent)},
                           {.gap = 10});
    bgSprite().put(tabs_, TABS);
}

void PowerWindow::addPortrait() {
    constexpr Rect CUT{40, 0, 214, 431};
    constexpr float STRIP_Y = 6, HERO_Y = 60;
    auto panel = engine::Sprite::create("ui/fighting/role_background.png");
    bgSprite().put(panel, {LEFT_X, BOTTOM}, {.anchor = {{0, 0}}});
    auto hero =
        engine::Sprite::create("ui/arena/arenaBG" + std::to_string(playerInfo::getPlayerTempID()) + "_background.png");
    hero->setTextureRect(CUT);
    panel->put(hero, {panel->width() / 2, HERO_Y}, {.anchor = {{0.5F, 0}}});
    strip_ = engine::Sprite::create("ui/fighting/rankBottom_border.png");
    panel->put(strip_, {panel->width() / 2, STRIP_Y}, {.anchor = {{0.5F, 0}}});
}

void PowerWindow::showTab(Draw draw) {
    draw_ = draw;
    list_ = nullptr; // it begins at its top
    redraw();
}

// --- What both tabs have

void PowerWindow::clear() {
    for (const Ref<engine::Sprite>& part : {strip_, header_, area_})
        part->removeAllChildren();
}

// A picture and a number, under the portrait.
void PowerWindow::showInStrip(const std::string& picture, const std::string& number) {
    constexpr float MARGIN = 14;
    auto line = Node::create();
    float width = 0;
    auto append = [&](const std::string& file) {
        auto part = engine::Sprite::create(file);
        line->put(part, {width, 0}, {.anchor = {{0, 0.5F}}});
        width += part->width();
    };
    append(picture);
    for (char digit : number)
        append(std::string("ui/comatEffectivenessNum/") + digit + ".png");
    const float scale = std::min(1.0F, (strip_->width() - 2 * MARGIN) / width);
    line->setScale(scale);
    strip_->put(line, {(strip_->width() - width * scale) / 2, strip_->height() / 2});
}

void PowerWindow::addList(float rowHeight, float height, const std::vector<Ref<Node>>& rows) {
    const int page = list_ ? list_->getPageIndex() : 1;
    list_ = native::ZQDataList::create({LIST_WIDTH, height}, {LIST_WIDTH, rowHeight}, true);
    for (const Ref<Node>& row : rows)
        list_->addDataItem(row);
    list_->openAt(page);
    area_->put(list_, {area_->width() / 2, area_->height() - 5}, {.anchor = {{0.5F, 1}}});
}

Ref<native::ZQDataListItem> createRow(float height) {
    auto row = native::ZQDataListItem::create();
    row->setContentSize(LIST_WIDTH, height);
    return row;
}

// --- What can be improved

struct Band {
    const char* fill;
    Color3 color; // of the link
};
const Band& bandOf(int64_t progress) {
    constexpr int64_t FAIR = 50, GOOD = 80;
    static const Band BANDS[] = {{"ui/fighting/jiXuGaiJin_background.png", {237, 27, 27}},
                                 {"ui/fighting/yiBan_background.png", {253, 92, 4}},
                                 {"ui/fighting/wanMei_background.png", {8, 175, 32}}};
    return BANDS[(progress >= FAIR) + (progress >= GOOD)];
}

constexpr float UP_ROW = 50, UP_LIST = 450;

Ref<Node> progressRow(const fightingData::GrowthProgressRow& growth) {
    constexpr float TEXT_X = 14, BAR_X = 178, LINK_X = 544, MIDDLE = UP_ROW / 2, GAP = 12;
    auto row = createRow(UP_ROW);
    putLine(*row, growth.text, {TEXT_X, MIDDLE}, BAR_X - TEXT_X - GAP, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});

    const Band& band = bandOf(growth.progress);
    auto bar = engine::Sprite::create("ui/fighting/progress_backgorund.png");
    row->put(bar, {BAR_X, MIDDLE}, {.anchor = {{0, 0.5F}}});
    auto fill = engine::Sprite::create(band.fill);
    const float margin = (bar->width() - fill->width()) / 2;
    fill->setTextureRect({0, 0, fill->width() * static_cast<float>(growth.progress) / 100, fill->height()});
    bar->put(fill, {margin, bar->height() / 2}, {.anchor = {{0, 0.5F}}});
    putLine(*bar, std::to_string(growth.progress) + "%", {bar->width() / 2, bar->height() / 2}, bar->width(),
            FONT_NINE_SIZE);

    auto link = UiLabel::labelWithLink(growth.linkLabel, ccf(FONT_NAME, FONT_SMM_SIZE, band.color, {}, true),
                                       [id = growth.id] { linkCallBack(id); });
    link->setScale(std::min(1.0F, (LIST_WIDTH - LINK_X - GAP) / link->width()));
    row->put(link, {LINK_X, MIDDLE}, {.anchor = {{0, 0.5F}}});
    return row;
}

void PowerWindow::fightingUpContent() {
    constexpr size_t ROWS = static_cast<size_t>(UP_LIST / UP_ROW);
    clear();
    header_->put(engine::Sprite::create("ui/fighting/font_desc.png"), {header_->width() / 2, header_->height() / 2});
    showInStrip("ui/common/fightingCapacity.png", std::to_string(playerInfo::getEffectivenessVal()));

    std::vector<Ref<Node>> rows;
    for (const auto& growth : fightingData::getAllProgress())
        if (growth.isVisible)
            rows.push_back(progressRow(growth));
    addList(UP_ROW, UP_LIST, rows);
    auto more = engine::Sprite::create("ui/drama/dramaItemArrow_background.png");
    area_->put(more, {area_->width() / 2, 16});
    list_->addEventPageLoad(
        [more = more.get(), isLong = rows.size() > ROWS](int page) { more->setVisible(isLong && page == 1); });
    list_->reloadData();
}

// --- How he stands among the others

constexpr float RANK_ROW = 47.5F, RANK_LIST = 475;

constexpr float COLUMNS[] = {52, 195, 345, 470, 630}; // their middles
constexpr float WIDTHS[] = {90, 185, 100, 155, 150};

Ref<Node> rankRow(const fightingData::CombatPowerRankEntry& entry, size_t place) {
    constexpr Color3 FIRST[] = {{237, 27, 27}, {0, 174, 239}, {8, 175, 32}};
    constexpr float HEIGHT = 45;
    const Color3 color = place < std::size(FIRST) ? FIRST[place] : ccWHITE;
    auto row = createRow(RANK_ROW);
    row->put(engine::NineSlice::create(place % 2 == 0 ? "ui/fighting/rank2_background.png"
                                                      : "ui/fighting/rank1_background.png",
                                       {10, 10, 694, 25}, {LIST_WIDTH, HEIGHT}),
             {LIST_WIDTH / 2, RANK_ROW / 2});
    auto name = playerLink(entry.playerId, entry.playerName, ccf(FONT_NAME, FONT_SMM_SIZE, color, {}, true));
    name->setScale(std::min(1.0F, WIDTHS[1] / name->width()));
    row->put(name, {COLUMNS[1], RANK_ROW / 2}, {.anchor = {{0.5F, 0.5F}}});
    const std::string cells[] = {std::to_string(entry.ranking), "", std::to_string(entry.playerLevel), entry.guildName,
                                 std::to_string(entry.zhanDouLi)};
    for (size_t i = 0; i < std::size(cells); ++i)
        if (!cells[i].empty())
            putLine(*row, cells[i], {COLUMNS[i], RANK_ROW / 2}, WIDTHS[i], FONT_SMM_SIZE, color);
    return row;
}

void PowerWindow::fightingRankContent() {
    constexpr int64_t LAST_RANK = 50;
    clear();
    const auto& ranking = fightingData::getRankingData();
    if (ranking.myRanking >= 1 && ranking.myRanking <= LAST_RANK)
        showInStrip("ui/fighting/myRank.png", std::to_string(ranking.myRanking));
    else
        showInStrip("ui/fighting/noRank.png");

    const std::string* captions[] = {&text("RankWin_PaiMing"), &text("ClanBat_name"), &text("IDS_LEVEL_LABEL"),
                                     &text("MyClan_clan"), &text("Fighting_Label10")};
    const float margin = (header_->width() - LIST_WIDTH) / 2;
    for (size_t i = 0; i < std::size(captions); ++i)
        putLine(*header_, *captions[i], {margin + COLUMNS[i], header_->height() / 2}, WIDTHS[i], FONT_SMM_SIZE,
                ccLYELLOW);

    std::vector<Ref<Node>> rows;
    for (const auto& entry : ranking.infoTab)
        rows.push_back(rankRow(entry, rows.size()));
    addList(RANK_ROW, RANK_LIST, rows);
    list_->reloadData();
}

// --- Where the player gets stronger

void openHeroes() {
    packData::setRoleCurrPage(1);
    rolePackLayer::pushScene();
}

} // namespace

void linkCallBack(int64_t functionId) {
    using namespace GEnum::EFunctionId;
    static const std::map<int64_t, void (*)()> WAYS{{IntensifyID_3, equipStrengthenLayer::pushScene},
                                                    {StarID_24, huntScene::pushScene},
                                                    {sysytemopenconfigID_99, equipStrengthenLayer::quickJumpInlayWin},
                                                    {DowerID_6, thaumaturgyLayer::pushScene},
                                                    {FosterID_5, openHeroes},
                                                    {PanaceaID_34, openHeroes},
                                                    {SkillID_29, stuntLayer::pushScene},
                                                    {InlayID_61, besetScene::requestScene},
                                                    {AdvanceID_64, roleLayer::pushScene},
                                                    {PetID, petWindow::requestWindow},
                                                    {godWingID, godWingData::wingBeginRequest}};
    btnClosed();
    if (auto way = WAYS.find(functionId); way != WAYS.end())
        way->second();
}

void pushScene() {
    constexpr int64_t FIRST = 0, COUNT = 60;
    if (shown)
        return;
    openDialog(shown);
    askWhile(*shown, [] {
        sendRequest(kZhanDouLiRankID, u16(FIRST), u16(COUNT));
        if (int64_t pet = playerInfo::getPetID(); pet != 0)
            PetHandler::SendPetupdate(pet);
        godWingData::wingUpdateRequest(playerInfo::getgodWingID());
    });
}

void btnClosed() {
    if (shown)
        shown->free();
}

void redraw() {
    if (shown)
        shown->redraw();
}

} // namespace fightingLayer
