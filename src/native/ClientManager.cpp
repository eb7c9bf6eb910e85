#include "native/ClientManager.h"

#include "engine/app.h"
#include "engine/callback.h"
#include "engine/clock.h"
#include "native/wire.h"

#include <algorithm>
#include <array>
#include <asio.hpp>
#include <chrono>
#include <netinet/tcp.h>
#include <optional>
#include <thread>

namespace native {

namespace {

using asio::ip::tcp;
using RealTime = std::chrono::steady_clock;
using namespace std::chrono_literals;

constexpr auto LONGEST_CONNECT = 15s;
constexpr auto LONGEST_SILENCE = 30s;
constexpr auto LONGEST_FAREWELL = 5s; // for what was sent before the end of a connection
constexpr auto LAST_FAREWELL = 200ms; // the same at the end of the client, which waits for it
constexpr size_t PIECE = 1 << 16;
constexpr size_t READ_IN_FRAME = 4 << 20; // bytes; a flood must not stop the picture
constexpr auto READING_IN_FRAME = 50ms;   // for the same reason; what is left waits for the next frame
constexpr double FIRST_PAUSE = 1;         // seconds before a client connects again by itself
constexpr double LONGEST_PAUSE = 60;

// Stays to the end of the process: to close it would wait for a name server that says nothing.
asio::io_context& network() {
    static auto* one = new asio::io_context;
    return *one;
}

// One socket, from its connect until all that was sent has left.
class Link : public std::enable_shared_from_this<Link> {
  public:
    enum State { Connecting, Up, Down };

    explicit Link(asio::io_context& io)
        : resolver_(io)
        , socket_(io) {}

    State state() const { return state_; }
    const std::string& received() const { return received_; }
    void forget(size_t bytes) { received_.erase(0, bytes); }

    void connect(const std::string& address, int port) {
        endBy_ = RealTime::now() + LONGEST_CONNECT;
        resolver_.async_resolve(address, std::to_string(port), [self = shared_from_this()](auto error, auto found) {
            if (error)
                return self->fail(error);
            asio::async_connect(self->socket_, found, [self](auto error, const tcp::endpoint&) { self->ready(error); });
        });
    }

    void send(std::string_view frames) {
        unsent_ += frames;
        if (state_ == Up)
            write();
    }

    // Takes a piece of what has come in; false when there is nothing.
    bool receive() {
        static std::array<char, PIECE> piece;
        asio::error_code error;
        size_t size = socket_.read_some(asio::buffer(piece), error);
        if (error && error != asio::error::would_block)
            fail(error);
        received_.append(piece.data(), size);
        return size > 0;
    }

    // What every frame does for it, whether it is still wanted or not.
    void step() {
        if (state_ == Up)
            write();
        if (state_ == Connecting && RealTime::now() > endBy_)
            fail(asio::error::timed_out);
    }

    void beginFarewell() { endBy_ = RealTime::now() + LONGEST_FAREWELL; }

    bool hasSentAll() const { return state_ == Down || (state_ == Up && unsent_.empty()); }

    // The other side has to see the end of what was sent before the socket may go: closing one with unread data would
    // throw that away.
    bool hasLeft() {
        step();
        if (state_ == Up && hasSentAll() && !saidGoodbye_) {
            asio::error_code ignored;
            socket_.shutdown(tcp::socket::shutdown_send, ignored);
            saidGoodbye_ = true;
        }
        while (state_ == Up && receive())
            received_.clear();
        return state_ == Down || RealTime::now() > endBy_;
    }

    void fail(const asio::error_code& error) {
        if (state_ == Down)
            return;
        if (!saidGoodbye_)
            engine::log("connection ended: {}", error.message());
        close();
    }

    void close() {
        state_ = Down;
        asio::error_code ignored;
        resolver_.cancel();
        socket_.close(ignored);
    }

  private:
    void ready(const asio::error_code& error) {
        if (state_ == Down)
            return;
        if (error)
            return fail(error);
        asio::error_code ignored;
        socket_.non_blocking(true, ignored);
        socket_.set_option(tcp::no_delay(true), ignored);
        socket_.set_option(asio::socket_base::keep_alive(true), ignored);
#ifdef TCP_USER_TIMEOUT // a network that is gone says nothing: what it does not take in time ends the connection
        const int longest = std::chrono::milliseconds(LONGEST_SILENCE).count();
        setsockopt(socket_.native_handle(), IPPROTO_TCP, TCP_USER_TIMEOUT, &longest, sizeof longest);
#elif defined(TCP_RXT_CONNDROPTIME) // the same on an iPhone
        const int longest = std::chrono::seconds(LONGEST_SILENCE).count();
        setsockopt(socket_.native_handle(), IPPROTO_TCP, TCP_RXT_CONNDROPTIME, &longest, sizeof longest);
#endif
        state_ = Up;
    }

    void write() {
        while (!unsent_.empty()) {
            asio::error_code error;
            unsent_.erase(0, socket_.write_some(asio::buffer(unsent_), error));
            if (error == asio::error::would_block)
                return;
            if (error)
                return fail(error);
        }
    }

    State state_ = Connecting;
    tcp::resolver resolver_;
    tcp::socket socket_;
    RealTime::time_point endBy_;
    std::string unsent_;
    std::string received_;
    bool saidGoodbye_ = false;
};

} // namespace

struct NetClient::Connection {
    int number = 0;
    std::string address; // the last one; empty before the first connect
    int port = 0;
    int status = 0; // what the reconnection handler is to be told
    int64_t heartbeatId = -1;

    std::shared_ptr<std::function<void(BuffPacket&)>> onPacket; // none until it is registered
    engine::Callback<void(int)> onConnected;
    engine::Callback<void()> onLost;

    asio::io_context& io = network();
    std::shared_ptr<Link> link;                 // the one in use
    std::vector<std::shared_ptr<Link>> leaving; // stopped, with something still to send
    bool isGreeted = false;                     // the reconnection handler knows of the link
    bool hasUnread = false;                     // whole packets that found no time
    std::string waiting;                        // frames for the connection that is to come

    bool reconnectsByItself = false;
    double pause = FIRST_PAUSE;
    std::optional<double> nextTry; // in frame time

    bool isConnecting() const { return link && link->state() == Link::Connecting; }

    void connect(int newStatus) {
        status = newStatus;
        isGreeted = hasUnread = false;
        nextTry.reset();
        link = std::make_shared<Link>(io);
        link->connect(address, port);
    }

    // The link goes out of use; what waits for it goes with it.
    void stop() {
        nextTry.reset();
        if (isConnecting() && waiting.empty())
            link->close();
        else if (link) {
            link->send(waiting);
            link->beginFarewell();
            leaving.push_back(link);
        }
        link.reset();
        waiting.clear();
    }

    void send(int64_t packetId, std::string_view fields) {
        if (packetId == heartbeatId && (!link || isConnecting()))
            return;
        if (!link)
            return engine::log("packet {} dropped: client {} has no connection", packetId, number);
        std::string frame;
        wire::appendFrame(frame, packetId, fields);
        if (isConnecting())
            waiting += frame;
        else
            link->send(frame);
    }

    void work() {
        io.restart();
        io.poll();
        std::erase_if(leaving, [](auto& one) { return one->hasLeft(); });
        if (nextTry && engine::clock::frameTime() >= *nextTry)
            connect(1);
        if (!link)
            return;
        auto current = link; // any handler may stop it or begin another
        current->step();
        if (current->state() == Link::Up && !isGreeted)
            greet(*current);
        if (link == current && (current->state() == Link::Up || hasUnread))
            deliver(*current);
        if (link == current && current->state() == Link::Down && !hasUnread)
            lose();
    }

    void greet(Link& current) {
        onConnected.call("reconnection handler", status); // what it sends leaves before all that waited
        if (link.get() != &current)
            return;
        isGreeted = true;
        current.send(std::exchange(waiting, {}));
    }

    void deliver(Link& current) {
        const auto end = RealTime::now() + READING_IN_FRAME;
        size_t taken = 0;
        while (readPackets(current, end) && taken < READ_IN_FRAME && current.receive()) {
            pause = FIRST_PAUSE;
            taken += PIECE;
        }
    }

    // Those that have come in whole; false when the link takes no more in this frame.
    bool readPackets(Link& current, RealTime::time_point end) {
        constexpr int BETWEEN_LOOKS = 4; // at the clock: each takes longer than a small packet
        int read = 0;
        size_t done = 0;
        hasUnread = false;
        auto handler = onPacket; // held once for all packets of the piece: there are many, and small
        try {
            while (auto frame = wire::firstFrame(std::string_view(current.received()).substr(done))) {
                if (++read % BETWEEN_LOOKS == 0 && RealTime::now() > end) {
                    hasUnread = true;
                    break;
                }
                done += frame->size;
                BuffPacket packet(frame->packetId, frame->fields);
                if (handler)
                    engine::guarded("packet", [&] { (*handler)(packet); });
                if (link.get() != &current)
                    return false;
                if (handler != onPacket)
                    handler = onPacket;
            }
        } catch (const std::exception& error) {
            engine::log("client {}: {}", number, error.what());
            current.forget(current.received().size());
            current.fail(asio::error::message_size);
            return false;
        }
        current.forget(done);
        return !hasUnread;
    }

    void lose() {
        link.reset();
        if (reconnectsByItself) {
            nextTry = engine::clock::frameTime() + pause;
            pause = std::min(pause * 2, LONGEST_PAUSE);
        }
        onLost.call("disconnection handler");
    }
};

NetClient::NetClient(int number)
    : connection_(std::make_shared<Connection>()) {
    connection_->number = number;
    engine::pumpEachFrame([weak = std::weak_ptr(connection_)] {
        if (auto connection = weak.lock())
            connection->work();
    });
}

NetClient::~NetClient() {
    connection_->stop();
    auto end = RealTime::now() + LAST_FAREWELL;
    auto hasSentAll = [](auto& link) { return link->hasSentAll(); };
    connection_->work();
    while (!std::ranges::all_of(connection_->leaving, hasSentAll) && RealTime::now() < end) {
        std::this_thread::sleep_for(1ms);
        connection_->work();
    }
}

void NetClient::registerScriptHandler(std::function<void(BuffPacket&)> handler) {
    connection_->onPacket = handler ? std::make_shared<std::function<void(BuffPacket&)>>(std::move(handler)) : nullptr;
}
void NetClient::registerReconnectionHandler(std::function<void(int status)> handler) {
    connection_->onConnected = std::move(handler);
}
void NetClient::registerDisconnectionHandler(std::function<void()> handler) {
    connection_->onLost = std::move(handler);
}

void NetClient::ConnectServer(const std::string& address, int port) {
    connection_->stop();
    connection_->address = address;
    connection_->port = port;
    connection_->connect(0);
}

void NetClient::ReconnectServer() {
    if (connection_->address.empty() || connection_->isConnecting())
        return;
    if (connection_->link)
        connection_->stop();
    connection_->connect(1);
}

void NetClient::Stop() { connection_->stop(); }
bool NetClient::IsConnected() const { return connection_->link && connection_->link->state() == Link::Up; }

void NetClient::send(const BuffPacket& packet) { connection_->send(packet.GetPacketID(), packet.fields()); }

void NetClient::setReconnectsByItself(bool byItself) { connection_->reconnectsByItself = byItself; }
void NetClient::setHeartbeatId(int64_t packetId) { connection_->heartbeatId = packetId; }

ClientManager& ClientManager::shared() {
    static ClientManager manager;
    return manager;
}

NetClient& ClientManager::create(int number) {
    auto& client = clients_[number == 1];
    if (!client) {
        client = std::make_unique<NetClient>(number);
        client->setReconnectsByItself(number == 1);
    }
    return *client;
}

NetClient* ClientManager::getClient(int number) { return clients_[number == 1].get(); }

void ClientManager::close() {
    for (auto& client : clients_)
        client.reset();
}

} // namespace native
