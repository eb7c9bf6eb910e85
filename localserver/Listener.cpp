#include "localserver/Listener.h"

#include <array>
#include <asio.hpp>
#include <vector>

namespace localserver {

using asio::ip::tcp;

struct Connection::Socket {
    tcp::socket socket;
    std::string unsent;
    size_t pace = std::string::npos;
    bool ending = false;

    void read(std::string& received) {
        std::array<char, 1 << 14> piece;
        asio::error_code error;
        while (size_t size = socket.read_some(asio::buffer(piece), error))
            received.append(piece.data(), size);
        if (error && error != asio::error::would_block)
            close();
    }

    void write() {
        size_t allowed = std::min(pace, unsent.size());
        asio::error_code error;
        while (allowed > 0 && !error) {
            size_t size = socket.write_some(asio::buffer(unsent.data(), allowed), error);
            unsent.erase(0, size);
            allowed -= size;
        }
        if ((error && error != asio::error::would_block) || (ending && unsent.empty()))
            close();
    }

    void close() {
        asio::error_code ignored;
        socket.shutdown(tcp::socket::shutdown_both, ignored);
        socket.close(ignored);
    }
};

Connection::Connection(std::unique_ptr<Socket> socket)
    : socket_(std::move(socket)) {}
Connection::~Connection() = default;

void Connection::send(std::string_view bytes) { socket_->unsent += bytes; }
void Connection::end() { socket_->ending = true; }
void Connection::cut() { socket_->close(); }
void Connection::setPace(size_t bytesEachPoll) { socket_->pace = bytesEachPoll; }

struct Listener::State {
    asio::io_context io;
    tcp::acceptor acceptor{io};
    int port;
    std::vector<std::unique_ptr<Connection>> connections;

    // A socket that has the port but doesn't listen refuses who comes.
    void open(bool listening) {
        asio::error_code ignored;
        acceptor.close(ignored);
        acceptor.open(tcp::v4());
        acceptor.set_option(tcp::acceptor::reuse_address(true));
        acceptor.bind({asio::ip::address_v4::loopback(), static_cast<uint16_t>(port)});
        if (listening)
            acceptor.listen();
        acceptor.non_blocking(true);
        port = acceptor.local_endpoint().port();
    }

    void accept() {
        asio::error_code error;
        while (true) {
            tcp::socket socket(io);
            acceptor.accept(socket, error);
            if (error)
                return;
            socket.non_blocking(true);
            socket.set_option(tcp::no_delay(true));
            connections.push_back(
                std::make_unique<Connection>(std::make_unique<Connection::Socket>(std::move(socket))));
        }
    }
};

Listener::Listener(int port)
    : state_(std::make_unique<State>()) {
    state_->port = port;
    state_->open(true);
}
Listener::~Listener() = default;

int Listener::port() const { return state_->port; }
size_t Listener::connections() const { return state_->connections.size(); }

void Listener::poll(const std::function<void(Connection&)>& serve) {
    state_->accept();
    for (auto& connection : state_->connections) {
        auto& socket = *connection->socket_;
        if (!socket.ending)
            socket.read(connection->received);
        serve(*connection);
        if (socket.socket.is_open())
            socket.write();
    }
    std::erase_if(state_->connections, [](auto& connection) { return !connection->socket_->socket.is_open(); });
}

void Listener::each(const std::function<void(Connection&)>& use) {
    for (auto& connection : state_->connections)
        use(*connection);
}

void Listener::setRefusing(bool refusing) { state_->open(!refusing); }

} // namespace localserver
