// Both gem tabs of the forge, as a player uses them.
#include "base/common/functionIds.h"
#include "base/net/NetPacketID.h"
#include "client/battle/embattle/packetIds.h"
#include "client/items/equip/forgeStage.h"
#include "client/items/gem/gemData.h"
#include "client/items/gem/packetIds.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::household;
using localserver::Replies;
using localserver::Reply;

namespace {

constexpr int64_t COMPANION = localserver::COMPANION;
constexpr int64_t WEAPON = 12, HEAD = 13;
constexpr int64_t RUBY = 6521, EMERALD = 6530, TOPAZ = 6541, AQUAMARINE = 6571; // of different properties
using Sockets = std::vector<std::pair<int64_t, int64_t>>;

std::string fields(const Reply& packet) { return packet.packet().fields(); }

class Gems : public InForge {
  protected:
    void choose(const char* tab) {
        player.tap(text(tab));
        player.wait(0.5);
    }
    void inlayTab() { choose("Gem_Label1"); }
    void synthesisTab() { choose("Gem_Label2"); }

    bool isTipOpen() const { return player.sees(picture("ui/backpack/alert.png")); }
    static std::string icon(int64_t templeId) { return "goodIco/" + std::to_string(templeId) + ".png"; }
    static Vec2 cell(float column, float row) { return {593 + 87 * column, 248 - 88 * row}; } // of the gem bag
    static Vec2 groove(float index) { return {660 + 107 * index, 387}; }
    std::vector<std::string> asked(int64_t packetId) const {
        std::vector<std::string> all;
        for (auto& request : player.sent(packetId))
            all.push_back(request.fields());
        return all;
    }
    void tellAll() {
        for (const Reply& packet : household.tellAll())
            player.server.push(packet);
        player.server.push(gemBag());
        player.wait(0.3);
    }
    static Reply gemBag() {
        native::BuffPacket request;
        return localserver::preparedAnswers()[Gem_LookBackpackID](request).front();
    }
    bool notices(const std::string& words) { // and closes it
        player.wait(0.2);
        bool seen = player.sees(words);
        showMessageRemove();
        removeSceneNotice();
        player.wait(0.2);
        return seen;
    }
};

TEST_F(Gems, GoIntoTheFirstOpenGrooveAndOutAgain) {
    inlayTab();
    int64_t sword = worn(MAIN, WEAPON).id, rubies = idOf(RUBY), power = playerInfo::getEffectivenessVal();
    player.tap(picture(icon(RUBY)));
    player.tapQuickly(text("Gem_InlayLabel"), 3);
    EXPECT_TRUE(notices(text("Gem_InlaySuccess")));
    EXPECT_THAT(asked(Gem_InlayID), testing::ElementsAre(fields(Reply(0).u32(rubies).u32(sword).u8(1))));
    EXPECT_EQ(player.count(picture(icon(RUBY))), 3) << "in the list, in the groove and among the gems";
    EXPECT_FALSE(isTipOpen());
    EXPECT_GT(playerInfo::getEffectivenessVal(), power);

    player.tap(groove(1));
    player.tapQuickly(text("Gem_UnInlayLabel"), 3);
    EXPECT_TRUE(notices(text("Gem_UninstallSuccess")));
    EXPECT_THAT(asked(Gem_UnsnatchID), testing::ElementsAre(fields(Reply(0).u32(sword).u8(1))));
    EXPECT_EQ(player.count(picture(icon(RUBY))), 1);
    EXPECT_EQ(playerInfo::getEffectivenessVal(), power);
}

TEST_F(Gems, TheirBagStaysOnItsPageWhenOneGoesIntoAGroove) {
    for (int64_t first = 6520; first <= 6580; first += 10)
        for (int64_t grade : {2, 3})
            household.give(first + grade);
    tellAll();
    inlayTab();
    player.swipe(cell(3, 0), {-250, 0});
    player.wait(1);
    EXPECT_FALSE(player.sees(picture(icon(RUBY))));
    player.tap(cell(0, 0));
    player.tap(text("Gem_InlayLabel"));
    EXPECT_TRUE(notices(text("Gem_InlaySuccess")));
    EXPECT_FALSE(player.sees(picture(icon(RUBY))));
}

TEST_F(Gems, StayWhereTheyAreWithoutRoom) {
    struct Case {
        Sockets sockets;
        const char* says;
    } cases[] = {{{{2, TOPAZ}, {0, 0}, {0, 0}}, "Gem_NotGroove_Punch"},
                 {{{2, TOPAZ}, {2, RUBY}, {2, EMERALD}}, "Gem_NotGroove_Available"},
                 {{{2, AQUAMARINE}, {1, 0}, {0, 0}}, "Gem_Cannot_WithTheProperty"}};
    inlayTab();
    for (auto& [sockets, says] : cases) {
        worn(MAIN, WEAPON).sockets = sockets;
        tellAll();
        player.server.forgetReceived();
        player.tap(cell(3, 1)); // an aquamarine
        player.tap(text("Gem_InlayLabel"));
        EXPECT_TRUE(notices(text(says))) << says;
        bool isAsked = says == std::string("Gem_Cannot_WithTheProperty");
        EXPECT_EQ(asked(Gem_InlayID).size(), isAsked) << says;
        EXPECT_EQ(isTipOpen(), isAsked) << says;
        player.tap(Target(570, 310)); // beside the tip
    }
    household.bagSlots = static_cast<int64_t>(household.bag.size());
    tellAll();
    player.tap(groove(0));
    player.tap(text("Gem_UnInlayLabel"));
    EXPECT_TRUE(notices(text("PackDataProxy_tipPackFull")));
    EXPECT_TRUE(asked(Gem_UnsnatchID).empty());
}

TEST_F(Gems, AGrooveOpensForItsPriceFromItsLevelOn) {
    struct Case {
        Sockets sockets;
        int64_t tapped, price, level; // the lowest
        const char* refusal;
    } cases[] = {{{{1, 0}, {0, 0}, {0, 0}}, 1, 100, 24, "Gem_GrooveOne"},
                 {{{1, 0}, {0, 0}, {0, 0}}, 2, 100, 24, "Gem_GrooveOne"}, // the third before the second
                 {{{2, TOPAZ}, {1, 0}, {0, 0}}, 2, 300, 60, "Gem_GrooveTwo"},
                 {{{1, 0}, {0, 0}, {1, 0}}, 1, 300, 24, "Gem_GrooveOne"}};
    inlayTab();
    for (auto& [sockets, tapped, price, level, refusal] : cases) {
        worn(MAIN, WEAPON).sockets = sockets;
        tellAll();
        player.server.forgetReceived();
        std::string question = format(text("Gem_Consumption_OpenGroove"), price);

        playerInfo::setExpLevel(level - 1);
        player.tap(groove(static_cast<float>(tapped)));
        player.until(question);
        player.tap(text("IDS_CONFIRM"));
        EXPECT_TRUE(notices(format(text(refusal), level)));
        EXPECT_TRUE(asked(Gem_UnlockID).empty());

        playerInfo::setExpLevel(level);
        player.tap(groove(static_cast<float>(tapped)));
        player.until(question);
        int64_t coins = playerInfo::getLongBi();
        player.tap(text("IDS_CONFIRM"));
        EXPECT_TRUE(notices(text("Gem_OpenLockSuccess")));
        EXPECT_THAT(asked(Gem_UnlockID), testing::ElementsAre(fields(Reply(0).u32(worn(MAIN, WEAPON).id).u8(tapped))));
        EXPECT_EQ(playerInfo::getLongBi(), coins - price);
    }
    localserver::purse.dragonCoins = 0;
    worn(MAIN, WEAPON).sockets = cases[0].sockets;
    tellAll();
    player.tap(groove(2));
    player.tap(text("IDS_CONFIRM"));
    EXPECT_TRUE(notices(text("Common_tipLongBiNoEnough")));
}

TEST_F(Gems, NoFurtherGrooveIsOfferedWhileOneIsBeingPaidFor) {
    worn(MAIN, WEAPON).sockets = {{1, 0}, {0, 0}, {0, 0}};
    playerInfo::setExpLevel(60);
    inlayTab();
    tellAll();
    player.server.strictness.delay = 1;
    for (const Target& touched : {Target(groove(1)), Target("Sahkan"), Target(groove(2))}) {
        player.tap(touched);
        player.frames(15);
    }
    EXPECT_FALSE(player.sees("Sahkan")) << "it is dearer";
}

TEST_F(Gems, TheGuideLeadsToTheFirstInlay) {
    tell(Reply(kOpenedSysListID).u8(1).u8(GEnum::EFunctionId::IntensifyID_3).u8(0)); // all that he was led to
    player.server.answer(Gem_InlayID, [](native::BuffPacket&) { return Replies{}; });
    player.tap(*equipStrengthenLayer::getCloseButton());
    player.wait(1);
    open();
    auto arrows = [&] {
        auto seen = player.pictures();
        return std::ranges::count_if(seen, [](auto& file) { return file.starts_with("33/"); });
    };
    EXPECT_EQ(arrows(), 1);
    inlayTab();
    EXPECT_EQ(arrows(), 1);
    player.tap(cell(0, 0));
    player.wait(0.3);
    EXPECT_EQ(arrows(), 1);
    player.tap(text("Gem_InlayLabel"));
    EXPECT_FALSE(isTipOpen()) << "it waits for an answer";
    EXPECT_EQ(arrows(), 1);
    player.tap(cell(0, 0));
    EXPECT_EQ(arrows(), 1) << "led a second time";
}

// The server tells of a piece by its hero, and may know more grooves than a piece has.
TEST_F(Gems, WhatTheServerSaysOfAPieceShowsOnThatPieceAlone) {
    inlayTab();
    int64_t sword = worn(MAIN, WEAPON).id, other = worn(COMPANION, WEAPON).id, spare = idOf(5021);
    auto refresh = [&](int64_t item, int64_t hero) {
        tell(
            Reply(Gem_RefreshEquipItemID).u32(item).u16(hero).u8(5).u8(2).u32(RUBY).u8(1).u8(1).u8(0).u8(2).u32(TOPAZ));
    };
    size_t before = player.count(picture(icon(RUBY)));
    refresh(other, COMPANION);
    refresh(spare, COMPANION);
    refresh(123456, MAIN);
    EXPECT_EQ(player.count(picture(icon(RUBY))), before);
    for (int64_t item : {other, spare}) {
        auto& grooves = gemData::getPiece(item)->gemGroveTab;
        ASSERT_EQ(grooves.size(), 3);
        EXPECT_EQ(grooves[0].gemTempletID, RUBY);
        EXPECT_EQ(grooves[2].status, 1);
    }
    refresh(sword, MAIN);
    EXPECT_EQ(player.count(picture(icon(RUBY))), before + 2);
    tell(Reply(Gem_RefreshEquipItemID).u32(sword).u16(MAIN).u8(1).u8(1));
    EXPECT_EQ(player.count(picture(icon(RUBY))), before);
}

TEST_F(Gems, TheFormationComesFirstThenTheBag) {
    auto& heroes = household.heroes;
    Reply lineup(kMatrixMethodID);
    lineup.u8(0).u8(5).u8(4).u16(MAIN).u8(1).u16(COMPANION);
    int64_t pos = 5;
    for (int64_t id : {1512, 1513, 1514}) {
        heroes[id] = heroes[COMPANION];
        heroes[id].worn.clear();
        lineup.u8(pos++).u16(id);
    }
    heroes[1516] = heroes[1512]; // nobody's place
    equipStrengthenLayer::btnClosed();
    tell(localserver::partnerList());
    tell(lineup);
    player.wait(1);
    open();
    for (int64_t piece : {5006, 5007, 5008})
        household.give(piece);
    tellAll();
    inlayTab();
    EXPECT_TRUE(player.sees(playerInfo::getNick()));
    Target arrow = picture("pull_down.png");
    EXPECT_TRUE(player.sees(arrow));
    player.swipe(Target(85, 300), {0, 200});
    player.wait(1);
    EXPECT_FALSE(player.sees(arrow));

    player.tap(Target(85, 490)); // wears nothing
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("Gem_knapsackLabel")));
    player.tap(picture("Icon_Backpack_upSkin.png"));
    player.wait(0.3);
    EXPECT_TRUE(player.sees(picture(icon(5021))));
    EXPECT_FALSE(player.sees(picture(icon(5008)))) << "the seventh piece has a page of its own";
    player.swipe(Target(340, 400), {-200, 0});
    player.wait(1);
    EXPECT_TRUE(player.sees(picture(icon(5008))));
}

TEST_F(Gems, TheirBagFollowsTheServer) {
    inlayTab();
    auto cells = [&] { return player.count(picture("ui/common/border_1.png")); };
    EXPECT_GT(cells(), 0);
    tell(Reply(Gem_LookBackpackID).u8(0));
    EXPECT_GT(cells(), 0);
    tell(Reply(Gem_LookBackpackID).u8(1).u16(2).u16(2).u32(7).u16(1).u32(EMERALD).u32(7).u16(5).u32(EMERALD));
    ASSERT_EQ(gemData::getBackpackData().size(), 1);
    EXPECT_EQ(gemData::getBackpackData()[0].overlapNum, 5);
    EXPECT_EQ(player.count(picture(icon(EMERALD))), 1);
    tell(Reply(Gem_LookBackpackID).u8(1).u16(0).u16(0));
    EXPECT_FALSE(player.sees(picture(icon(EMERALD))));
    synthesisTab();
    EXPECT_TRUE(player.sees(text("Gem_Null_knapsackLabel")));
    EXPECT_FALSE(player.sees(text("Gem_StartSynthesis")));
}

TEST_F(Gems, FourMakeABetterOneAsOftenAsChosen) {
    synthesisTab();
    player.tap(Target("Delima Biasa").beside(text("Gem_NameLabel"))); // nine of them
    EXPECT_TRUE(player.sees("9/4"));
    Target more = picture("add_upSkin.png"), less = picture("reduce_upSkin.png"), start = text("Gem_StartSynthesis");
    player.tap(more);
    EXPECT_FALSE(notices(text("Gem_OutRange")));
    player.tap(more);
    EXPECT_TRUE(notices(text("Gem_OutRange")));
    player.tap(start);
    EXPECT_TRUE(notices(text("Gem_SynthesisSuccess")));
    EXPECT_THAT(asked(Gem_SynthesisID), testing::ElementsAre(fields(Reply(0).u16(2).u32(RUBY))));
    EXPECT_EQ(household.count(RUBY), 1);
    EXPECT_EQ(household.count(RUBY + 1), 2);

    player.tap("Akuamarin Biasa"); // five
    player.server.forgetReceived();
    player.tap(less);
    player.tap(less);
    EXPECT_TRUE(notices(text("Gem_OutRange")));
    player.tap(start);
    EXPECT_THAT(asked(Gem_SynthesisID), testing::ElementsAre(fields(Reply(0).u16(0).u32(AQUAMARINE))));
    player.wait(2.5); // none can't be made

    player.tap("Topaz Retak"); // three
    EXPECT_TRUE(player.sees("3/4"));
    player.server.forgetReceived();
    player.tap(start);
    EXPECT_TRUE(notices(text("Gem_UnableToSynthesis")));
    household.bagSlots = static_cast<int64_t>(household.bag.size());
    tellAll();
    player.tap(start);
    EXPECT_TRUE(notices(text("PackDataProxy_tipPackFull")));
    EXPECT_TRUE(asked(Gem_SynthesisID).empty());
}

// Those that are enough first, each part by its grade; the row stays chosen, whatever stands there then.
TEST_F(Gems, TheListOfKindsKeepsItsOrderAndItsRow) {
    auto tellBag = [&](const std::vector<std::pair<int64_t, int64_t>>& stacks) {
        auto count = static_cast<int64_t>(stacks.size());
        Reply bag(Gem_LookBackpackID);
        bag.u8(1).u16(count).u16(count);
        int64_t id = 0;
        for (auto [gem, number] : stacks)
            bag.u32(++id).u16(number).u32(gem);
        tell(bag);
    };
    auto places = [&](const std::vector<std::string>& names) {
        std::vector<float> heights;
        for (auto& name : names)
            heights.push_back(-player.find(name)->boxOnScreen().y);
        return heights;
    };
    synthesisTab();
    // A ruby in two stacks, emeralds that are too few, a topaz of the last grade before the highest, and the highest.
    tellBag({{6521, 2}, {6530, 3}, {6543, 4}, {6521, 3}, {6584, 9}});
    EXPECT_TRUE(std::ranges::is_sorted(places({"Delima Biasa", "Topaz Sempurna", "Zamrud Retak"})));
    EXPECT_TRUE(player.sees("5/4"));
    EXPECT_FALSE(player.sees("Mutiara Diraja"));
    EXPECT_EQ(player.count(text("Gem_CanBeSynthesized")), 2);

    player.tap("Zamrud Retak");
    EXPECT_TRUE(player.sees("3/4"));
    tellBag({{6521, 5}, {6530, 3}});
    EXPECT_FALSE(player.sees(text("Gem_StartSynthesis"))) << "nothing is chosen any more";
    EXPECT_FALSE(player.sees(picture("Photosynthetic.png")));
    tellBag({});
    tellBag({{6584, 1}});
    EXPECT_FALSE(player.sees(text("Gem_Null_knapsackLabel")));

    std::vector<std::pair<int64_t, int64_t>> twoPages{{RUBY, 9}};
    for (int64_t first = 6520; first <= 6580; first += 10)
        twoPages.push_back({first, 9});
    tellBag(twoPages);
    player.swipe({200, 400}, {0, 300});
    player.wait(1);
    player.tap("Delima Biasa");
    twoPages.front().second = 5; // four of them have been made into one
    tellBag(twoPages);
    EXPECT_TRUE(player.sees("5/4"));
    EXPECT_TRUE(player.sees("Delima Biasa")) << "its page stays";
}

} // namespace
