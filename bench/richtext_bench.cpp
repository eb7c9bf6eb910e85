// A chat page of 50 marked-up lines laid out afresh, beside plain labels of the same texts.
#include "base/lib/Common.h"
#include "base/ui/UiHyperLable.h"
#include "bench/compare.h"
#include "engine/app.h"

int main() {
    engine::openWindow({.title = "bench", .hidden = true, .silent = true});
    readScreen();
    std::vector<std::string> marked, bare;
    for (int i = 0; i < 50; ++i) {
        std::string name = "Wira" + std::to_string(i),
                    line = "jom serang naga di gua utara malam ini, kami perlu " + std::to_string(i) + " orang lagi";
        // Only the name and the line pass through plain(); the font tag around the name must stay
        // markup. The bare text has the same brackets and colon, so both kinds lay out the same
        // words.
        marked.push_back("<font color='#FFC000'>[" + plain(name) + "]</font>: " + plain(line));
        bare.push_back("[" + name + "]: " + line);
    }
    // Holds the nodes without any scene: they are made and laid out, but no frame is drawn.
    std::vector<engine::Ref<engine::Node>> page;
    bool holds = bench::compare(
        "50 marked-up lines", 3,
        [&] {
            page.clear();
            for (auto& line : marked)
                page.push_back(HyperLable::create(line));
            engine::freeReleasedObjects();
        },
        [&] {
            page.clear();
            for (auto& line : bare)
                page.push_back(engine::Label::create(line, FONT_NAME, 20));
            engine::freeReleasedObjects();
        },
        501);
    // The last run leaves its fifty labels here, and they must go before the window does.
    page.clear();
    engine::closeWindow();
    return holds ? 0 : 1;
}
