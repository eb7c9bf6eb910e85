// Small packets from the socket to their readers, against a loop that reads the same bytes from a bare socket.
#include "bench/compare.h"

#include "base/common/VerConfig.h"
#include "base/net/NetEventListeners.h"
#include "engine/app.h"
#include "native/ClientManager.h"
#include "native/wire.h"

#include <arpa/inet.h>
#include <cstring>
#include <stdexcept>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

namespace {

constexpr int64_t PACKET_ID = 211;
constexpr int PACKETS = 100'000;

// Set back to 0 before each run, whose loop ends when it reaches PACKETS.
int64_t arrived = 0; // packets that have reached their reader
int64_t sum = 0;     // of what was in them

// The fields must be read in the order and widths in which packets() writes them: 32 bits, then 8.
void readExperience(BuffPacket& packet) {
    sum += packet.ReadUInt32() + packet.ReadUInt8();
    ++arrived;
}

// All frames stand one behind the other in a single string. It is made once, before the measuring,
// so composing the packets is in neither time.
std::string packets() {
    BuffPacket packet;
    packet.WriteUInt32(70000);
    packet.WriteUInt8(3);
    std::string bytes;
    for (int i = 0; i < PACKETS; ++i)
        native::wire::appendFrame(bytes, PACKET_ID, packet.fields());
    return bytes;
}

// For system calls that return a negative number on failure and leave the reason in errno. Wrap
// the call itself, since another call in between could overwrite errno.
int checked(int result) {
    if (result < 0)
        throw std::runtime_error(std::strerror(errno));
    return result;
}

struct Listener {
    int socket = checked(::socket(AF_INET, SOCK_STREAM, 0));
    // The port stays 0, so bind picks a free one. getsockname then writes it into this address,
    // from which both connections are made.
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};

    Listener() {
        socklen_t size = sizeof address;
        checked(bind(socket, reinterpret_cast<sockaddr*>(&address), size));
        checked(listen(socket, 2));
        checked(getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size));
    }
    // Waits until somebody has connected. Main accepts the client before it connects the bare
    // socket, so the two ends cannot be confused.
    int accept() const { return checked(::accept(socket, nullptr, nullptr)); }
};

// send may take only a part of the bytes; the next call goes on behind it.
void sendAll(int socket, const std::string& bytes) {
    for (size_t sent = 0; sent < bytes.size();)
        sent += static_cast<size_t>(checked(static_cast<int>(send(socket, &bytes[sent], bytes.size() - sent, 0))));
}

// All that a program has to do: take the bytes, find each packet, read its fields.
void readBare(int socket) {
    // The first size bytes are the beginning of a packet whose rest has not come yet; recv writes
    // behind them.
    static char piece[1 << 16];
    size_t size = 0;
    for (int left = PACKETS; left > 0;) {
        size += static_cast<size_t>(checked(static_cast<int>(recv(socket, piece + size, sizeof piece - size, 0))));
        size_t at = 0;
        uint32_t length = 0;
        // The length is copied only when all its four bytes are there, and the packet is read only
        // when the whole of it is. The length does not count itself: one of 20 means a step of 24
        // bytes. memcpy is used because a packet may begin at any address.
        while (size - at >= sizeof length &&
               (std::memcpy(&length, piece + at, sizeof length), size - at >= sizeof length + length)) {
            uint32_t number = 0;
            std::memcpy(&number, piece + at + native::wire::HEADER_SIZE, sizeof number);
            sum += number + static_cast<unsigned char>(piece[at + native::wire::HEADER_SIZE + sizeof number]);
            at += sizeof length + length;
            --left;
        }
        // Brings the unfinished packet to the front: with 65536 bytes held and 65520 read, 16 move
        // and the next recv writes at 16. The ranges may overlap, hence memmove.
        std::memmove(piece, piece + at, size - at);
        size -= at;
    }
}

} // namespace

int main() {
    VerConfig::Auto_Update = true; // as players get it: the log function is silent
    engine::openWindow({.title = "bench", .width = 16, .height = 16, .hidden = true, .silent = true});
    NetEventListeners::addEventListeners(PACKET_ID, readExperience);

    Listener listener;
    auto& client = native::ClientManager::shared().create();
    client.registerScriptHandler(NetEventListeners::dispatchNetPacket);
    client.ConnectServer("127.0.0.1", ntohs(listener.address.sin_port));
    // The system completes the connection from the listen queue, so frames can run until the
    // client notices it, and accept may come afterwards.
    while (!client.IsConnected())
        engine::runFrame(0.01);
    const int toClient = listener.accept();

    const int bare = checked(socket(AF_INET, SOCK_STREAM, 0));
    checked(connect(bare, reinterpret_cast<sockaddr*>(&listener.address), sizeof listener.address));
    const int toBare = listener.accept();

    const std::string bytes = packets();
    const bool good = bench::compare(
        "100,000 small packets to their readers", 4,
        [&] {
            // Sending needs a thread of its own: once the socket's buffers are full, send waits
            // for a reader, and on one thread that reader would never get its turn.
            std::thread server(sendAll, toClient, std::cref(bytes));
            for (arrived = 0; arrived < PACKETS;)
                engine::runFrame(0.01);
            server.join();
        },
        [&] {
            std::thread server(sendAll, toBare, std::cref(bytes));
            readBare(bare);
            server.join();
        });
    native::ClientManager::shared().close();
    engine::closeWindow();
    for (int socket : {toClient, toBare, bare, listener.socket})
        close(socket);
    return good ? 0 : 1;
}
