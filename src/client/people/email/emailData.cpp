#include "client/people/email/emailData.h"

#include "base/UiFrame/LMail.h"
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "base/kit/readList.h"
#include "client/journeys/fightDemo/FightDemoPlayer.h"
#include "client/journeys/groupsCopy/GroupsCopyScene.h"
#include "client/journeys/instance/InstanceScene.h"
#include "client/people/email/emailScene.h"

#include "engine/scene.h"

#include <algorithm>
#include <optional>

namespace emailData {

namespace {

std::optional<EmailSummary> summary;
bool unannounced = false;
int64_t envelope = 0; // that leads to the mailbox
const ForgetsPlayer forgets([] {
    summary.reset();
    unannounced = false;
});

bool isFighting() {
    const auto* scene = engine::runningScene();
    return FightDemoPlayer::getState() != 0 || InstanceScene::getInstanceState() ||
           GroupsCopyScene::getisIngroupsCopy() || (scene && scene->tag() == GEnum::EScene::eFight);
}

const Hears mailbox(playerInfo::events(), Event::Event_MailOpens, [] { withdrawMail(envelope); });
const Hears story(playerInfo::events(), Event::Event_StoryTold, announceMail); // the introduction is over

} // namespace

void receiveEmailSummary(BuffPacket& packet) {
    EmailSummary now;
    now.count = packet.ReadUInt32();
    now.unReadCount = packet.ReadUInt32();
    if (now == summary)
        return;
    // What was there before the login is no news.
    unannounced |= summary && now.unReadCount > summary->unReadCount;
    summary = now;
    if (now.unReadCount == 0) { // he has read it already, or thrown it away
        unannounced = false;
        withdrawMail(envelope);
    }
    announceMail();
    emailScene::updatePageLabel();
    entryChanged(MAIL_REMINDER);
}

void announceMail() {
    later(0, [] { // the scene that he comes back from is still there
        if (!unannounced || isFighting())
            return;
        unannounced = false;
        withdrawMail(envelope);
        envelope = showMail({.call = emailScene::requestScene});
    });
}

EmailSummary getSummaryData() { return summary.value_or(EmailSummary{}); }

namespace {

std::string readTitle(BuffPacket& packet) { // always of one line
    std::string title = packet.ReadString();
    std::ranges::replace(title, '\n', ' ');
    return title;
}

} // namespace

std::vector<EmailHeader> receiveEmailList(BuffPacket& packet) {
    std::vector<EmailHeader> headers;
    packet.ReadUInt32(); // the first and the last position that it answers for
    packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt32(); left > 0; --left) {
        EmailHeader header;
        header.id = packet.ReadUInt32();
        header.sendTime = packet.ReadUInt32();
        header.title = readTitle(packet);
        header.isRead = packet.ReadUInt8();
        headers.push_back(std::move(header));
    }
    return headers;
}

namespace {

Enclosure readEnclosure(BuffPacket& packet) {
    Enclosure one;
    one.enclosureId = packet.ReadUInt8();
    one.type = packet.ReadUInt8();
    one.goodId = packet.ReadUInt32();
    one.goodCount = packet.ReadUInt32();
    if (one.type == EnclosureType::Item)
        one.refiningLevel = packet.ReadUInt16();
    if (one.type == EnclosureType::Crystal)
        for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
            besetData::CrystalProperty property{.pos = packet.ReadUInt8()};
            property.propertyId = packet.ReadUInt8();
            property.value = packet.ReadUInt32();
            one.propertyTab[property.pos] = property;
        }
    if (one.type == EnclosureType::Horoscope)
        one.exp = packet.ReadUInt32();
    return one;
}

} // namespace

Email receiveReadEmail(BuffPacket& packet) {
    Email mail;
    mail.id = packet.ReadUInt32();
    packet.ReadUInt8(); // the result: what has come counts
    mail.title = readTitle(packet);
    mail.sendTime = packet.ReadUInt32();
    mail.content = packet.ReadString();
    mail.infoTab = readList(packet, readEnclosure);
    return mail;
}

} // namespace emailData
