// The colosseum's sweep: the beaten stages are fought one after the other, unseen, and each tells what it brought.
#pragma once

namespace abattoirSweep {

void pushScene(); // gives the stages back when it closes

} // namespace abattoirSweep
