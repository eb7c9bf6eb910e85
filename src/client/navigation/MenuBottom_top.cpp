// The row of icons in the upper right corner of the main city.
#include "client/backpack/CountDown.h"
#include "client/championship/csController.h"
#include "client/common/FunctionConfig.h"
#include "client/crossServerCS/CrossServerController.h"
#include "client/globals.h"
#include "client/instance/InstanceDrama.h"
#include "client/login/newFunction.h"
#include "client/login/playerInfo.h"
#include "client/navigation/MenuBottom.h"
#include "client/navigation/menuBar.h"
#include "client/navigation/menuItemCallback.h"
#include "client/signPics/WorldEvent.h"
#include "client/signPics/handTouch.h"
#include "client/task/taskAutomaticLayer.h"

namespace MenuBottom {

namespace {

using namespace GEnum::EFunctionId;

constexpr int ROW_LENGTH = 5;
constexpr int TOUCH = -120;
constexpr const char* FOLD_PICTURE = "ui/menu/anniu1.png";
constexpr const char* UNFOLD_PICTURE = "ui/menu/anniu0.png";

Weak<engine::Scene> host;
Weak<Node> row;
bool unfolded = true; // for the whole run
Weak<engine::Label> helperLabel, goldLabel;
Weak<Node> helperBadge;

std::vector<const MenuEntry*> shownEntries() {
    auto entries = menuItems::unlocked(MenuEntry::Top);
    std::erase_if(entries, [](const MenuEntry* entry) { return entry->isShown && !entry->isShown(); });
    return entries;
}

// A number on a small plate over the icon.
Ref<engine::Label> addBadge(Node& button, const std::string& text) {
    auto plate = engine::Sprite::create("ui/menu/gold2MBg_background.png");
    plate->setPosition(button.width() / 2, 50 + plate->height() / 2);
    button.addChild(plate, 4);
    auto label = engine::Label::create(text, FONT_NAME, FSX(9));
    label->setPosition(plate->width() / 2, plate->height() / 2);
    plate->addChild(label);
    return label;
}

void addHelperBadge(Node& button) {
    helperLabel = addBadge(button, "");
    helperBadge = helperLabel->parent();
    runHelperLabel();
}

// What an entry carries beside its icon.
void decorate(LButton& button, const MenuEntry& entry) {
    switch (entry.id) {
    case OnLineTiLiAward:
        if (auto badge = CountDown::create()) {
            badge->setPosition(button.width() / 2 + 8, -FSY(13));
            button.addChild(badge, 4);
        }
        break;
    case ChampionshipWinID:
        csController::setMenuString(button);
        break;
    case CrossServerWinID:
        CrossServerController::setMenuString(button);
        break;
    case GoldenTouchID_10:
        goldLabel = addBadge(button, format("%s", FunctionConfig::getRemainCount(GEnum::EFunctionConfig::DianJinShou)));
        break;
    case SignPicsID_14:
        addHelperBadge(button);
        break;
    default:
        break;
    }
    if (entry.flashes && entry.flashes())
        addBlinkAnimation(button);
}

Ref<LButton> addButton(const char* picture, Vec2 corner, std::function<void()> onTap) {
    auto button = LButton::create(picture);
    button->setAnchor(0, 0);
    button->setScale(FSS());
    button->setPosition(corner);
    button->setTouchPriority(TOUCH);
    button->setTapHandler(std::move(onTap));
    row->addChild(button);
    return button;
}

void buildFolded() {
    Node* tracker = taskAutomaticLayer::getPathfindingIcon();
    float right = (tracker ? tracker->width() : FSX(90)) * FS() + FSX(38) * FS() + FSX(14);
    auto button = addButton(UNFOLD_PICTURE, {}, showTopMenu);
    button->setPosition(winSize.width - right - button->width() * FSS(), winSize.height - FSS(100));
    addHelperBadge(*button);
    auto entries = shownEntries();
    if (std::any_of(entries.begin(), entries.end(), [](auto* entry) { return entry->flashes && entry->flashes(); }))
        addBlinkAnimation(*button);
}

void buildUnfolded(bool immediate) {
    const float step = 95 * FSS();
    Vec2 first{winSize.width - 164 * FS() - step, winSize.height - FSS(100)}, corner = first;
    size_t placed = 0;
    auto place = [&](const char* picture, std::function<void()> onTap) {
        auto button = addButton(picture, corner, std::move(onTap));
        corner.x -= step;
        if (++placed % ROW_LENGTH == 0)
            corner = {first.x, corner.y - button->height() * FSS()};
        return button;
    };
    auto entries = shownEntries();
    // The button that folds the row ends its first line, or the row itself when that is shorter.
    size_t foldAt = std::min<size_t>(entries.size(), ROW_LENGTH - 1);
    for (size_t i = 0; i <= entries.size(); ++i) {
        if (i == foldAt)
            menuItems::keep(FOLD_ENTRY_ID, place(FOLD_PICTURE, [] { menuItemCallback(FOLD_ENTRY_ID); }));
        if (i == entries.size())
            break;
        const MenuEntry* entry = entries[i];
        auto button = place(entry->icon, [id = entry->id] { menuItemCallback(id); });
        button->setTag(static_cast<int>(entry->id));
        menuItems::keep(entry->id, button);
        if (immediate)
            decorate(*button, *entry);
        else
            button->delay(0.01, [button = button.get(), entry] { decorate(*button, *entry); });
    }
}

// The counts behind the badges come as events of the player model, named by their function's id.
void listenToCounts() {
    static bool listening = false;
    if (std::exchange(listening, true))
        return;
    playerInfo::addEventListener(std::to_string(GEnum::EFunctionConfig::DianJinShou), [] {
        int64_t left = FunctionConfig::getRemainCount(GEnum::EFunctionConfig::DianJinShou);
        if (goldLabel)
            goldLabel->setText(std::to_string(left));
        if (left > 0)
            return;
        rebuildMenuLayerTopPage();
        handTouch::btnClose();
    });
    using namespace GEnum::EFunctionConfig;
    for (int64_t count : {AssistantAward, ArenaChallenge, BuyTiLi, EatchDayxinshui, DianJinShou, FreeXingXiang, Escort})
        playerInfo::addEventListener(std::to_string(count), [] {
            runHelperLabel();
            menuStatus::helperFlashes() ? addBlinkEffectToMenuItem(SignPicsID_14)
                                        : removeBlinkEffectFromMenuItem(SignPicsID_14);
        });
}

} // namespace

void hostTopRow(engine::Scene& scene) { host = &scene; }

void rebuildMenuLayerTopPage(bool immediate) {
    engine::Scene* running = engine::runningScene();
    if (!host || !running || running->tag() != GEnum::EScene::eMainScene || InstanceDrama::getDramaStart())
        return;
    if (row)
        row->removeFromParent();
    auto fresh = Node::create();
    host->addChild(fresh, 2);
    row = fresh;
    listenToCounts();
    unfolded ? buildUnfolded(immediate) : buildFolded();
}

void showTopMenu() {
    unfolded = true;
    rebuildMenuLayerTopPage();
}

void hideTopMenu() {
    unfolded = false;
    rebuildMenuLayerTopPage();
}

void removeReceiveRewardMenu() {
    if (LButton* button = getMenuItemByID(ReceiveReward))
        button->removeFromParent();
}

void removeOnLineTiLiMenu() {
    if (LButton* button = getMenuItemByID(OnLineTiLiAward))
        button->removeFromParent();
}

void runHelperLabel() {
    if (!helperLabel)
        return;
    int64_t left = WorldEvent::getParticipateWorldTotal();
    helperLabel->setText(std::to_string(left));
    helperBadge->setVisible(left > 0);
}

void releaseResource() { row = nullptr; }

} // namespace MenuBottom
