// Throws cut-off, overlong and senseless packets at every reader there is, in the running client: nothing may crash,
// hang or grow. A new reader is covered as soon as it is registered.
#include "base/common/VerConfig.h"
#include "base/net/NetEventListeners.h"
#include "client/battle/fight/FightScene.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/mainui/cityReaders.h"
#include "client/city/navigation/menuEntries.h"
#include "client/city/navigation/menuItemCallback.h"
#include "client/start/login/sessionReaders.h"
#include "engine/log.h"
#include "localserver/answers/battle.h"
#include "native/ClientManager.h"
#include "native/wire.h"
#include "support/city.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <functional>
#include <gtest/gtest.h>
#include <iterator>
#include <limits>
#include <map>
#include <random>
#include <set>
#include <unistd.h>

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
static int64_t memoryInUse() { return static_cast<int64_t>(__sanitizer_get_current_allocated_bytes()); }
#else
#include <malloc.h>
static int64_t memoryInUse() { return static_cast<int64_t>(mallinfo2().uordblks); }
#endif

namespace {

constexpr unsigned SEED = 20;
constexpr int MOST_ROUNDS = 10;             // of the same packets: from the second on nothing is new
constexpr int PACKETS = 60;                 // for each reader in each round
constexpr unsigned LONGEST_READER = 20;     // seconds
constexpr int64_t LARGEST_GROWTH = 8 << 10; // bytes that may stay of a round of packets that were seen before

int64_t underWay = 0;

void reportHang(int) {
    std::fprintf(stderr, "the reader of packet %ld hangs\n", static_cast<long>(underWay));
    std::abort();
}

// What a reader gets: mostly small numbers, so that counts and texts come out short and it goes deep; now and then
// anything; and the packet that the local server would send, with its end cut off or a byte changed.
class Weather {
  public:
    explicit Weather(int64_t packetId)
        : dice_(SEED + static_cast<unsigned>(packetId)) {
        auto answer = localserver::preparedAnswers().find(packetId);
        native::BuffPacket request(packetId, std::string(64, '\0'));
        if (answer != localserver::preparedAnswers().end())
            for (const auto& reply : answer->second(request))
                if (reply.packet().GetPacketID() == packetId)
                    sound_ = reply.packet().fields();
    }

    std::string fields(int number) {
        if (number == 0)
            return std::string(1 << 16, '\xff'); // the largest counts, and never enough behind them
        if (number == 1)
            return std::string(1 << 16, '\0');
        if (number % 2 == 0 && !sound_.empty())
            return spoilt();
        std::string bytes(upTo(number < 4 ? 8 : 2000), '\0');
        for (char& byte : bytes)
            byte = static_cast<char>(upTo(3) ? upTo(upTo(1) ? 1 : 3) : upTo(255));
        return bytes;
    }

  private:
    size_t upTo(size_t highest) { return std::uniform_int_distribution<size_t>(0, highest)(dice_); }

    std::string spoilt() {
        std::string bytes = sound_.substr(0, upTo(1) ? sound_.size() : upTo(sound_.size()));
        if (!bytes.empty())
            bytes[upTo(bytes.size() - 1)] = static_cast<char>(upTo(255));
        return bytes;
    }

    std::mt19937 dice_;
    std::string sound_;
};

class Storm : public testing::Test {
  protected:
    Storm() {
        std::signal(SIGALRM, reportHang);
        player.until([] { return clients.getClient() && clients.getClient()->IsConnected(); });
    }
    ~Storm() override { engine::setLogSink(nullptr); }

    static void beSilent() {
        VerConfig::Auto_Update = true; // the log function
        engine::setLogSink([](const std::string&) {});
    }

    void connect() { // a packet may have ended the connection
        auto& client = *clients.getClient();
        if (client.IsConnected() && player.server.connections() > 0)
            return;
        client.ConnectServer("127.0.0.1", player.server.port());
        player.until([&] { return client.IsConnected() && player.server.connections() > 0; });
    }

    void throwAt(int64_t packetId) {
        connect();
        Weather weather(packetId);
        underWay = packetId;
        alarm(LONGEST_READER);
        for (int i = 0; i < PACKETS; ++i) {
            std::string frame;
            native::wire::appendFrame(frame, packetId, weather.fields(i));
            player.server.pushBytes(frame);
        }
        // Drawing takes most of the time; once is enough to see what a reader has left on the screen.
        engine::Ref<engine::Scene> scene(engine::runningScene());
        scene->setVisible(false);
        player.frames(2);
        scene->setVisible(true);
        player.frames(1);
        alarm(0);
        for (const std::string& error : player.takeErrors()) // most of them end before they should
            EXPECT_NE(error.find("packet "), error.npos) << "left behind by packet " << packetId << ": " << error;
        player.server.forgetReceived();
    }

    static inline native::ClientManager& clients = native::ClientManager::shared();
    Player player;
};

TEST_F(Storm, NoPacketBringsTheClientDown) {
    beSilent();
    registerSessionReaders();
    registerCityReaders();

    // A reader may open or close a screen, so only whole rounds compare; and a buffer may still grow for good in some
    // of them, while what is kept of each packet grows in all. One that leaves nothing behind is enough.
    auto calmDown = [&] { player.wait(8); }; // a frame reads packets for a while only: the rest comes in the next ones
    int64_t leastGrowth = std::numeric_limits<int64_t>::max();
    std::multimap<int64_t, int64_t, std::greater<>> growth; // of each reader in the last round, the largest first
    for (int round = 0; round < MOST_ROUNDS && leastGrowth >= LARGEST_GROWTH; ++round) {
        const int64_t before = memoryInUse();
        growth.clear();
        for (int64_t packetId : NetEventListeners::registeredIds()) {
            const int64_t start = memoryInUse();
            throwAt(packetId);
            growth.emplace(memoryInUse() - start, packetId);
        }
        calmDown();
        if (round > 0)
            leastGrowth = std::min(leastGrowth, memoryInUse() - before);
    }
    EXPECT_LT(leastGrowth, LARGEST_GROWTH) << "kept by a reader, perhaps that of packet " << growth.begin()->second;

    connect();
    player.server.pushBytes(std::string(1000, '\x7f')); // no packet at all
    player.until([] { return !clients.getClient()->IsConnected(); });
    player.takeErrors();
}

// Screens hear of packets of their own while they are open.
class StormAtScreens : public Storm {
  protected:
    StormAtScreens() {
        enterCity(player);
        beSilent();
        const auto all = NetEventListeners::registeredIds();
        ofCity_ = {all.begin(), all.end()};
    }

    // A packet may close the screen or open another one: it is opened again until all that it hears of has come.
    void throwItsOwnAt(const std::function<void()>& open) {
        std::set<int64_t> thrown;
        for (bool goesOn = true; goesOn;) {
            goesOn = false;
            openAnew(open);
            for (int64_t packetId : ofScreen())
                if (ofScreen().contains(packetId) && thrown.insert(packetId).second) {
                    throwAt(packetId);
                    goesOn = true;
                }
        }
        reached_.merge(thrown);
    }

    void throwAllAt(const std::function<void()>& open) {
        openAnew(open);
        for (int64_t packetId : NetEventListeners::registeredIds()) {
            if (ofScreen().empty())
                openAnew(open);
            ASSERT_FALSE(ofScreen().empty()) << "did not open after packet " << underWay;
            throwAt(packetId);
        }
    }

    size_t reached() const { return reached_.size(); }

  private:
    void openAnew(const std::function<void()>& open) {
        connect();
        player.wait(1); // a frame reads packets for a while only: the rest comes in the next ones
        MainScene::replaceScene();
        player.frames(1);
        open();
        player.wait(0.5); // with the answer that it waits for
    }

    std::set<int64_t> ofScreen() const {
        const auto heard = NetEventListeners::windowIds(), all = NetEventListeners::registeredIds();
        std::set<int64_t> ids(heard.begin(), heard.end());
        std::ranges::set_difference(all, ofCity_, std::inserter(ids, ids.end()));
        return ids;
    }

    std::set<int64_t> ofCity_, reached_;
};

TEST_F(StormAtScreens, EachThatTheMenuOpens) {
    for (const MenuEntry& entry : menuEntries())
        throwItsOwnAt([&] { menuItemCallback(entry.id); });
    EXPECT_GT(reached(), 90U);
}

TEST_F(StormAtScreens, ManyOverEachOther) {
    throwAllAt([&] {
        for (const MenuEntry& entry : menuEntries()) {
            menuItemCallback(entry.id);
            player.wait(0.5);
        }
    });
}

TEST_F(StormAtScreens, ABattle) {
    throwAllAt([&] {
        FightScene::pushScene({}, 9998);
        for (const localserver::Reply& reply : localserver::battle({.name = "Awang", .fighters = {1503, 1511}}))
            player.server.push(reply);
    });
}

} // namespace
