// A listening socket and who has connected to it, without a thread: all work is done inside poll().
#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace localserver {

class Connection {
  public:
    std::string received; // what has come in and nobody has taken yet
    struct Late {
        double due; // by the time of the frames
        std::string bytes;
    };
    std::deque<Late> late; // what the server holds back: nothing overtakes

    void send(std::string_view bytes);
    void end();                         // once all that was sent has left
    void cut();                         // now, with what has not left yet
    void setPace(size_t bytesEachPoll); // how much may leave at a time

    struct Socket;
    explicit Connection(std::unique_ptr<Socket> socket);
    ~Connection();

  private:
    friend class Listener;
    std::unique_ptr<Socket> socket_;
};

class Listener {
  public:
    explicit Listener(int port); // 0: any free one
    ~Listener();

    int port() const;
    size_t connections() const;
    // Takes in who comes and what they say, lets serve() look at each of them, and sends.
    void poll(const std::function<void(Connection&)>& serve);
    void each(const std::function<void(Connection&)>& use);
    void setRefusing(bool refusing); // new connections; the port stays ours

  private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace localserver
