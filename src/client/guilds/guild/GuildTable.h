// A table of people around a guild: rows under their captions, five to a page.
#pragma once

#include "base/lib/Common.h"
#include "native/ZQDataList.h"

#include <span>

class GuildTable : public Node {
  public:
    struct Column {
        const char* caption;
        float middle, width; // parts of the row's
    };
    GuildTable(Size size, std::span<const Column> columns); // placed by its lower left corner

    void showRows(size_t count, const std::function<Ref<Node>(size_t row, Size size)>& createRow);
    native::ZQDataList& pages() const { return *pages_; }
    engine::Label& write(Node& row, size_t column, const std::string& words, Color3 color = ccWHITE) const;
    void rewrite(engine::Label& cell, size_t column, const std::string& words) const;

  private:
    std::span<const Column> columns_;
    Ref<native::ZQDataList> pages_;
};

std::string arenaRankText(int64_t rank); // the server counts from 0; who is far behind has none, which shows as 0
