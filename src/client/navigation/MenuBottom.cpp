#include "client/navigation/MenuBottom.h"

#include "client/chat/chatWorldLayer.h"
#include "client/globals.h"
#include "client/goals/goalsSubnavDlg.h"
#include "client/lib/libAnimation.h"
#include "client/login/newFunction.h"
#include "client/navigation/MenuReceiveRewards.h"
#include "client/navigation/menuBar.h"
#include "client/navigation/menuEntries.h"
#include "client/navigation/menuItemCallback.h"
#include "client/practice/practiceDetail.h"

namespace {

constexpr int MENU_TOUCH = -120;
constexpr double SLIDE = 0.5;
constexpr float AWAY = 1024; // how far the row slides out
constexpr int BLINK = 24;    // its effect
constexpr const char* SHOW_PICTURE = "ui/menu/zhujiemian_1016.png";
constexpr const char* HIDE_PICTURE = "ui/menu/zhujiemian_1015.png";

Weak<MenuBar> newest;

bool isCity() { return engine::runningScene() && engine::runningScene()->tag() == GEnum::EScene::eMainScene; }

bool meditationIsDone() {
    return newFunction::judgePlayerFunction(GEnum::EFunctionId::MuseID_8) &&
           practiceDetail::getReceiveTime().has_value() && practiceDetail::getRemainPracticeSecond() <= 0;
}

} // namespace

// --- The bar

MenuBar::MenuBar() {
    setScale(FSS());
    strip_ = Node::create();
    addChild(strip_);
    row_ = Node::create();
    column_ = Node::create();
    strip_->addChild(row_);
    strip_->addChild(column_);
    addHideButton();
    fillRow();
    fillColumn();
    strip_->setContentSize(winSize.width, hide_->height());
    row_->setX(AWAY);
    column_->setY(-columnHeight_ - 200);
}

void MenuBar::addHideButton() {
    hide_ = engine::Sprite::create(SHOW_PICTURE);
    hide_->setAnchor(1, 0);
    hide_->setPosition(winSize.width, FSY(5));
    strip_->addChild(hide_, 1);
    auto area = engine::MenuItem::area(hide_->contentSize());
    area->setAnchor(0, 0);
    area->setTouchPriority(MENU_TOUCH);
    area->setTag(static_cast<int>(HIDE_BUTTON_ID));
    area->onTap(MenuBottom::onHide);
    hide_->addChild(area);
    blink_ = libAnimation::createEffect(BLINK);
    blink_->setScale(1.3F);
    blink_->setPosition(hide_->width() / 2, 55);
    blink_->setVisible(false);
    hide_->addChild(blink_, 1);
    // The meditation ends while nobody looks.
    hide_->runAction(act::repeatForever(act::sequence(act::delay(1), act::call(MenuBottom::dealHideBtnEffect))));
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
    constexpr float STEP = 74;
    auto entries = menuItems::unlocked(MenuEntry::Bottom);
    float x = winSize.width - 115 - STEP * static_cast<float>(entries.size());
    for (const MenuEntry* entry : entries) {
        addEntry(*row_, *entry)->setPosition(x, 23);
        x += STEP;
    }
}

void MenuBar::fillColumn() {
    float y = 112;
    for (const MenuEntry* entry : menuItems::unlocked(MenuEntry::Side)) {
        auto button = addEntry(*column_, *entry);
        button->setPosition(winSize.width - 13 - button->width(), y);
        y += 81;
        columnHeight_ += button->height();
    }
}

void MenuBar::slide() {
    if (sliding_)
        return;
    sliding_ = true;
    shown_ = !shown_;
    row_->runAction(act::moveTo(SLIDE, {shown_ ? 0 : AWAY, 0}));
    column_->runAction(act::sequence(act::moveTo(SLIDE, {0, shown_ ? 0 : -columnHeight_ - 200}),
                                     act::call([this] { sliding_ = false; })));
    hide_->setTexture(shown_ ? HIDE_PICTURE : SHOW_PICTURE);
}

bool MenuBar::holdsStrip(Vec2 screenPoint) const { return strip_->holds(screenPoint); }

// --- The controls by their ids

namespace menuItems {

namespace {
std::map<int64_t, Weak<LButton>> controls;
}

void keep(int64_t id, const Ref<LButton>& button) { controls[id] = button; }

std::vector<const MenuEntry*> unlocked(MenuEntry::Group group) {
    std::vector<const MenuEntry*> found;
    for (const MenuEntry& entry : menuEntries())
        if (entry.group == group && newFunction::judgePlayerFunction(entry.id))
            found.push_back(&entry);
    return found;
}

} // namespace menuItems

namespace MenuBottom {

Ref<Node> createLayer(engine::Scene& scene) {
    auto bar = engine::make<MenuBar>();
    float space = (1 - FSS()) / 2; // it scales about its middle and stays at the lower right corner
    bar->setPosition(winSize.width * space - FSX(2), -winSize.height * space - FSY(5));
    newest = bar;
    hostTopRow(scene);
    return bar;
}

bool touchBegan(Vec2 screenPoint) {
    if (!newest)
        return false;
    hideBar();
    return newest->holdsStrip(screenPoint);
}

void onHide() {
    if (!newest || newest->isSliding())
        return;
    MenuReceiveRewards::removeAwardLayer();
    newest->slide();
    chatWorldLayer::setVisible(!newest->isShown());
    if (isCity())
        goalsSubnavDlg::setGoalsVisible(!newest->isShown());
    dealHideBtnEffect();
}

bool isShown() { return newest && newest->isShown(); }

void showBar() {
    if (!isShown())
        onHide();
}

void hideBar() {
    if (isShown())
        onHide();
}

LButton* getMenuItemByID(int64_t id) {
    auto control = menuItems::controls.find(id);
    return control == menuItems::controls.end() ? nullptr : control->second.get();
}

// --- What draws the eye

namespace {
constexpr int BLINK_TAG = 24001;
}

void addBlinkAnimation(LButton& button) {
    if (button.childByTag(BLINK_TAG))
        return;
    auto effect = libAnimation::createEffect(BLINK);
    effect->setScale(1.3F);
    effect->setPosition(button.width() / 2, 50);
    button.addChild(effect, 5, BLINK_TAG);
}

void addBlinkEffectToMenuItem(int64_t id) {
    if (LButton* button = getMenuItemByID(id))
        addBlinkAnimation(*button);
}

void removeBlinkEffectFromMenuItem(int64_t id) {
    if (LButton* button = getMenuItemByID(id))
        button->removeChildByTag(BLINK_TAG);
}

void updateMineEffect(bool on) {
    on ? addBlinkEffectToMenuItem(GEnum::EFunctionId::MineWarID)
       : removeBlinkEffectFromMenuItem(GEnum::EFunctionId::MineWarID);
}

void dealHideBtnEffect() {
    if (!newest)
        return;
    bool done = meditationIsDone();
    newest->setBlinking(done && !isShown());
    if (done && isShown())
        addBlinkEffectToMenuItem(GEnum::EFunctionId::MuseID_8);
    else
        removeBlinkEffectFromMenuItem(GEnum::EFunctionId::MuseID_8);
}

} // namespace MenuBottom
