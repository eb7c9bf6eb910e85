// Which moves the formation allows.
#include "client/battle/embattle/formation.h"

#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/lib/format.h"
#include "client/shipped.h"
#include "engine/files.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

constexpr int64_t LEAD = 1502, SNOW = 1547, EMBER = 1548;
constexpr size_t BENCH_CELL = 0, EMPTY_BENCH = 7;
// Cells of the field by their positions, and the substitute's.
constexpr size_t P0 = 8, P3 = 9, P6 = 10, P1 = 11, P4 = 12, P7 = 13, P5 = 15, SUBSTITUTE = 17;

struct Case {
    const char* what;
    std::vector<LineupEntry> lineup;
    std::vector<int64_t> bench;
    size_t from, to;
    std::string refusal; // the text's key, "-" for a silent one, "" for none
    int64_t vip = 7, level = 99;
    int64_t number = 0; // in the text
};

const Case CASES[] = {
    {"the lead stays in", {{4, LEAD}}, {1511}, P4, BENCH_CELL, "Formation_ZhuJueBuNengXiaZhen"},
    {"a partner for the lead", {{4, LEAD}}, {1511}, BENCH_CELL, P4, "Formation_ZhuJueBuNengXiaZhen"},
    {"the lead moves on the field", {{4, LEAD}, {5, 1511}}, {}, P4, P5, ""},
    {"the lead is no substitute", {{4, LEAD}}, {}, P4, SUBSTITUTE, "Formation_ZhuJueBuNengTibu"},
    {"nor by exchange", {{4, LEAD}, {9, 1511}}, {}, SUBSTITUTE, P4, "Formation_ZhuJueBuNengTibu"},
    {"a lead who is out stays out", {}, {LEAD}, BENCH_CELL, P4, "Formation_ZhuJueBuNengXiaZhen"},
    {"a locked cell", {{4, LEAD}}, {1511}, BENCH_CELL, P6, "-", 7, 10},
    {"a level equal to the cell's", {{4, LEAD}}, {1511}, BENCH_CELL, P0, "", 7, 10},
    {"a fifth", {{4, LEAD}, {0, 1511}, {3, 1512}, {6, 1513}}, {1514}, BENCH_CELL, P1, ""},
    {"a sixth",
     {{4, LEAD}, {0, 1511}, {3, 1512}, {6, 1513}, {1, 1514}},
     {1515},
     BENCH_CELL,
     P7,
     "Formation_ShangZhenBuCao5Ren"},
    {"a sixth beside a substitute",
     {{4, LEAD}, {0, 1511}, {3, 1512}, {6, 1513}, {1, 1514}, {9, 1516}},
     {1515},
     BENCH_CELL,
     P7,
     "Formation_ShangZhenBuCao5Ren"},
    {"a sixth in exchange", {{4, LEAD}, {0, 1511}, {3, 1512}, {6, 1513}, {1, 1514}}, {1515}, BENCH_CELL, P3, ""},
    {"the substitute as a sixth",
     {{4, LEAD}, {0, 1511}, {3, 1512}, {6, 1513}, {1, 1514}, {9, 1516}},
     {},
     SUBSTITUTE,
     P7,
     "Formation_ShangZhenBuCao5Ren"},
    {"the substitute as a fifth", {{4, LEAD}, {0, 1511}, {3, 1512}, {6, 1513}, {9, 1516}}, {}, SUBSTITUTE, P7, ""},
    {"VIP 4 fights", {{4, LEAD}}, {SNOW}, BENCH_CELL, P0, "", 4},
    {"VIP 3 does not", {{4, LEAD}}, {SNOW}, BENCH_CELL, P0, "Embattle_Vip_Tip", 3, 99, 4},
    {"off the field", {{4, LEAD}, {0, SNOW}}, {}, P0, EMPTY_BENCH, "Embattle_Vip_Tip", 3, 99, 4},
    {"off the field for another", {{4, LEAD}, {0, SNOW}}, {1511}, P0, BENCH_CELL, "Embattle_Vip_Tip", 3, 99, 7},
    {"VIP 6 is not 7", {{4, LEAD}}, {EMBER}, BENCH_CELL, P0, "Embattle_Vip_Tip", 6, 99, 7},
    {"on the bench nobody asks", {{4, LEAD}}, {EMBER}, BENCH_CELL, EMPTY_BENCH, "", 0},
};

TEST(Formation, KnowsWhatSpeaksAgainstAMove) {
    engine::files::setResourceFolders(shippedFolders());
    for (const Case& c : CASES) {
        SCOPED_TRACE(c.what);
        playerInfo::Partners team{{LEAD, {.templeId = LEAD, .isMain = true, .isInGroup = true}}};
        for (int64_t id : c.bench)
            team[id] = {.templeId = id, .isMain = id == LEAD, .isInGroup = true};
        playerInfo::setMainCharacter(team);
        playerInfo::setEmbattle(c.lineup);
        playerInfo::setExpLevel(c.level);
        playerInfo::setVipInfo({.vipLevel = c.vip});

        auto refusal = Formation().refusal(c.from, c.to);
        if (c.refusal.empty())
            EXPECT_FALSE(refusal) << *refusal;
        else
            EXPECT_EQ(refusal, c.refusal == "-" ? "" : format(text(c.refusal), c.number));
    }
}

} // namespace
