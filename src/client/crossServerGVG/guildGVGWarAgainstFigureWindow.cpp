/*
 * Reports each call by name through unbuilt; the flag for showing is ignored, and the RoundState
 * returned is the one unbuilt yields.
 */
#include "client/crossServerGVG/guildGVGWarAgainstFigureWindow.h"

#include "base/unbuilt.h"

namespace guildGVGWarAgainstFigureWindow {

void showGuildWarAgainstFigureWindow(bool) {
    unbuilt("guildGVGWarAgainstFigureWindow.showGuildWarAgainstFigureWindow");
}
void closeGuildWarAgainstFigureWindow() { unbuilt("guildGVGWarAgainstFigureWindow.closeGuildWarAgainstFigureWindow"); }
RoundState getTypeOpen() { return unbuilt<RoundState>("guildGVGWarAgainstFigureWindow.getTypeOpen"); }

} // namespace guildGVGWarAgainstFigureWindow
