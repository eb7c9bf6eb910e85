// "There is no connection. Try again, or leave?" One box at a time, a second after the trouble, on whatever scene runs
// by then; it goes with the trouble.
#pragma once

#include "engine/node.h"

#include <memory>
#include <string>

class RetryQuestion {
  public:
    static RetryQuestion& shared(); // whoever notices the trouble first

    void ask(const std::string& text); // nothing while one is waited for or shown
    void retry();                      // without asking
    void sentAway();                   // by the server, perhaps for his other phone: he alone may come back
    void networkBack();                // tries again, if that is not left to him
    void connected();                  // nobody needs an answer any more

  private:
    void show(const std::string& text);
    void close();

    std::weak_ptr<bool> waiting_;      // lives with the timer
    engine::Weak<engine::Node> shown_; // the box goes with it
    bool isSentAway_ = false;
};
