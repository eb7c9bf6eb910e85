#include "base/common/functionIds.h"
#include "base/common/newhandGuide.h"
#include "client/items/model/battleValues.h"
#include "client/items/model/packAlert.h"
#include "engine/menu.h"
#include "support/widgetStage.h"

namespace {

using packData::GoodTipData;
namespace Kind = packData::EGoodType;

GoodTipData good(int64_t templateId) { return packData::getGoodInfo(templateId).value(); }

GoodTipData fullEquipment() {
    GoodRecord item{.goodCount = 1};
    item.refiningLevel = 12;
    item.enchantingLevel = 2;
    item.crystalPropTab = {{1, 30}, {2, 12}};
    item.gemGroveTab = {{2, 6520}, {1, 0}, {0, 0}};
    return packData::getGoodInfo(*packData::getGoodTemple(5021), item).value();
}

// One of each kind, as screens show them.
std::vector<std::pair<std::string, GoodTipData>> allKinds() {
    auto card = good(6201);
    card.showType = true;
    return {
        {"pill", good(4100)},
        {"equipment", fullEquipment()},
        {"scroll", good(4118)},
        {"material", good(4250)},
        {"token", good(2000)},
        {"gift", good(4371)},
        {"horoscope", {.goodType = Kind::Horoscope, .goodId = 2}},
        {"crystal", {.goodType = Kind::Crystal, .goodId = 7}},
        {"contestant",
         {.goodType = Kind::Contestant, .price = 50000, .zhanli = 123456, .partner = {1501, 1511, 1512, 1513, 1514}}},
        {"card", good(6201)},
        {"sleeping-card", card},
        {"gem", good(6520)},
        {"prop", good(6150)},
        {"egg", good(6301)},
        {"fragment", good(6311)},
        {"chest", good(6281)},
        {"collection", good(6401)},
        {"key", good(6285)},
        {"training", good(6611)},
        {"amount", {.goodType = Kind::Amount, .name = "Emas", .num = 5000}},
        {"hero", {.goodType = Kind::Hero, .goodId = 1512}}};
}

// The frame of the open tip.
const Node* frame() {
    for (auto& child : engine::runningScene()->children())
        if (child->z() == 2147483647)
            return child->children().front().get();
    return nullptr;
}

void expectWithin(const Node& node, const Rect& room, const std::string& what) {
    Rect box = node.boxOnScreen();
    if (box.width > 0) {
        EXPECT_TRUE(box.cutTo(room.grownBy(0.5F, 0.5F)) == box)
            << what << " at " << box.x << ", " << box.y << ": " << box.width << " x " << box.height;
    }
    for (auto& child : node.children())
        expectWithin(*child, room, what);
}

struct TipsTest : testing::TestWithParam<Size> {
    WidgetStage player{static_cast<int>(GetParam().width), static_cast<int>(GetParam().height)};
    Ref<Node> window = Node::create();

    TipsTest() { player.put(window, 0, 0); }
    void save(const std::string& name) {
        player.frames(2);
        player.save("tip-" + std::to_string(static_cast<int>(GetParam().width)) + "-" + name);
    }
};

TEST_P(TipsTest, EveryKindStaysOnTheScreenAndInItsFrame) {
    for (auto& [name, tip] : allKinds()) {
        GoodTipData shown = tip;
        shown.buttonTab = {{"Guna", [] {}}, {"Guna semua", [] {}}, {"Buang", [] {}}};
        for (Vec2 point : {Vec2{5, 5}, Vec2{winSize.width - 5, 5}, Vec2{winSize.width - 5, winSize.height - 5},
                           Vec2{5, winSize.height - 5}, Vec2{winSize.width / 3, winSize.height * 0.8F}}) {
            packAlert::btnAlertFun(shown, *window, point);
            ASSERT_TRUE(frame()) << name;
            expectWithin(*frame(), {0, 0, winSize.width, winSize.height}, name);
            expectWithin(*frame()->children().front(), frame()->boxOnScreen(), name);
        }
        save(name);
    }
}

TEST_P(TipsTest, TheSheetOfAHeroExplainsItsValues) {
    BattleValues hero{.roleId = 1502, .roleName = "Wira <Malam>", .expLevel = 48, .hp = 123456};
    hero.normalAttack = hero.stuntDefense = hero.spellAttack = 98765;
    packAlert::alertCharacterAttributeInfo(hero);
    packAlert::alertCharacterAttributeInfo(hero);
    EXPECT_EQ(player.count("Wira <Malam>"), 1);
    player.tap("123456");
    EXPECT_FALSE(frame());
    player.tap("98765");
    EXPECT_TRUE(frame());
    save("sheet");
    player.tap(*frame());
    EXPECT_FALSE(frame());
    player.tap("98765");
    player.tap(picture("smallClose_downSkip.png"));
    EXPECT_FALSE(player.sees("Wira <Malam>"));
    EXPECT_FALSE(frame());
}

INSTANTIATE_TEST_SUITE_P(Screens, TipsTest, testing::Values(Size{1024, 768}, Size{960, 640}, Size{1136, 640}));

TEST(TipTest, TheGuidePointsAtTheButtonOfTheFirstGift) {
    using GEnum::EGuideList::OpenGiftbag;
    WidgetStage player;
    auto gift = good(4300);
    gift.buttonTab = {{"Guna", [] {}}, {"Buang", [] {}}};
    newhandGuide::setNewhandTab(OpenGiftbag, 3);
    packAlert::btnAlertFun(gift, player.scene(), {400, 500});
    EXPECT_EQ(newhandGuide::getNewhandValue(OpenGiftbag), 4);
    player.wait(0.3);
    player.save("tip-1024-guide");
}

TEST(TipTest, ATapBesideItClosesItAndReachesWhatLiesThere) {
    WidgetStage player;
    auto window = Node::create();
    player.put(window, 0, 0);
    int taps = 0, uses = 0;
    auto beneath = engine::MenuItem::area({1024, 768});
    beneath->onTap([&] { ++taps; });
    window->put(beneath, {512, 384});
    auto tip = good(6150);
    tip.buttonTab = {{"Guna", [&] { ++uses; }}};
    packAlert::btnAlertFun(tip, *window, {500, 500});

    player.tap(tip.name);
    player.tap("Guna");
    EXPECT_TRUE(player.sees(tip.name));
    EXPECT_EQ(uses, 1);
    EXPECT_EQ(taps, 0);
    player.tap(Target(50, 50));
    EXPECT_FALSE(player.sees(tip.name));
    EXPECT_EQ(taps, 1);

    packAlert::showTip(tip, *beneath);
    EXPECT_TRUE(player.sees(tip.name));
    window->removeFromParent();
    EXPECT_FALSE(player.sees(tip.name)) << "it outlives its window";
}

} // namespace
