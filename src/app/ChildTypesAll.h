#pragma once

// The component types that the child getters find, for the sources that define them.
#include "engine/tween/TweenAnimation.h"
#include "engine/ui/Controls.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"
#include "ui/CustomGrid.h"
#include "ui/SmartGrid.h"
#include "ui/SmartGridEx.h"
#include "ui/UGUIEventListener.h"
#include "ui/UGUIImageLoader.h"
#include "ui/UGUISpriteName.h"
