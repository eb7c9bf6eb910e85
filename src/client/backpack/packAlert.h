// Item tips and text bubbles.
#pragma once

#include "client/backpack/gameItem.h"
#include "client/backpack/packData_tips.h"

#include <string>

using engine::Node;

struct BattleValues;

namespace packAlert {

void alertClose();
void simpleAlert(const std::string& text, Node& parent, float x, float y);
void btnAlertFun(const packData::GoodTipData& tip, Node& parent, Vec2 point);
void btnAlertFun2(const packData::GoodTipData& tip, Node& parent, Vec2 point);
void alertSkill(const std::string& text, Node& at);
Vec2 getWordPos(const gameItem& cell);

void alertCharacterAttributeInfo(const BattleValues& hero); // a sheet with all of them

} // namespace packAlert
