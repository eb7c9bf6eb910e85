#include "client/city/navigation/MenuBottom.h"

#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/libAnimation.h"
#include "client/city/goals/goalsSubnavDlg.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "client/city/navigation/menuBar.h"
#include "client/city/navigation/menuItemCallback.h"
#include "client/city/navigation/menuStatus.h"
#include "client/hero/practice/practiceDetail.h"
#include "client/people/chat/chatWorldLayer.h"

namespace {

using namespace GEnum::EFunctionId;

constexpr int HIDE_BUTTON_TAG = 272;
constexpr double SLIDE = 0.5;
constexpr float AWAY = 1024; // how far the row slides out
constexpr int BLINK = 24;    // its effect
constexpr const char* SHOW_PICTURE = "ui/menu/zhujiemian_1016.png";
constexpr const char* HIDE_PICTURE = "ui/menu/zhujiemian_1015.png";

Weak<MenuBar> newest;

const Hears mine(playerInfo::events(), Event::Event_MineCalls,
                 [](const EventData& calls) { MenuBottom::updateMineEffect(calls.number() != 0); });

bool meditationIsDone() {
    return practiceDetail::getReceiveTime().has_value() && practiceDetail::getRemainPracticeSecond() <= 0;
}

} // namespace

// --- The bar

MenuBar::MenuBar() {
    setScale(FSS());
    strip_ = Node::create();
    strip_->setContentSize(winSize.width, Picture("ui/menu/Icon_Backpack_upSkin.png").size().height);
    addChild(strip_);
    row_ = Node::create();
    column_ = Node::create();
    strip_->addChild(row_);
    strip_->addChild(column_);
    addHideButton();
    fillRow();
    fillColumn();
    row_->setX(AWAY);
    column_->setY(-columnHeight_ - 200);
}

MenuBar* MenuBar::current() { return newest.get(); }
void MenuBar::entered() { newest = this; }

void MenuBar::addHideButton() {
    hide_ = engine::Sprite::create(SHOW_PICTURE);
    hide_->setAnchor(1, 0);
    hide_->setPosition(winSize.width, FSY(5));
    strip_->addChild(hide_, 1);
    auto area = engine::MenuItem::area(hide_->contentSize());
    area->setAnchor(0, 0);
    area->setTouchPriority(MENU_TOUCH);
    area->setTag(HIDE_BUTTON_TAG);
    area->onTap([this] { slide(); });
    hide_->addChild(area);

    blink_ = libAnimation::createEffect(BLINK);
    blink_->setScale(1.3F);
    blink_->setPosition(hide_->width() / 2, 55);
    blink_->setVisible(false);
    hide_->addChild(blink_, 1);
    practiceDetail::events().addEventListener(*hide_, Event::Event_Practice, [this] { blinkForMeditation(); });
    hide_->runAction(act::repeatForever(act::sequence(act::delay(1), act::call([this] { blinkForMeditation(); }))));
}

Ref<LButton> MenuBar::addEntry(Node& group, const MenuEntry& entry) {
    auto button = LButton::create(entry.icon);
    button->setTouchPriority(MENU_TOUCH);
    button->setTag(static_cast<int>(entry.id));
    button->setTapHandler([id = entry.id] { menuItemCallback(id); });
    group.addChild(button);
    menuItems::keep(entry.id, button);
    return button;
}

void MenuBar::fillRow() {
    constexpr float STEP = 74, BESIDE = 115, MARGIN = 5;
    auto entries = menuItems::shown(MenuEntry::Bottom);
    const auto count = static_cast<float>(entries.size());
    // A small screen of 4:3 is narrower than the row, which is larger there.
    const float step = std::min(STEP, (winSize.width / FSS() - BESIDE - MARGIN) / std::max(1.0F, count));
    float x = winSize.width - BESIDE - step * count;
    for (const MenuEntry* entry : entries) {
        addEntry(*row_, *entry)->setPosition(x, 23);
        x += step;
    }
}

void MenuBar::fillColumn() {
    float y = 112;
    for (const MenuEntry* entry : menuItems::shown(MenuEntry::Side)) {
        auto button = addEntry(*column_, *entry);
        button->setPosition(winSize.width - 13 - button->width(), y);
        y += 81;
        columnHeight_ += button->height();
    }
}

void MenuBar::slide() {
    if (sliding_)
        return;
    MenuReceiveRewards::removeAwardLayer();
    handBlinkOver();
    sliding_ = true;
    shown_ = !shown_;
    row_->runAction(act::moveTo(SLIDE, {shown_ ? 0 : AWAY, 0}));
    column_->runAction(act::sequence(act::moveTo(SLIDE, {0, shown_ ? 0 : -columnHeight_ - 200}),
                                     act::call([this] { sliding_ = false; })));
    hide_->setTexture(shown_ ? HIDE_PICTURE : SHOW_PICTURE);
    makeRoom();
}

void MenuBar::makeRoom() const {
    chatWorldLayer::setVisible(!shown_);
    if (MainScene::cityRuns())
        goalsSubnavDlg::setGoalsVisible(!shown_);
}

bool MenuBar::holdsStrip(Vec2 screenPoint) const {
    return Rect{0, 0, strip_->width(), strip_->height()}.contains(screenPoint);
}

void MenuBar::blinkForMeditation() {
    if (!shown_ && newFunction::judgePlayerFunction(MuseID_8))
        blink_->setVisible(meditationIsDone());
}

// Before a slide: what blinks for the meditation is its entry where that can be seen, else the hide button.
void MenuBar::handBlinkOver() {
    if (!newFunction::judgePlayerFunction(MuseID_8))
        return;
    bool done = meditationIsDone();
    blink_->setVisible(done && shown_);
    if (shown_)
        MenuBottom::removeBlinkEffectFromMenuItem(MuseID_8);
    else if (done)
        MenuBottom::addBlinkEffectToMenuItem(MuseID_8);
}

// --- The controls by their ids

namespace menuItems {

namespace {
std::map<int64_t, Weak<LButton>> controls;
}

void keep(int64_t id, const Ref<LButton>& button) { controls[id] = button; }

std::vector<const MenuEntry*> shown(MenuEntry::Group group) {
    std::vector<const MenuEntry*> found;
    for (const MenuEntry& entry : menuEntries())
        if (entry.group == group && newFunction::judgePlayerFunction(entry.id) &&
            (!entry.more.isShown || entry.more.isShown()))
            found.push_back(&entry);
    return found;
}

} // namespace menuItems

namespace MenuBottom {

Ref<Node> createLayer() {
    auto bar = engine::make<MenuBar>();
    float space = (1 - FSS()) / 2; // it scales about its middle and stays at the lower right corner
    bar->setPosition(winSize.width * space - FSX(2), -winSize.height * space - FSY(5));
    return bar;
}

bool touchBegan(Vec2 screenPoint) {
    bool isOnBar = newest && newest->isShown() && newest->holdsStrip(screenPoint);
    hideBar();
    return isOnBar;
}

void showBar() {
    if (newest && !newest->isShown())
        newest->slide();
}

void hideBar() {
    if (newest && newest->isShown())
        newest->slide();
}

bool isBarSliding() { return newest && newest->isSliding(); }

void hideBarOf(int64_t id) {
    LButton* entry = getMenuItemByID(id);
    if (entry && newest && entry->isInside(*newest))
        hideBar();
}

LButton* getMenuItemByID(int64_t id) {
    auto control = menuItems::controls.find(id);
    return control == menuItems::controls.end() ? nullptr : control->second.get();
}

// --- What draws the eye

void addBlinkAnimation(engine::MenuItem& entry) {
    constexpr int TAG = 24001;
    for (auto [face, scale] : {std::pair{entry.normal(), 1.3F}, {entry.selected(), 1.2F}}) {
        if (face->childByTag(TAG))
            continue;
        auto effect = libAnimation::createEffect(BLINK);
        effect->setScale(scale);
        effect->setPosition(face->width() / 2, 50);
        face->addChild(effect, 0, TAG);
    }
}

void addBlinkEffectToMenuItem(int64_t id) {
    if (LButton* button = getMenuItemByID(id))
        addBlinkAnimation(*button);
}

void removeBlinkEffectFromMenuItem(int64_t id) {
    if (engine::MenuItem* button = getMenuItemByID(id))
        for (Node* face : {button->normal(), button->selected()})
            face->removeAllChildren();
}

void updateMineEffect(bool on) {
    menuStatus::setMineCalls(on);
    on ? addBlinkEffectToMenuItem(MineWarID) : removeBlinkEffectFromMenuItem(MineWarID);
}

void dealHideBtnEffect() {
    if (newest)
        newest->blinkForMeditation();
}

} // namespace MenuBottom
