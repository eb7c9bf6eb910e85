// The native widgets by the names the game calls. Each is a node of the scene.
#pragma once

#include "native/ZQDataList.h"
#include "native/ZQGraySprite.h"
#include "native/ZQList.h"
#include "native/ZQPopupLayer.h"
#include "native/ZQPopupManage.h"
#include "native/ZQTextField.h"
