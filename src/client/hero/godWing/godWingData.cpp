#include "client/hero/godWing/godWingData.h"

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/net/request.h"
#include "base/net/sendOnce.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/growthTables.h"
#include "client/hero/godWing/godWingLayer.h"
#include "client/hero/godWing/packetIds.h"
#include "client/items/model/packData.h"

using namespace NetPacketID;

namespace godWingData {

namespace {

constexpr int64_t ANYTHING = 10; // what requests without a choice carry

std::optional<WingState> wing;
const ForgetsPlayer forgets([] { wing.reset(); });

template <typename Row>
const Row& rowOf(const ById<Row>& table, int64_t id) {
    static const Row none;
    const Row* row = recordOf(table, id);
    return row ? *row : none;
}
const commonData::WingStage& levelRow(int64_t level) { return rowOf(commonData::getWingLevelCsvData(), level); }
const commonData::WingStar& starRow(int64_t id) { return rowOf(commonData::getWingStarCsvData(), id); }
int64_t starRowId(int64_t level, int64_t stars) { return level * 10 + stars; }

Property propertyOf(const commonData::WingGains& gains) {
    bool magic = isMage();
    return {gains.AddHp, magic ? gains.AddMagicAttack : gains.AddPhysicalAttack,
            magic ? gains.AddMagicDefense : gains.AddPhysicalDefense, gains.AddKillAttack, gains.AddKillDefense};
}

template <typename Combine>
Property combined(const Property& left, const Property& right, Combine combine) {
    Property result;
    std::transform(left.begin(), left.end(), right.begin(), result.begin(), combine);
    return result;
}

bool isRefused(BuffPacket& packet) { // and says why
    int64_t result = packet.ReadUInt8();
    if (result == 0)
        return false;
    showMessage(result <= 11    ? text("godWing", 30 + result)
                : result == 12  ? text("godWing41")
                : result == 13  ? text("godWing42")
                : result == 100 ? text("godWing49")
                                : text("GM_AddPlayerGmOpLogFail"));
    return true;
}

// Level, stars and experience. The screen has a page for each level and a place for each of its stars.
void readGrowth(BuffPacket& packet, WingState& into) {
    int64_t level = packet.ReadUInt16(), stars = packet.ReadUInt16(), exp = packet.ReadUInt32();
    into.u2WingLvl = std::clamp<int64_t>(level, 1, TOP_LEVEL);
    into.u2StarNumber = std::min(stars, getStarCountByLev(into.u2WingLvl));
    into.u4StarExp = exp;
}

} // namespace

// --- What it is

const WingState* getGodWingData() { return wing ? &*wing : nullptr; }

int64_t fragmentsInBag() {
    auto counts = packData::getPackTempleToCount();
    auto fragments = counts.find(FRAGMENT);
    return fragments == counts.end() ? 0 : fragments->second;
}

int64_t getStarCountByLev(int64_t level) {
    constexpr int64_t MOST = 5;
    return level >= TOP_LEVEL ? 0 : std::min(level, MOST);
}

std::string getWingNameByLev(int64_t level) { return levelRow(level).WindName; }

int64_t getStarExpMax() {
    return wing && wing->status ? starRow(starRowId(wing->u2WingLvl, wing->u2StarNumber)).LvlExp : 0;
}

bool isMage() {
    constexpr int64_t MAGE = 2;
    const auto* role = commonData::getRoleInfo(playerInfo::getPlayerTempID());
    return role && role->zhiYeID == MAGE;
}

Property computeWingProperty() {
    if (!wing || !wing->status)
        return {};
    return combined(propertyOf(levelRow(wing->u2WingLvl)),
                    propertyOf(starRow(starRowId(wing->u2WingLvl, wing->u2StarNumber))), std::plus<>());
}

std::optional<Property> addProperty(int64_t from, int64_t to, bool levels) {
    if (from == 0 || from >= to)
        return std::nullopt;
    return levels ? combined(propertyOf(levelRow(to)), propertyOf(levelRow(from)), std::minus<>())
                  : combined(propertyOf(starRow(to)), propertyOf(starRow(from)), std::minus<>());
}

// --- Requests

void wingBeginRequest() {
    askServer(
        kGodWingBeginID, [] { sendRequest(kGodWingBeginID, u8(ANYTHING)); }, wingBeginReceive);
}
void wingActivateRequest() {
    sendOnce(kGodWingActivateID, [] { sendRequest(kGodWingActivateID, u8(ANYTHING)); });
}
void wingStrengthenRequest(Strengthening kind) {
    if (kind == Strengthening::Advanced && wasJustAnswered(kGodWingStrengthenID)) // it takes dragon coins
        return;
    sendOnce(kGodWingStrengthenID, [kind] { sendRequest(kGodWingStrengthenID, u8(static_cast<int64_t>(kind))); });
}
void wingLevelUpRequest() {
    sendOnce(kGodWingLevelUpID, [] { sendRequest(kGodWingLevelUpID, u8(ANYTHING)); });
}
void wingBuyFragmentRequest(int64_t count) { sendRequest(kGodWingBuyFragmentID, u16(count)); }
void wingUpdateRequest(int64_t wingId) {
    if (wingId != 0)
        sendRequest(kGodWingUpdateID, u16(wingId));
}
void wingUpdateImageRequest(int64_t playerId, int64_t level) {
    sendRequest(kGodWingUpdateImageID, u64(playerId), u16(level));
}

// --- Answers

void wingBeginReceive(BuffPacket& packet) {
    if (isRefused(packet))
        return;
    WingState told{.status = packet.ReadUInt8() == 1};
    readGrowth(packet, told);
    wing = told;
    godWingLayer::pushScene();
}

void wingActivateReceive(BuffPacket& packet) {
    if (isRefused(packet) || !wing)
        return;
    wing->status = true;
    playerInfo::setgodWingID(wing->u2WingLvl);
    godWingLayer::reflushRightTopView();
    godWingLayer::reCreateRightBelowView();
}

void wingStrengthenReceive(BuffPacket& packet) {
    if (isRefused(packet) || !wing)
        return;
    int64_t before = wing->u2StarNumber;
    readGrowth(packet, *wing);
    godWingLayer::reflushRightTopView();
    godWingLayer::reflushRightBelowView();
    godWingLayer::createPropertyAdd(starRowId(wing->u2WingLvl, before), starRowId(wing->u2WingLvl, wing->u2StarNumber),
                                    false);
    for (int64_t star = before; star < wing->u2StarNumber; ++star)
        godWingLayer::showStar(star);
}

void wingLevelUpReceive(BuffPacket& packet) {
    if (isRefused(packet) || !wing)
        return;
    int64_t before = wing->u2WingLvl;
    readGrowth(packet, *wing);
    playerInfo::setgodWingID(wing->u2WingLvl);
    godWingLayer::createPropertyAdd(before, wing->u2WingLvl, true);
    godWingLayer::reflushRightTopView();
    godWingLayer::reCreateRightBelowView();
    godWingLayer::updateList();
}

void wingBuyFragmentReceive(BuffPacket& packet) { isRefused(packet); } // they come into the bag

void wingUpdateReceive(BuffPacket& packet) {
    if (packet.ReadUInt8() == 0 && wing) // no tap of the player's has asked
        readGrowth(packet, *wing);
}

} // namespace godWingData
