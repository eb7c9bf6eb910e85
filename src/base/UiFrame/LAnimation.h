// Short names for the animations that dialogs show most.
#pragma once

#include "base/lib/libAnimation.h"

namespace LAnimation {

Ref<engine::SectionAnimation> getNpc(int64_t id);
Ref<engine::SectionAnimation> getSkill(int64_t id);
Ref<engine::Sprite> getAnimation(const std::string& kind, int64_t id, bool loop);
void npcAction(engine::Sprite& sprite, int64_t id, int64_t action); // of a role, again and again
Ref<engine::Sprite> getAstrology(int64_t id);                       // a horoscope's icon with its glow

} // namespace LAnimation
