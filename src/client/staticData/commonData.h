// The game's static tables: the records, and a getter for everything that a feature asks them.
#pragma once

#include "client/staticData/challengeTables.h"
#include "client/staticData/characterTables.h"
#include "client/staticData/configTables.h"
#include "client/staticData/economyTables.h"
#include "client/staticData/growthTables.h"
#include "client/staticData/itemTables.h"
