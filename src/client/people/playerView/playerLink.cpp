#include "client/people/playerView/playerLink.h"

#include "client/people/playerView/selectTip.h"

Ref<UiLinkLabel> playerLink(int64_t playerId, const std::string& name, const FontRecord& font,
                            std::function<void()> closeWindows, bool alsoBeforeLook) {
    auto link = UiLabel::labelWithLink(name, font);
    link->onTap([self = link.get(), playerId, name, closeWindows = std::move(closeWindows), alsoBeforeLook] {
        selectTip::createTip(*self, playerId, name, closeWindows, alsoBeforeLook);
    });
    return link;
}
