#include "base/kit/onceAFrame.h"

#include "engine/app.h"

void OnceAFrame::ask() const {
    if (!asked_.expired())
        return;
    auto asked = std::make_shared<bool>(true);
    asked_ = asked;
    engine::post([asked = std::move(asked), work = work_]() mutable {
        asked.reset(); // from now on it may be asked again
        work();
    });
}
