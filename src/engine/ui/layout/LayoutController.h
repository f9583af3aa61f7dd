#pragma once

#include "engine/ui/UiComponent.h"

namespace engine {

// A component that sizes its own rectangle or places its children.
class LayoutController : public UiComponent {
 public:
  // For each axis in turn, all controllers of a tree calculate, from the leaves up; then all apply, from the
  // root down.
  HIDDEN virtual void CalculateLayout(int /*axis*/) {}
  HIDDEN virtual void ApplyLayout(int /*axis*/) {}

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
  HIDDEN void OnResized() override;

 protected:
  void SetDirty();
  template <class T>
  void Change(T& setting, const T& value) {
    if (setting == value) return;
    setting = value;
    SetDirty();
  }
};

}  // namespace engine
