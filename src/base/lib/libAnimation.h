// Animations by kind and id: section animations ("avatar/12.sam") and those cut from a sprite sheet ("player/3.plist",
// whose frames are named "player_3_<action>_<number>.png").
#pragma once

#include "base/lib/Common.h"
#include "engine/sectionAnimation.h"

namespace libAnimation {

// --- Section animations. Without a section plays "s5", else "s1". A missing file plays that of skill 405.
Ref<engine::SectionAnimation> create(const std::string& kind, int64_t id, const std::string& section = "");
inline Ref<engine::SectionAnimation> createEffect2(const std::string& kind, int64_t id,
                                                   const std::string& section = "") {
    return create(kind, id, section); // by the name that most screens use
}
Ref<engine::SectionAnimation> createAvatar(int64_t id);
Ref<engine::SectionAnimation> createEffect(int64_t id, const std::string& section = "s6");
Ref<engine::SectionAnimation> createSkill(int64_t id);
void spriteAction(engine::SectionAnimation* animation, int64_t id, const std::string& section); // none: logs the id

// --- Frame animations, on a new sprite or the one given. One that does not loop fades out at its end.
Ref<engine::Sprite> createMC(const std::string& kind, int64_t id, int64_t action, bool loop,
                             Ref<engine::Sprite> sprite = nullptr);
Ref<engine::Sprite> createAstrology(int64_t id);
Ref<engine::Sprite> createStuntBig(int64_t id);
Ref<engine::Sprite> createStuntSmall(int64_t id);

// --- Which way it looks: West as it was drawn, East the other way; anything else changes nothing.
void setDirection(Node& node, int64_t direction);
void setAvatarDirection(engine::Sprite& avatar, int64_t direction);

// --- The hand that shows a new player where to tap. One at a time is the current one: the last that came to a scene.
Ref<Node> createGuideBoult(bool replace); // the caller adds it; true removes the current one
void boultRemove();                       // the current one
bool isBoultInSight();

// --- Frees the sheets of a kind; what plays goes on.
void clearAnimationCache(const std::string& kind);
void clearSkill();
void clearAstrology();
void clearAltar();
void clearStunt();

} // namespace libAnimation
