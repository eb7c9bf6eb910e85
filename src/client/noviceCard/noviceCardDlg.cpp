#include "client/noviceCard/noviceCardDlg.h"

#include "base/unbuilt.h"

namespace noviceCardDlg {

void openNoviceScene(int64_t) { unbuilt("noviceCardDlg.openNoviceScene"); }

} // namespace noviceCardDlg
