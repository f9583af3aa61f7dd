#pragma once

#include <string>

#include "engine/core/Delegate.h"
#include "engine/ui/controls/Selectable.h"

namespace engine {

class Button : public Selectable, public ClickHandler, public SubmitHandler {
 public:
  Delegate<void()> onClick;
  // For templates: a click also calls the operation of that name on the components of `receiver`, or of the
  // button's own object.
  std::string message;
  Ref<SceneObject> receiver;

  HIDDEN void OnPointerClick(PointerEvent& event) override;
  HIDDEN void OnSubmit(PointerEvent& event) override { OnPointerClick(event); }
};

}  // namespace engine
