#include "client/guilds/worldSacrifice/worldSacrificeScene.h"

#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/timeAgo.h"
#include "base/staticData/growthTables.h"
#include "client/guilds/worldSacrifice/ShrineDlg.h"
#include "client/guilds/worldSacrifice/packetIds.h"
#include "client/people/playerView/playerLink.h"

namespace worldSacrificeScene {

namespace {

void writeOffered(Node& row, Size size, const Shrine::Offered& by) {
    constexpr float AGE_Y = 46, WORDS_Y = 18, GAP = 8;
    constexpr Color3 NAME{255, 242, 0};
    putLine(row, timeAgo(by.age, text("Arena_RightNow")), {0, AGE_Y}, size.width, FONT_SMM_SIZE, ccLGRAY, {0, 0.5F});
    auto name = playerLink(by.playerId, by.name, ccf(FONT_NAME, FONT_SMM_SIZE, NAME, {}, true), popScene, true);
    name->setScale(std::min(1.0F, size.width / 2 / std::max(1.0F, name->width())));
    row.put(name, {0, WORDS_Y}, {.anchor = {{0, 0.5F}}});
    const float after = name->width() * name->scale() + GAP;
    putLine(row, text("World_Shrine_", by.offering + "Log"), {after, WORDS_Y}, size.width - after, FONT_SMM_SIZE,
            ccWHITE, {0, 0.5F});
}

// The server counts levels from 0 on, and so does the table.
const commonData::ShrineLevel* recordOf(int64_t level) { return commonData::getWorldSacrificeInfo(level - 1); }

int64_t expOf(int64_t level) {
    const auto* record = recordOf(level);
    return record ? record->exp : 0;
}

std::string blessing(int64_t level) {
    const auto* record = recordOf(level);
    return record ? format(text("Myclan_shrine_figureToolTipExp"), record->addExpExtra) : "";
}

const std::string& words(const std::string& name) { return text("World_Shrine_", name); }

const Shrine SHRINE{.title = "ui/worldSacrifice/title.png",
                    .infoId = NetPacketID::PID_SACRIFICE_2232,
                    .offeringId = NetPacketID::PID_SACRIFICE_2233,
                    .words = words,
                    .gains = {{{"120", "10", "5"}, {"240", "100", "50"}, {"720", "1000", "500"}}},
                    .levelOf = [](int64_t told) { return told + 1; },
                    .expOf = expOf,
                    .blessing = blessing,
                    .writeOffered = writeOffered};

class WorldShrineDlg : public ShrineDlg {
  public:
    explicit WorldShrineDlg(bool returnToGuild)
        : ShrineDlg(SHRINE, statue(), returnToGuild) {}

  private:
    static Ref<Node> statue() {
        auto statue = engine::Sprite::create("ui/worldSacrifice/figureStone.png");
        statue->setScale(0.36F);
        return statue;
    }
};

Weak<WorldShrineDlg> dialog;

} // namespace

void pushScene() { openActivity(dialog, false); }

void popScene() {
    if (dialog)
        dialog->close();
}

} // namespace worldSacrificeScene
