// Made pictures are kept by what they were made from: a longer list costs only what is new on it.
#pragma once

#include "list.h"

#include <filesystem>

namespace art {

class Store {
  public:
    // Beside the folder that the pictures are wanted in.
    explicit Store(std::filesystem::path wanted);

    // Calls make(row, folder) unless that was done before, then links what it made into the wanted folder.
    template <typename Make>
    void bring(const Row& row, Make make) {
        std::filesystem::path kept = placeOf(row);
        if (!std::filesystem::exists(kept)) {
            std::filesystem::path aside = emptyFolder();
            make(row, aside);
            keep(aside, kept);
        }
        link(kept);
    }

  private:
    std::filesystem::path placeOf(const Row& row) const;
    std::filesystem::path emptyFolder() const;
    void keep(const std::filesystem::path& made, const std::filesystem::path& kept) const;
    void link(const std::filesystem::path& kept) const;

    std::filesystem::path wanted_, rows_;
};

} // namespace art
