// The page of one hero of another player. A tap on a piece that he wears tells about it.
#pragma once

#include "client/items/backpack/roleItem.h"
#include "client/people/playerView/PlayerPopupMenu.h"

class otherRoleItem : public roleItem {
  public:
    static Ref<otherRoleItem> create(const OtherPlayer::Role& hero);
    void showArenaRank(int64_t rank); // from 0 on

  private:
    void wear(const std::vector<GoodRecord>& pieces, const packData::RoleSheet& hero);
};
