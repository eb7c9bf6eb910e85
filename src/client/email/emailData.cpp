/*
 * Keeps the latest mail summary and announces new mail, but not during a fight. A changed summary
 * is stored, announced if its unread count grew, and passed on as a page count and a reminder
 * update.
 */
#include "client/email/emailData.h"

#include "base/UiFrame/LMail.h"
#include "base/common/GEnum.h"
#include "base/kit/forgetPlayer.h"
#include "client/email/emailScene.h"
#include "client/groupsCopy/GroupsCopyScene.h"
#include "client/instance/InstanceScene.h"
#include "client/navigation/LeftRemind.h"

#include "engine/scene.h"

#include <optional>

namespace emailData {

namespace {

constexpr int64_t REMINDER = 8888, MAILS_ON_PAGE = 6;

std::optional<EmailSummary> summary;
bool unannounced = false;
// With no summary left, the next one counts as the first and announces nothing.
const ForgetsPlayer forgets([] {
    summary.reset();
    unannounced = false;
});

bool isFighting() {
    const auto* scene = engine::runningScene();
    return InstanceScene::getInstanceState() || GroupsCopyScene::getisIngroupsCopy() ||
           (scene && scene->tag() == GEnum::EScene::eFight);
}

} // namespace

void receiveEmailSummary(BuffPacket& packet) {
    EmailSummary now;
    now.count = packet.ReadUInt32();
    now.unReadCount = packet.ReadUInt32();
    // An empty optional equals no summary, so the first one gets past this even if both counts are
    // 0.
    if (now == summary)
        return;
    // What was there before the login is no news.
    unannounced |= summary && now.unReadCount > summary->unReadCount;
    summary = now;
    announceMail();
    // Rounds up: 12 mails give 17 / 6 = 2 pages, 13 give 18 / 6 = 3, and none give 0.
    emailScene::setCountPage((now.count + MAILS_ON_PAGE - 1) / MAILS_ON_PAGE);
    LeftRemind::menuUpdate(REMINDER);
}

void announceMail() {
    // During a fight the flag stays set, so a later call can still announce the mail.
    if (unannounced && !isFighting()) {
        unannounced = false;
        showMail({.call = emailScene::requestScene});
    }
}

EmailSummary getSummaryData() { return summary.value_or(EmailSummary{}); }

} // namespace emailData
