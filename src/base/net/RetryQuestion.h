// "There is no connection. Try again, or leave?" One box at a time, a second after the trouble, on whatever scene runs
// by then. An object lives as long as the client.
#pragma once

#include <cstdint>
#include <string>

class RetryQuestion {
  public:
    void ask(const std::string& text); // nothing while one is waited for or shown
    void retry();                      // without asking

  private:
    void show(const std::string& text);

    bool pending_ = false;
    int64_t asked_ = 0;
};
