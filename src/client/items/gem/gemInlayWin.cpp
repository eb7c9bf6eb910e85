#include "client/items/gem/gemInlayWin.h"

#include "base/common/Event.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/putLine.h"
#include "base/staticData/commonData.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/gem/GroovePanel.h"
#include "client/items/gem/gemData.h"
#include "client/items/model/packAlert.h"

using equipStrengthenLayer::createSide;

namespace gemInlayWin {

namespace {

constexpr int64_t BAG = 9999; // in the place of a hero
constexpr Size TAB = equipStrengthenLayer::TAB_SIZE;
constexpr float GAP = 8;

constexpr Size HERO{120, 150}, HEROES{HERO.width, 3 * HERO.height};
constexpr float HEROES_Y = TAB.height - HEROES.height - 6, ARROW_Y = HEROES_Y / 2 + 2;

constexpr float ITEMS_X = HEROES.width + GAP, ITEMS_WIDTH = TAB.width - ITEMS_X - GAP - GroovePanel::WIDTH;
constexpr Size PIECE{ITEMS_WIDTH / 2, 138}, ITEMS{ITEMS_WIDTH, 3 * PIECE.height};
constexpr float ITEMS_Y = 46, TITLE_Y = TAB.height - 24;
constexpr float ICON_Y = 88, GROOVES_Y = 26, GROOVES_STEP = 38, GROOVE_SCALE = 0.75F;

std::vector<int64_t> heroes() {
    auto& lineup = playerInfo::getEmbattle();
    std::vector<int64_t> shown = playerInfo::characterSort();
    std::erase_if(shown, [&](int64_t hero) {
        return std::none_of(lineup.begin(), lineup.end(), [hero](auto& entry) { return entry.id == hero; });
    });
    shown.push_back(BAG);
    return shown;
}

std::vector<int64_t> piecesOf(int64_t hero) {
    using namespace packData::ECategory;
    std::vector<int64_t> pieces;
    if (hero == BAG) {
        for (auto& [pos, item] : packData::getPackWuPingToPos())
            if (commonData::getEquimentInfo(item.goodTempleId))
                pieces.push_back(item.wuPingId);
        return pieces;
    }
    auto worn = packData::getEquipmentToPos(hero);
    for (int64_t slot : {Weapon, Ring, Head, Clothes, Necklace, Feet})
        if (auto piece = worn.find(slot); piece != worn.end())
            pieces.push_back(piece->second.wuPingId);
    return pieces;
}

class Tab : public Node {
  public:
    Tab();

  private:
    struct Piece {
        int64_t itemId = 0;
        Ref<Node> grooves; // small ones
        Ref<Node> mark;
    };
    void addHeroes();
    Ref<Node> heroRow(int64_t hero);
    void showHero(int64_t hero);
    void addPiece(int64_t itemId);
    void choose(int64_t itemId);
    void follow(); // what has become of the pieces
    void drawGrooves();

    int64_t hero_ = 0;
    std::map<int64_t, Ref<Node>> heroMarks_;
    Ref<engine::Label> title_;
    Ref<DottedList> list_;
    std::vector<Piece> pieces_;
    Ref<GroovePanel> grooves_ = engine::make<GroovePanel>();
};

Tab::Tab() {
    addHeroes();
    auto side = createSide(ITEMS_WIDTH);
    title_ = Ref<engine::Label>(&putLine(*side, "", {ITEMS_WIDTH / 2, TITLE_Y}, ITEMS_WIDTH, FONT_SM_SIZE, ccLYELLOW));
    list_ = DottedList::create(ITEMS, PIECE);
    side->put(list_, {0, ITEMS_Y});
    put(side, {ITEMS_X, 0});
    put(grooves_, {TAB.width - GroovePanel::WIDTH, 0});
    showHero(heroes().front());
    playerInfo::addEventListener(*this, Event::Event_Items, [this] { follow(); });
}

// --- Whose equipment

void Tab::addHeroes() {
    auto side = createSide(HEROES.width);
    auto list = native::ZQDataList::create(HEROES, HERO, true);
    list->setVerticalFillOrder(true);
    for (int64_t hero : heroes())
        list->addDataItem(heroRow(hero));
    auto more = engine::Sprite::create("ui/gem/pull_down.png");
    list->addEventPageLoad([&more = *more, &list = *list](int page) { more.setVisible(page < list.pageCount()); });
    side->put(more, {HEROES.width / 2, ARROW_Y});
    side->put(list, {0, HEROES_Y}, {.anchor = {{0, 0}}});
    list->reloadData();
    addChild(side);
}

Ref<Node> Tab::heroRow(int64_t hero) {
    auto row = native::ZQDataListItem::create();
    row->setContentSize(HERO);
    Vec2 middle{HERO.width / 2, HERO.height / 2};
    auto mark = engine::Sprite::create("ui/gem/pitchOn.png");
    mark->setVisible(false);
    row->put(engine::NineSlice::create("ui/common/danyunge.png", {}, mark->contentSize()), middle);
    auto* role = commonData::getRoleInfo(hero);
    row->put(engine::Sprite::create(role ? "headIco/" + std::to_string(role->imageId) + ".png"
                                         : "ui/menu/Icon_Backpack_upSkin.png"),
             middle);
    row->put(mark, middle);
    heroMarks_[hero] = mark;
    auto area = engine::MenuItem::area(HERO);
    area->onTap([this, hero] { showHero(hero); });
    row->put(area, middle);
    return row;
}

void Tab::showHero(int64_t hero) {
    hero_ = hero;
    for (auto& [id, mark] : heroMarks_)
        mark->setVisible(id == hero);
    auto sheet = packData::getRole(hero);
    setLine(*title_, sheet ? sheet->name : text("packwindowtitle"), ITEMS_WIDTH - 20);
    pieces_.clear();
    list_->clear();
    for (int64_t itemId : piecesOf(hero))
        addPiece(itemId);
    list_->reload();
    drawGrooves();
    choose(pieces_.empty() ? 0 : pieces_.front().itemId);
}

// --- What he has

void Tab::addPiece(int64_t itemId) {
    auto* piece = gemData::getPiece(itemId);
    if (!piece)
        return;
    auto cell = Node::create();
    cell->setContentSize(PIECE);
    auto icon = ItemCell::create({.icon = gemData::pictureOf(*piece)});
    icon->setTapHandler([this, itemId] { choose(itemId); });
    cell->put(icon, {PIECE.width / 2, ICON_Y}, {.anchor = {{0.5F, 0.5F}}});
    auto mark = engine::Sprite::create("ui/gem/small.png");
    cell->put(mark, {PIECE.width / 2, ICON_Y});
    auto grooves = Node::create();
    cell->put(grooves, {PIECE.width / 2, GROOVES_Y});
    pieces_.push_back({itemId, grooves, mark});
    list_->add(cell);
}

void Tab::choose(int64_t itemId) {
    for (auto& piece : pieces_)
        piece.mark->setVisible(piece.itemId == itemId);
    grooves_->show(itemId);
}

void Tab::follow() {
    auto items = piecesOf(hero_);
    bool areShown = std::equal(items.begin(), items.end(), pieces_.begin(), pieces_.end(),
                               [](int64_t itemId, const Piece& piece) { return itemId == piece.itemId; });
    areShown ? drawGrooves() : showHero(hero_);
}

void Tab::drawGrooves() {
    for (auto& [itemId, grooves, mark] : pieces_) {
        grooves->removeAllChildren();
        float x = -GROOVES_STEP;
        auto* piece = gemData::getPiece(itemId);
        for (auto& groove : piece ? piece->gemGroveTab : std::vector<GoodRecord::Socket>{}) {
            ItemLook look = gemData::grooveLook(groove);
            look.iconScale = GROOVE_SCALE;
            grooves->put(itemPicture(look), {x, 0});
            x += GROOVES_STEP;
        }
    }
}

} // namespace

void createScene(Node& parent) { parent.addChild(engine::make<Tab>()); }

void showGemDetailToTip(int64_t templateId, Node& tapped, std::vector<packData::TipButton> buttons) {
    auto* gem = commonData::getGoodInfo(templateId);
    auto tip = gem ? packData::getGoodInfo(*gem) : std::nullopt;
    if (!tip)
        return;
    tip->price = gem->rmPrice;
    tip->buttonTab = std::move(buttons);
    packAlert::showTip(*tip, tapped);
}

} // namespace gemInlayWin
