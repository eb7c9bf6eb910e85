#include "client/guilds/guild/sacrificeDlg.h"

#include "base/globals.h"
#include "base/kit/timeAgo.h"
#include "base/lib/libAnimation.h"
#include "base/ui/UiHyperLable.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/worldSacrifice/ShrineDlg.h"

namespace sacrificeScene {

namespace {

void writeOffered(Node& row, Size size, const Shrine::Offered& by) {
    const std::string& said = text("MyClan_Shrine_", by.offering + "Log");
    auto words = HyperLable::create(format(said, timeAgo(by.age, text("Arena_RightNow")), plain(by.name)));
    words->setScale(std::min(1.0F, size.width / words->width()));
    row.put(words, {0, size.height}, {.anchor = {{0, 1}}});
}

const Shrine SHRINE{
    .title = "ui/guild/shrineTitle.png",
    .infoId = NetPacketID::PID_SACRIFICE_2230,
    .offeringId = NetPacketID::PID_SACRIFICE_2231,
    .words = [](const std::string& name) -> const std::string& { return text("MyClan_Shrine_", name); },
    .gains = {{{"10", "10", "5"}, {"30", "100", "50"}, {"100", "1000", "500"}}},
    .levelOf = [](int64_t told) { return std::max<int64_t>(1, told); },
    .expOf = expOfLevel,
    .blessing = [](int64_t level) { return format(text("Myclan_shrine_figureToolTipMoney"), level * 10); },
    .writeOffered = writeOffered};

class sacrificeDlg : public ShrineDlg {
  public:
    explicit sacrificeDlg(bool returnToGuild)
        : ShrineDlg(SHRINE, statue(), returnToGuild) {}

  private:
    static Ref<Node> statue() {
        constexpr int64_t STATUE = 1212;
        auto statue = libAnimation::createAvatar(STATUE);
        statue->setScale(1.5F);
        return statue;
    }
};

Weak<sacrificeDlg> dialog;

} // namespace

void pushScene(bool returnToGuild) { openActivity(dialog, returnToGuild); }

void popScene() {
    if (dialog)
        dialog->close();
}

} // namespace sacrificeScene
