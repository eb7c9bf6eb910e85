// Tests that buy dragon coins, and the receipts that the server gets of it.
#pragma once

#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/offers/storefronts/rechargeOrderVerify.h"
#include "client/offers/vip/packetIds.h"
#include "support/city.h"
#include "support/phone.h"

#include <fstream>
#include <gmock/gmock.h>
#include <iterator>

class AtTheStore : public InCity {
  protected:
    void open() {
        removeSceneNotice(); // of the purchase before
        pubInterface::rechargeBtn();
    }
    // Pays for the tier of that price. "before" comes between the question and its answer.
    void choose(const char* price, const std::function<void()>& before = {}) {
        open();
        player.tap(price);
        player.until(text("IDS_CONFIRM"));
        if (before)
            before();
        player.tap(text("IDS_CONFIRM"));
        player.frames(1);
    }

    struct Receipt {
        std::string way, order, receipt, origin;
        int64_t id = 0;
    };
    std::vector<Receipt> receipts() const {
        std::vector<Receipt> all;
        for (native::BuffPacket packet : player.sent(NetPacketID::kRechargeServerVerify1)) {
            packet.ReadString();
            packet.ReadString();
            Receipt one{packet.ReadString(), packet.ReadString(), packet.ReadString(), packet.ReadString()};
            packet.ReadUInt64();
            one.id = packet.ReadUInt32();
            all.push_back(one);
        }
        return all;
    }
    void acknowledge(int64_t id) { tell(localserver::Reply(NetPacketID::kRechargeServerVerify1).u32(id)); }

    static std::string stored() { return Record::getString("RechargeOrder"); }
    std::string log() const {
        std::ifstream file(player.folder() + "log.txt");
        return {std::istreambuf_iterator<char>(file), {}};
    }
};
