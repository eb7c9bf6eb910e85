// Sends a request in one line:  sendRequest(NetPacketID::kInspireID, u8(activity), u8(payment));
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <string>

struct RequestField {
    void (native::BuffPacket::*write)(int64_t) = nullptr;
    int64_t number = 0;
    std::string text;
};

inline RequestField u8(int64_t value) { return {&native::BuffPacket::WriteUInt8, value, {}}; }
inline RequestField u16(int64_t value) { return {&native::BuffPacket::WriteUInt16, value, {}}; }
inline RequestField u32(int64_t value) { return {&native::BuffPacket::WriteUInt32, value, {}}; }
inline RequestField i16(int64_t value) { return {&native::BuffPacket::WriteInt16, value, {}}; }
inline RequestField i32(int64_t value) { return {&native::BuffPacket::WriteInt32, value, {}}; }
inline RequestField u64(int64_t handle) { return {&native::BuffPacket::WriteUInt64, handle, {}}; }
inline RequestField str(std::string text) { return {nullptr, 0, std::move(text)}; }

template <typename... Fields>
void sendTo(int client, int64_t packetId, const Fields&... fields) {
    native::BuffPacket packet;
    packet.SetPacketID(packetId);
    [[maybe_unused]] auto write = [&](const RequestField& field) {
        field.write ? (packet.*field.write)(field.number) : packet.WriteString(field.text);
    };
    (write(fields), ...);
    packet.SendData(client);
}

template <typename... Fields>
void sendRequest(int64_t packetId, const Fields&... fields) {
    sendTo(0, packetId, fields...);
}
