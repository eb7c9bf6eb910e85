// The five envoys whom a hunter can ask, side by side, with what each takes for a hunt. The server says who is there.
// The fourth, the bishop, can also be called by players of some VIP level.
#pragma once

#include "base/UiFrame/LButton.h"

class EnvoyRow : public Node {
  public:
    static constexpr int64_t BISHOP = 4, LAST = 5;
    struct Look {
        std::function<void(int64_t envoy)> onHunt;
        std::function<void()> onCall;
    };
    EnvoyRow(float width, const Look& look);

    void apply(int64_t mask);          // a bit for each who is there
    void setCrowded(bool crowded);     // the field has no room for what the bishop brings
    void waitFor(int64_t envoy);       // he takes no more taps until the server has told who is there
    bool isThere(int64_t envoy) const; // as the server has said
    bool isEnabled(int64_t envoy) const { return buttons_.at(static_cast<size_t>(envoy - 1))->isEnabled(); }
    int64_t highest() const; // of those before the last one; the first when nobody is there
    Node& button(int64_t envoy) { return *buttons_.at(static_cast<size_t>(envoy - 1)); }

  private:
    void addEnvoy(int64_t envoy, const Look& look);
    void addBishopCall(const Look& look);
    void show();

    std::vector<Ref<LButton>> buttons_;
    Ref<LButton> call_, away_; // none below that VIP level; what covers a bishop who is not there
    int64_t mask_ = 0, asked_ = 0;
    bool isCrowded_ = false;
};
