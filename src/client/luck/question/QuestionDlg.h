// The daily quiz.
#pragma once

#include "engine/node.h"

using engine::Node;
using engine::Ref;

namespace QuestionDlg {

Ref<Node> coolingTimesLabel(); // none while nothing cools down
void openQuestionDlg();

} // namespace QuestionDlg
