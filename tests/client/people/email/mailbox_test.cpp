// The mailbox, played from the city's reminders against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/contests/dragonLair/DragonLairPack.h"
#include "client/hero/godWing/godWingData.h"
#include "client/journeys/instance/InstanceScene.h"
#include "client/journeys/instance/instanceData.h"
#include "client/people/email/emailPaper.h"
#include "client/people/email/emailScene.h"
#include "client/people/email/packetIds.h"
#include "localserver/answers/crystals.h"
#include "localserver/answers/dragonLair.h"
#include "localserver/answers/horoscopes.h"
#include "localserver/answers/mail.h"
#include "localserver/answers/rewards.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::household, localserver::mailbox, localserver::Replies, localserver::Reply;

namespace {

const Target ENVELOPE = picture("common/mail.png"), CLOSE = picture("btnClose_upSkin.png"),
             TAKE = picture("smallBtn_upSkin.png");
constexpr engine::Vec2 PREVIOUS{416, 100}, NEXT{608, 100};

class MailboxTest : public InCity {
  protected:
    // The newest comes first.
    void fill(size_t count) {
        mailbox = {};
        for (size_t i = count; i > 0; --i)
            mailbox.put({.title = "Surat " + std::to_string(i), .content = "Isi " + std::to_string(i) + "."});
        tell(mailbox.summary());
    }
    void open() {
        emailScene::requestScene();
        player.until(text("Email_title"));
        player.wait(0.3);
    }
    void remove(const std::string& title) {
        player.tap(Target(text("Email_delete")).beside(title));
        player.wait(0.3);
    }
    void untilNoticesPass() { player.wait(2.5); }
    std::pair<int64_t, int64_t> lastPageAsked() {
        auto request = player.sent(kEmailListID).back();
        const int64_t first = request.ReadUInt32();
        return {first, request.ReadUInt32()};
    }
    using Positions = std::pair<int64_t, int64_t>;
};

TEST_F(MailboxTest, OpensFromTheRemindersWithItsNewestMail) {
    player.tap(picture("leftList_upSkin.png"));
    player.tap("Surat belum dibaca: 1");
    player.until("Kami memohon maaf");
    player.save("mail");
    EXPECT_TRUE(player.sees("1/2"));
    player.tap("Kemas kini: apa yang");
    player.until("Rumah harta kini");
    player.save("mail-long");
    EXPECT_FALSE(player.sees(TAKE));
    player.tap(CLOSE);
    EXPECT_FALSE(player.sees(text("Email_title")));
    player.tap(picture("leftList_upSkin.png"));
    EXPECT_TRUE(player.sees("Surat: 8")); // all read
}

TEST_F(MailboxTest, GivesWhatIsAttachedAndSaysWhatItIs) {
    open();
    player.tap("Dari bendahara kota");
    player.until("melawan lanun");
    player.save("mail-attached");
    const struct {
        const char* tapped;
        const char* said;
    } THINGS[] = {{"goodIco/4206.png", "Akar Naga"},
                  {"goodIco/5007.png", "Baju Besi +4"},
                  {"ui/beset/7.png", " +"},
                  {"goodIco/8.png", "20 Pengalaman VIP"}};
    for (const auto& [tapped, said] : THINGS) {
        if (!player.sees(picture(tapped)))
            player.swipe(picture("ui/beset/7.png"), {-200, 0});
        player.tap(picture(tapped));
        player.wait(0.2);
        EXPECT_TRUE(player.sees(said)) << tapped;
        player.save(std::string("mail-tip-") + said[0]);
        player.tap({30, 700});
    }
    const size_t crystals = localserver::chest.pack.size(), stars = localserver::sky.owned[0].size();
    const int64_t roots = household.count(4206);
    player.tap(TAKE);
    player.until(textList("Email_ResultCode", 1));
    untilNoticesPass();
    EXPECT_FALSE(player.sees(TAKE));
    EXPECT_EQ(household.count(4206), roots + 3);
    EXPECT_EQ(localserver::chest.pack.size(), crystals + 1);
    EXPECT_EQ(localserver::sky.owned[0].size(), stars + 1);
}

TEST_F(MailboxTest, TakesAllAtOnceAndLeavesWhatFindsNoRoom) {
    open();
    player.tap(text("Email_OneKeyLingqu"));
    player.until(text("AWARD_RECEIVE_SUCCESS"));
    untilNoticesPass();
    player.tap(text("Email_OneKeyLingqu"));
    player.until(text("Email_NoFuJian"));
    untilNoticesPass();

    mailbox.put({.title = "Dua helai",
                 .content = "Untuk anda.",
                 .infoTab = {localserver::attachedItem(5006), localserver::attachedItem(5007)}});
    tell(mailbox.summary());
    while (std::ssize(household.bag) < household.bagSlots - 1) // room for one
        household.bag[household.freeSlot(household.bag)] = household.newItem(5006);
    tell(localserver::itemList(1, household.bag, household.bagSlots));
    player.tap(CLOSE);
    open();
    player.tap(TAKE);
    player.until(text("PackDataProxy_tipPackFull"));
    untilNoticesPass();
    EXPECT_TRUE(player.sent(kGetAllEnclosureID).empty());
    player.tap(text("Email_OneKeyLingqu"));
    player.until(text("Email_CheckPack"));
    EXPECT_FALSE(player.sees(picture("goodIco/5006.png")));
    EXPECT_TRUE(player.sees(picture("goodIco/5007.png")));
    EXPECT_EQ(mailbox.mails[0].infoTab.size(), 1);
}

TEST_F(MailboxTest, BelievesWhatItSeesWhateverTheResult) {
    fill(1);
    const int64_t id = mailbox.mails[0].id;
    player.server.answer(kReadEmailID, [id](auto&) {
        return Reply(kReadEmailID).u32(id).u8(0).text("").u32(1).text("Isi.").u8(1).u8(7).u8(2).u32(1).u32(5);
    });
    player.server.answer(kGetAllEnclosureID, [](auto&) { return Replies{}; });
    open();
    player.tap(TAKE);
    tell(Reply(kDeleteEnclosureID).u32(id).u8(7));
    tell(Reply(kGetAllEnclosureID).u32(id).u8(2).u8(0).u8(0));
    player.until(textList("Email_ResultCode", 1));
    untilNoticesPass();
    remove("Surat 1");
    EXPECT_FALSE(player.sent(kDeleteEmailID).empty());
}

TEST_F(MailboxTest, BringsWhatFoundNoRoom) {
    using localserver::chest;
    while (household.freeSlot(household.bag) >= 0)
        household.bag[household.freeSlot(household.bag)] = household.newItem(5006);
    while (chest.give(localserver::newCrystal(1))) {
    }
    godWingData::wingBuyFragmentRequest(2); // paid for
    player.wait(0.3);
    EXPECT_EQ(mailbox.mails[0].infoTab[0].goodId, godWingData::FRAGMENT);
    localserver::giveRewards("13|0|7|1");
    EXPECT_EQ(mailbox.mails[0].infoTab[0].type, emailData::EnclosureType::Crystal);
    const size_t before = mailbox.mails.size();
    localserver::dragonLair.today = 2; // there is a crystal on the third floor
    DragonLairPack::sendDragonSweep(0);
    player.wait(0.3);
    EXPECT_EQ(mailbox.mails.size(), before + 1);
}

TEST_F(MailboxTest, TurnsPagesOnlyAsFarAsThereIsMail) {
    fill(13);
    open();
    EXPECT_EQ(lastPageAsked(), Positions(0, 5));
    player.tap(PREVIOUS);
    player.wait(0.3);
    player.tap(NEXT);
    player.until("2/3");
    EXPECT_EQ(lastPageAsked(), Positions(6, 11));
    player.tap(NEXT);
    player.until("3/3");
    EXPECT_EQ(lastPageAsked(), Positions(12, 12));
    player.tap(NEXT);
    player.wait(0.3);
    EXPECT_EQ(player.sent(kEmailListID).size(), 3);

    remove("Surat 13"); // the last one of its page
    player.until("2/2");
    EXPECT_EQ(lastPageAsked(), Positions(6, 11));
    untilNoticesPass();

    // A page that never comes is no way to stay for ever.
    const auto pages = localserver::preparedAnswers().at(kEmailListID);
    player.server.answer(kEmailListID, [](auto&) { return Replies{}; });
    player.tap(PREVIOUS);
    player.wait(31);
    player.until(text("IDS_NO_ANSWER"));
    untilNoticesPass();
    EXPECT_TRUE(player.sees("2/2"));
    player.server.answer(kEmailListID, pages);
    player.tap(PREVIOUS);
    player.until("1/2");
}

TEST_F(MailboxTest, DeletesOnlyTheMailThatThePlayerMeans) {
    fill(3);
    mailbox.mails[2].infoTab = {localserver::attachedMoney(1, 5)};
    // The server is slow to send the first mail; by then the player wants another one gone.
    const auto read = localserver::preparedAnswers().at(kReadEmailID);
    std::vector<native::BuffPacket> waiting;
    player.server.answer(kReadEmailID, [&](native::BuffPacket& request) {
        waiting.push_back(request);
        return Replies{};
    });
    open();
    remove("Surat 2");
    ASSERT_EQ(waiting.size(), 2);
    for (const Reply& reply : read(waiting[0]))
        tell(reply);
    EXPECT_TRUE(player.sent(kDeleteEmailID).empty());
    for (const Reply& reply : read(waiting[1]))
        tell(reply);
    player.wait(0.3);
    EXPECT_EQ(player.sent(kDeleteEmailID).size(), 1);
    EXPECT_FALSE(player.sees("Surat 2"));
    EXPECT_TRUE(player.sees("Surat 1"));
    untilNoticesPass();

    // One that can't be read is kept: there may be something in it.
    player.server.answer(kReadEmailID, [](native::BuffPacket& request) {
        return Reply(kReadEmailID).u32(request.ReadUInt32()).u8(2).text("").u32(0).text("").u8(0);
    });
    for (int taps = 0; taps < 2; ++taps) {
        remove("Surat 3");
        player.until(text("Email_notDeleted"));
        EXPECT_TRUE(player.sees(" Surat 3")) << "its subject";
        untilNoticesPass();
    }
    EXPECT_EQ(player.sent(kDeleteEmailID).size(), 1);
    player.server.answer(kReadEmailID, read);

    // One with attachments asks first, and stays when the server refuses.
    remove("Surat 3");
    player.until(text("Email_deleteEnclosureTip"));
    player.server.answer(kDeleteEmailID, [](auto&) { return Reply(kDeleteEmailID).u32(0).u8(2); });
    player.tap(text("IDS_CONFIRM"));
    player.until(textList("Email_ResultCode", 2));
    untilNoticesPass();
    EXPECT_TRUE(player.sees("Surat 3"));

    // One that has gone meanwhile leaves the list.
    player.server.answer(kDeleteEmailID, localserver::preparedAnswers().at(kDeleteEmailID));
    mailbox.mails.clear();
    remove("Surat 3");
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Email_noMail"));
}

TEST_F(MailboxTest, EmptiesItselfButKeepsWhatIsAttached) {
    open();
    player.tap(text("Email_allDelete"));
    player.until(text("Email_deleteEnclosureTip"));
    player.tap(text("IDS_CONFIRM"));
    player.until(textList("Email_ResultCode", 11));
    untilNoticesPass();
    EXPECT_TRUE(player.sees("1/1"));
    EXPECT_FALSE(player.sees("Peringatan"));

    fill(1);
    player.tap(CLOSE);
    open();
    remove("Surat 1");
    player.until(text("Email_noMail"));
    player.save("mail-none");
    player.tap(CLOSE);
    open(); // at once: there is nothing to wait for
    EXPECT_TRUE(player.sees(text("Email_noMail")));
}

TEST_F(MailboxTest, AnEnvelopeTellsOfNewMailAndOpensIt) {
    EXPECT_FALSE(player.sees(ENVELOPE)); // what was there before the login is no news
    tell(localserver::deliver({.title = "<font color='#FF0000'>Merah</font>", .content = "Baca <u>ini</u>."}));
    player.tap(ENVELOPE);
    player.until("Baca <u>ini</u>.");                                 // as it was written
    EXPECT_EQ(player.count("<font color='#FF0000'>Merah</font>"), 1); // the row has no room for all of it
    EXPECT_FALSE(player.sees(ENVELOPE));
    tell(mailbox.summary());
    EXPECT_FALSE(player.sees(ENVELOPE));
    tell(localserver::deliver({.title = "Lagi", .content = "Bukan yang terakhir."}));
    tell(localserver::deliver({.title = "Lagi", .content = "Dan ini juga."}));
    EXPECT_FALSE(player.sees(ENVELOPE)); // over the open mailbox
    player.tap(CLOSE);
    player.tap(ENVELOPE);
    player.until("Dan ini juga.");
    player.tap(CLOSE);
    player.wait(0.2);
    EXPECT_FALSE(player.sees(ENVELOPE)); // one was enough for both

    fill(1);
    open();
    tell(localserver::deliver({.title = "Baharu", .content = "Ini."}));
    player.tap(text("Email_allDelete"));
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Email_noMail"));
    untilNoticesPass();
    player.tap(CLOSE);
    player.wait(0.2);
    EXPECT_FALSE(player.sees(ENVELOPE)); // for nothing
}

TEST_F(MailboxTest, NoEnvelopeComesDuringABattle) {
    instanceData::setEnterInstanceID(1);
    InstanceScene::replaceScene();
    tell(localserver::deliver({.title = "Segera", .content = "Selepas perjalanan ini."}));
    EXPECT_FALSE(player.sees(ENVELOPE));
    InstanceScene::dramaEnd();
    player.tap(text("IDS_CONFIRM"));
    player.tap(ENVELOPE);
    player.until("Selepas perjalanan ini.");
    player.tap(CLOSE);
    player.wait(0.2);
    EXPECT_FALSE(player.sees(ENVELOPE));

    player.tap(picture("leftList_upSkin.png"));
    player.tap(text("DailyActivity_Arena").substr(0, 10));
    player.tap(picture("emptyAvatar_background.png"));
    player.until(picture("skipFight.png"));
    tell(localserver::deliver({.title = "Penting", .content = "Tetapi tidak sekarang."}));
    EXPECT_FALSE(player.sees(ENVELOPE));
    player.tap(picture("skipFight.png"));
    player.wait(3);
    player.tap({30, 400}); // leaves its result
    player.wait(4);
    player.tap(CLOSE);
    player.until(ENVELOPE);
}

TEST(MailTitles, AreCutWhereTheirRowEnds) {
    const struct {
        std::string title, shown;
    } TITLES[] = {{std::string(20, 'a'), std::string(20, 'a')},
                  {std::string(21, 'a'), std::string(20, 'a') + "..."},
                  {"签到奖励请查收", "签到奖励请查收"},
                  {"一二三四五六七八九十一", "一二三四五六七八九十..."},
                  {"Награда за вход в игру", "Награда за вход в иг..."},
                  {"\xE4\xB8", "\xEF\xBF\xBD"}}; // half a character
    for (const auto& [title, shown] : TITLES)
        EXPECT_EQ(truncateStr(title), shown);
}

} // namespace
