#include "localserver/answers/chat.h"

#include "base/net/NetPacketID.h"
#include "base/staticData/characterTables.h"
#include "client/people/chat/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/arena.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <array>
#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

enum Channel : int64_t { World, Guild, Notice, GameMaster };

Reply says(int64_t channel, const std::string& name, int64_t id, int64_t sex, const std::string& text) {
    return Reply(kTalkID).u8(channel).text(name).u64(7, id).u8(sex).text(text);
}

struct Said {
    int64_t player;
    const char* name;
    int64_t sex;
    const char* text;
};
constexpr std::array<Said, 6> TALK{{{201, "Seri Ayu", 0, "Selamat petang!"},
                                    {202, "Tok Guru", 1, "Jangan lupa tuntut ganjaran harian di menu atas."},
                                    {203, "Lela", 0, "Kafilah saya selamat sampai, terima kasih!"},
                                    {204, "Awang", 1, "Ada sesiapa jual permata merah?"},
                                    {205, "Dewi", 0, "Bos dunia muncul pukul satu. Jumpa di sana."},
                                    {201, "Seri Ayu", 0, "Haiwan baharu saya sungguh comel"}}};

Reply says(const Said& said) { return says(World, said.name, said.player, said.sex, said.text); }

// --- Answers

std::string answerTo(std::string said) {
    std::ranges::transform(said, said.begin(), [](unsigned char c) { return std::tolower(c); });
    const struct {
        const char* heard;
        const char* answer;
    } ANSWERS[] = {{"terima kasih", "Sama-sama!"},
                   {"selamat", "Selamat! Apa khabar hari ini?"},
                   {"hai", "Hai! Gembira bertemu anda."},
                   {"bos", "Saya ikut! Tunggu saya di sana."},
                   {"persatuan", "Persatuan kami masih ada tempat."},
                   {"bunga", "Bunga? Saya suka yang merah."},
                   {"?", "Hmm, cuba tanya Tok Guru. Dia tahu semuanya."}};
    for (const auto& [heard, answer] : ANSWERS)
        if (said.find(heard) != std::string::npos)
            return answer;
    constexpr const char* OTHERWISE[] = {"Betul juga.", "Haha!", "Nanti kita sembang lagi, saya di arena."};
    return OTHERWISE[said.size() % std::size(OTHERWISE)];
}

void answerSoon(const Reply& reply) {
    chatRoom.soon.push_back([reply] { return Replies(reply); });
}

Reply ownLine(int64_t channel, const std::string& text) {
    for (const auto& [role, hero] : household.heroes)
        if (hero.isMain)
            return says(channel, hero.name, OWN_PLAYER, commonData::getRoleInfo(role)->sex.value_or(1), text);
    return says(channel, "", OWN_PLAYER, 1, text);
}

const Prepared talking(kTalkID, [](BuffPacket& request) {
    const int64_t channel = request.ReadUInt8();
    const std::string text = request.ReadString();
    if (channel != Guild) {
        const Said& who = TALK[text.size() % TALK.size()];
        answerSoon(says(World, who.name, who.player, who.sex, answerTo(text)));
        return Replies(ownLine(World, text));
    }
    const auto* guild = guildWorld.ownGuild();
    if (!guild)
        return Replies{};
    for (const GuildPerson& member : guild->members)
        if (member.id != OWN_PLAYER && member.seen == 0) {
            answerSoon(says(Guild, member.name, member.id, 0, answerTo(text)));
            break;
        }
    return Replies(ownLine(Guild, text));
});

const Prepared commanding(kChatCommandID, [](BuffPacket& request) {
    return says(GameMaster, "GM", 1, 1, "Arahan tidak dikenali: " + request.ReadString());
});

// --- Between two players

const Prepared whispering(kFriendTalkToID, [](BuffPacket& request) {
    request.ReadUInt32();
    const int64_t id = request.ReadUInt32();
    const std::string text = request.ReadString();
    if (std::ranges::find(friends, id) == friends.end())
        return Replies{};
    chatRoom.conversations[id].push_back({true, text, engine::clock::deviceSeconds()});
    if (isOnline(id))
        whisper(id, answerTo(text));
    return Replies{};
});

const Prepared conversation(kFriendStartTalkID, [](BuffPacket& request) {
    request.ReadUInt32();
    const int64_t id = request.ReadUInt32();
    const auto partner = findCitizen(id);
    if (!partner)
        return Replies{};
    const auto& messages = chatRoom.conversations[id];
    Reply reply(kFriendStartTalkID);
    reply.u64(7, id).u16(mainRoleOf(*partner)).text(partner->party.name).u16(partner->party.level);
    reply.u16(std::ssize(messages));
    for (const ChatRoom::Message& message : messages)
        reply.text(partner->party.name).u32(message.time).u8(!message.isOwn).text(message.text);
    return Replies(reply);
});

// Who comes into the game hears the last that was said.
const Prepared whileAway(kFriendNotOnlineTalkID, [](BuffPacket&) {
    if (std::exchange(chatRoom.hasGreeted, true))
        return Replies{};
    return Replies{Reply(PID_GUILD_2266).u32(1).text("Panji Hitam").u32(0).text("").u8(0), says(TALK[3]),
                   says(TALK[0])};
});

// --- By themselves

const Happening playTime([]() -> Replies {
    constexpr int64_t HOUR = 3600;
    const int64_t hours = (engine::clock::deviceSeconds() - chatRoom.entered) / HOUR;
    if (chatRoom.entered == 0 || std::exchange(chatRoom.hoursTold, hours) >= hours)
        return {};
    return Reply(KantiAddictionID).u8(1).u8(0).u32(hours * HOUR);
});

const Happening answers([] {
    if (chatRoom.soon.empty())
        return Replies{};
    const auto next = std::move(chatRoom.soon.front());
    chatRoom.soon.pop_front();
    return next();
});

// Slowly enough to be read; now and then the server has news, and once a friend writes.
const Happening talk([]() -> Replies {
    constexpr size_t PAUSE = 15, NEWS = 3, FRIEND = 5, BEST = 10;
    static size_t moments = 0;
    if (++moments % PAUSE != 0)
        return {};
    const size_t turn = moments / PAUSE, place = turn / NEWS % BEST;
    if (turn == FRIEND && !friends.empty())
        whisper(friends.front(), "Hai! Jom ke sarang naga malam ini?");
    if (turn % NEWS == 0 && place + 1 < arena.ownRank())
        return Reply(kArenaRanking).text(arena.ladder[place].name).text(arena.ladder[place + 1].name).u16(place + 1);
    return says(TALK[turn % TALK.size()]);
});

} // namespace

void whisper(int64_t citizen, const std::string& text) {
    chatRoom.soon.push_back([citizen, text] {
        const auto one = findCitizen(citizen);
        if (!one)
            return Replies{};
        const int64_t now = engine::clock::deviceSeconds();
        chatRoom.conversations[citizen].push_back({false, text, now});
        return Replies(Reply(kFriendTalkToID).u64(7, citizen).text(one->party.name).text(text).u32(now));
    });
}

static const EachLogin afresh([](const PlayerData&) { chatRoom = {.entered = engine::clock::deviceSeconds()}; });

} // namespace localserver
