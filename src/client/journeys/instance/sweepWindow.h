// What the sweeps of ordinary and of heroic instances have alike. The server fights one round after the other, nobody
// watches, and the window lists what each brings. It asks for the next round once all of the last one is told.
#pragma once

#include "base/UiFrame/LCheckBox.h"
#include "client/journeys/instance/sweepBoard.h"
#include "native/BuffPacket.h"

#include <map>

using native::BuffPacket;

class SweepWindow : public SweepBoard {
  protected:
    struct Fight {
        int64_t exp = 0, expBonus = 0;
        std::map<int64_t, int64_t> items; // and how many
    };
    struct Loot {
        int64_t copper = 0, dragonCoins = 0;
        std::vector<int64_t> items;
        int64_t copperBonus = 0;
    };

    SweepWindow();

    // --- What each sweep does its own way
    virtual bool isReady() = 0;               // to begin; otherwise it has said why not
    virtual void begin() {}                   // the list of results is new
    virtual void showSweeping(bool) {}        // it has begun or ended
    virtual int64_t nextInstance() = 0;       // that the next round goes through
    virtual void listFight(const Fight&) = 0; // one of the round's battles is over
    virtual Loot readLoot(BuffPacket&) = 0;   // of the chest
    virtual void settle(int64_t) {}           // the instance is passed
    virtual void endRound() = 0;              // everything is told
    virtual bool isOver() const = 0;          // no round is left
    virtual void closed() {}                  // by the player

    // --- What it shows with
    void say(const std::string& line, Color3 color = TEXT);
    void sayLineup();
    void sayExperience(int64_t exp, int64_t bonus);
    std::string soldMark() const; // behind what was sold at once

  private:
    struct Summary {
        int64_t exp = 0, insight = 0, expBonus = 0;
    };

    void toggle();
    void start();
    void stop();
    void askRound();
    void waitForNews(); // of the round, each time half a minute
    bool giveUpRound(); // whether one was under way
    void finishRound();
    void goOn();
    void sayRewards();
    void tryToClose();

    void receiveFightResult(BuffPacket& packet);
    void receiveSettlement(BuffPacket& packet);
    void receiveChest(BuffPacket& packet);

    const std::string lineup_;
    bool sweeping_ = false;
    std::optional<int64_t> underWay_; // the instance of the round, also when the player has stopped meanwhile
    bool sellsLoot_ = false;          // of that round, whatever he ticks for the next one
    std::optional<Summary> summary_;  // what came of it so far, in any order
    std::optional<Loot> loot_;

    Ref<Node> tips_;
    Ref<LCheckBox> sells_;
};

std::string itemName(int64_t itemId); // also of equipment; "" for an unknown one
