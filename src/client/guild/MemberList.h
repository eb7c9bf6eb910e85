// The members of a guild, five to a page, under their captions. The rows of the own guild can be tapped.
#pragma once

#include "client/guild/allGuildsInfo.h"
#include "engine/menu.h"
#include "native/ZQDataList.h"

class MemberList : public engine::Node {
  public:
    // A tapped row stays lit until the next one is.
    using OnTap = std::function<void(const GuildMember& member, engine::Node& row)>;
    MemberList(const GuildDetail& guild, engine::Size size, const OnTap& onTap = {}); // placed by its lower left corner

    native::ZQDataList& pages() { return *pages_; }
    void showPosts(const GuildDetail& guild); // again: who is an officer has changed

  private:
    struct Row {
        int64_t member;
        engine::Ref<engine::MenuItem> cell;
        engine::Ref<engine::Label> post;
    };
    engine::Ref<engine::MenuItem> createRow(const GuildMember& member, engine::Size size, const OnTap& onTap);

    engine::Ref<native::ZQDataList> pages_;
    std::vector<Row> rows_;
};
