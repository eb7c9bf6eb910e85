// The weekend rewards.
#pragma once

namespace weekendActiveScene {

void requestScene();

} // namespace weekendActiveScene
