// Plays the real client as a person would, without a window: looks, taps, types and waits, on a clock of his own and
// against a server of his own.
//
//     Player player;
//     player.tap("Masuk");
//     player.until("Pilih pelayan");
//     EXPECT_EQ(player.sent(kLoginPacketID).size(), 1);
//
// What he can't find within a while fails the test and says what was on the screen instead. So does, at the end, every
// error of a call-back that no test has asked for with takeErrors(), and every picture that the build lacks.
#pragma once

#include "base/net/NetPacketID.h"
#include "engine/node.h"
#include "localserver/GameServer.h"
#include "localserver/UpdateServer.h"

#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <vector>

// Something on the screen: a text or a part of it, a picture, a node or a point.
class Target {
  public:
    Target(const char* text)
        : text_(text) {}
    Target(std::string text)
        : text_(std::move(text)) {}
    Target(const engine::Node& node)
        : node_(&node) {}
    Target(engine::Vec2 point)
        : point_(point) {}
    Target(float x, float y)
        : point_({x, y}) {}

    // Of several, the one nearest to something else:  Target("Padam").beside("Hadiah hari ke-2")
    Target beside(const Target& other) const;

    std::string description() const;

  private:
    friend class Player;
    friend Target picture(std::string file);

    std::string text_;
    std::string picture_;
    const engine::Node* node_ = nullptr;
    engine::Vec2 point_;
    std::shared_ptr<const Target> beside_;
};
Target picture(std::string file); // "btn_ok.png" or with its folders

class Player {
  public:
    using Here = std::source_location;

    // Opens the game as a returning player finds it, with no update to load; or what a test wants to see instead.
    explicit Player(const std::function<void()>& start = {});
    ~Player();

    // Closes the client and opens the game again in the same folder. The settings are JSON and go before his usual
    // ones; "width" and "height" are those of his screen.
    void restart(const std::string& settings = "{}");

    localserver::GameServer cross; // where several servers hold their contests: player.cross.received(id)
    localserver::GameServer server;
    localserver::UpdateServer updates;
    const std::string& folder() const { return folder_; } // his own, with a separator; gone with him

    // --- He waits.
    void frames(int count);
    void wait(double seconds); // and for the answers of a slow server
    void until(const std::function<bool()>& condition, double seconds = 10, Here here = Here::current());
    void until(const Target& target, double seconds = 10, Here here = Here::current()); // he sees it

    // --- He looks.
    bool sees(const Target& target) const;
    size_t count(const Target& target) const { return look(target).size(); }
    std::vector<std::string> texts() const;         // all that can be read on the screen, the topmost last
    std::vector<std::string> pictures() const;      // the files of all that is shown there, with their last folder
    engine::Node* find(const Target& target) const; // the topmost one; none when he does not see it
    void save(const std::string& name);             // the screen, as build/screens/NAME.png

    // --- He acts, once he sees what he is to touch.
    void tap(const Target& target, Here here = Here::current());
    void tapQuickly(const Target& target, int times = 2, Here here = Here::current()); // faster than any answer
    void doubleTap(const Target& target, Here here = Here::current()); // the second half may come after the answer
    void hold(const Target& target, double seconds, Here here = Here::current());
    void drag(const Target& from, const Target& to, double seconds = 0.5, Here here = Here::current());
    void swipe(const Target& from, engine::Vec2 by, Here here = Here::current()); // quick
    void lift(const Target& what, Here here = Here::current()); // holds it until it comes along with the finger
    void drop(const Target& place, Here here = Here::current());
    void type(const std::string& text, Here here = Here::current()); // into the field that he has tapped
    void erase(int characters);

    // --- What went over the wire, and what went wrong.
    std::vector<native::BuffPacket> sent(int64_t packetId) const { return server.received(packetId); }
    std::vector<std::string> takeErrors();

  private:
    void openGame(const std::string& settings);
    void pass(double seconds);
    void untilSeen(const Target& target, double seconds, Here here);
    void awaitCompany();
    void frame(bool isSeen); // most are not: pixels take longer than all the rest
    void listenToErrors();
    std::vector<std::string> missingFiles() const;

    struct Sight {
        engine::Node* node;
        engine::Rect box;       // the part of it that shows
        bool isBeneath = false; // a modal window, which keeps touches from it
    };
    bool comesTrue(const std::function<bool()>& condition, double seconds);
    engine::Node* window() const; // the topmost modal one, or the scene
    std::vector<Sight> look() const;
    std::vector<Sight> look(const Target& target) const;
    engine::Vec2 placeOf(const Target& target, Here here);
    void glide(engine::Vec2 from, engine::Vec2 to, int steps);
    [[noreturn]] void fail(const std::string& what, Here here, const std::vector<std::string>& seen) const;

    std::string folder_;
    std::vector<std::string> errors_;
    engine::Vec2 finger_; // where it holds what was lifted
    struct {
        engine::Vec2 point;
        engine::Weak<engine::Node> window; // the topmost one then
    } lastTap_;
};
