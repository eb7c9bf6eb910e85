#include "client/question/QuestionDlg.h"

#include "base/unbuilt.h"

namespace QuestionDlg {

Ref<Node> coolingTimesLabel() { return unbuilt<Ref<Node>>("QuestionDlg.coolingTimesLabel"); }
void openQuestionDlg() { unbuilt("QuestionDlg.openQuestionDlg"); }

} // namespace QuestionDlg
