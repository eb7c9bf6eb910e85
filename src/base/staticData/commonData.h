// The game's static tables: the records, and a getter for everything that a feature asks them.
#pragma once

#include "base/staticData/challengeTables.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/configTables.h"
#include "base/staticData/economyTables.h"
#include "base/staticData/growthTables.h"
#include "base/staticData/itemTables.h"
