/*
 * Goes through the files listed under ui/cg and removes each one's texture.
 */
#include "base/staticData/fixcg.h"

#include "engine/files.h"
#include "engine/texture.h"

namespace fixcg {

void release() {
    for (const std::string& file : engine::files::list("ui/cg"))
        engine::textures::remove(file);
}

} // namespace fixcg
