#include "client/noviceCard/noviceCardDlg.h"

#include "client/unbuilt.h"

namespace noviceCardDlg {

void openNoviceScene(int64_t) { unbuilt("noviceCardDlg.openNoviceScene"); }

} // namespace noviceCardDlg
