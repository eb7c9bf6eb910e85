// The helpers that every module of the game uses by their bare names.
#pragma once

#include "base/UiFrame/LShowMessage.h"
#include "base/UiFrame/LSystem.h"
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "base/common/colors.h"
#include "base/lib/Common.h"
