// The daily quiz.
#pragma once

#include "engine/node.h"

#include <functional>

using engine::Node;
using engine::Ref;

namespace QuestionDlg {

Ref<Node> coolingTimesLabel(std::function<void()> onEnd); // none while nothing cools down
void openQuestionDlg();

} // namespace QuestionDlg
