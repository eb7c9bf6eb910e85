// The pictures of the opening cut-scene, which are large and shown once.
#pragma once

namespace fixcg {

void release(); // from the cache of textures; nothing when they were never loaded

} // namespace fixcg
