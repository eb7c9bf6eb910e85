// The pet window, played from the city's menu against the local server.
#include "base/common/limitIds.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/NetPacketID.h"
#include "client/hero/pet/addJinjiTip.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petStage.h"

#include "client/battle/fight/FightScene.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"

using namespace NetPacketID;
using localserver::Pet, localserver::Reply, localserver::Replies;

namespace {

constexpr int64_t GARUDA = 1, SEA_HORSE = 2, WOLF = 3; // of the start, by their id

class PetWindowTest : public WithPets {
  protected:
    void choose(int64_t pet) {
        player.tap(picture(format("petIco/%d.png", petData::kindOf(kept(pet)).icon)));
        ASSERT_EQ(window().pet().id, pet);
    }
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them
    void push(const Pet& pet) { tell(localserver::petUpdate(pet)); }
    void tellsTheRecordFirst(int64_t request) { // and then what has come of it
        player.server.answer(request, [answer = localserver::preparedAnswers().at(request)](auto& asked) {
            Replies all = answer(asked);
            all.insert(all.begin(), localserver::petUpdate(kept(GARUDA)));
            return all;
        });
    }
};

TEST_F(PetWindowTest, WhoFollowsWalksBehindTheHeroAndFightsInTheNextBattle) {
    const int64_t power = playerInfo::getEffectivenessVal();
    choose(SEA_HORSE);
    player.doubleTap("Ikut");
    EXPECT_TRUE(player.sees("Rehat"));
    EXPECT_LT(playerInfo::getEffectivenessVal(), power) << "it is younger";
    EXPECT_EQ(player.count(picture("ui/pet/fight.png")), 1) << "only one follows";
    tell(Reply(KPetChuZhanOrXiuXiID).u8(0).u16(GARUDA).u8(0)); // of the other one that it rests
    EXPECT_TRUE(player.sees("Rehat"));
    EXPECT_EQ(playerInfo::getPetID(), SEA_HORSE);
    player.tap(picture("btnClose_upSkin.png"));
    player.until("Wira Malam: Kuda Laut");

    FightScene::pushScene([](int64_t) {});
    for (const Reply& packet : localserver::battle({.fighters = {3001}}))
        player.server.push(packet);
    player.until("Kuda Laut");
}

TEST_F(PetWindowTest, ARefusalToFollowChangesNothingAndTheButtonAnswersAgain) {
    choose(SEA_HORSE);
    player.server.answer(KPetChuZhanOrXiuXiID, [](auto&) { return Reply(KPetChuZhanOrXiuXiID).u8(5); });
    for (size_t taps : {1, 2}) {
        player.tap("Ikut");
        player.wait(2.5);
        EXPECT_EQ(player.sent(KPetChuZhanOrXiuXiID).size(), taps);
    }
    EXPECT_EQ(playerInfo::getPetID(), GARUDA);
}

TEST_F(PetWindowTest, APushedRecordShowsAndLeavesTheSelection) {
    Pet other = kept(SEA_HORSE);
    other.level = 17;
    push(other);
    EXPECT_TRUE(player.sees("17")) << "another pet";

    Pet fresh = other;
    fresh.id = 9;
    fresh.tempId = 41;
    push(fresh);
    EXPECT_TRUE(player.sees("Naga Kecil")) << "a new one";

    Pet own = kept(GARUDA);
    own.currExp = 450;
    push(own);
    EXPECT_TRUE(player.sees("450/900")) << "a plain change";

    own.level = 41;
    push(own);
    EXPECT_TRUE(player.sees("Tahap 41")) << "a level";

    own.tempId = 33;
    push(own);
    player.wait(0.8); // it glides there
    EXPECT_TRUE(player.sees("Peringkat 3")) << "a stage";
    EXPECT_TRUE(player.sees(Target("Garuda Merah").beside("Peringkat 3")));
    EXPECT_EQ(window().pet().id, GARUDA);
}

TEST_F(PetWindowTest, FreeTrainingsEndAlsoWhenTheLastOneBringsALevel) {
    kept(SEA_HORSE).currExp = 130; // of 300
    choose(SEA_HORSE);
    for (size_t training = 1; training <= 3; ++training) {
        player.tap("Percuma");
        if (training == 1)
            player.tap("Percuma"); // too soon
        player.wait(0.6);
        EXPECT_EQ(player.sent(KPetXunLianID).size(), training);
    }
    EXPECT_TRUE(player.sees("Tahap 11"));
    EXPECT_FALSE(player.sees("Percuma"));
    player.tap("Latih terus"); // which stands where the free one was
    player.wait(1);
    EXPECT_TRUE(player.sees("Tahap 11"));
    player.tap("Latih terus");
    player.until("Tahap 12");
    EXPECT_TRUE(player.sees("Dimiliki: 6")) << "of 12 charms";
}

TEST_F(PetWindowTest, AFullLevelLeadsToTheNextStage) {
    choose(WOLF);
    player.tap("Maju");
    player.until("20/40");
    untilNoticesPass();
    player.tap("Maju");
    player.until(text("Pet_Label27")); // the pills are gone
    EXPECT_EQ(player.sent(KPetJinJieID).size(), 1);
    untilNoticesPass();

    player.tap(picture("pay_btn.png"));
    for (int i = 0; i < 3; ++i)
        player.tap("+");
    player.tap("Sahkan");
    player.until("Dimiliki: 4");
    untilNoticesPass();
    player.tap(picture("smallClose_downSkip.png"));
    player.tap("Maju");
    player.until("Tahap 31");
    player.wait(0.8);
    EXPECT_TRUE(player.sees(Target("Serigala Api").beside("Peringkat 2")));
    EXPECT_TRUE(player.sees("Wariskan"));
}

TEST_F(PetWindowTest, CultivationAsksForATierAndShowsWhatItBrought) {
    player.tap("Kultivasi");
    player.tap("2404 emas"); // the first tap on the ticked one unticks it
    untilNoticesPass();
    player.tap("Kultivasi x10");
    player.until(text("Pet_Label42"));
    EXPECT_TRUE(player.sent(KPetPeiYangID).empty());
    untilNoticesPass();

    player.tap("5 Syiling Naga");
    untilNoticesPass();
    player.tap("Kultivasi x10");
    player.until(format(text("Pet_Label39"), 50));
    player.tap(text("IDS_CONFIRM"));
    player.until(picture("ui/battle/jiaxue2.png")); // 20
    auto request = player.sent(KPetPeiYangID).at(0);
    EXPECT_EQ(request.ReadUInt16(), GARUDA);
    EXPECT_EQ(request.ReadUInt16(), 1);
    EXPECT_EQ(request.ReadUInt16(), 1) << "ten times";
    EXPECT_EQ(player.count("164/480"), 2) << "in the popup and in the column";
    untilNoticesPass();
    tellsTheRecordFirst(KPetPeiYangID);
    player.tap("2404 emas");
    untilNoticesPass();
    player.tap("Kultivasi x10");
    player.until([&] { return player.count(picture("ui/battle/jiaxue1.png")) == 3; }); // 10 each, also for gold
}

TEST_F(PetWindowTest, OneTalentCanBeLocked) {
    for (int points : {1, 0}) {
        player.tap("Belajar");
        player.until(format(text("Pet_Label54"), points));
        untilNoticesPass();
        EXPECT_EQ(window().pet().talentInfo.back().level, 1);
        tellsTheRecordFirst(KPetTalentLearningID);
    }
    player.tap("Belajar");
    player.until(text("Pet_Label59"));
    EXPECT_EQ(player.sent(KPetTalentLearningID).size(), 2);
    untilNoticesPass();

    Target third = picture("ui/common/danyunge.png").beside(picture("ui/pet/talent.png")); // those before it are fixed
    player.tap("Set semula");
    player.until(format(text("Pet_Label62"), 50));
    player.tap(text("IDS_CANCEL"));
    player.server.answer(KPetTalentLockID, [](auto&) { return Replies{}; });
    player.tap(third);
    player.tap("Kunci");
    player.tap("Set semula"); // at which price?
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("IDS_CANCEL")));
    tell(Reply(KPetTalentLockID).u8(0).u16(GARUDA).u16(3).u8(1));
    player.tap("Set semula");
    player.until(format(text("Pet_Label62"), 70)); // dearer with a lock
    player.tap(text("IDS_CANCEL"));
    player.tap(third);
    player.until("Buka kunci");
    PetHandler::SendEnterPetSystem(); // as after a lost connection
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Buka kunci"));
}

TEST_F(PetWindowTest, AResetLeavesTheLockedTalentAndIsNotPaidForNothing) {
    Pet& garuda = kept(GARUDA);
    garuda.talentInfo = {{1, 1}, {2, 1}, {3, 2}, {4, 1}}; // two of them are fixed
    garuda.talentLock = 4;
    push(garuda);
    const int64_t points = garuda.talentPoint, coins = localserver::purse.dragonCoins;
    for (const char* answer : {"Pet_Label54", "Pet_NoTalentReset"}) { // nothing goes the second time
        player.tap("Set semula");
        player.tap(text("IDS_CONFIRM"));
        player.until(format(text(answer), points + 2));
        EXPECT_EQ(window().pet().talentInfo.size(), 3);
        EXPECT_EQ(window().pet().talentInfo.back().tempId, 4);
        EXPECT_EQ(window().pet().talentLock, 3);
        EXPECT_EQ(localserver::purse.dragonCoins, coins - 70);
    }
}

TEST_F(PetWindowTest, TheListOfPetsStaysWhereItWasAfterALostConnection) {
    const Target first = picture("petIco/32.png");
    for (int64_t id = 4; id <= 7; ++id) {
        localserver::stable.pets[id] = kept(SEA_HORSE);
        kept(id).id = id;
        push(kept(id));
    }
    EXPECT_FALSE(player.sees(first)) << "the new ones show";
    PetHandler::SendEnterPetSystem();
    player.wait(0.3);
    EXPECT_FALSE(player.sees(first));
    player.swipe({90, 300}, {0, -600});
    player.until(first);
}

TEST_F(PetWindowTest, APetIsGoneOnceTheServerHasReleasedIt) {
    auto release = [&] {
        player.tap({430, 460}); // the figure
        player.tap("Lepaskan");
        player.tap(text("IDS_CONFIRM"));
        player.wait(0.5);
    };
    player.server.answer(KPetReleaseLifeID, [](auto&) { return Reply(KPetReleaseLifeID).u8(7).u16(GARUDA); });
    release();
    EXPECT_TRUE(player.sees(text("Pet_Label41")));
    EXPECT_EQ(petData::getPetInfo().size(), 3);
    untilNoticesPass();
    player.tap(picture("smallClose_downSkip.png"));

    player.server.answer(KPetReleaseLifeID, localserver::preparedAnswers().at(KPetReleaseLifeID));
    release();
    EXPECT_EQ(petData::getPetInfo().size(), 2);
    EXPECT_EQ(window().pet().id, SEA_HORSE);
    EXPECT_EQ(playerInfo::getPetID(), 0);
    release();
    release(); // the last one stays
    EXPECT_TRUE(player.sees(text("Pet_Label69")));
    EXPECT_EQ(player.sent(KPetReleaseLifeID).size(), 3);
}

TEST_F(PetWindowTest, InheritanceShowsWhatItBringsAndAsksForIt) {
    player.tap("Wariskan");
    player.tap(picture("bigBtn_upSkin.png"));
    player.until(text("Pet_Label49")); // nobody is chosen
    untilNoticesPass();
    player.tap(picture("petIco/21.png"));
    player.tap(picture("bigBtn_upSkin.png"));
    player.until("Kuda Laut Tahap 24"); // of 10, from a source at 40
    player.wait(0.3);
    player.tap("Sahkan");
    player.until(text("Pet_Label51"));
    auto request = player.sent(KPetInheritID).at(0);
    EXPECT_EQ(request.ReadUInt16(), SEA_HORSE);
    EXPECT_EQ(request.ReadUInt16(), GARUDA);
    EXPECT_EQ(request.ReadUInt16(), 0);
    EXPECT_EQ(petData::getPetInfoById(SEA_HORSE)->level, 24);
    EXPECT_TRUE(player.sees("Diwariskan"));
}

// What has become of its source may be told late, or only with the list after a lost connection.
TEST_F(PetWindowTest, AnInheritanceIsNeverTakenFromAnotherPet) {
    const Target receivers = text("IMPART_TARGET");
    auto hear = [&](int64_t inheritedBy) {
        kept(GARUDA).tempId1 = inheritedBy;
        PetHandler::SendEnterPetSystem();
        player.wait(0.3);
    };
    player.tap("Wariskan");
    player.until(receivers);
    hear(WOLF);
    EXPECT_FALSE(player.sees(receivers));

    hear(0);
    player.tap("Wariskan");
    player.until(receivers);
    tell(Reply(KPetReleaseLifeID).u8(0).u16(GARUDA));
    EXPECT_FALSE(player.sees(receivers));
}

TEST_F(PetWindowTest, AnInheritanceWithoutGainTakesNobodysOnlyChance) {
    auto& wolf = kept(WOLF);
    wolf.level = kept(GARUDA).level;
    wolf.currPower = wolf.totalPower;
    wolf.currSkill = wolf.totalSkill;
    wolf.currZhiLi = wolf.totalZhiLi;
    wolf.currExp = 30;
    auto chooseWolf = [&] {
        PetHandler::SendEnterPetSystem();
        player.wait(0.3);
        player.tap("Wariskan");
        player.tap(picture("petIco/11.png"));
        player.tap(picture("bigBtn_upSkin.png"));
    };
    chooseWolf();
    player.until(text("Pet_NoGain"));
    player.save("pet-no-gain");
    player.tap("Sahkan");
    player.wait(0.3);
    EXPECT_TRUE(player.sent(KPetInheritID).empty());
    player.tap(picture("btnClose_upSkin.png"));

    wolf.currPower = 1; // there is something to learn for him
    chooseWolf();
    player.wait(0.3);
    player.tap("Sahkan");
    player.until(text("Pet_Label51"));
    EXPECT_GT(petData::getPetInfoById(WOLF)->currPower, 1);
    EXPECT_EQ(petData::getPetInfoById(WOLF)->currExp, 30) << "of the same level";
}

TEST_F(PetWindowTest, StagesTurnByArrows) {
    choose(SEA_HORSE);
    for (const char* stage : {"Ular Samudera", "Naga Samudera"}) {
        EXPECT_FALSE(player.sees(stage));
        player.tap({672, 471}); // the right one
        player.wait(0.8);
        EXPECT_TRUE(player.sees(stage));
    }
    EXPECT_EQ(player.count(picture("ui/pet/next.png")), 1) << "only back";
}

TEST_F(PetWindowTest, GoodsAreBoughtWithinTheDaysLimitAndPillsBeyondIt) {
    choose(WOLF);
    player.tap(picture("pay_btn.png"));
    player.tap("Maks");
    player.tap("+");
    player.until(text("Pet_Label15"));
    untilNoticesPass();
    player.tap("Sahkan");
    player.until(text("Recharge_Success"));
    untilNoticesPass();
    player.tap("Sahkan");
    player.until(text("Pet_Label22")); // none is left
    EXPECT_EQ(player.sent(KPetPayID).size(), 1);
    untilNoticesPass();
    player.tap(picture("smallClose_downSkip.png"));

    for (int64_t count : {2, 3}) { // it remembers the last one
        player.tap(picture("pay_btn.png"));
        player.tap("+");
        player.tap("Sahkan");
        player.until(text("Recharge_Success"));
        untilNoticesPass();
        auto request = player.sent(KPetPayID).back();
        EXPECT_EQ(request.ReadUInt32(), 1) << "pills";
        EXPECT_EQ(request.ReadUInt16(), count);
        EXPECT_EQ(request.ReadUInt8(), 1) << "beyond the limit";
        player.tap(picture("smallClose_downSkip.png"));
    }
    forgetPlayer();
    addJinjiTip::pushScene();
    player.tap("Sahkan");
    player.wait(0.2);
    auto request = player.sent(KPetPayID).back();
    request.ReadUInt32();
    EXPECT_EQ(request.ReadUInt16(), 1) << "another player's first choice";
}

TEST_F(PetWindowTest, WhatFindsNoRoomIsNotPaidFor) {
    auto& household = localserver::household;
    household.bag.clear();
    for (int64_t pos = 0; pos < household.bagSlots; ++pos)
        household.bag[pos] = household.newItem(5006);
    player.tap(picture("pay_btn.png"));
    player.tap("Sahkan");
    player.until(text("PackDataProxy_tipPackFull"));
    EXPECT_EQ(localserver::purse.dragonCoins, 960);
}

TEST_F(PetWindowTest, APerfectInheritanceHasItsPrice) {
    tell(Reply(kLookPlayerVIPInfoID).u8(5).u32(0).u32(100));
    player.tap("Wariskan");
    player.tap(picture("petIco/21.png"));
    player.tapQuickly(Target("Wariskan").beside("Sempurna")); // for which nobody asks any more
    player.wait(0.3);
    EXPECT_TRUE(player.sent(KPetInheritID).empty());
    player.doubleTap("Batal");
    EXPECT_FALSE(player.sees(text("Pet_Label49")));
    player.tap(picture("petIco/21.png"));
    player.tap("Sempurna");
    player.until("Kuda Laut Tahap 40");
    player.wait(0.3);
    player.tap("Sahkan");
    player.until(format(text("Pet_Label76"), 200 + 100)); // and a stage more
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Pet_Label51"));
    EXPECT_EQ(localserver::purse.dragonCoins, 960 - 300);
    EXPECT_EQ(petData::kindOf(kept(SEA_HORSE)).stage, 2);
}

TEST_F(PetWindowTest, NoSlotIsLockedThatAResetEmpties) {
    Pet garuda = kept(GARUDA);
    garuda.talentInfo = {{1, 1}, {2, 1}, {3, 2}}; // two of them are fixed
    push(garuda);
    player.server.answer(KPetTalentResetID, [](auto&) { return Replies{}; });
    player.tap("Set semula");
    player.tap(text("IDS_CONFIRM"));
    const Target third = picture("ui/common/danyunge.png").beside(picture("ui/pet/talent.png"));
    player.tap(third);
    player.tap("Kunci"); // the server may have emptied it by now
    player.wait(0.3);
    EXPECT_TRUE(player.sent(KPetTalentLockID).empty());

    player.tap(third);
    player.until("Kunci");
    tell(Reply(KPetTalentResetID).u8(0).u16(GARUDA).u32(4).u16(2).u16(1).u16(1).u16(2).u16(1).u16(0));
    EXPECT_FALSE(player.sees("Kunci"));
}

// --- Opening it

class PetEntry : public InCity {
  protected:
    void tapMenu() { player.tap(picture("menuPet_upSkin.png")); }
};

TEST_F(PetEntry, OpensAfterARefusalAndAfterALostAnswer) {
    player.server.answer(KPetEnterSystemID, [](auto&) { return Reply(KPetEnterSystemID).u8(1); });
    tapMenu();
    player.until(text("Pet_Label41"));
    player.wait(2.5);
    player.server.answer(KPetEnterSystemID, [](auto&) { return Replies{}; });
    tapMenu();
    player.wait(31);
    player.server.answer(KPetEnterSystemID, localserver::preparedAnswers().at(KPetEnterSystemID));
    player.tap(text("IDS_NO_ANSWER"));
    tapMenu();
    player.until([] { return petWindow::open() != nullptr; });
}

} // namespace
