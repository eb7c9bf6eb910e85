// Who has hurt the boss most, and how much the player has.
#pragma once

#include "base/lib/Common.h"
#include "native/BuffPacket.h"

namespace BossScene {

class BossRank : public Node { // placed by its upper right corner
  public:
    BossRank();

    void receive(native::BuffPacket& packet); // the whole ranking at first, then who has come forward
    void setOwnDamage(int64_t damage);
    void setMaxHp(int64_t hp); // of the boss, for the shares

  private:
    struct Row {
        std::string name;
        int64_t hurt = 0;
    };
    void draw();
    std::string share(int64_t damage) const;

    std::vector<Row> rankingData_;
    std::optional<int64_t> ownDamage_;
    int64_t maxHp_ = 0;
};

} // namespace BossScene
