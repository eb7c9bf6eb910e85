// The bracket of a guild war: the guilds of the first round at its outer edges, a line for each that went through, and
// on each match a button that leads to its fights. Both wars are shown by it; each says in its own words what it asks
// the server, and how.
//
// It asks for the bracket once a minute and after each answer for the undecided matches, one after the other. An answer
// goes to the match of the two guilds that it names.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/modalWindow.h"
#include "client/guilds/guild/WarMatch.h"

#include <deque>

class HyperLable;
class WarMatchWindow;

class WarBracket : public ModalWindow {
  public:
    using Guild = WarMatch::Guild;
    using Match = std::shared_ptr<WarMatch>;

    void begin(); // once it is open

  protected:
    struct Standings {
        int64_t round = 0;                      // 0 before the war, 1 to 4 under way, 5 all over
        int64_t shownRounds = 0;                // those whose matches can be looked at
        std::vector<std::vector<Guild>> rounds; // the places of each, two for a match; without an id they are empty
    };
    WarBracket(int64_t bracketId, int64_t matchId); // the packets that tell of them

    // --- What each war does in its own way
    virtual void askBracket() = 0;
    virtual Standings readBracket(BuffPacket& packet) = 0;
    virtual void askMatch(const WarMatch& match, const Guild& first) = 0;
    virtual Match readMatch(BuffPacket& packet) = 0;
    virtual Ref<WarMatchWindow> openMatch(const Match& match) = 0;
    virtual std::string nameOf(const Guild& guild) const = 0; // marked up
    virtual std::string roundText() const = 0;                // how the round stands
    virtual std::string nextRoundText() const = 0;            // and when the next one begins, marked up

    // --- What they say it with
    const Standings& standings() const { return standings_; }
    void setRound(int64_t round); // it begins before the bracket of it has come
    bool isDecided(int64_t round) const;
    Guild guildAt(int64_t round, int64_t group, int64_t side) const; // an empty one where there is none

  private:
    struct Fixture { // of a match, on the screen
        Ref<engine::Sprite> lines[2];
        Ref<LButton> lookUp;
    };
    void addNames();
    void addFixtures();
    Ref<engine::Sprite> addLine(size_t round, Vec2 place, bool isRight, bool isSecond);

    void receiveBracket(BuffPacket& packet);
    void trackMatches();
    void receiveMatch(BuffPacket& packet);
    Match matchAt(int64_t round, int64_t group) const;
    bool isBetween(const WarMatch& match, const WarMatch& told) const;
    void askNext();
    void askAbout(const Match& match);
    void lookAt(int64_t round, int64_t group);
    void askEvery(double seconds, std::function<void()> ask);

    void showStandings();
    void showTexts();
    bool wentThrough(int64_t round, int64_t group, int64_t side) const;

    Standings standings_;
    std::vector<Match> matches_;
    std::deque<Match> toAsk_;
    Match asked_; // its answer is still out
    Weak<WarMatchWindow> matchWindow_;

    Node& field_;
    std::vector<Ref<HyperLable>> names_;
    std::vector<std::vector<Fixture>> fixtures_; // by round and group
    Ref<engine::Label> roundText_;
    Ref<HyperLable> nextRoundText_;
    Ref<Node> waiting_; // for the first answer
};
