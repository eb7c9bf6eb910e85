#include "client/Main.h"
#include "engine/app.h"
#include "engine/log.h"
#include "engine/scene.h"

int main() {
    Main::start({});
    if (engine::runningScene())
        engine::log("the first scene is up");
    engine::runLoop();
    Main::end();
}
