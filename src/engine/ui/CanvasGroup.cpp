/*
 * Works out how the groups at and above a transform act together. They are found through the roles
 * of their rectangles, which enabling fills and disabling clears, so a disabled group has no
 * effect.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/ui/RectTransform.h"

namespace engine {

void CanvasGroup::SetAlpha(float alpha) {
  mAlpha = std::clamp(alpha, 0.0f, 1.0f);
}

CanvasGroup::Effect CanvasGroup::EffectOn(const Transform* transform) {
  Effect effect;
  for (; transform; transform = transform->Parent()) {
    const RectTransform* rectangle = RectTransform::Of(transform);
    const CanvasGroup* group = rectangle ? rectangle->roles.group : nullptr;
    if (!group) continue;
    // Alphas multiply, so 0.5 within 0.5 gives 0.25; a flag is off as soon as one group has it
    // off.
    effect.alpha *= group->mAlpha;
    effect.interactable &= group->interactable;
    effect.takesPointer &= group->takesPointer;
  }
  return effect;
}

void CanvasGroup::OnCopied(const Component& original) {
  mAlpha = static_cast<const CanvasGroup&>(original).mAlpha;
}

void CanvasGroup::OnEnabled() {
  GetRectTransform().roles.group = this;
}

void CanvasGroup::OnDisabled() {
  GetRectTransform().roles.group = nullptr;
}

}  // namespace engine
