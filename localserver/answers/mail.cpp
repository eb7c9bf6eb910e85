#include "localserver/answers/mail.h"

#include "client/people/email/packetIds.h"
#include "localserver/answers/player.h"

#include "engine/clock.h"
#include "localserver/answers/crystals.h"
#include "localserver/answers/horoscopes.h"
#include "localserver/answers/rewards.h"

#include <algorithm>
#include <utility>

namespace localserver {

using namespace NetPacketID;
using Mail = Mailbox::Mail;
namespace Type = emailData::EnclosureType;

namespace {

enum Result : int64_t { Done = 1, Failed = 2, NoSuchMail = 3, NothingAttached = 10, SomeLeft = 11 };

auto findMail(int64_t id) { return std::ranges::find(mailbox.mails, id, &Mail::id); }

// --- Reading

const Prepared counting(kEmailSummaryRequstID, [](BuffPacket&) { return mailbox.summary(); });

const Prepared listing(kEmailListID, [](BuffPacket& request) {
    const auto& mails = mailbox.mails;
    const int64_t first = std::min<int64_t>(request.ReadUInt32(), std::ssize(mails));
    const int64_t end = std::clamp<int64_t>(request.ReadUInt32() + 1, first, std::ssize(mails));
    Reply reply(kEmailListID);
    reply.u32(first).u32(end - 1).u32(end - first);
    for (auto mail = mails.begin() + first; mail != mails.begin() + end; ++mail)
        reply.u32(mail->id).u32(mail->sendTime).text(mail->title).u8(!mail->isRead);
    return reply;
});

void write(Reply& reply, const Enclosure& one) {
    reply.u8(one.enclosureId).u8(one.type).u32(one.goodId).u32(one.goodCount);
    if (one.type == Type::Item)
        reply.u16(one.refiningLevel);
    if (one.type == Type::Crystal) {
        reply.u8(std::ssize(one.propertyTab));
        for (const auto& [pos, bar] : one.propertyTab)
            reply.u8(pos).u8(bar.propertyId).u32(bar.value);
    }
    if (one.type == Type::Horoscope)
        reply.u32(one.exp);
}

const Prepared reading(kReadEmailID, [](BuffPacket& request) {
    const auto mail = findMail(request.ReadUInt32());
    if (mail == mailbox.mails.end())
        return Replies{};
    Replies all;
    if (!std::exchange(mail->isRead, true))
        all.push_back(mailbox.summary());
    Reply reply(kReadEmailID);
    reply.u32(mail->id).u8(Done).text(mail->title).u32(mail->sendTime).text(mail->content);
    reply.u8(std::ssize(mail->infoTab));
    for (const Enclosure& one : mail->infoTab)
        write(reply, one);
    all.push_back(reply);
    return all;
});

// --- Deleting

const Prepared deleting(kDeleteEmailID, [](BuffPacket& request) {
    const int64_t id = request.ReadUInt32();
    const bool isGone = std::erase_if(mailbox.mails, [&](const Mail& mail) { return mail.id == id; }) > 0;
    return Replies{mailbox.summary(), Reply(kDeleteEmailID).u32(id).u8(isGone ? Done : NoSuchMail)};
});

const Prepared emptying(kDeleteAllEmailID, [](BuffPacket&) {
    std::erase_if(mailbox.mails, [](const Mail& mail) { return mail.infoTab.empty(); });
    return Replies{mailbox.summary(), Reply(kDeleteAllEmailID).u8(mailbox.mails.empty() ? Done : SomeLeft)};
});

// --- Taking what is attached

bool takeItem(const Enclosure& one) {
    if (one.refiningLevel == 0)
        return household.give(one.goodId, one.goodCount);
    const int64_t slot = household.freeSlot(household.bag);
    if (slot < 0)
        return false;
    Item& item = household.bag[slot] = household.newItem(one.goodId, one.goodCount);
    item.refiningLevel = one.refiningLevel;
    return true;
}

bool takeCrystal(const Enclosure& one) {
    CrystalRecord crystal = newCrystal(one.goodId);
    crystal.propertyTab = one.propertyTab;
    return chest.give(std::move(crystal));
}

bool take(const Enclosure& one) {
    switch (one.type) {
    case Type::Item:
        return takeItem(one);
    case Type::Crystal:
        return takeCrystal(one);
    case Type::Horoscope:
        if (const auto told = giveHoroscope(one.goodId))
            return household.news.push_back(*told), true;
        return false;
    default:
        givePoints(one.goodId, one.goodCount);
        return true;
    }
}

// Whether nothing is left in it.
bool empty(Mail& mail, Replies& all) {
    std::erase_if(mail.infoTab, [&](const Enclosure& one) {
        const bool isTaken = take(one);
        if (isTaken)
            all.push_back(Reply(kDeleteEnclosureID).u32(mail.id).u8(one.enclosureId));
        return isTaken;
    });
    return mail.infoTab.empty();
}

const Prepared taking(kGetAllEnclosureID, [](BuffPacket& request) {
    constexpr int64_t BAG_FULL = 3; // of Error_TIP
    const int64_t id = request.ReadUInt32();
    const auto mail = findMail(id);
    Reply result(kGetAllEnclosureID);
    result.u32(id);
    if (mail == mailbox.mails.end() || mail->infoTab.empty())
        return Replies(result.u8(mail == mailbox.mails.end() ? NoSuchMail : NothingAttached).u8(0).u8(0));
    Replies all;
    empty(*mail, all) ? result.u8(Done) : result.u8(Failed).u8(Type::Item).u8(BAG_FULL);
    all.add(household.tell(result));
    return all;
});

const Prepared takingAll(kEmailOneKeyLingQuID, [](BuffPacket&) {
    Replies all;
    int64_t result = NothingAttached;
    for (Mail& mail : mailbox.mails)
        if (!mail.infoTab.empty() && !empty(mail, all))
            result = Failed;
        else if (!all.empty() && result != Failed)
            result = Done;
    all.add(household.tell(Reply(kEmailOneKeyLingQuID).u8(result)));
    return all;
});

// Who plays for a while hears from the server: after ten minutes, then each hour.
const Happening greeting([]() -> Replies {
    constexpr int64_t FIRST = 300, HOUR = 1800;
    static int64_t moments = 0;
    if (mailbox.mails.empty() || ++moments % HOUR != FIRST)
        return {};
    return deliver({.title = "Terima kasih kerana bermain",
                    .content = "Sudah lama anda berkelana hari ini. Rehatlah sebentar, dan terimalah sedikit bekalan.",
                    .infoTab = {attachedMoney(1, 3000), attachedItem(4100, 2)}});
});

} // namespace

// --- The mailbox

void Mailbox::put(Email mail) {
    mail.id = ++lastId;
    if (mail.sendTime == 0)
        mail.sendTime = engine::clock::deviceSeconds();
    int64_t number = 0;
    for (Enclosure& one : mail.infoTab)
        one.enclosureId = ++number;
    mails.insert(mails.begin(), {std::move(mail)});
}

Reply Mailbox::summary() const {
    return Reply(kEmailSummaryID).u32(std::ssize(mails)).u32(std::ranges::count(mails, false, &Mail::isRead));
}

Reply deliver(Email mail) {
    mailbox.put(std::move(mail));
    return mailbox.summary();
}

void hand(Enclosure one) {
    if (!take(one))
        household.news.push_back(
            deliver({.title = "Beg anda penuh",
                     .content = "Barang ini tidak muat dalam beg anda. Kami menyimpannya di sini untuk anda.",
                     .infoTab = {std::move(one)}}));
}
void hand(int64_t templeId, int64_t count) { hand(attachedItem(templeId, count)); }

Enclosure attachedItem(int64_t templeId, int64_t count, int64_t refiningLevel) {
    return {.type = Type::Item, .goodId = templeId, .goodCount = count, .refiningLevel = refiningLevel};
}
Enclosure attachedMoney(int64_t currency, int64_t amount) {
    return {.type = Type::Currency, .goodId = currency, .goodCount = amount};
}
Enclosure attachedCrystal(int64_t crystalId, int64_t bars) {
    return {.type = Type::Crystal,
            .goodId = crystalId,
            .goodCount = 1,
            .propertyTab = newCrystal(crystalId, bars).propertyTab};
}
Enclosure attachedHoroscope(int64_t templateId) {
    return {.type = Type::Horoscope, .goodId = templateId, .goodCount = 1};
}

static Mailbox startingMailbox(int64_t playerLevel) {
    constexpr int64_t HOUR = 3600;
    const int64_t now = engine::clock::deviceSeconds();
    Mailbox fresh;
    fresh.put({.title = "Selamat datang ke Kota Melaka",
               .sendTime = now - (playerLevel > 1 ? 300 * HOUR : 0),
               .content = "Selamat datang, wira! Gerbang kota terbuka untuk anda. Bercakaplah dengan penduduk: mereka "
                          "tahu di mana pertolongan anda diperlukan.",
               .infoTab = {attachedMoney(1, 500)}});
    if (playerLevel == 1)
        return fresh;
    fresh.put({.title = "Penyelenggaraan pelayan selesai",
               .sendTime = now - 200 * HOUR,
               .content = "Penyelenggaraan minggu ini sudah selesai. Terima kasih kerana menunggu."});
    fresh.put({.title = "Hadiah kedudukan mingguan",
               .sendTime = now - 120 * HOUR,
               .content = "Anda menduduki tempat keempat dalam senarai minggu lepas. Tahniah!",
               .infoTab = {attachedMoney(2, 50), attachedMoney(6, 300)}});
    fresh.put({.title = "Peringatan keselamatan",
               .sendTime = now - 90 * HOUR,
               .content = "Jangan berikan kata laluan anda kepada sesiapa. Kakitangan kami tidak akan memintanya."});
    fresh.put({.title = "Dari bendahara kota",
               .sendTime = now - 50 * HOUR,
               .content = "Kota ini berterima kasih atas jasa anda melawan lanun.",
               .infoTab = {attachedItem(4206, 3), attachedItem(5007, 1, 4), attachedCrystal(7, 2),
                           attachedHoroscope(43), attachedMoney(14, 20)}});
    fresh.put({.title = "Kemas kini: apa yang baharu",
               .sendTime = now - 26 * HOUR,
               .content = "Yang baharu dalam kemas kini ini:\n\n1. Rumah harta kini mempunyai gudang. Apa yang anda "
                          "cabut menunggu di sana sehingga anda mengambilnya.\n\n2. Konvoi boleh dihantar bersama "
                          "permaisuri. Ajak rakan untuk mengawal jalan, kerana perompak juga semakin ramai.\n\n3. "
                          "Permainan kad persatuan dibuka setiap hari. Ketua persatuan menentukan hadiahnya.\n\n4. "
                          "Tawanan boleh dihiburkan atau diusik, dan mereka yang setia membawa lebih pengalaman.\n\n"
                          "5. Beberapa kesilapan kecil dalam peta dunia sudah dibetulkan."});
    fresh.put({.title = "Jemputan ke arena",
               .sendTime = now - 20 * HOUR,
               .content = "Lima lawan menunggu anda di arena hari ini."});
    for (Mail& mail : fresh.mails)
        mail.isRead = true;
    fresh.put({.title = "Pampasan kerana gangguan pelayan semalam",
               .sendTime = now - 5 * HOUR,
               .content = "Kami memohon maaf atas gangguan semalam. Terimalah pampasan ini.",
               .infoTab = {attachedMoney(1, 20000), attachedItem(4260, 5)}});
    return fresh;
}

static const EachLogin afresh([](const PlayerData& player) { mailbox = startingMailbox(player.level); },
                              [] { return mailbox.summary(); });

} // namespace localserver
