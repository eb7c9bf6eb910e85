// The two socket clients: 0 speaks to the game server, 1 to the cross-server. Every handler runs on a frame.
#pragma once

#include "native/BuffPacket.h"

#include <functional>
#include <memory>
#include <string>

namespace native {

class NetClient {
  public:
    // Called with each received packet; what a handler throws ends that packet only.
    void registerScriptHandler(std::function<void(BuffPacket&)> handler);
    // Called after every successful connection: 0 after ConnectServer, 1 after ReconnectServer.
    void registerReconnectionHandler(std::function<void(int status)> handler);
    // Called when a connection is lost that nobody asked to end, or when one that was asked for does not come up.
    void registerDisconnectionHandler(std::function<void()> handler);

    // Packets sent while a connect is under way wait for it, heartbeats excepted.
    void ConnectServer(const std::string& address, int port);
    // To the last address; nothing when there was none, or while a connect is under way already.
    void ReconnectServer();
    void Stop(); // what was sent before still leaves
    bool IsConnected() const;

    void send(const BuffPacket& packet);
    void setReconnectsByItself(bool byItself); // with growing pauses
    void setHeartbeatId(int64_t packetId);     // packets of this id never wait

    explicit NetClient(int number);
    ~NetClient();

  private:
    struct Connection;
    std::shared_ptr<Connection> connection_; // shared with the frame that it is at work in
};

class ClientManager {
  public:
    static ClientManager& shared();
    NetClient& create(int number = 0); // the same one when it exists
    NetClient* getClient(int number = 0);
    void close(); // both, at the end of the client

    void countSent() { ++sent_; }
    int64_t packetsSent() const { return sent_; } // and those that found no client

  private:
    std::unique_ptr<NetClient> clients_[2];
    int64_t sent_ = 0;
};

} // namespace native
