#include "client/start/version/parseCSVFileData.h"

#include "base/common/GlobalConfig.h"
#include "base/staticData/Table.h"
#include "base/staticData/economyTables.h"
#include "client/shipped.h"
#include "engine/files.h"

#include <gtest/gtest.h>

struct Store {
    const char* code;
    bool hasRjPrices, hasZhPrices;
};
void PrintTo(const Store& store, std::ostream* out) { *out << store.code; }
class StorePrices : public testing::TestWithParam<Store> {};

TEST_P(StorePrices, OnlyStoresThatSellByATableReadIt) {
    engine::files::setResourceFolders(shippedFolders());
    STORE = GetParam().code;
    parseCSVFileData::readTables();
    EXPECT_EQ(commonData::getRJRechargeInfo() != nullptr, GetParam().hasRjPrices);
    EXPECT_EQ(commonData::getQNRechargeInfo() != nullptr, GetParam().hasZhPrices);
    EXPECT_EQ(commonData::getLUPRechargeInfo(), commonData::getQNRechargeInfo());

    auto loaded = std::count_if(tables::AnyTable::described().begin(), tables::AnyTable::described().end(),
                                [](const tables::AnyTable* table) { return table->isLoaded(); });
    EXPECT_EQ(loaded, 34 + GetParam().hasRjPrices + GetParam().hasZhPrices); // one file tells of two kinds of records
}

INSTANTIATE_TEST_SUITE_P(Stores, StorePrices,
                         testing::Values(Store{"DOV", false, false}, Store{"RJ", true, false},
                                         Store{"LUP", false, true}, Store{"NO", true, true}),
                         [](const auto& store) { return store.param.code; });
