// What the one player starts with.
#include "base/staticData/characterTables.h"
#include "localserver/answers/player.h"

#include <span>

namespace localserver {

Household startingHousehold(int64_t role, const std::string& nick, int64_t level) {
    struct Stack {
        int64_t templeId, count;
    };
    // Something of every kind, more than a page of it.
    constexpr Stack BAG[] = {{6150, 2},  {6151, 3}, {6180, 5},  {6201, 1}, {6335, 12}, {6336, 4}, {5021, 1},
                             {4100, 5},  {4103, 3}, {4401, 1},  {4118, 1}, {4201, 9},  {4202, 4}, {4205, 8},
                             {4206, 3},  {4250, 1}, {2000, 30}, {4371, 3}, {6281, 2},  {6285, 2}, {6301, 1},
                             {6311, 35}, {6520, 4}, {6203, 2},  {6385, 5}, {6401, 15}, {6611, 6}, {5009, 1},
                             {5010, 1},  {5002, 1}, {4260, 20}, {6376, 3}};
    constexpr Stack WAREHOUSE[] = {{4204, 2}, {5022, 1}, {4405, 1}, {6522, 3}};

    // On a page of their own, and with those above more than a page in the forge.
    constexpr int64_t GEM_PAGE = 40;
    constexpr Stack GEMS[] = {{6521, 9}, {6530, 12}, {6531, 2}, {6540, 3}, {6550, 6},
                              {6560, 4}, {6563, 1},  {6571, 5}, {6580, 2}, {6584, 1}};

    Household start;
    const bool isNew = level == 1;
    auto fill = [&](Slots& slots, int64_t pos, std::span<const Stack> stacks) {
        for (const Stack& stack : stacks)
            slots[pos++] = start.newItem(stack.templeId, stack.count);
    };
    if (!isNew) {
        fill(start.bag, 0, BAG);
        fill(start.warehouse, 0, WAREHOUSE);
    }

    auto wear = [&](Hero& hero, int64_t category, int64_t templeId) {
        hero.worn[category] = start.newItem(templeId);
        hero.worn[category].refiningLevel = isNew ? 0 : 2;
    };
    constexpr int64_t ADVANCED = 70; // partners advance from here on
    auto join = [&](int64_t id, int64_t heroLevel) -> Hero& {
        Hero& hero = start.heroes[id] = newHero(id, heroLevel);
        hero.exp = isNew ? 0 : 3200;
        if (!isNew)
            train(hero, {24, 18, 15});
        return hero;
    };
    Hero& main = join(role, level);
    main.name = nick;
    main.isMain = true;
    main.advancedLevel = level < ADVANCED ? 0 : 1;
    start.lineup = {{4, role}};
    wear(main, 12, commonData::getRoleInfo(role)->wuqi);
    if (isNew) { // he finds his companions in the tavern, and the rest on his way
        wear(main, 14, 5007);
        return start;
    }

    wear(main, 13, 5006);
    wear(main, 14, 5007);
    wear(main, 15, 5008);
    main.eaten = {{4100, 1}};
    Hero& companion = join(COMPANION, std::max<int64_t>(15, level - 3));
    wear(companion, 12, 5002);
    wear(companion, 14, 5007);
    start.lineup[5] = COMPANION;
    join(1511, 9).isInTeam = false;
    fill(start.bag, GEM_PAGE, GEMS);
    main.worn[12].sockets = {{2, 6541}, {1, 0}, {0, 0}};
    return start;
}

Reply bag(int64_t slots) { return itemList(1, household.bag, slots); }

Reply wornEquipment(int64_t refiningLevel) {
    for (auto& [id, hero] : household.heroes)
        for (auto& [category, piece] : hero.worn)
            piece.refiningLevel = refiningLevel;
    return wornList();
}

} // namespace localserver
