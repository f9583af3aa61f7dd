#pragma once

#include "engine/ui/UiComponent.h"

namespace engine {

// Fades a tree of UI objects and turns its input on and off.
class CanvasGroup : public UiComponent {
 public:
  READABLE float Alpha() const { return mAlpha; }
  void SetAlpha(float alpha);  // kept between 0 and 1
  bool interactable = true;    // off: the controls below stop touches, but don't answer them
  bool takesPointer = true;    // off: touches pass through

  // What all groups at and above a transform come to.
  struct HIDDEN Effect {
    float alpha = 1;
    bool interactable = true, takesPointer = true;
  };
  HIDDEN static Effect EffectOn(const Transform* transform);

  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  float mAlpha = 1;
};

}  // namespace engine
