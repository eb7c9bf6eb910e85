#include "base/UiFrame/LAnimation.h"

namespace LAnimation {

Ref<engine::SectionAnimation> getNpc(int64_t id) { return libAnimation::createAvatar(id); }
Ref<engine::SectionAnimation> getSkill(int64_t id) { return libAnimation::createSkill(id); }
Ref<engine::Sprite> getAnimation(const std::string& kind, int64_t id, bool loop) {
    return libAnimation::createMC(kind, id, 1, loop);
}

void npcAction(engine::Sprite& sprite, int64_t id, int64_t action) {
    libAnimation::createMC("player", id, action, true, Ref<engine::Sprite>(&sprite));
}

Ref<engine::Sprite> getAstrology(int64_t id) {
    auto icon = engine::Sprite::create("astrologyIco/" + std::to_string(id) + ".png");
    auto glow = libAnimation::createEffect(300);
    glow->setPosition(icon->width() / 2 - 3, -12);
    icon->addChild(glow);
    return icon;
}

} // namespace LAnimation
