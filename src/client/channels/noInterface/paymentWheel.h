// The wheel that turns while a payment is under way. It lets the player go like any other, but never proposes another
// try: he would pay twice.
#pragma once

#include "base/lib/Common.h"

Ref<Node> openPaymentWheel();
