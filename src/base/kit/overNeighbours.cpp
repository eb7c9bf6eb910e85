#include "base/kit/overNeighbours.h"

#include "engine/touch.h"

void keepOverNeighbours(engine::Node& widget, engine::Node& opened) {
    constexpr int HIGHEST = 2147483647;
    constexpr int BEFORE_FIELDS = -130; // text fields take touches before the buttons about them
    opened.onClean([widget = engine::Weak<engine::Node>(&widget), z = widget.z()] {
        if (widget)
            widget->setZ(z);
        engine::touches::screenChanged();
    });
    widget.setZ(HIGHEST);
    opened.setButtonPriority(BEFORE_FIELDS);
    engine::touches::screenChanged();
}
