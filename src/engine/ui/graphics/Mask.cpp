/*
 * Each mask enters itself in its rectangle's roles when enabled, in a slot for its own kind, and
 * empties that slot when disabled.
 */
#include "engine/ui/graphics/Mask.h"

#include "engine/ui/RectTransform.h"

namespace engine {

void Mask::OnEnabled() {
  GetRectTransform().roles.mask = this;
}

void Mask::OnDisabled() {
  GetRectTransform().roles.mask = nullptr;
}

void RectMask::OnEnabled() {
  GetRectTransform().roles.rectMask = this;
}

void RectMask::OnDisabled() {
  GetRectTransform().roles.rectMask = nullptr;
}

}  // namespace engine
