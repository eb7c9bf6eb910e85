// Turning a window of hundreds of tiles to a page that was never shown, against the bare drawing of as many frames.
#include "bench/bareFrame.h"
#include "bench/compare.h"

#include "base/common/GameString.h"
#include "base/lib/Common.h"
#include "client/journeys/instance/instancePages.h"
#include "client/shipped.h"
#include "engine/files.h"
#include "engine/scene.h"

namespace {

constexpr double FRAME = 1.0 / 60;
constexpr int TURNS = 50, TILES_A_PAGE = 10, FRAMES_A_TURN = 40;

instanceData::Instances manyInstances() {
    // The list holds pointers to these records, so they are static and the vector never grows
    // after this line. There are 55 pages of ten: three warm-up turns and 50 measured ones lead
    // from page 2 to page 54.
    static std::vector<instanceData::InstanceRecord> records((TURNS + 5) * TILES_A_PAGE);
    instanceData::Instances all;
    for (size_t i = 0; i < records.size(); ++i) {
        records[i] = {.instanceID = static_cast<int64_t>(i + 1),
                      .subName = "Gua " + std::to_string(i + 1),
                      .StageLevel = static_cast<int64_t>(i % 12 + 1),
                      .isBoss = 3,
                      .score = 3,
                      .pass = true,
                      .enable = true};
        all.push_back(&records[i]);
    }
    return all;
}

// Searches depth first, the node itself before its children, and gives null when there is no such
// list below it.
native::ZQDataList* listIn(Node& node) {
    if (auto* list = dynamic_cast<native::ZQDataList*>(&node))
        return list;
    for (const auto& child : node.children())
        if (auto* list = listIn(*child))
            return list;
    return nullptr;
}

} // namespace

int main() {
    engine::files::setResourceFolders(shippedFolders());
    engine::openWindow({.hidden = true, .silent = true});
    readScreen();
    GameString::load();
    auto scene = engine::Scene::create();
    engine::runScene(scene);
    auto pages = InstancePages::create(
        manyInstances(),
        [](const instanceData::InstanceRecord& instance) {
            auto tile = InstanceButton::create([](int64_t) {}, [](int64_t) {});
            tile->setData(instance);
            return tile;
        },
        "");
    scene->addChild(pages);
    native::ZQDataList& list = *listIn(*pages);
    engine::runFrame(FRAME);

    int page = 1;
    double slowest = 0;
    bool isFast = bench::compare(
        "turning to a new page of tiles", 1.5,
        [&] {
            // The page number only rises, so no run comes back to tiles that an earlier one has
            // shown.
            list.trunPage(++page);
            // Forty frames are two thirds of a second of the client's time. The slowest is kept
            // apart because a median over whole turns would hide a single long frame; it counts
            // the warm-up turns too and does not decide the result.
            for (int i = 0; i < FRAMES_A_TURN; ++i)
                slowest = std::max(slowest, bench::secondsOf([] { engine::runFrame(FRAME); }));
        },
        [] {
            // The frame drawn here is the one recorded after the first turn, repeated as often as
            // the client draws its own.
            for (int i = 0; i < FRAMES_A_TURN; ++i)
                bench::drawBare();
        },
        TURNS);
    std::printf("%-50s %9.3f ms of the %.1f that 60 frames a second leave\n", "  its slowest frame", slowest * 1000,
                FRAME * 1000);
    engine::closeWindow();
    return isFast ? 0 : 1;
}
