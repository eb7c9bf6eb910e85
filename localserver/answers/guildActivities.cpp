#include "localserver/answers/guildActivities.h"

#include "base/common/GEnum.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/sacrificeDlg.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <random>

namespace localserver {

using namespace NetPacketID;

namespace {

std::mt19937 random{7}; // the same cards in every run

std::string ownName() {
    const Guild* guild = guildWorld.ownGuild();
    return guild ? guild->find(OWN_PLAYER)->name : "";
}

Reply cardsToday() {
    const auto& cards = guildActivities.cards;
    return dailyLimit(GEnum::EFunctionConfig::DuoBaoQiBing, cards.left, cards.played);
}
Reply offeringsToday() {
    const bool hasOffered = guildActivities.shrine.hasOffered;
    return dailyLimit(GEnum::EFunctionConfig::XianJi, !hasOffered, hasOffered);
}
Reply sealingsToday() {
    constexpr int64_t SEALINGS = 3;
    const int64_t left = guildActivities.fiend.left;
    return dailyLimit(GEnum::EFunctionConfig::FengYin, left, SEALINGS - left);
}

// --- The card game

constexpr size_t COLUMNS = 6;
constexpr int64_t POINTS[COLUMNS + 1] = {1, 5, 10, 30, 90, 180, 360};

struct Draw {
    std::array<int64_t, COLUMNS> cards{}; // 0 is the dragon
    int64_t dragons() const { return std::ranges::count(cards, 0); }
    int64_t points() const { return POINTS[dragons()]; }
};

Draw draw() {
    constexpr int64_t BEASTS = 8, DRAGONS_IN_TEN = 4;
    Draw drawn;
    for (int64_t& card : drawn.cards)
        card = std::uniform_int_distribution(0, 9)(random) < DRAGONS_IN_TEN
                   ? 0
                   : std::uniform_int_distribution<int64_t>(1, BEASTS)(random);
    auto& game = guildActivities.cards;
    --game.left;
    ++game.played;
    game.today += drawn.points();
    game.best = std::max(game.best, game.today);
    game.guild += drawn.points();
    contribute(drawn.points());
    return drawn;
}

// Who has played all his games gets an award.
Replies played() {
    Replies all{cardsToday()};
    if (guildActivities.cards.left == 0)
        all.push_back(Reply(kRewoardListID).u32(purse.awards |= 1 << GEnum::EAwardList::XunLongDuoBaoPlayCount));
    return all;
}

const Prepared ranks(PID_RAIDER_2220, [](BuffPacket&) {
    const Guild* guild = guildWorld.ownGuild();
    Reply reply(PID_RAIDER_2220);
    reply.u8(guild ? std::ssize(guild->members) : 0);
    if (guild)
        for (const GuildPerson& member : guild->members)
            reply.text(member.name)
                .u32(member.id == OWN_PLAYER ? guildActivities.cards.best : member.total * 7 % 400 / 5 * 5)
                .u32(member.total);
    return reply;
});

const Prepared info(PID_RAIDER_2221, [](BuffPacket&) {
    const auto& cards = guildActivities.cards;
    return Reply(PID_RAIDER_2221).u32(cards.today).u32(cards.best).u32(cards.guild).u8(cards.left);
});

const Prepared play(PID_RAIDER_2222, [](BuffPacket&) {
    if (guildActivities.cards.left == 0)
        return Replies{};
    Reply reply(PID_RAIDER_2222);
    for (int64_t card : draw().cards)
        reply.u8(card);
    Replies all = played();
    all.push_back(reply);
    return all;
});

const Prepared playAll(PID_RAIDER_2225, [](BuffPacket&) {
    const int64_t plays = guildActivities.cards.left;
    if (plays == 0)
        return Replies{Reply(PID_RAIDER_2225).u8(0)};
    Reply reply(PID_RAIDER_2225);
    reply.u8(1).u8(plays);
    for (int64_t i = 0; i < plays; ++i) {
        const Draw drawn = draw();
        reply.u8(COLUMNS - drawn.dragons()).u8(drawn.dragons()).u32(drawn.points()).u8(guildActivities.cards.left);
    }
    Replies all = played();
    all.push_back(reply);
    return all;
});

// --- The shrine

const Prepared shrine(PID_SACRIFICE_2230, [](BuffPacket&) { return guildActivities.shrine.told(PID_SACRIFICE_2230); });

const Prepared offering(PID_SACRIFICE_2231, [](BuffPacket& request) {
    Shrine& shrine = guildActivities.shrine;
    const int64_t kind = request.ReadUInt8();
    if (!guildWorld.ownGuild() || !shrine.take({engine::clock::deviceSeconds(), ownName(), kind}, {10, 30, 100},
                                               sacrificeScene::expOfLevel(shrine.level)))
        return Replies{Reply(PID_SACRIFICE_2231).u8(0)};
    Replies all = household.tell(offeringsToday());
    all.push_back(Reply(PID_SACRIFICE_2231).u8(1));
    return all;
});

// --- The fiend

constexpr size_t PLACES = 7;

bool takesPart() {
    return std::ranges::count(guildActivities.fiend.sealers, ownName(), &GuildActivities::Sealer::name) > 0;
}

Reply gathering() {
    const auto& sealers = guildActivities.fiend.sealers;
    Reply reply(PID_SEALFIEND_2241);
    reply.u8(std::ssize(sealers));
    for (const auto& sealer : sealers)
        reply.u16(sealer.role).text(sealer.name).u8(&sealer == &sealers.front() ? 1 : 2);
    return reply;
}

// With the last place taken the fiend is sealed, and all who have helped share what it guarded.
Replies joined(const GuildActivities::Sealer& sealer) {
    constexpr int64_t GAIN = 300;
    auto& fiend = guildActivities.fiend;
    fiend.sealers.push_back(sealer);
    if (fiend.sealers.size() < PLACES)
        return gathering();
    --fiend.left;
    purse.prestige += GAIN;
    contribute(GAIN / 10);
    Replies all = household.tell(sealingsToday());
    all.push_back(Reply(PID_SEALFIEND_2244).text(std::to_string(GAIN)));
    fiend.sealers.clear();
    all.push_back(gathering());
    return all;
}

const Prepared sealers(PID_SEALFIEND_2241, [](BuffPacket&) { return gathering(); });

const Prepared sealing(PID_SEALFIEND_2242, [](BuffPacket&) {
    if (!guildWorld.ownGuild() || guildActivities.fiend.left == 0 || takesPart())
        return Replies{};
    for (const auto& [id, hero] : household.heroes)
        if (hero.isMain)
            return joined({id, ownName()});
    return Replies{};
});

const Prepared summoning(PID_SEALFIEND_2243, [](BuffPacket&) {
    constexpr int64_t PRICE = 5;
    if (!takesPart() || !pay(purse.dragonCoins, PRICE))
        return Replies{};
    Replies all = household.tell();
    all.add(joined({0, "Pembantu Suci"}));
    return all;
});

// Others of the guild come to help, one after the other.
const Happening helpers([] {
    constexpr int PATIENCE = 3;
    static int waited = 0;
    if (!takesPart() || ++waited % PATIENCE != 0)
        return Replies{};
    const auto& sealers = guildActivities.fiend.sealers;
    for (const GuildPerson& member : guildWorld.ownGuild()->members)
        if (std::ranges::count(sealers, member.name, &GuildActivities::Sealer::name) == 0)
            return joined({1501 + member.id % 6, member.name});
    return Replies{};
});

} // namespace

static GuildActivities startingActivities() {
    constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
    const int64_t now = engine::clock::deviceSeconds();
    GuildActivities activities;
    activities.shrine.log = {{now - 40, "Seri Ayu", 1},       {now - 25 * MINUTE, "Awang", 0},
                             {now - 7 * HOUR, "Tok Guru", 2}, {now - 2 * DAY, "Lekir", 0},
                             {now - 2 * DAY, "Puspa", 1},     {now - 40 * DAY, "Badang", 0}};
    activities.fiend.sealers = {{1505, "Tok Guru"}, {1504, "Seri Ayu"}};
    return activities;
}

static Replies activitiesToday() { return {cardsToday(), offeringsToday(), sealingsToday()}; }

static const EachLogin afresh([](const PlayerData&) { guildActivities = startingActivities(); }, activitiesToday);

} // namespace localserver
