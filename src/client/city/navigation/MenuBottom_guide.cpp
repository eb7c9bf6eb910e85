// Introduces what the server has just unlocked: a panel with its icon, then a star that flies to where it is reached,
// and an arrow that stays there until the player has used it.
#include "base/common/Event.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/common/playerInfo.h"
#include "base/core/Stage.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/lib/libAnimation.h"
#include "base/staticData/commonData.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/city/mainui/PlayerInfoView.h"
#include "client/city/mainui/inTurn.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/menuBar.h"
#include "client/city/newhand/guideAnchors.h"
#include "client/hero/thaumaturgy/thaumaturgyData.h"

namespace MenuBottom {

namespace {

using namespace GEnum::EFunctionId;

constexpr int BAR_Z = 999, TOP_Z = 2147483647;
constexpr int RING = 203, STAR = 204, BURST = 206; // effects
constexpr double FLIGHT = 1;
constexpr int64_t COLOSSEUM = 79;

Weak<Node> barHost;
Weak<Node> guideLayer;

// --- The arrow that stays

struct Arrow {
    Vec2 place; // of its corner, beside what it points at
    float turn = 0;
    bool mirrored = false;
};
constexpr Arrow ABOVE{{9, 90}, 270}, LEFT{{-70, 20}, 180}, RIGHT{{90, 20}};

struct Hint {
    Arrow arrow;
    int64_t entry = 0;           // whose use removes it, when that is another one
    bool isStep = false;         // the novice guide goes on from it
    const char* event = nullptr; // counted
};
const std::map<int64_t, Hint> hints{
    {IntensifyID_3, {ABOVE}},
    {StarID_24, {ABOVE}},
    {sysytemopenconfigID_99, {ABOVE}},
    {GuildID_16, {ABOVE}},
    {FosterID_5, {ABOVE, PlayerInfoWinID}},
    {DowerID_6, {.arrow = ABOVE, .event = "TalentStart"}},
    {MuseID_8, {LEFT}},
    {SystemWinID, {LEFT}},
    {GoldenTouchID_10, {.arrow = RIGHT, .isStep = true}},
    {SignPicsID_14, {.arrow = {{-52, 20}, 0, true}, .isStep = true}},
    {FightingID, {.arrow = {{-20, -56}, 270, true}, .isStep = true}},
    {BuyPowerID_9, {.arrow = {{-6, 26}, 90, true}, .isStep = true, .event = "BuyPowerStart"}},
    {AltarID_15, {.arrow = {{80, 13}, 180, true}, .isStep = true}},
};

// These are used in the head-up display, which points by itself.
const std::map<int64_t, int64_t> displayHints{{PanaceaID_34, GEnum::EGuideList::UsePotion},
                                              {FlowerID_26, GEnum::EGuideList::Flower},
                                              {PropID_7, GEnum::EGuideList::PropStore}};

struct {
    Weak<Node> node;
    int64_t entry = 0; // whose use removes it
} shownArrow;
int64_t lastUsed = 0; // entry, since the last panel

int64_t entryOf(int64_t id, const Hint& hint) { return hint.entry != 0 ? hint.entry : id; }

// What an entry shows; the arrow and the burst lie on it.
Node& faceOf(Node& node) {
    auto* button = dynamic_cast<engine::MenuItem*>(&node);
    return button && button->normal() ? *button->normal() : node;
}

void boult(Node& target, int64_t id, const Hint& hint) {
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setAnchor(0.5F, 0.5F);
    arrow->setPlacedByCorner(true);
    arrow->setRotation(hint.arrow.turn);
    arrow->setScaleX(hint.arrow.mirrored ? -1 : 1);
    arrow->setPosition(hint.arrow.place);
    shownArrow = {arrow, entryOf(id, hint)};
    if (id == SignPicsID_14) { // its entry is built anew all the time
        arrow->setPosition(target.toScreen().apply({0, 0}) + hint.arrow.place);
        engine::runningScene()->addChild(arrow, 10000);
        return;
    }
    faceOf(target).addChild(arrow);
    target.setZ(std::max(target.z(), 1)); // over its neighbours
}

void openGuide(Node& target, int64_t id) {
    if (auto display = displayHints.find(id); display != displayHints.end())
        return PlayerInfoView::addNewhandBoult(display->second);
    auto found = hints.find(id);
    if (found == hints.end())
        return;
    const Hint& hint = found->second;
    if (lastUsed == entryOf(id, hint)) // before its arrow came
        return;
    if (hint.isStep)
        newhandGuide::setNewhandTab(id, 1);
    if (hint.event)
        appsFlyer(hint.event);
    boult(target, id, hint);
}

// --- From the panel to the entry

Vec2 middleOf(Node& node) {
    Rect box = faceOf(node).boxOnScreen();
    return {box.x + box.width / 2, box.y + box.height / 2};
}

// Plays an effect once; how many seconds that takes.
double playOnce(Node& on, Vec2 place, int effect) {
    auto node = libAnimation::createEffect(effect);
    const double lasts = node->length("s6");
    node->runAction(act::sequence(act::delay(lasts), act::remove()));
    on.put(node, place, {.z = 2});
    return lasts;
}

// The menu entry of a feature, or whatever else leads to it.
Node* targetOf(int64_t id) {
    if (Node* entry = getMenuItemByID(id))
        return entry;
    return newhandGuide::guideItemOf(id);
}

// The layer goes with the last thing that flies on it.
void leaveLayer(Node& flying) {
    flying.removeFromParent();
    if (guideLayer && guideLayer->children().empty())
        guideLayer->removeFromParent();
}

// The bar may still slide, and the menu be built anew: the target is looked up on the way.
auto follow(int64_t id, Vec2 from) {
    return [id, from](Node& node) -> act::Way {
        return [&node, id, from](float share) {
            if (Node* target = targetOf(id))
                node.setPosition(from + (middleOf(*target) - from) * share);
        };
    };
}

// Its arrow would take the hand away from a dialogue that has opened meanwhile.
void arrive(Node& star, int64_t id) {
    constexpr double LOOK = 0.3;
    if (engine::topWindow())
        return star.delay(LOOK, [&star, id] { arrive(star, id); });
    if (Node* target = targetOf(id))
        openGuide(*target, id);
    leaveLayer(star);
}

void land(Node& star, int64_t id) {
    if (Node* entry = getMenuItemByID(id))
        entry->setVisible(true);
    Node* target = targetOf(id);
    if (!target)
        return leaveLayer(star);
    Node& face = faceOf(*target);
    star.setVisible(false);
    star.delay(playOnce(face, {face.width() / 2, face.height() / 2}, BURST), [&star, id] { arrive(star, id); });
}

void down(Vec2 from, int64_t id) {
    Node* target = targetOf(id);
    if (!target)
        return;
    if (MenuBar* bar = MenuBar::current(); bar && target->isInside(*bar))
        showBar();
    auto star = libAnimation::createEffect(STAR);
    star->setScale(FS());
    star->setPosition(from);
    guideLayer->addChild(star, 3);
    star->runAction(
        act::sequence(act::over(FLIGHT, follow(id, from)), act::call([id, star = star.get()] { land(*star, id); })));
}

// --- The panel

using Rows = std::vector<const commonData::GuideConfig*>;

struct Icon {
    Ref<Node> node;
    int64_t id;
};

void ring(const std::vector<Icon>& icons) {
    for (const auto& [icon, id] : icons)
        icon->delay(playOnce(*icon, {icon->width() / 2, icon->height() / 2}, RING), [icon = icon.get(), id = id] {
            down(icon->position(), id);
            leaveLayer(*icon);
        });
}

std::vector<Icon> addIcons(Node& layer, const Rows& rows) {
    std::vector<Icon> icons;
    Vec2 place{winSize.width / 2 + (rows.size() > 1 ? -45 : 5) * FS(), winSize.height / 2 + 190 * FS()};
    for (const auto* row : rows) {
        auto icon = engine::Sprite::create(format("guideIco/%d.png", row->popId));
        icon->setScale(FS());
        icon->setPosition(place);
        layer.addChild(icon, 1);
        icons.push_back({icon, row->id});
        place.x += 102 * FS();
    }
    return icons;
}

void fillPanel(Node& panel, const Rows& rows) {
    constexpr Color3 INK{84, 44, 16};
    constexpr float MARGIN = 62, GAP = 6;
    float y = panel.height() - MARGIN;
    for (const auto* row : rows) {
        auto line = engine::Label::create(row->name + text("IDS_COLON") + row->des, {.size = FSX(12)}, {415, 0},
                                          engine::Align::Left);
        line->setColor(INK);
        line->setAnchor(0.5F, 1);
        line->setPosition(panel.width() / 2, y);
        panel.addChild(line);
        y -= line->height() + GAP;
    }
    auto hint = engine::Label::create(text("NEW_HAND_GUIDE_OTHER1"), FONT_NAME, FSX(12));
    hint->setColor(INK);
    hint->setPosition(panel.width() / 2, MARGIN);
    panel.addChild(hint);
}

void prepare(int64_t id) {
    if (id == FosterID_5 || id == AdvanceID_64 || id == sysytemopenconfigID_99)
        showBar(); // they are reached through other entries of it
    if (id == DowerID_6) {
        thaumaturgyData::setTalentCanUpgradeStatus(true);
        entryChanged(DowerID_6);
    }
}

Ref<Node> guideConfigAni(const Rows& rows) {
    if (rows.size() == 1) {
        if (Node* entry = getMenuItemByID(rows[0]->id))
            entry->setVisible(false); // until its star lands
        prepare(rows[0]->id);
    }
    lastUsed = 0;
    auto layer = engine::Layer::create();
    engine::runningScene()->addChild(layer, TOP_Z);
    guideLayer = layer;

    auto dim = engine::ColorLayer::create({0, 0, 25, 128});
    dim->setModal(true);
    layer->addChild(dim);
    auto panel = engine::Sprite::create("ui/guide/guide.png");
    panel->setScale(FS());
    panel->setPosition(winSize.width / 2, winSize.height / 2);
    dim->addChild(panel);
    fillPanel(*panel, rows);

    auto anywhere = engine::MenuItem::area(winSize);
    anywhere->setAnchor(0, 0);
    anywhere->setTouchPriority(MENU_TOUCH - 9);
    anywhere->onTap([dim = dim.get(), icons = addIcons(*layer, rows)] {
        dim->removeFromParent();
        guideLayer->setZ(Stage::BENEATH_WINDOWS);
        ring(icons);
    });
    dim->addChild(anywhere, 5);
    return layer;
}

// --- What is new

Rows fresh; // not introduced yet
const ForgetsPlayer forgets([] { fresh.clear(); });

Ref<Node> introduce() {
    constexpr std::ptrdiff_t ROOM = 3; // on one card
    std::ranges::sort(fresh, {}, &commonData::GuideConfig::id);
    const auto rest = fresh.begin() + std::min(ROOM, std::ssize(fresh));
    const Rows shown(fresh.begin(), rest);
    fresh.erase(fresh.begin(), rest);
    if (!fresh.empty())
        inTurn(Turn::Cards, introduce);
    return guideConfigAni(shown);
}

// Ids that were unlocked since the last look, ascending.
std::vector<int64_t> collectNew() {
    std::vector<int64_t> ids;
    for (int64_t id : newFunction::getNewFunList())
        if (!newFunction::judgeGuideFun(id)) {
            newFunction::insertGuideFunList(id);
            ids.push_back(id);
        }
    return ids;
}

void countMilestones() {
    const auto& opened = newFunction::getNewFunList();
    auto count = [&](int64_t id, const char* start, const char* end) {
        if (!opened.contains(id))
            return;
        appsFlyer(start);
        appsFlyer(end);
    };
    count(COLOSSEUM, "Abattoirstart", "Abattoirend");
    count(GuildID_16, "Guildstart", "Guildend");
}

void remakeBar(engine::Scene& scene) {
    if (barHost)
        barHost->removeFromParent();
    auto host = Node::create();
    scene.addChild(host, BAR_Z);
    host->addChild(createLayer());
    MenuBar::current()->makeRoom(); // the one before may have been in view
    barHost = host;
}

} // namespace

void runGuideConfig() {
    countMilestones();
    auto ids = collectNew();
    if (!ids.empty())
        playerInfo::dispatchEvent(Event::Event_NewFunction, ids.back()); // from now on it counts as open
    remakeBar(*engine::runningScene());
    rebuildMenuLayerTopPage(); // also for what has changed while the city was covered
    if (playerInfo::getAccpetTaskID() == 0)
        return;
    for (int64_t id : ids)
        if (const auto* row = commonData::getGuideConfigInfo(id); row && row->popId != 0)
            fresh.push_back(row);
    if (!fresh.empty())
        inTurn(Turn::Cards, introduce);
}

void addNewHandBoult() {
    showBar();
    if (Node* bag = getMenuItemByID(PackWinID))
        boult(*bag, PackWinID, {ABOVE});
}

void dropGuideArrow(int64_t id) {
    lastUsed = id;
    if (shownArrow.node && shownArrow.entry == id)
        shownArrow.node->removeFromParent();
}

} // namespace MenuBottom
