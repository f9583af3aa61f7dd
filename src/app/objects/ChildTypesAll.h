#pragma once

// The component types that the child getters find, for the sources that define them.
#include "engine/tween/TweenAnimation.h"
#include "engine/ui/Controls.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"
#include "ui/lists/CustomGrid.h"
#include "ui/lists/SmartGrid.h"
#include "ui/lists/SmartGridEx.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
