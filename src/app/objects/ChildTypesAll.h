#pragma once

// The component types that the child getters find, for the sources that define them.
#include "engine/tween/TweenAnimation.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/events/EventTrigger.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/Text.h"
#include "ui/lists/slots/CustomGrid.h"
#include "ui/lists/smart/SmartGrid.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

// The component on the child at a path; null when there is none.
template <class T>
HIDDEN T* OnChild(const Transform& transform, const std::string& path) {
  Transform* child = transform.FindChild(path);
  return child ? child->GetSceneObject().Get<T>() : nullptr;
}

}  // namespace game
