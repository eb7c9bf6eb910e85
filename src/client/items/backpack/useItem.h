// Using an item of the bag: what its tip's button and two taps on it do.
//
// A feature that an item opens says so in a line, and items know nothing of it:
//     const OpenedBy ticket(6376, requestDataSweepstake);
// So does one that makes something of a kind of items:
//     const UsesKind eggs(packData::EGoodType::PetEgg, PetHandler::SendPetEggUse);
#pragma once

#include "client/items/backpack/rolePackLayer.h"
#include "client/items/model/packData.h"

struct OpenedBy {
    OpenedBy(int64_t templateId, void (*open)()); // in place of the bag
};

struct UsesKind {
    UsesKind(int64_t goodType, void (*use)(int64_t itemId));
};

void useItem(int64_t itemId, rolePackLayer::AskedBy by = rolePackLayer::AskedBy::Tip);
