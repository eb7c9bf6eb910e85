// Battles as the player sees them, from the city and back.
#include "base/UiFrame/LShowMessage.h"
#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/commonData.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/fight/packetIds.h"
#include "client/city/mainui/MainScene.h"
#include "engine/audio.h"
#include "engine/clock.h"
#include "engine/texture.h"
#include "localserver/answers/battle.h"
#include "support/city.h"

#include <gmock/gmock.h>

using FightScene::Outcome;
using localserver::battleRecord;
using localserver::battleRewards;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

// A record with all that can happen in one.
FightData everyBranch() {
    FightData data{.leftObjectName = "Wira Malam", .rightObjectName = "Raja Jin"};
    data.headInfo = FightHeadInfo{.leftTemplateId = 1502, .leftLevel = 18};
    auto fighter = [&](int64_t pos, int64_t type, int64_t id) {
        data.fighters.push_back({pos, type, id, 18, 1000, 1000, 50, 401, ""});
    };
    fighter(1, 0, 1511);
    fighter(4, 0, 1502);
    fighter(LEFT_SUBSTITUTE, 0, 1514);
    fighter(11, 1, 3004);
    fighter(14, 1, 3002);
    fighter(RIGHT_SUBSTITUTE, 1, 3006);
    data.pets = {{21, 32, 5, 184, "Garuda"}, {31, 41, 5, 186, "Naga Kecil"}};

    constexpr int64_t DODGED = 0, HIT = 1, CRITICAL = 2, BLOCKED = 4;
    auto act = [&](const FightAction& action) { data.actions.push_back(action); };
    act({.pos = 1, .morale = 75, .targets = {{11, BLOCKED, 100, 900, 60}}, .leftHp = 950}); // and a counter-blow
    act({.pos = 11, .morale = 75, .targets = {{1, DODGED, 0, 950, 80}}, .leftHp = 900});
    act({.pos = 4,
         .morale = 0,
         .attackType = 401,
         .targets = {{11, CRITICAL, 300, 600, 70}, {14, HIT, 200, 800, 100}},
         .leftHp = 1000,
         .addedBuffs = {{14, FightBuff::STUN}},
         .skillBuffs = {{111, 0, 930}, {113, 0, 940}, {117, 1, 990}, {121, 11, 90}, {100}}});
    act({.pos = 21, .attackType = 184, .targets = {{11, HIT, 600, 0, 0}, {14, HIT, 100, 700, 100}}}); // a death
    act({.pos = RIGHT_SUBSTITUTE, .targets = {{11}}});
    act({.pos = 11, .morale = 75, .targets = {{1, HIT, 990, 0, 0}}, .leftHp = 1000});
    act({.pos = LEFT_SUBSTITUTE, .targets = {{1}}});
    act({.pos = 1, .morale = 75, .targets = {{11, HIT, 250, 750, 60}}, .leftHp = 1000});
    act({.pos = 17, .targets = {{1, HIT, 1, 1, 1}}}); // of nobody
    act({.pos = 14,
         .morale = 100,
         .targets = {{4, HIT, 40, 900, 80}},
         .leftHp = 700,
         .removedBuffs = {{14, FightBuff::STUN}}});
    data.battlefieldReportId = "laporan";
    return data;
}

class Battle : public InCity {
  protected:
    // As a feature does that shows a result of its own.
    void open(std::optional<int64_t> mapId = 9998) {
        FightScene::pushScene([this](int64_t result) { left.push_back(result); }, mapId);
        auto layer = engine::Node::create();
        FightScene::setResultDlgCallBack(layer, [this, shown = layer.get()](const Outcome& outcome) {
            outcomes.push_back(outcome);
            shown->setVisible(true);
        });
    }
    bool isUp() const { return engine::runningScene()->tag() == GEnum::EScene::eFight; }
    void untilOver(size_t battles = 1) {
        player.until([&] { return outcomes.size() >= battles; }, 60);
    }
    // What the tip says that a tap on him opens.
    std::string hpOf(const std::string& name) {
        player.until(name);
        engine::Rect sign = player.find(name)->boxOnScreen();
        player.tap({sign.x + sign.width / 2, sign.y - 60});
        for (const std::string& text : player.texts())
            if (text.find(" / ") != std::string::npos)
                return text;
        return "";
    }

    std::vector<int64_t> left;
    std::vector<Outcome> outcomes;
};

TEST_F(Battle, ShowsEveryBranchOfARecordAtEachSpeed) {
    struct {
        const char* stored;
        double factor;
    } speeds[] = {{"1", 1}, {"0.4", 0.4}, {"0.2", 0.2}};
    for (auto [stored, factor] : speeds) {
        Record::setString("FightSpeed", stored);
        outcomes.clear();
        open();
        player.server.push(battleRecord(everyBranch()));
        double begun = 0;
        player.until([&] {
            begun = engine::clock::frameTime();
            return player.sees(picture("skipFight.png"));
        });
        untilOver();
        const double seconds = engine::clock::frameTime() - begun;
        // Five blows at close range, one of them answered; a pet; a skill with its introduction; two who enter.
        double blows = 5 * (0.4 + 0.8 + 0.1) + 1, skills = 2 * 0.8 + 2.5, pauses = 1 + 6;
        EXPECT_NEAR(seconds, (blows + skills + pauses) * factor + 2 * 1.5 * factor * factor + 1, 0.5) << stored;

        EXPECT_EQ(hpOf("Malim"), "1000 / 1000") << "the left substitute";
        EXPECT_EQ(hpOf("Wira\nMalam"), "900 / 1000");
        EXPECT_EQ(hpOf("Nenek\nKebayan"), "750 / 1000") << "the right substitute";
        EXPECT_EQ(hpOf("Serigala\nLembah"), "700 / 1000");
        EXPECT_FALSE(player.sees("Daim"));
        EXPECT_FALSE(player.sees("Penyamun\nBukit"));
        player.save("battle-over-" + std::string(stored));
        FightScene::onLeave();
        EXPECT_FALSE(isUp());
    }
    EXPECT_THAT(left, ElementsAre(0, 0, 0));
}

TEST_F(Battle, ASlowBlowLandsBeforeTheNextOneAlsoInHaste) {
    constexpr int64_t SLOW = 3010, HIT = 1;
    Record::setString("FightSpeed", "0.2");
    open();
    FightData data = everyBranch();
    data.fighters = {{1, 0, 1511, 18, 1000, 1000, 50, 401, ""},
                     {11, 1, SLOW, 18, 1000, 1000, 50, 401, ""},
                     {12, 1, 3002, 18, 1000, 1000, 50, 401, ""}};
    data.actions = {{.pos = 11, .targets = {{1, HIT, 100, 900, 60}}},
                    {.pos = 12, .attackType = 401, .targets = {{1, HIT, 500, 400, 70}}}};
    player.server.push(battleRecord(data));
    untilOver();
    EXPECT_EQ(hpOf("Daim"), "400 / 1000");
}

TEST_F(Battle, KeepsTheBarOfTheLargestBossOnTheScreen) {
    constexpr int64_t DRAGON = 3018, UPPER_ROW = 12;
    FightScene::setInstance({.map = 1126, .largeMonster = commonData::getMonsterInfoByID(DRAGON)->imageId});
    open();
    FightData data = everyBranch();
    data.fighters = {{1, 0, 1511, 18, 1000, 1000, 50, 401, ""}, {UPPER_ROW, 1, DRAGON, 18, 1000, 1000, 50, 401, ""}};
    data.actions.clear();
    player.server.push(battleRecord(data));
    player.until(picture("skipFight.png"));
    player.save("battle-dragon");
    const engine::Rect name = player.find("Naga\nBara")->boxOnScreen(); // it stands on the bar
    EXPECT_LE(name.y + name.height, winSize.height);
}

TEST_F(Battle, ARecordIsReadToItsLastByteAndNoFurther) {
    auto read = [](const std::string& fields) {
        BuffPacket packet(NetPacketID::kFightDataID, fields);
        FightData data = initFightData(packet);
        EXPECT_EQ(packet.left(), 0);
        return data;
    };
    std::string fields = battleRecord(everyBranch()).packet().fields();
    FightData data = read(fields);
    data.headInfo->leftId = data.headInfo->rightId = 0; // handles, not ids
    EXPECT_EQ(battleRecord(data).packet().fields(), fields);
    for (size_t size = 0; size < fields.size(); ++size)
        EXPECT_THROW(read(fields.substr(0, size)), std::exception) << size;

    FightData twice = everyBranch();
    twice.fighters.push_back(twice.fighters.front());
    EXPECT_THROW(read(battleRecord(twice).packet().fields()), std::exception);
}

TEST_F(Battle, SkippedAndReplayedItTellsItsResultOnceEach) {
    open();
    player.server.push(battleRecord(everyBranch()));
    player.server.push(battleRewards({.exp = 320, .soul = 12, .rewardItems = {{6335, 2}}}));
    player.wait(12.5); // to where a substitute is on his way in
    player.tap(picture("skipFight.png"));
    ASSERT_EQ(outcomes.size(), 1);
    EXPECT_TRUE(outcomes[0].isWon());
    ASSERT_TRUE(outcomes[0].reward);
    EXPECT_EQ(outcomes[0].reward->exp, 320);
    EXPECT_EQ(FightResultData::getTotalSoul(), 12);
    player.wait(40);
    EXPECT_EQ(outcomes.size(), 1);
    EXPECT_EQ(hpOf("Daim"), "1000 / 1000") << "all stand as they began";

    FightScene::onReplay();
    FightScene::onReplay(); // its dialog is gone
    untilOver(2);
    player.wait(5);
    EXPECT_EQ(outcomes.size(), 2);
    EXPECT_FALSE(player.sees("Daim"));
    FightScene::onLeave();

    open(); // no rewards come this time
    player.server.push(battleRecord(everyBranch()));
    player.tap(picture("skipFight.png"));
    EXPECT_FALSE(outcomes.back().reward);
}

TEST_F(Battle, LeadsIntoTheNextOneOrBackToTheCityAndItsMusic) {
    std::string music = engine::audio::musicFile();
    FightScene::pushScene([this](int64_t) { open({}); }, 1102);
    FightScene::setResultDlgCallBack(nullptr, [](const Outcome&) { FightScene::onLeave(); });
    player.server.push(battleRecord(everyBranch()));
    player.tap(picture("skipFight.png"));
    ASSERT_TRUE(isUp());
    EXPECT_TRUE(player.sees(picture("1102_f.jpg"))) << "the ground stays where none is named";
    EXPECT_NE(engine::audio::musicFile(), music);
    player.server.push(battleRecord(everyBranch()));
    player.tap(picture("skipFight.png"));
    FightScene::onLeave();
    player.wait(0.5);
    EXPECT_EQ(engine::runningScene(), MainScene::getScene());
    EXPECT_EQ(engine::audio::musicFile(), music);
    EXPECT_EQ(left.size(), 1);
}

TEST_F(Battle, WithoutARecordItClosesAndThePlayerIsNotHeld) {
    open();
    FightScene::execErrorBack(); // refused
    player.wait(0.3);
    EXPECT_FALSE(isUp());

    open();
    player.server.push(localserver::Reply(NetPacketID::kFightDataID).text("Wira"));
    player.wait(0.5);
    EXPECT_FALSE(isUp());
    EXPECT_EQ(player.takeErrors().size(), 1);

    open();
    player.wait(31);
    EXPECT_FALSE(isUp());
    player.until(text("IDS_NO_ANSWER"));
    EXPECT_TRUE(left.empty()) << "nothing was fought";
}

TEST_F(Battle, ATeamsBattleWaitsForTheOneOnTheScreen) {
    open();
    player.server.push(battleRecord(everyBranch()));
    player.server.push(battleRecord(everyBranch(), NetPacketID::kFightgroupID));
    player.tap(picture("skipFight.png"));
    EXPECT_EQ(outcomes.size(), 1);
    FightScene::onLeave();
    EXPECT_FALSE(isUp());
    player.tap(picture("skipFight.png")); // the team's
    EXPECT_EQ(outcomes.size(), 1) << "its result is told to others";
    player.until([&] { return !isUp(); });
}

TEST_F(Battle, EndsWhateverTheRecordLacks) {
    FightData empty = everyBranch(), stranger = everyBranch(), entry = everyBranch();
    empty.actions.clear();
    stranger.fighters[0].hpMax = stranger.fighters[0].hp = 0;
    stranger.actions = {{.pos = 4, .attackType = 65000, .targets = {{1, 2, 10, 0, 0}, {19, 2, 10, 0, 0}}}};
    entry.actions = {{.pos = LEFT_SUBSTITUTE}, {.pos = RIGHT_SUBSTITUTE, .targets = {{11}}}};
    for (const FightData& data : {empty, stranger, entry}) {
        outcomes.clear();
        open();
        player.server.push(battleRecord(data));
        untilOver();
        player.wait(3);
        EXPECT_EQ(outcomes.size(), 1);
        FightScene::onLeave();
    }
}

TEST_F(Battle, SkippingAndHasteArePrivileges) {
    auto say = [&](int64_t vip) { tell(localserver::Reply(NetPacketID::kLookPlayerVIPInfoID).u8(vip).u32(0).u32(0)); };
    auto readUntilGone = [&](const std::string& notice) {
        player.until(notice);
        player.until([&] { return !player.sees(notice); });
    };
    say(0);
    playerInfo::setExpLevel(18); // from 20 on everybody may hasten
    open();
    player.server.push(battleRecord(everyBranch()));
    player.tap(picture("skipFight.png"));
    readUntilGone(format(text("FIGHT_VIP3_SkipFight"), 3));
    EXPECT_TRUE(outcomes.empty());
    player.tap(picture("speedNormal.png"));
    EXPECT_EQ(FightScene::speed(), 0.4);
    player.tap(picture("speedUp.png"));
    readUntilGone(text("FIGHT_SkipFight_Tip"));
    EXPECT_EQ(FightScene::speed(), 1);
    say(3);
    player.tap(picture("speedNormal.png"));
    player.tap(picture("speedUp.png"));
    EXPECT_EQ(FightScene::speed(), 0.2);
    EXPECT_EQ(Record::getString("FightSpeed"), "0.2");
    player.tap(picture("skipFight.png"));
    EXPECT_EQ(outcomes.size(), 1);
}

TEST_F(Battle, ItsEndTakesATipAwayButNoQuestion) {
    const FightData data = everyBranch();
    const FightPetObject& pet = data.pets.front();
    const std::string skill = format(text("Pet_Label64"), 1, commonData::getSkillInfo(pet.skillId)->Description);
    open();
    player.server.push(battleRecord(data));
    player.tap(picture(std::to_string(commonData::getPetCsvDataById(pet.templateId)->icon) + ".png"));
    player.until(skill);
    untilOver();
    EXPECT_FALSE(player.sees(skill));
    FightScene::onLeave();

    outcomes.clear();
    open();
    player.server.push(battleRecord(data));
    player.until(picture("skipFight.png"));
    showMessage(text("Reconnected_Failure_Tip"), {.confirm = [] {}, .onlyOk = true});
    untilOver();
    EXPECT_TRUE(player.sees(text("Reconnected_Failure_Tip")));
}

TEST_F(Battle, AHundredLeaveNothingBehind) {
    auto size = [] {
        std::function<size_t(const engine::Node&)> nodes = [&](const engine::Node& node) {
            size_t count = 1;
            for (auto& child : node.children())
                count += nodes(*child);
            return count;
        };
        return std::vector<size_t>{nodes(*engine::runningScene()), engine::textures::count(), engine::runningActions(),
                                   NetEventListeners::registeredIds().size(), engine::sceneCount()};
    };
    std::vector<size_t> early;
    for (int i = 1; i <= 100; ++i) {
        open();
        player.server.push(battleRecord(everyBranch()));
        player.until(picture("skipFight.png"));
        player.wait(i % 4);
        player.tap(picture("skipFight.png"));
        FightScene::onLeave();
        player.wait(0.5);
        if (i == 10)
            early = size();
    }
    std::vector<size_t> late = size();
    for (size_t kind = 0; kind < late.size(); ++kind)
        EXPECT_LE(late[kind], early[kind]) << kind;
}

} // namespace
