// The row of icons in the upper right corner of the main city.
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/functionIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/lib/ControlHelper.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/menuBadges.h"
#include "client/city/navigation/menuBar.h"
#include "client/city/navigation/menuItemCallback.h"
#include "client/city/navigation/menuStatus.h"
#include "client/city/signPics/GuildEventData.h"
#include "client/city/task/taskAutomaticLayer.h"
#include "client/journeys/instance/InstanceDrama.h"
#include "engine/touch.h"

namespace MenuBottom {

namespace {

using namespace GEnum::EFunctionId;

constexpr size_t ROW_LENGTH = 5;
constexpr const char* FOLD_PICTURE = "ui/menu/anniu1.png";
constexpr const char* UNFOLD_PICTURE = "ui/menu/anniu0.png";

Weak<Node> row;
bool unfolded = true; // for the whole run

const Hears entries(playerInfo::events(), Event::Event_Entry, [](const EventData& id) {
    if (const MenuEntry* entry = menuEntry(id.number()); entry && entry->group == MenuEntry::Top)
        rebuildMenuLayerTopPage();
});

bool flashes(const MenuEntry* entry) { return entry->more.flashes && entry->more.flashes(); }

// The words that hang under an icon, as "claim", lie over the street and the next line: a tap on them is the icon's.
void letWordsBeTapped(LButton& button) {
    for (const auto& part : button.children())
        if (part->boxInParent().y < 0)
            part->put(ControlHelper::getMaskLayer(part->contentSize(), [&button] { button.tap(); }), {0, 0})
                .setTouchPriority(MENU_TOUCH);
}

void decorate(LButton& button, const MenuEntry& entry) {
    if (entry.more.badge) {
        entry.more.badge(button);
        letWordsBeTapped(button);
    }
    if (flashes(&entry))
        addBlinkAnimation(button);
}

Ref<LButton> addButton(const char* picture, Vec2 corner, std::function<void()> onTap) {
    auto button = LButton::create(picture);
    button->setScale(FS()); // on small screens too: larger ones would cover the people of the city
    button->setPosition(corner);
    button->setTouchPriority(MENU_TOUCH);
    button->setTapHandler(std::move(onTap));
    row->addChild(button, -static_cast<int>(row->children().size())); // what hangs under it lies over the next line
    return button;
}

void buildFolded() {
    Node* tracker = taskAutomaticLayer::getPathfindingIcon();
    float right = ((tracker ? tracker->width() : FSX(90)) + FSX(38)) * FS() + FSX(14);
    auto button = addButton(UNFOLD_PICTURE, {winSize.width - right, winSize.height - FS(100)}, showTopMenu);
    menuBadges::addHelperCount(*button);
    auto entries = menuItems::shown(MenuEntry::Top);
    if (std::any_of(entries.begin(), entries.end(), flashes))
        addBlinkAnimation(*button);
}

void buildUnfolded(bool immediate) {
    const float step = 95 * FS();
    const Vec2 first{winSize.width - 164 * FS() - step, winSize.height - FS(100)};
    Vec2 corner = first;
    size_t placed = 0;
    auto place = [&](int64_t id, const char* picture) {
        auto button = addButton(picture, corner, [id] { menuItemCallback(id); });
        button->setTag(static_cast<int>(id));
        menuItems::keep(id, button);
        corner.x -= step;
        if (++placed % ROW_LENGTH == 0)
            corner = {first.x, corner.y - button->height() * FS()};
        return button;
    };
    for (const MenuEntry* entry : menuItems::shown(MenuEntry::Top)) {
        if (placed == ROW_LENGTH - 1)
            place(FOLD_ENTRY_ID, FOLD_PICTURE);
        auto button = place(entry->id, entry->icon);
        if (immediate)
            decorate(*button, *entry);
        else
            button->delay(0, [button = button.get(), entry] { decorate(*button, *entry); });
    }
    if (placed < ROW_LENGTH)
        place(FOLD_ENTRY_ID, FOLD_PICTURE);
}

void unfold(bool all) {
    unfolded = all;
    rebuildMenuLayerTopPage();
    engine::touches::screenChanged(); // the second half of a double tap isn't for what has come to lie here
}

} // namespace

void rebuildMenuLayerTopPage(bool immediate) {
    if (!MainScene::cityRuns() || InstanceDrama::getDramaStart())
        return;
    if (row)
        row->removeFromParent();
    auto fresh = Node::create();
    engine::runningScene()->addChild(fresh, 2);
    row = fresh;
    GuildEventData::follow(*row, menuStatus::followAssistantAward);
    unfolded ? buildUnfolded(immediate) : buildFolded();
}

void showTopMenu() { unfold(true); }
void hideTopMenu() { unfold(false); }

void removeReceiveRewardMenu() {
    if (LButton* button = getMenuItemByID(ReceiveReward))
        button->removeFromParent();
}

void removeOnLineTiLiMenu() {
    if (LButton* button = getMenuItemByID(OnLineTiLiAward))
        button->removeFromParent();
}

void runHelperLabel() { menuBadges::updateHelperLabel(); }

} // namespace MenuBottom
