// art RESOURCES OUT            makes every picture of the list in RESOURCES
// art RESOURCES OUT name...    makes these, also names that only a pattern of the list covers
#include "cast.h"
#include "emblem.h"
#include "motion.h"
#include "paint.h"
#include "sounds.h"
#include "store.h"

#include <atomic>
#include <cstdio>
#include <filesystem>
#include <mutex>
#include <thread>

using namespace art;
namespace fs = std::filesystem;

namespace {

// Sends a row to the maker of its kind; a kind not named here is painted as one still picture. The
// two savers get the folder and the path apart, because the names they write into their files come
// from the path alone.
void make(const Row& row, const fs::path& out) {
    fs::path file = out / row.path;
    fs::create_directories(file.parent_path());
    if (row.kind == "figure")
        file.extension() == ".plist" ? saveSheet(figureOf(row), out, row.path)
                                     : saveMotion(figureOf(row), out, row.path);
    else if (row.kind == "effect")
        saveMotion(effectOf(row), out, row.path);
    else if (row.kind == "preview")
        saveMotion(previewOf(row), out, row.path);
    else if (row.kind == "cut-in")
        saveMotion(cutInOf(row), out, row.path);
    else if (row.kind == "film")
        saveMotion(filmOf(row), out, row.path);
    else if (row.kind == "font")
        makeFont(row, out);
    else if (row.kind == "tune")
        makeTune(row, file);
    else
        save(paint(row), file);
}

// Gives how many could not be made.
int makeAll(const std::vector<Row>& rows, const fs::path& out) {
    Store store(out);
    std::atomic<size_t> next = 0;
    std::atomic<int> failed = 0;
    auto work = [&] {
        // Each worker takes the next free index, so none is made twice, and stops at the first one
        // past the end. A row that throws is reported and counted, and the others go on.
        for (size_t i; (i = next++) < rows.size();)
            try {
                store.bring(rows[i], make);
            } catch (const std::exception& error) {
                std::fprintf(stderr, "%s: %s\n", rows[i].path.c_str(), error.what());
                ++failed;
            }
    };
    std::vector<std::jthread> workers;
    // The library may answer 0 when it can't tell, and one worker is needed all the same.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        workers.emplace_back(work);
    // Destroying a jthread waits for its end. Without this the count would be read while workers
    // still add to it, since the vector itself is destroyed only after the return value is taken.
    workers.clear();
    return failed;
}

} // namespace

int main(int count, char** words) {
    if (count < 3) {
        std::fprintf(stderr, "usage: art RESOURCES OUT [name...]\n");
        return 2;
    }
    if (!packagesInstalled()) {
        std::fprintf(
            stderr,
            "The pictures and tunes are made from two packages: apt-get install wesnoth-1.16-data flare-game\n");
        return 1;
    }
    try {
        fs::path resources = words[1], out = words[2];
        Emblems::read(resources / "emblems.tsv");
        readCast(resources / "cast.tsv");
        List list(resources);
        std::vector<Row> rows;
        // All names are looked up before anything is made, so one unknown name ends the run with
        // no picture written.
        for (int i = 3; i < count; ++i) {
            auto row = list.find(words[i]);
            if (!row)
                throw std::runtime_error(std::string("no row of the list covers ") + words[i]);
            rows.push_back(*row);
        }
        if (count == 3)
            rows = list.all();
        return makeAll(rows, out) ? 1 : 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
