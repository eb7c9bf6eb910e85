// What the one player has in his bag and his heroes wear.
#include "base/net/NetPacketID.h"
#include "localserver/answers/player.h"

namespace localserver {

using namespace NetPacketID;

Reply bag(int64_t slots) {
    struct Stack {
        int64_t item, count;
    };
    constexpr Stack STACKS[] = {{6150, 2}, {6151, 3}, {6180, 5}, {6201, 1}, {6335, 12}, {6336, 4}, {5021, 1}};
    Reply list(kItemsListID);
    list.u8(1).u16(slots).u16(std::size(STACKS));
    int64_t place = 0;
    for (const Stack& stack : STACKS) {
        list.u32(9000 + place).u32(stack.item).u16(place).u16(stack.count);
        list.u16(0).i8(0).u8(0).u8(0).u16(0); // nothing done to it yet
        ++place;
    }
    return list;
}

Reply wornEquipment(int64_t hero, int64_t refiningLevel) {
    constexpr int64_t PIECES[] = {5001, 5006, 5007, 5008};
    Reply list(kRoleEquipmentListID);
    list.u16(1).u16(hero).u16(std::size(PIECES));
    for (int64_t piece : PIECES)
        list.u32(8000 + piece).u32(piece).u16(refiningLevel).u8(0).u8(0).u8(0);
    return list;
}

} // namespace localserver
