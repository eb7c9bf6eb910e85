// Introduces what the server has just unlocked: a panel with its icon, then a star that flies to where it is reached,
// and an arrow that stays there until the player has used it.
#include "client/globals.h"
#include "client/lib/libAnimation.h"
#include "client/login/createRoleLayer.h"
#include "client/login/newFunction.h"
#include "client/login/playerInfo.h"
#include "client/mainui/PlayerInfoView.h"
#include "client/navigation/LeftRemind.h"
#include "client/navigation/MenuBottom.h"
#include "client/navigation/menuEntries.h"
#include "client/newhand/newhandGuide.h"
#include "client/staticData/commonData.h"
#include "client/thaumaturgy/thaumaturgyData.h"

namespace MenuBottom {

namespace {

using namespace GEnum::EFunctionId;

constexpr int BAR_Z = 999, GUIDE_TAG = 19, TOP_Z = 2147483647;
constexpr int RING = 203, STAR = 204, BURST = 206; // effects
constexpr double FLIGHT = 1;
constexpr int64_t COLOSSEUM = 79;

Weak<Node> barHost;
Weak<Node> guideLayer;
int64_t arrowOf = 0; // whose entry the arrow points at, 0 for none

bool reachedThroughBar(int64_t id) { return id == FosterID_5 || id == AdvanceID_64 || id == sysytemopenconfigID_99; }

// The entry of the feature, or whatever leads to it.
Node* targetOf(int64_t id) {
    if (Node* entry = getMenuItemByID(id))
        return entry;
    return newhandGuide::guideItemOf(id);
}

void point(Node& at, int64_t id) {
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setAnchor(0.5F, 0.5F);
    arrow->setPosition(at.width() / 2, at.height() + arrow->height() / 2);
    arrow->setRotation(90); // down at what is below it
    at.addChild(arrow, 10);
    arrowOf = id;
}

void openGuide(Node& target, int64_t id) {
    switch (id) {
    case DowerID_6:
        createRoleLayer::appsFlyer("TalentStart");
        break;
    case BuyPowerID_9:
        createRoleLayer::appsFlyer("BuyPowerStart");
        [[fallthrough]];
    case FightingID:
    case GoldenTouchID_10:
    case SignPicsID_14:
    case AltarID_15:
        newhandGuide::setNewhandTab(id, 1);
        break;
    case FosterID_5:
        id = PlayerInfoWinID; // it is reached through the hero
        break;
    case IntensifyID_3:
    case StarID_24:
    case sysytemopenconfigID_99:
    case GuildID_16:
    case MuseID_8:
    case SystemWinID:
        break;
    case PanaceaID_34:
        return PlayerInfoView::addNewhandBoult(GEnum::EGuideList::UsePotion);
    case FlowerID_26:
        return PlayerInfoView::addNewhandBoult(GEnum::EGuideList::Flower);
    case PropID_7:
        return PlayerInfoView::addNewhandBoult(GEnum::EGuideList::PropStore);
    default:
        return;
    }
    point(target, id);
}

// An effect that plays once over the guide, then goes on.
void playOnce(int effect, Vec2 place, std::function<void()> then) {
    auto node = libAnimation::createEffect(effect);
    node->setScale(FS());
    node->setPosition(place);
    guideLayer->addChild(node, 2);
    node->runAction(act::sequence(act::delay(node->length("s6")), act::call(std::move(then)), act::remove()));
}

Vec2 middleOf(const Node& node) {
    Rect box = node.boxOnScreen();
    return {box.x + box.width / 2, box.y + box.height / 2};
}

void burst(Weak<Node> target, int64_t id) {
    if (!target)
        return;
    target->setVisible(true);
    playOnce(BURST, middleOf(*target), [target, id] {
        if (target)
            openGuide(*target, id);
        if (guideLayer)
            guideLayer->removeFromParent();
    });
}

void fly(Vec2 from, int64_t id) {
    const auto* entry = menuEntry(id);
    if (reachedThroughBar(id) || (entry && entry->group != MenuEntry::Top))
        showBar();
    Weak<Node> target = targetOf(id);
    if (!target)
        return;
    auto star = libAnimation::createEffect(STAR);
    star->setScale(FS());
    star->setPosition(from);
    guideLayer->addChild(star, 3);
    // The bar may still slide: where the entry stands is asked on the way.
    star->runAction(act::sequence(act::over(FLIGHT,
                                            [target, from](Node& node) -> act::Way {
                                                return [&node, target, from](float share) {
                                                    if (target)
                                                        node.setPosition(from + (middleOf(*target) - from) * share);
                                                };
                                            }),
                                  act::call([target, id] { burst(target, id); }), act::remove()));
}

using Rows = std::vector<const commonData::GuideConfig*>;

void fillPanel(Node& panel, const Rows& rows) {
    float y = panel.height() - 110;
    for (const auto* row : rows) {
        auto line = engine::Label::create(row->name + text("IDS_COLON") + row->des, {.size = FSX(12)}, {415, 0},
                                          engine::Align::Left);
        line->setAnchor(0.5F, 1);
        line->setPosition(panel.width() / 2, y);
        panel.addChild(line);
        y -= line->height() + 8;
    }
    auto hint = engine::Label::create(text("NEW_HAND_GUIDE_OTHER1"), FONT_NAME, FSX(12));
    hint->setPosition(panel.width() / 2, 40);
    panel.addChild(hint);
}

void guideConfigAni(engine::Scene& scene, const Rows& rows) {
    if (rows.size() == 1 && rows[0]->id == DowerID_6) {
        thaumaturgyData::setTalentCanUpgradeStatus(true);
        LeftRemind::menuUpdate(DowerID_6);
    }
    scene.removeChildByTag(GUIDE_TAG);
    auto layer = engine::Layer::create();
    scene.addChild(layer, TOP_Z, GUIDE_TAG);
    guideLayer = layer;

    auto dim = engine::ColorLayer::create({0, 0, 25, 128});
    layer->addChild(dim);
    auto panel = engine::Sprite::create("ui/guide/guide.png");
    panel->setScale(FS());
    panel->setPosition(winSize.width / 2, winSize.height / 2);
    dim->addChild(panel);
    fillPanel(*panel, rows);

    std::vector<std::pair<Vec2, int64_t>> icons;
    Vec2 place{winSize.width / 2 + (rows.size() > 1 ? -45 : 5) * FS(), winSize.height / 2 + 190 * FS()};
    for (const auto* row : rows) {
        auto icon = engine::Sprite::create(format("guideIco/%d.png", row->popId));
        icon->setScale(FS());
        icon->setPosition(place);
        dim->addChild(icon, 1);
        icons.emplace_back(place, row->id);
        place.x += 102 * FS();
    }
    auto anywhere = engine::MenuItem::area(winSize);
    anywhere->setAnchor(0, 0);
    anywhere->setTouchPriority(-129);
    anywhere->onTap([dim = dim.get(), icons] {
        dim->removeFromParent();
        for (auto& [from, id] : icons)
            playOnce(RING, from, [from = from, id = id] { fly(from, id); });
    });
    dim->addChild(anywhere, 5);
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
    const auto& fresh = newFunction::getNewFunList();
    auto count = [&](int64_t id, const char* start, const char* end) {
        if (!fresh.contains(id))
            return;
        createRoleLayer::appsFlyer(start);
        createRoleLayer::appsFlyer(end);
    };
    count(COLOSSEUM, "Abattoirstart", "Abattoirend");
    count(GuildID_16, "Guildstart", "Guildend");
}

} // namespace

void runGuideConfig() {
    engine::Scene* scene = engine::runningScene();
    if (!scene)
        return;
    countMilestones();
    auto ids = collectNew();
    if (barHost)
        barHost->removeFromParent();
    auto host = Node::create();
    scene->addChild(host, BAR_Z);
    host->addChild(createLayer(*scene));
    barHost = host;
    if (playerInfo::getAccpetTaskID() == 0)
        return;
    Rows rows;
    for (int64_t id : ids)
        if (const auto* row = commonData::getGuideConfigInfo(id); row && row->popId != 0)
            rows.push_back(row);
    if (rows.empty())
        return;
    if (Node* entry = rows.size() == 1 ? getMenuItemByID(rows[0]->id) : nullptr)
        entry->setVisible(false); // until its star lands
    guideConfigAni(*scene, rows);
}

void addNewHandBoult() {
    showBar();
    if (Node* bag = getMenuItemByID(PackWinID))
        point(*bag, PackWinID);
}

void dropGuideArrow(int64_t id) {
    if (arrowOf == 0 || arrowOf != id)
        return;
    arrowOf = 0;
    libAnimation::boultRemove(true);
}

} // namespace MenuBottom
