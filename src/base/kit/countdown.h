// A text that counts down to a moment of the server's clock, by itself, while it is on the screen.
//     auto left = Countdown::create(event.endtime, [] { askForNextRound(); });
#pragma once

#include "base/lib/Common.h"

class Countdown : public engine::Label {
  public:
    // What it says is UiCDPanel's text; a format with one %s puts words around it.
    static Ref<Countdown> create(int64_t endTime, std::function<void()> onEnd = nullptr,
                                 const std::string& format = "%s", const engine::TextStyle& style = {});
    void setEndTime(int64_t endTime); // starts again
    int64_t secondsLeft() const;

  protected:
    void entered() override;
    void cleaned() override { onEnd_ = nullptr; }

  private:
    void tick();

    int64_t endTime_ = 0;
    bool ended_ = false;
    std::string format_;
    engine::Callback<void()> onEnd_;
};
