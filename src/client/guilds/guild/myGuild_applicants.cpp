// The tab of those who want to join.
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/timeAgo.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"
#include "client/guilds/guild/myGuild.h"

namespace {

constexpr GuildTable::Column COLUMNS[] = {{"MyClan_shList", 0.115F, 0.21F},
                                          {"MyClan_level", 0.265F, 0.09F},
                                          {"MyClan_arenaRank", 0.36F, 0.09F},
                                          {"MyClan_shTime", 0.52F, 0.21F}};

Ref<LButton> createAnswer(const std::string& caption, int64_t applicant, bool isAccepted) {
    auto button = LButton::create("ui/common/smallBtn_upSkin.png",
                                  {.down = "ui/common/smallBtn_downSkin.png", .caption = caption});
    button->setTapHandler([applicant, isAccepted](LButton& button) {
        constexpr double SILENCE = 30;
        button.setEnabled(false); // the new list brings another one
        button.delay(SILENCE, [&button] { button.setEnabled(true); });
        GuildDataRequestHandler::handleApply(applicant, isAccepted);
        GuildDataRequestHandler::requestApplicants();
    });
    return button;
}

} // namespace

void myGuildDlg::createCheck(const std::vector<GuildApplicant>& applicants) {
    constexpr float ANSWERS = 0.635F, GAP = 6;
    const int page = applicants_ ? applicants_->pages().page() : 1;
    tabs_->page(APPLICANTS).removeAllChildren();
    auto table = engine::make<GuildTable>(PAGE, COLUMNS);
    table->showRows(applicants.size(), [&](size_t i, Size size) {
        const GuildApplicant& one = applicants[i];
        auto row = engine::NineSlice::create("ui/common/sudoku7.png", {10, 10, 100, 23}, size);
        table->write(*row, 0, one.name);
        table->write(*row, 1, std::to_string(one.lv));
        table->write(*row, 2, arenaRankText(one.arenaRank));
        table->write(*row, 3, timeAgo(ServerTime::getServerTime() - one.applyTime, text("Arena_RightNow")));
        float x = size.width * ANSWERS;
        for (bool isAccepted : {true, false}) {
            auto answer = createAnswer(text(isAccepted ? "MyClan_pass" : "MyClan_refuse"), one.id, isAccepted);
            row->put(answer, {x, (size.height - answer->height()) / 2});
            x += answer->width() + GAP;
        }
        return row;
    });
    table->pages().openAt(page);
    tabs_->page(APPLICANTS).addChild(table);
    applicants_ = table;
}
