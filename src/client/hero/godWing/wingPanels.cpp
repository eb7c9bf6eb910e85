#include "client/hero/godWing/wingPanels.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/gainNumber.h"
#include "base/kit/itemCell.h"
#include "base/kit/tip.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/player/GamePlayer.h"
#include "client/hero/godWing/addFragmentView.h"
#include "client/hero/godWing/godWingLayer.h"
#include "client/items/model/packData.h"

using godWingData::WingState;

namespace {

constexpr Color3 GOLD{255, 210, 0}, BLUE{0, 174, 239};
constexpr Size STATS{445, 190}, PROGRESS{445, 290};

const WingState& wing() {
    static const WingState none;
    const WingState* known = godWingData::getGodWingData();
    return known ? *known : none;
}

Ref<engine::Label> label(const std::string& text, Color3 color, float size = FONT_SMM_SIZE) {
    auto made = engine::Label::create(text, FONT_NAME, size);
    made->setColor(color);
    return made;
}

void addBox(Node& panel, Size size, const char* title) {
    panel.setContentSize(size);
    panel.put(engine::NineSlice::create("ui/common/sudoku1.png", {30, 30, 36, 36}, size), {0, 0}, {.anchor = {{0, 0}}});
    panel.put(engine::Sprite::create(title), {size.width / 2, size.height});
}

// Parts side by side, each in the middle of the line's height.
class Line {
  public:
    Line(Node& panel, Vec2 start)
        : panel_(panel)
        , at_(start) {}
    float x() const { return at_.x; }
    void add(const Ref<Node>& part, float gap = 8) {
        panel_.put(part, at_, {.anchor = {{0, 0.5F}}});
        at_.x += part->width() * part->scaleX() + gap;
    }

  private:
    Node& panel_;
    Vec2 at_;
};

} // namespace

// --- The nine wings

WingPages::WingPages() {
    auto background = engine::Sprite::create("ui/godWing/listBg.png");
    setContentSize(background->contentSize());
    put(background, {0, 0}, {.anchor = {{0, 0}}});
    list_ = native::ZQDataList::create(contentSize(), contentSize(), true);
    list_->setDirection(engine::ScrollDirection::Horizontal);
    for (int64_t level = 1; level <= godWingData::TOP_LEVEL; ++level)
        list_->addDataItem(createPage(level));
    list_->openAt(static_cast<int>(wing().u2WingLvl));
    list_->reloadData();
    put(list_, {0, 0}, {.anchor = {{0, 0}}});
    showWaysBack();
}

Ref<Node> WingPages::createPage(int64_t level) {
    constexpr float SCALE = 1.5F;
    constexpr float FEET_Y = FSY(65), WING_Y = 85; // the wing's middle is that far above the feet
    // How far the wing stands aside for each of its levels, by the figure's build.
    static const std::map<int64_t, float> ASIDE{{GEnum::EroleId::eWuZun, -0.5F},
                                                {GEnum::EroleId::eDouHun, -1.0F},
                                                {GEnum::EroleId::eWuShi, -0.5F},
                                                {GEnum::EroleId::eDaoShi, -0.5F}};
    auto page = Node::create();
    page->setContentSize(contentSize());
    auto plate = engine::Sprite::create("ui/godWing/textBgSpr.png");
    plate->put(label(godWingData::getWingNameByLev(level), GOLD, FONT_SM_SIZE),
               {plate->width() / 2, plate->height() / 2});
    page->put(plate, {width() / 2, height() - 40});

    int64_t role = playerInfo::getPlayerTempID();
    Vec2 feet{width() / 2, FEET_Y};
    auto figure = GamePlayer::create({.imageId = role});
    figure->setScale(SCALE);
    page->addChild(figure, 1);
    figure->standAt(feet);
    auto aside = ASIDE.find(role);
    auto wings = godWingLayer::createGodWingAction(level);
    wings->setScale(SCALE);
    page->put(wings, feet + Vec2{aside == ASIDE.end() ? 0 : aside->second * static_cast<float>(level), WING_Y},
              {.anchor = {{0.5F, 0.5F}}});

    auto back = LButton::create("ui/godWing/tipUp.png");
    back->setScale(0.8F);
    back->setTapHandler([this] { turnToOwn(); });
    page->put(back, {width() - 65, 20}, {.z = 2});
    waysBack_.push_back(back);
    return page;
}

void WingPages::showWaysBack() {
    for (size_t i = 0; i < waysBack_.size(); ++i)
        waysBack_[i]->setVisible(static_cast<int64_t>(i) + 1 != wing().u2WingLvl);
}

void WingPages::turnToOwn() {
    showWaysBack();
    list_->trunPage(static_cast<int>(wing().u2WingLvl));
}

// --- What it adds

namespace {
constexpr float FIRST_LINE_Y = 150, LINE_STEP = 30;
}

WingStats::WingStats() {
    addBox(*this, STATS, "ui/godWing/titleSpriteUp.png");
    for (size_t i = 0; i < godWingData::Property{}.size(); ++i) {
        lines_.push_back(HyperLable::create(""));
        addChild(lines_.back());
    }
    addChild(gains_);
    show();
}

void WingStats::show() {
    constexpr float LEFT = 30;
    bool magic = godWingData::isMage();
    const std::string* texts[] = {&text("godWing02"), magic ? &text("godWing14") : &text("godWing03"),
                                  magic ? &text("godWing15") : &text("godWing04"), &text("godWing05"),
                                  &text("godWing06")};
    godWingData::Property values = godWingData::computeWingProperty();
    for (size_t i = 0; i < lines_.size(); ++i) {
        lines_[i]->setText(format(*texts[i], values[i]));
        lines_[i]->setPosition(LEFT, FIRST_LINE_Y - LINE_STEP * static_cast<float>(i) - lines_[i]->height() / 2);
    }
}

void WingStats::showGains(const std::optional<godWingData::Property>& gains) {
    constexpr float LEFT = FSX(150);
    gains_->removeAllChildren();
    float y = FIRST_LINE_Y;
    for (int64_t gain : gains.value_or(godWingData::Property{})) {
        if (gains)
            gains_->put(gainNumber(gain), {LEFT, y});
        y -= LINE_STEP;
    }
}

// --- Its next step

WingProgress::WingProgress() {
    addBox(*this, PROGRESS, "ui/godWing/titleSpriteBelow.png");
    addHeading();
    notOpenNode_ = createStep("ui/godWing/activate", godWingData::wingActivateRequest);
    fullLevelNode_ = createStep("ui/godWing/free", godWingData::wingLevelUpRequest);
    addStrengthening();
    levelMax_ = engine::Sprite::create("ui/godWing/levelMax.png");
    put(levelMax_, {PROGRESS.width / 2, PROGRESS.height / 2});
    show();
}

void WingProgress::addHeading() {
    constexpr float LEFT = 25, STARS = 160, Y = 245;
    addChild(level_);
    Line level(*level_, {LEFT, Y});
    level.add(label(text("godWing08"), GOLD));
    level.add(label(format(text("godWing13"), wing().u2WingLvl), BLUE));
    Line stars(*this, {STARS, Y});
    starsTitle_ = label(text("godWing09"), GOLD);
    stars.add(starsTitle_);
    for (int64_t i = 0; i < godWingData::getStarCountByLev(wing().u2WingLvl); ++i) {
        tStarIcon_.push_back(
            engine::Sprite::create(i < wing().u2StarNumber ? "ui/godWing/star.png" : "ui/godWing/star_dark.png"));
        stars.add(tStarIcon_.back(), 1);
    }
}

Ref<Node> WingProgress::createStep(const std::string& button, void (*request)()) {
    auto step = LButton::create(button + "_up.png", button + "_down.png");
    step->setTapHandler(request);
    put(step, {(PROGRESS.width - step->width()) / 2, 45});
    return step;
}

void WingProgress::addStrengthening() {
    constexpr float LEFT = 20, RIGHT = 200, BAR_Y = 203, NOTE_Y = 167, NORMAL_Y = 117, ADVANCED_Y = 50;
    constexpr float BAR_SCALE = 0.88F, ICON = 40;
    constexpr Size COST{140, 50};
    Node& node = *notFullLevelNode_;
    addChild(notFullLevelNode_);
    Line bar(node, {LEFT, BAR_Y});
    bar.add(engine::Sprite::create("ui/common/exp.png"));
    exp_ = ValueBar::create("ui/pet/exp_background.png", "ui/pet/exp.png");
    exp_->setScale(BAR_SCALE);
    bar.add(exp_);
    node.put(label(text("godWing10"), BLUE, FONT_SMMM_SIZE), {PROGRESS.width / 2, NOTE_Y});

    auto addButton = [&](const std::string& caption, float y, godWingData::Strengthening kind) {
        auto button =
            LButton::create("ui/common/invite_upSkin.png",
                            {.down = "ui/common/invite_downSkin.png", .caption = caption, .fontSize = FONT_NINE_SIZE});
        button->setTapHandler([kind] { godWingData::wingStrengthenRequest(kind); });
        node.put(button, {LEFT, y - button->height() / 2});
    };
    addButton(text("godWing18"), NORMAL_Y, godWingData::Strengthening::Normal);
    addButton(text("godWing19"), ADVANCED_Y, godWingData::Strengthening::Advanced);
    node.put(engine::Label::create(text("godWing12"), {.font = FONT_NAME, .size = FONT_SMMM_SIZE},
                                   {PROGRESS.width - RIGHT - LEFT, 0}, engine::Align::Left),
             {RIGHT, ADVANCED_Y}, {.anchor = {{0, 0.5F}}});

    Line cost(node, {RIGHT, NORMAL_Y});
    cost.add(label(text("godWing11"), GOLD));
    float icons = cost.x();
    auto icon = engine::Sprite::create(iconOf(godWingData::FRAGMENT));
    icon->setScale(ICON / icon->height());
    cost.add(icon);
    fragments_ = label("", GOLD);
    cost.add(fragments_);
    auto tip = engine::MenuItem::area(COST);
    tip->onTap([icon = icon.get()] {
        if (const auto* good = packData::getGoodTemple(godWingData::FRAGMENT))
            openTip(good->goodName, good->description, *icon, {.isOver = true});
    });
    node.put(tip, {icons, NORMAL_Y}, {.anchor = {{0, 0.5F}}});
    auto buy = LButton::create("ui/godWing/pay_btn.png");
    buy->setTapHandler(addFragmentView::pushScene);
    node.put(buy, {PROGRESS.width - LEFT - buy->width(), NORMAL_Y - buy->height() / 2}, {.z = 1});
}

void WingProgress::show() {
    const WingState& own = wing();
    bool isTop = own.u2WingLvl == godWingData::TOP_LEVEL;
    bool isFull = own.status && own.u2StarNumber >= godWingData::getStarCountByLev(own.u2WingLvl);
    notOpenNode_->setVisible(!own.status);
    notFullLevelNode_->setVisible(own.status && !isFull);
    fullLevelNode_->setVisible(isFull && !isTop);
    levelMax_->setVisible(isFull && isTop);
    level_->setVisible(!levelMax_->isVisible());
    starsTitle_->setVisible(!isFull && !isTop);
    int64_t needed = godWingData::getStarExpMax();
    exp_->show(own.u4StarExp, needed, format(text("godWing17"), own.u4StarExp, needed));
    fragments_->setText(format(text("godWing17"), godWingData::fragmentsInBag(), 1));
}

void WingProgress::lightStar(int64_t index) {
    constexpr double WAITS = 0.5, FALLS = 0.3;
    constexpr float SIZE = 5, TURN = 60;
    if (index < 0 || index >= static_cast<int64_t>(tStarIcon_.size()))
        return;
    Node& place = *tStarIcon_[static_cast<size_t>(index)];
    auto star = engine::Sprite::create("ui/godWing/star.png");
    star->setOpacity(0);
    star->setScale(SIZE);
    star->setRotation(-TURN);
    place.put(star, {place.width() / 2, place.height() / 2});
    star->runAction(act::sequence(act::delay(WAITS),
                                  act::spawn(act::scaleTo(FALLS, 1), act::fadeIn(FALLS), act::rotateBy(FALLS, TURN))));
}
