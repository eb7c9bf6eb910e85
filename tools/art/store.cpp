/*
 * Keeps what was made for a row in a folder named by a hash of its origin, and links the files
 * from there into the wanted folder. New work grows in a folder aside and gets its final name only
 * when it is done, so a half-made one is not taken for a kept one.
 */
#include "store.h"

#include "emblem.h"

#include <functional>
#include <random>

namespace art {

namespace fs = std::filesystem;

Store::Store(fs::path wanted)
    : wanted_(std::move(wanted))
    , rows_(wanted_.parent_path() / "rows") {
    fs::create_directories(rows_);
}

fs::path Store::placeOf(const Row& row) const {
    // What changes the result must be in this text, or an old picture is brought for a new row.
    // The tabs keep 1 and 12 apart from 11 and 2.
    std::string origin = row.path + "\t" + std::to_string(row.width) + "\t" + std::to_string(row.height) + "\t" +
                         row.kind + "\t" + row.look + "\t" + Emblems::originOf(Look(row.look, row.path));
    return rows_ / std::to_string(std::hash<std::string>()(origin));
}

fs::path Store::emptyFolder() const {
    // Lies within rows_, since keep can only rename inside one file system.
    fs::path aside = rows_ / ("new" + std::to_string(std::random_device()()));
    fs::create_directories(aside);
    return aside;
}

void Store::keep(const fs::path& made, const fs::path& kept) const {
    std::error_code taken; // by another build that made the same
    fs::rename(made, kept, taken);
    if (taken)
        fs::remove_all(made);
}

// Files already in the wanted folder stay as they are, for the error in there is ignored.
void Store::link(const fs::path& kept) const {
    for (const auto& entry : fs::recursive_directory_iterator(kept)) {
        fs::path place = wanted_ / entry.path().lexically_relative(kept); // not where a link leads to
        std::error_code there;
        if (entry.is_directory())
            fs::create_directories(place);
        else if (entry.is_symlink())
            fs::copy_symlink(entry.path(), place, there);
        else
            fs::create_hard_link(entry.path(), place, there);
    }
}

} // namespace art
