#include "client/items/gem/gemSynthesisWin.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/putLine.h"
#include "base/kit/quantityPicker.h"
#include "base/net/request.h"
#include "base/net/sendOnce.h"
#include "base/staticData/commonData.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/gem/gemData.h"
#include "client/items/gem/gemInlayWin.h"
#include "client/items/gem/packetIds.h"
#include "client/items/model/packAlert.h"

using equipStrengthenLayer::createSide;

namespace gemSynthesisWin {

namespace {

constexpr int64_t NEEDED = 4; // for one better gem, whatever the list goes by

constexpr Size TAB = equipStrengthenLayer::TAB_SIZE;
constexpr float LEFT = equipStrengthenLayer::LEFT_SIDE, RIGHT = equipStrengthenLayer::RIGHT_SIDE;
constexpr Size ROW{LEFT - 20, 59}, LIST{ROW.width, 7 * ROW.height};
constexpr float LIST_Y = 46, TITLE_Y = TAB.height - 23;
constexpr float GEMS_Y = 330;
constexpr Color3 ENOUGH{36, 255, 0}, TOO_FEW{255, 17, 17};

struct Kind { // of gems that better ones can be made of
    const commonData::Gem* gem = nullptr;
    int64_t gemNum = 0;
    bool operator==(const Kind&) const = default;
};

// Those that are enough come first, each part by its grade.
std::vector<Kind> kindsInBag() {
    std::map<int64_t, int64_t> owned;
    for (auto& stack : gemData::getBackpackData())
        owned[stack.templateID] += stack.overlapNum;
    std::vector<Kind> kinds;
    for (auto [templateId, count] : owned)
        if (auto* gem = commonData::getGemData(templateId); gem && gem->hechengToId != 0)
            kinds.push_back({gem, count});
    auto rank = [](const Kind& kind) { return std::pair(kind.gemNum < kind.gem->hechengNeed, kind.gem->quality); };
    std::stable_sort(kinds.begin(), kinds.end(), [&](auto& a, auto& b) { return rank(a) < rank(b); });
    return kinds;
}

ItemLook lookOf(int64_t templateId) {
    auto* good = commonData::getGoodInfo(templateId);
    return good ? ItemLook{.icon = iconOf(good->iconId), .border = good->border} : ItemLook{};
}

class Tab : public Node {
  public:
    Tab();

  private:
    void fill(); // anew, on the same page and with the same row chosen
    void addRow(size_t row);
    void choose(size_t row);
    void showDetail();
    void addGem(int64_t templateId, float x, const std::string& caption, Color3 color);
    void start();

    std::vector<Kind> kinds_;
    size_t chosen_ = 0; // may lie beyond the last one
    std::vector<Ref<Node>> marks_;
    Ref<DottedList> list_ = DottedList::create(LIST, ROW);
    Ref<engine::Label> empty_;
    Ref<Node> detail_ = Node::create();
    Ref<QuantityPicker> count_;
};

Tab::Tab() {
    auto left = createSide(LEFT), right = createSide(RIGHT);
    putLine(*left, text("Gem_NameLabel"), {LEFT / 2, TITLE_Y}, ROW.width, FONT_SM_SIZE, ccLYELLOW);
    list_->list().setDirection(engine::ScrollDirection::Vertical);
    left->put(list_, {(LEFT - LIST.width) / 2, LIST_Y});
    empty_ = Ref<engine::Label>(&putLine(*left, text("Gem_Null_knapsackLabel"), {LEFT / 2, LIST_Y + LIST.height / 2},
                                         ROW.width, FONT_SMM_SIZE, ccLGRAY));
    addChild(left);

    right->put(engine::Sprite::create("ui/gem/synthesis_background.png"), {RIGHT / 2, TAB.height / 2 - 20});
    putLine(*right, text("Gem_SynthesisLabel"), {RIGHT / 2, TITLE_Y}, RIGHT - 30, FONT_SM_SIZE, ccLYELLOW);
    right->addChild(detail_);
    put(right, {TAB.width - RIGHT, 0});

    fill();
    playerInfo::addEventListener(*this, Event::Event_Gems, [this] {
        empty_->setVisible(gemData::getBackpackData().empty());
        if (kindsInBag() != kinds_) // told again after a lost connection: what is chosen stays
            fill();
    });
}

// --- What there is

void Tab::fill() {
    const int page = list_->list().getPageIndex();
    kinds_ = kindsInBag();
    marks_.clear();
    list_->clear();
    for (size_t row = 0; row < kinds_.size(); ++row)
        addRow(row);
    list_->reload();
    list_->list().openAt(page);
    empty_->setVisible(gemData::getBackpackData().empty());
    choose(chosen_);
}

void Tab::addRow(size_t row) {
    constexpr float ICON_X = 40, NAME_X = 76, END_X = ROW.width - 14, Y = ROW.height / 2;
    auto& gem = *kinds_[row].gem;
    auto item = native::ZQDataListItem::create();
    item->setContentSize(ROW);
    auto mark = engine::NineSlice::create("ui/gem/Photosynthetic.png", {20, 20, 340, 24}, ROW);
    item->put(mark, {ROW.width / 2, Y});
    marks_.push_back(mark);

    ItemLook look = lookOf(gem.id);
    look.iconScale = 1;
    auto icon = itemPicture(look);
    auto grade = engine::Label::create(std::to_string(gem.quality), {.size = 17, .outline = Color3{0, 0, 0}});
    icon->put(grade, {icon->width() - 2, 0}, {.anchor = {{1, 0}}, .z = 1});
    item->put(icon, {ICON_X, Y});
    putLine(*item, gem.name, {NAME_X, Y}, 220, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    if (kinds_[row].gemNum >= gem.hechengNeed)
        putLine(*item, text("Gem_CanBeSynthesized"), {END_X, Y}, 150, FONT_SMM_SIZE, ENOUGH, {1, 0.5F});

    auto area = engine::MenuItem::area(ROW);
    area->onTap([this, row] { choose(row); });
    item->put(area, {ROW.width / 2, Y});
    list_->add(item);
}

void Tab::choose(size_t row) {
    chosen_ = row;
    for (size_t i = 0; i < marks_.size(); ++i)
        marks_[i]->setVisible(i == row);
    showDetail();
}

// --- What becomes of the chosen ones

void Tab::showDetail() {
    constexpr float SOURCE_X = RIGHT / 2 - 105, TARGET_X = RIGHT / 2 + 105, COUNT_Y = 170, START_Y = 82;
    detail_->removeAllChildren();
    count_ = nullptr;
    if (chosen_ >= kinds_.size())
        return;
    auto& [gem, owned] = kinds_[chosen_];
    auto* target = commonData::getGemData(gem->hechengToId);
    addGem(gem->id, SOURCE_X, format("%d/%d", owned, NEEDED), owned >= NEEDED ? ENOUGH : TOO_FEW);
    addGem(gem->hechengToId, TARGET_X, target ? target->name : "", ccWHITE);
    auto arrow = engine::Sprite::create("ui/common/boultRight.png");
    detail_->put(arrow, {RIGHT / 2, GEMS_Y});

    int64_t most = owned / NEEDED;
    auto isOut = [] { showMessage(text("Gem_OutRange")); };
    count_ = QuantityPicker::create({.least = 0,
                                     .most = most,
                                     .value = std::min<int64_t>(1, most),
                                     .onFull = isOut,
                                     .onEmpty = isOut,
                                     .less = "ui/gem/reduce_upSkin.png",
                                     .more = "ui/gem/add_upSkin.png",
                                     .all = "ui/gem/max_upSkin.png"});
    detail_->put(count_, {(RIGHT - count_->width()) / 2, COUNT_Y});
    auto button = LButton::create("ui/common/invite_upSkin.png",
                                  {.down = "ui/common/invite_downSkin.png", .caption = text("Gem_StartSynthesis")});
    button->setTapHandler([this] { start(); });
    detail_->put(button, {(RIGHT - button->width()) / 2, START_Y});
}

void Tab::addGem(int64_t templateId, float x, const std::string& caption, Color3 color) {
    constexpr float BELOW = 64, ROOM = 190;
    auto cell = ItemCell::create(lookOf(templateId));
    cell->setTapHandler([templateId, &cell = *cell] { gemInlayWin::showGemDetailToTip(templateId, cell); });
    detail_->put(cell, {x, GEMS_Y}, {.anchor = {{0.5F, 0.5F}}});
    putLine(*detail_, caption, {x, GEMS_Y - BELOW}, ROOM, FONT_SMM_SIZE, color);
}

void Tab::start() {
    packAlert::alertClose();
    auto& [gem, owned] = kinds_[chosen_];
    if (packData::isFull())
        showMessage(text("PackDataProxy_tipPackFull"));
    else if (count_->value() == 0 && owned < NEEDED)
        showMessage(text("Gem_UnableToSynthesis"));
    else
        sendOnce(NetPacketID::Gem_SynthesisID,
                 [&] { sendRequest(NetPacketID::Gem_SynthesisID, u16(count_->value()), u32(gem->id)); });
}

} // namespace

void createScene(Node& parent) { parent.addChild(engine::make<Tab>()); }

} // namespace gemSynthesisWin
