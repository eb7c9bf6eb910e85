// The members of a guild, under their captions. The rows of the own guild can be tapped.
#pragma once

#include "client/guilds/guild/GuildTable.h"
#include "client/guilds/guild/allGuildsInfo.h"
#include "engine/menu.h"

class MemberList : public GuildTable {
  public:
    // A tapped row stays lit until the next one is.
    using OnTap = std::function<void(const GuildMember& member, Node& row)>;
    MemberList(const GuildDetail& guild, Size size, const OnTap& onTap = {}); // placed by its lower left corner

    void showPosts(const GuildDetail& guild); // again: who is an officer has changed

  private:
    struct Row {
        int64_t member;
        Ref<engine::MenuItem> cell;
        Ref<engine::Label> post;
    };
    Ref<Node> createRow(const GuildMember& member, Size size, const OnTap& onTap);

    std::vector<Row> rows_;
};
