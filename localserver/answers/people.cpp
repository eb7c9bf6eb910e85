#include "localserver/answers/people.h"

#include "base/net/NetPacketID.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/configTables.h"
#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/horoscopeData.h"
#include "client/people/chat/packetIds.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

std::vector<std::vector<Citizen> (*)()>& lists() {
    static std::vector<std::vector<Citizen> (*)()> all;
    return all;
}

// Who is in several lists comes out of the one that knows most of him.
template <typename Matches>
std::optional<Citizen> findWhere(Matches matches) {
    std::optional<Citizen> found;
    for (auto list : lists())
        for (Citizen& one : list())
            if (one.id != OWN_PLAYER && matches(one) && (!found || (!found->arenaRank && one.arenaRank)))
                found = std::move(one);
    return found;
}

// --- Their heroes

constexpr int64_t FIRST_MAIN = 1501, LAST_MAIN = 1506;
bool isMain(int64_t templeId) { return templeId >= FIRST_MAIN && templeId <= LAST_MAIN; }

std::vector<int64_t> heroesOf(const Party& party) {
    std::vector<int64_t> heroes = party.fighters;
    heroes.push_back(party.substitute);
    std::erase(heroes, 0);
    return heroes;
}

// The best that his level may wear. The weapon is that of his career.
Slots equipmentOf(int64_t level, int64_t firstWeapon) {
    constexpr int64_t STEPS[] = {1, 10, 20, 40}; // levels
    constexpr int64_t MAKES[] = {0, 20, 30, 40}; // from a piece of iron to the same one of that make
    constexpr int64_t IRON[] = {5006, 5007, 5008, 5009, 5010};
    const int64_t make = std::ranges::upper_bound(STEPS, level) - std::begin(STEPS) - 1;
    Slots worn;
    const auto wear = [&](int64_t iron) {
        const auto* good = commonData::getEquimentInfo(iron + MAKES[make]);
        if (!good)
            return;
        Item& piece = worn[good->categoryId];
        piece = {.templeId = good->goodId, .refiningLevel = level / 4, .enchantingLevel = make == 3 ? 1 : 0};
        if (make > 0)
            piece.crystals = {{1 + iron % 3, level}};
        piece.sockets = {{make > 1 ? 2 : 1, 6520 + make}, {make > 0 ? 1 : 0, 0}, {0, 0}};
    };
    wear(firstWeapon);
    const auto pieces = std::min<int64_t>(std::ssize(IRON), 1 + level / 5);
    std::for_each_n(std::begin(IRON), pieces, wear);
    return worn;
}

Hero heroOf(const Citizen& player, int64_t templeId) {
    constexpr int64_t BEHIND = 3; // levels of a companion
    const auto* role = commonData::getRoleInfo(templeId);
    if (!role)
        return {};
    Hero hero = newHero(templeId);
    hero.isMain = isMain(templeId);
    hero.level = std::max<int64_t>(1, player.party.level - (hero.isMain ? 0 : BEHIND + templeId % 3));
    if (hero.isMain)
        hero.name = player.party.name;
    const int64_t* next = recordOf(commonData::levelExpData(), hero.level);
    hero.maxExp = next ? *next : 0;
    hero.exp = hero.maxExp * (player.id % 9 + 1) / 10;
    for (int64_t* value : {&hero.strength, &hero.skill, &hero.intellect})
        *value += hero.level;
    hero.worn = equipmentOf(hero.level, role->wuqi);
    hero.combatPower = combatPowerOf(player.id, hero.level) - combatPowerOf(hero);
    return hero;
}

// A different one in each slot that his level has opened, as far as it lets him have them.
std::vector<int64_t> horoscopesOf(const Hero& hero) {
    constexpr int64_t FIRST = 2, RANKS = 10, LEVELS_PER_RANK = 6; // templates of a kind, one for each rank
    std::vector<int64_t> horoscopes;
    for (int64_t pos = 0; pos < horoscopeData::HERO_SLOTS; ++pos) {
        const int64_t kind = FIRST + pos * RANKS, over = hero.level - horoscopeData::levelOfSlot(pos);
        const auto* known = commonData::getHoroscopeById(kind);
        if (over >= 0 && known && known->mv2_openLvl > 0 && known->mv2_openLvl <= hero.level)
            horoscopes.push_back(kind + std::min(RANKS - 1, over / LEVELS_PER_RANK));
    }
    return horoscopes;
}

void write(Reply& reply, int64_t templeId, const Hero& hero) {
    constexpr int64_t WITH_GEM = 2;
    reply.u16(templeId).text(hero.name).u32(hero.exp).u32(hero.maxExp).u16(hero.level).u32(lifeOf(hero));
    reply.u16(hero.strength).u16(hero.skill).u16(hero.intellect).u16(0).u8(hero.isMain);
    reply.u32(combatPowerOf(hero));
    reply.u8(std::ssize(hero.worn));
    for (const auto& [slot, piece] : hero.worn) {
        reply.u32(piece.templeId).u16(piece.refiningLevel).u8(piece.enchantingLevel).u8(std::ssize(piece.crystals));
        for (auto [property, value] : piece.crystals)
            reply.u8(property).u32(value);
        reply.u8(std::ssize(piece.sockets));
        for (auto [status, gem] : piece.sockets) {
            reply.u8(status);
            if (status == WITH_GEM)
                reply.u32(gem);
        }
    }
    const auto horoscopes = horoscopesOf(hero);
    reply.u8(std::ssize(horoscopes));
    for (int64_t horoscope : horoscopes)
        reply.u32(horoscope).u32(commonData::getHoroscopeById(horoscope)->mv2_exp);
}

const Prepared look(kLookPlayerInfoID, [](BuffPacket& request) {
    request.ReadUInt32();
    const auto player = findCitizen(request.ReadUInt32());
    if (!player)
        return Replies{};
    constexpr int64_t REPUTATION = 90; // for each level
    constexpr int64_t UNKNOWN = 500;   // places in the arena, from here on
    const auto heroes = heroesOf(player->party);
    Reply reply(kLookPlayerInfoID);
    reply.u64(7, player->id)
        .u32(player->party.level * REPUTATION)
        .u32(player->arenaRank.value_or(UNKNOWN + player->id))
        .text(player->guild);
    reply.u8(std::ssize(heroes));
    for (int64_t templeId : heroes)
        write(reply, templeId, heroOf(*player, templeId));
    return Replies(reply);
});

// --- Friends

int64_t sexOf(const Citizen& player) { return commonData::getRoleInfo(mainRoleOf(player))->sex.value_or(1); }

const Prepared listing(kFriendListID, [](BuffPacket&) { return friendList(); });

// By his name; a player who follows back gives the id too.
const Prepared following(kFriendFocuseToID, [](BuffPacket& request) {
    enum Result : int64_t { Done = 0, NoSuchPlayer = 1, AlreadyAFriend = 2 };
    request.ReadUInt32();
    request.ReadUInt32();
    const std::string name = request.ReadString();
    const auto player = findCitizen(name);
    if (!player)
        return Replies(Reply(kFriendFocuseToID).u8(NoSuchPlayer).u8(0).u64(0).text(name).u16(0));
    const bool isNew = std::ranges::find(friends, player->id) == friends.end();
    if (isNew)
        friends.push_back(player->id);
    Reply answer(kFriendFocuseToID);
    answer.u8(isNew ? Done : AlreadyAFriend).u8(sexOf(*player)).u64(7, player->id).text(name).u16(0);
    return Replies{answer};
});

const Prepared unfollowing(kFriendCancelFocuseID, [](BuffPacket& request) {
    request.ReadUInt32();
    std::erase(friends, request.ReadUInt32());
    return Replies{};
});

} // namespace

Citizens::Citizens(std::vector<Citizen> (*list)()) { lists().push_back(list); }

std::optional<Citizen> findCitizen(int64_t id) {
    return findWhere([id](const Citizen& one) { return one.id == id; });
}
std::optional<Citizen> findCitizen(const std::string& name) {
    return findWhere([&name](const Citizen& one) { return one.party.name == name; });
}

int64_t mainRoleOf(const Citizen& player) {
    const auto heroes = heroesOf(player.party);
    const auto main = std::ranges::find_if(heroes, isMain);
    return main == heroes.end() ? FIRST_MAIN : *main;
}

int64_t combatPowerOf(int64_t id, int64_t level) { return level * 390 + id % 7 * 43; }

Hero heroOf(int64_t playerId, int64_t templeId) {
    if (playerId == OWN_PLAYER)
        return household.heroes.contains(templeId) ? household.heroes.at(templeId) : Hero{};
    const auto player = findCitizen(playerId);
    return player ? heroOf(*player, templeId) : Hero{};
}

bool isOnline(int64_t friendId) { return friendId % 2 == 1; }
std::vector<int64_t> startingFriends(int64_t playerLevel) {
    return playerLevel == 1 ? std::vector<int64_t>{} : std::vector<int64_t>{203, 307};
}

Reply friendList() {
    std::vector<Citizen> known;
    for (int64_t id : friends)
        if (auto one = findCitizen(id))
            known.push_back(std::move(*one));
    Reply reply(kFriendListID);
    reply.u8(std::ssize(known));
    for (const Citizen& one : known)
        reply.u8(sexOf(one)).u64(7, one.id).text(one.party.name).u16(0).u8(isOnline(one.id)).u16(mainRoleOf(one));
    return reply;
}

} // namespace localserver
