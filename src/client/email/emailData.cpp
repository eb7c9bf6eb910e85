#include "client/email/emailData.h"

#include "base/UiFrame/LMail.h"
#include "base/kit/forgetPlayer.h"
#include "client/email/emailScene.h"
#include "client/groupsCopy/GroupsCopyScene.h"
#include "client/instance/InstanceScene.h"
#include "client/navigation/LeftRemind.h"

#include <optional>

namespace emailData {

namespace {

constexpr int64_t REMINDER = 8888, MAILS_ON_PAGE = 6;

std::optional<EmailSummary> summary;
const ForgetsPlayer forgets([] { summary.reset(); });

} // namespace

void receiveEmailSummary(BuffPacket& packet) {
    EmailSummary now;
    now.count = packet.ReadUInt32();
    now.unReadCount = packet.ReadUInt32();
    if (now == summary)
        return;
    // What was there before the login is no news.
    bool isNew = summary && now.unReadCount > summary->unReadCount;
    if (isNew && !InstanceScene::getInstanceState() && !GroupsCopyScene::getisIngroupsCopy())
        showMail({.call = emailScene::requestScene});
    summary = now;
    emailScene::setCountPage((now.count + MAILS_ON_PAGE - 1) / MAILS_ON_PAGE);
    LeftRemind::menuUpdate(REMINDER);
}

EmailSummary getSummaryData() { return summary.value_or(EmailSummary{}); }

} // namespace emailData
