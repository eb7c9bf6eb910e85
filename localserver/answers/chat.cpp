// What others say in the world chat.
#include "client/net/NetPacketID.h"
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
constexpr std::array<Said, 6> TALK{{{201, "Seri Ayu", 0, "Selamat petang semua! Siapa mahu ke arena?"},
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
    return Replies{says(TALK[0]), says(TALK[1]), Reply(KantiAddictionID).u8(1).u8(0).u32(3720)};
});

static const Happening talk([] {
    static size_t next = 2;
    return Replies(says(TALK[next++ % TALK.size()]));
});

} // namespace localserver
