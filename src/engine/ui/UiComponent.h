#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class Canvas;
class RectTransform;

// A component of a UI object. Adding one gives the object a rectangle if it has none. A class that overrides
// a life call of one of the engine's UI components also calls that one.
class UiComponent : public Component {
 public:
  READABLE RectTransform& GetRectTransform() const;
  READABLE Canvas* GetCanvas() const;  // the nearest running one, here or above; null when there is none

  HIDDEN void OnAdded() override;
  HIDDEN virtual void OnResized() {}  // its rectangle has changed; only while it runs
};

}  // namespace engine
