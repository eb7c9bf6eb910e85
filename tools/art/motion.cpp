/*
 * Writes a Motion to disk in one of two forms, both named after the path without its ending. One
 * is a JSON table beside a folder of single pictures, the other a single sheet with a property
 * list of places. In both the first frame of the first section gives the size for all, so that
 * section must have a frame, or at() throws.
 */
#include "motion.h"

#include "canvas.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>

namespace art {

namespace fs = std::filesystem;

void saveMotion(const Motion& motion, const std::string& folder, const std::string& path) {
    std::string stem = path.substr(0, path.rfind('.'));
    fs::create_directories(fs::path(folder) / stem);
    std::map<std::vector<uint32_t>, std::string> written;
    nlohmann::json file;
    for (const Section& section : motion.sections) {
        std::vector<std::string> names;
        for (const Pixels& frame : section.frames) {
            // The pixels themselves are the key, so a frame seen before, in whatever section,
            // finds its name again. A new one makes an empty entry that is already counted, so
            // numbers start at 1: frames A, B, A become 1, 2, 1.
            std::string& name = written[frame.argb];
            if (name.empty()) {
                name = stem + "/" + std::to_string(written.size()) + motion.ending;
                save(frame, (fs::path(folder) / name).string());
            }
            names.push_back(name);
        }
        // A braced list of pairs that begin with a string becomes a JSON object, while the plain
        // numbers of the size below become an array. A second section of the same name would
        // replace the first.
        file["sections"][section.name] = {
            {"frames", names}, {"seconds", section.seconds}, {"loop", section.loop}, {"next", section.next}};
    }
    const Pixels& first = motion.sections.at(0).frames.at(0);
    file["size"] = {first.width * motion.enlarged, first.height * motion.enlarged};
    file["anchor"] = {motion.anchorX, motion.anchorY};
    std::ofstream(fs::path(folder) / path) << file.dump(1) << "\n";
}

void saveSheet(const Motion& motion, const std::string& folder, const std::string& path) {
    std::string stem = path.substr(0, path.rfind('.')), name = stem;
    std::replace(name.begin(), name.end(), '/', '_');
    size_t count = 0;
    for (const Section& section : motion.sections)
        count += section.frames.size();
    const Pixels& first = motion.sections.at(0).frames.at(0);
    // The sheet is about as many cells wide as high: 10 frames give 4 columns and, rounded up, 3
    // rows. A cell is 2 pixels larger than a frame, which leaves a transparent border of one pixel
    // around each.
    int columns = int(std::ceil(std::sqrt(double(count)))), w = first.width + 2, h = first.height + 2;
    Pixels sheet{columns * w, int(count + columns - 1) / columns * h, {}};
    sheet.argb.resize(size_t(sheet.width) * sheet.height);

    std::string frames;
    int place = 0;
    for (const Section& section : motion.sections)
        for (size_t i = 0; i < section.frames.size(); ++i, ++place) {
            int x = place % columns * w + 1, y = place / columns * h + 1;
            for (int row = 0; row < first.height; ++row)
                std::copy_n(&section.frames[i].argb[size_t(row) * first.width], first.width, &sheet.at(x, y + row));
            auto whole = [](int a, int b) { return "{" + std::to_string(a) + "," + std::to_string(b) + "}"; };
            std::string size = whole(first.width, first.height);
            // The first character of the section's name is dropped, so the name can't be empty.
            // The frame number starts again at 0 in each section, while the place in the sheet
            // runs on.
            frames += "<key>" + name + "_" + section.name.substr(1) + "_" + std::to_string(i) +
                      ".png</key><dict><key>frame</key><string>{" + whole(x, y) + "," + size +
                      "}</string><key>offset</key><string>{0,0}</string><key>rotated</key><false/>"
                      "<key>sourceSize</key><string>" +
                      size + "</string></dict>\n";
        }
    save(sheet, (fs::path(folder) / (stem + ".png")).string());
    std::ofstream(fs::path(folder) / path)
        << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\"><dict><key>frames</key><dict>\n"
        << frames << "</dict><key>metadata</key><dict><key>format</key><integer>2</integer>"
        << "<key>textureFileName</key><string>" << stem.substr(stem.rfind('/') + 1)
        << ".png</string></dict></dict></plist>\n";
}

} // namespace art
