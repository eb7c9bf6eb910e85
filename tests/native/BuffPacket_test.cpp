#include "native/BuffPacket.h"

#include "native/wire.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using native::BuffPacket;
using testing::HasSubstr;

namespace {

BuffPacket received(const BuffPacket& written) { return {written.GetPacketID(), written.fields()}; }

TEST(BuffPacket, FieldsComeBackInTheirOrder) {
    BuffPacket packet;
    packet.WriteUInt8(200);
    packet.WriteUInt16(60000);
    packet.WriteUInt32(4000000000);
    packet.WriteInt16(-2);
    packet.WriteInt32(-3);
    packet.WriteString("naga 龙");
    packet.WriteUInt8(254);
    packet.SetPacketID(304);

    BuffPacket read = received(packet);
    EXPECT_EQ(read.GetPacketID(), 304);
    EXPECT_EQ(read.ReadUInt8(), 200);
    EXPECT_EQ(read.ReadUInt16(), 60000);
    EXPECT_EQ(read.ReadUInt32(), 4000000000);
    EXPECT_EQ(read.ReadInt16(), -2);
    EXPECT_EQ(read.ReadInt32(), -3);
    EXPECT_EQ(read.ReadString(), "naga 龙");
    EXPECT_EQ(read.ReadInt8(), -2);
    EXPECT_EQ(read.left(), 0U);
}

TEST(BuffPacket, WritesOnlyWhatFits) {
    BuffPacket packet;
    packet.WriteUInt8(0x1ff);
    packet.WriteString(std::string(65534, 'a') + "é"); // the last character would end beyond the longest text
    BuffPacket read = received(packet);
    EXPECT_EQ(read.ReadUInt8(), 0xff);
    EXPECT_EQ(read.ReadString(), std::string(65534, 'a'));
}

TEST(BuffPacket, ReadingPastTheEndThrows) {
    BuffPacket text(1, std::string("\x05\x00hey", 5)); // promises five letters, brings three
    EXPECT_THROW(text.ReadString(), native::PacketTooShort);
    BuffPacket number(1, "abc");
    EXPECT_THROW(number.ReadUInt32(), native::PacketTooShort);
    EXPECT_THROW(BuffPacket::CreateFromFile("/no such file").ReadUInt8(), native::PacketTooShort);
}

TEST(BuffPacket, LongIdsBecomeHandles) {
    BuffPacket packet;
    for (int64_t half : {7, 1, 1, 7, 0, 0, 7, 1})
        packet.WriteUInt32(half);
    BuffPacket read = received(packet);
    EXPECT_EQ(read.ReadUInt64(), 10000001);
    EXPECT_EQ(read.ReadUInt64(), 10000002);
    EXPECT_EQ(read.ReadUInt64(), 0); // nobody
    EXPECT_EQ(read.ReadUInt64(), 10000001);

    BuffPacket answer;
    answer.WriteUInt64(10000002);
    answer.WriteUInt64(0);
    EXPECT_EQ(answer.fields(), packet.fields().substr(8, 16));

    BuffPacket stranger;
    testing::internal::CaptureStderr();
    stranger.WriteUInt64(10000003);
    EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr("10000003"));
    EXPECT_EQ(stranger.fields(), std::string(8, '\0'));
}

TEST(Wire, AFrameIsTakenOnceItIsWhole) {
    std::string bytes;
    native::wire::appendFrame(bytes, 304, "abc");
    EXPECT_EQ(bytes, std::string("\x05\0\0\0\x30\x01"
                                 "abc",
                                 9));
    for (size_t size = 0; size < bytes.size(); ++size)
        EXPECT_FALSE(native::wire::firstFrame(bytes.substr(0, size)));
    std::string more = bytes + "x";
    auto frame = native::wire::firstFrame(more);
    ASSERT_TRUE(frame);
    EXPECT_EQ(frame->packetId, 304);
    EXPECT_EQ(frame->fields, "abc");
    EXPECT_EQ(frame->size, bytes.size());

    EXPECT_ANY_THROW(native::wire::firstFrame(std::string(4, '\xff'))); // longer than any frame may be
    EXPECT_ANY_THROW(native::wire::firstFrame(std::string(4, '\0')));   // too short for an id
}

} // namespace
