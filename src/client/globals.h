// The helpers that every module of the game uses by their bare names.
#pragma once

#include "client/Main.h"
#include "client/UiFrame/LShowMessage.h"
#include "client/UiFrame/LSystem.h"
#include "client/common/GEnum.h"
#include "client/common/GameString.h"
#include "client/lib/Common.h"
#include "client/unbuilt.h"
