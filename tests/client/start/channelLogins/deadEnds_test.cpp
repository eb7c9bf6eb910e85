// Whatever a player taps at a login screen, and whatever the phone, the server and the line do meanwhile: once all of
// them are well he gets into the game, without a new start.
#include "client/start/channelLogins/atStore.h"

#include <chrono>
#include <random>

namespace {

class DeadEnds : public AtStore {
  protected:
    void phoneSays(const std::string& classAndMethod, const std::string& good) {
        phone->answer(classAndMethod, [this, good](const native::phone::Call& call) {
            const auto reply = std::get<native::phone::Reply>(call.arguments.back());
            if (allIsWell_)
                reply(good);
            else // in its own time, if ever
                unanswered_.emplace_back([this, reply, good] { reply(isLucky() ? good : ""); });
        });
    }

    void stumble(unsigned seed) {
        constexpr int STEPS = 40;
        dice_.seed(seed);
        allIsWell_ = false;
        serverSays(SERVERS, {});
        for (int step = 0; step < STEPS && !isInCity(); ++step)
            switch (upTo(11)) {
            case 0:
                player.wait(isLucky() ? 1 : 31); // as long as anything is waited for
                break;
            case 1:
                serverSays(isLucky() ? localserver::Replies{} : localserver::serverList({.result = 0}), {});
                break;
            case 2:
                serverSays(SERVERS, localserver::loginReply(isLucky() ? 5 : 0));
                break;
            case 3:
                player.server.dropConnections();
                break;
            case 5: // he is let in, and his data or the hero that he makes get lost
                serverSays(SERVERS, localserver::loginReply(isLucky() ? 1 : 2));
                break;
            case 4:
                if (!unanswered_.empty()) {
                    unanswered_.back()();
                    unanswered_.pop_back();
                }
                break;
            default:
                tapAnything();
                player.wait(0.5);
            }
    }

    void goOn() {
        allIsWell_ = true;
        serverSays(SERVERS, localserver::loginReply(1));
        player.wait(31);
        using Clock = std::chrono::steady_clock; // frames may outrun the line, so no number of taps would be enough
        for (const auto start = Clock::now(); !isInCity() && Clock::now() - start < std::chrono::seconds(30);) {
            const bool hasList = player.sees(picture("btnClose_upSkin.png"));
            if (player.sees(text("IDS_CONFIRM")))
                player.tap(text("IDS_CONFIRM"));
            else if (hasList)
                player.tap("Kota Melaka");
            else if (player.sees(text("CreateRole_PleaseInputRoleName")))
                player.tap(picture("dice.png"));
            else if (player.sees(picture("dice.png")))
                player.tap(picture("start_upSkin.png"));
            else if (player.sees(picture("backBtn_upSkin.png")))
                player.tap(picture("backBtn_upSkin.png"));
            else if (player.sees(picture("enterGame_upSkin.png")))
                player.tap(picture("enterGame_upSkin.png"));
            else if (player.sees(picture("startBtn_upSkin.png"))) {
                if (player.sees(text("PLEASE_INPUT_ACCOUNT")))
                    fillIn("saya77", "rahsia");
                player.tap(picture("startBtn_upSkin.png"));
            }
            player.wait(2.5); // a notice has gone by then, and Enter Game takes a tap again
        }
    }

    static bool isInCity() { return engine::runningScene()->tag() == GEnum::EScene::eMainScene; }

  private:
    unsigned upTo(unsigned highest) { return static_cast<unsigned>(dice_()) % (highest + 1); }
    bool isLucky() { return upTo(1) == 1; }

    void serverSays(const localserver::Replies& list, const localserver::Replies& login) {
        player.server.answer(kServerListPacketID, [list](auto&) { return list; });
        player.server.answer(kLoginPacketID, [login](auto&) { return login; });
        for (int64_t id : {kPlayerDataID, kCreateCharacterID})
            player.server.answer(
                id, allIsWell_ ? localserver::preparedAnswers().at(id) : [](auto&) { return localserver::Replies{}; });
    }

    void tapAnything() {
        std::vector<engine::Vec2> places;
        for (const Target& thing :
             {picture("startBtn_upSkin.png"), picture("registerBtn_upSkin.png"), picture("facebook.png"),
              picture("backBtn_upSkin.png"), picture("enterGame_upSkin.png"), picture("btnClose_upSkin.png"),
              picture("start_upSkin.png"), Target(text("IDS_CONFIRM")), Target(text("IDS_GODSEAT_BTN_BACK")),
              Target("Kota Melaka")})
            if (const engine::Node* node = player.find(thing)) {
                const engine::Rect box = node->boxOnScreen();
                places.emplace_back(box.x + box.width / 2, box.y + box.height / 2);
            }
        if (!places.empty())
            player.tapQuickly(places[upTo(static_cast<unsigned>(places.size() - 1))], isLucky() ? 1 : 2);
    }

    const localserver::Replies SERVERS =
        localserver::serverList({.servers = {{.id = 4, .name = "Kota Melaka", .isNew = 1}}});
    std::mt19937 dice_;
    std::vector<std::function<void()>> unanswered_;
    bool allIsWell_ = false;
};

TEST_F(DeadEnds, AreNowhere) {
    const std::string game = "com/kestrune/Morvessa2/";
    phoneSays(game + "jentel/GameAction.showLogin", "84");
    phoneSays(game + "platorb/PlatOrbSdk.login", "{loginuin = 81, sessionid = 's-81'}");
    phoneSays(game + "Morvessa2.showLogin", R"({"status": "1", "params": {"uin": "77", "sessionId": "s77"}})");
    phoneSays(game + "wexhaven/FacebookFragment.facebookLogin", "10000000000000077");
    for (const char* store : {"JT", "VX", "DOV", "WEX"})
        for (unsigned seed = 0; seed < 4; ++seed) {
            SCOPED_TRACE(std::string(store) + " " + std::to_string(seed));
            open(store);
            stumble(seed);
            goOn();
            ASSERT_TRUE(isInCity());
        }
}

} // namespace
