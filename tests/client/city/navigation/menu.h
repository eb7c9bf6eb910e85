// A player in the main city who looks at its menu.
#pragma once

#include "base/net/NetPacketID.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/offers/activity/packetIds.h"
#include "client/offers/eventNew/packetIds.h"
#include "client/offers/openServer/packetIds.h"
#include "client/offers/vip/packetIds.h"
#include "localserver/answers/player.h"
#include "support/city.h"
#include "support/phone.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

class MenuTest : public testing::Test {
  protected:
    MenuTest() { // the day's events would stand among the entries
        for (int64_t list : {NetPacketID::kEventNewListID, NetPacketID::kOpenServerListID})
            player.server.answer(list, [](native::BuffPacket&) { return localserver::Replies{}; });
        player.server.answer(NetPacketID::kPlayerDataID, [](native::BuffPacket& request) {
            return withoutOffers(localserver::preparedAnswers()[NetPacketID::kPlayerDataID](request));
        });
    }

    static localserver::Replies withoutOffers(localserver::Replies login) {
        std::erase_if(login, [](const localserver::Reply& reply) {
            const int64_t id = reply.packet().GetPacketID();
            return id == NetPacketID::Preferentia_AllInfoID || id == NetPacketID::Privilege_AllInfoID ||
                   id == NetPacketID::kFirstGiftPackageID || id == NetPacketID::KagainGiftBagID;
        });
        return login;
    }

    native::phone::ScriptedShell* phone = takePhone();
    Player player;

    // Logs in as somebody with these features, beside those that everybody has.
    static constexpr int64_t UNGUIDED = 2022; // a quest that doesn't show him its hand
    void enterWith(std::vector<int64_t> functions, int64_t quest = UNGUIDED) {
        player.server.answer(NetPacketID::kPlayerDataID, [functions, quest](native::BuffPacket&) {
            auto all = withoutOffers(localserver::loginData({.mainQuest = quest}));
            for (auto& reply : all)
                if (reply.packet().GetPacketID() == NetPacketID::kOpenedSysListID) {
                    reply = localserver::Reply(NetPacketID::kOpenedSysListID);
                    reply.u8(static_cast<int64_t>(functions.size()));
                    for (int64_t id : functions)
                        reply.u8(id).u8(0);
                }
            return all;
        });
        enterCity(player);
        player.until([] { return MenuBottom::getMenuItemByID(FOLD_ENTRY_ID) != nullptr; });
    }

    void openBar() {
        player.tap(picture("zhujiemian_1016.png"));
        player.until(picture("zhujiemian_1015.png"));
        player.wait(0.6);
    }

    Node& entry(int64_t id) {
        Node* button = MenuBottom::getMenuItemByID(id);
        if (!button)
            throw std::runtime_error("no entry " + std::to_string(id));
        return *button;
    }

    void count(int64_t function, int64_t left, int64_t used = 0) {
        player.server.push(
            localserver::Reply(NetPacketID::kPlayerAbilityID).u8(1).u8(function).u16(left).u16(used).u32(0).u8(0));
        player.wait(0.2);
    }
};
