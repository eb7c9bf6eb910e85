#include "client/battle/player/mapDisplay.h"

namespace mapDisplay {

static Makers& city() { // set before main() begins
    static Makers makers{};
    return makers;
}

MadeBy::MadeBy(const Makers& makers) { city() = makers; }

Shown addTo(engine::Scene& scene) { return city().addTo(scene); }
void showChat(bool visible) { city().showChat(visible); }
void fold() { city().fold(); }
void goHome(LeftBy how) { city().goHome(how); }

} // namespace mapDisplay
