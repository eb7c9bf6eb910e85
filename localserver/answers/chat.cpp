// What others say in the world chat.
#include "base/net/NetPacketID.h"
#include "localserver/answers.h"

#include <array>

namespace localserver {

using namespace NetPacketID;

namespace {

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
                                    {201, "Seri Ayu", 0, "Haiwan baharu saya comel sekali"}}};

Reply says(const Said& said) {
    constexpr int64_t WORLD = 0;
    return Reply(kTalkID).u8(WORLD).text(said.name).u64(7, said.player).u8(said.sex).text(said.text);
}

} // namespace

// Who comes into the city hears the last that was said, and how long he has been playing.
static const Prepared whileAway(kFriendNotOnlineTalkID, [](BuffPacket&) {
    return Replies{Reply(PID_GUILD_2266).u32(1).text("Panji Hitam").u32(0).text("").u8(0), says(TALK[0]),
                   Reply(KantiAddictionID).u8(1).u8(0).u32(3720)};
});

// Slowly enough to be read; now and then the server has news.
static const Happening talk([]() -> Replies {
    constexpr size_t PAUSE = 4, NEWS = 3;
    static size_t moments = 0;
    if (++moments % PAUSE != 0)
        return {};
    size_t turn = moments / PAUSE;
    if (turn % (2 * NEWS) == 0)
        return Reply(kEscortQueenSuccessNoticeID).u8(2).text("Lela").text("Dewi");
    if (turn % NEWS == 0)
        return Reply(kArenaRanking).text("Awang").text("Tok Guru").u16(3);
    return says(TALK[turn % TALK.size()]);
});

} // namespace localserver
