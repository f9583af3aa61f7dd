/*
 * Each frame, matches the glow's active state to the alpha of the CanvasGroup two levels up, on
 * the parent of the slot.
 */
#include "input/fight_panel/parts/LockEffectCheck.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"

namespace game {

void LockEffectCheck::SetLockEffect(SceneObject* go) {
  PATCHABLE(this, go);
  mLockEffect = go;
}

void LockEffectCheck::OnFrame() {
  PATCHABLE(this);
  const Transform* slot = GetTransform().Parent();
  const Transform* buttons = slot ? slot->Parent() : nullptr;
  auto* group = mLockEffect && buttons ? buttons->GetSceneObject().Get<CanvasGroup>() : nullptr;
  // In mid-fade, say at alpha 0.5, the glow keeps its state; it changes at exactly 0 or 1.
  if (!group || (group->Alpha() != 0 && group->Alpha() != 1)) return;
  const bool shown = group->Alpha() == 1;
  if (mLockEffect->IsSelfActive() == shown) return;
  mLockEffect->SetActive(shown);
  GameTools::HideAllUIEffect(*Ref(RectTransform::Of(&GetTransform())), shown);
}

}  // namespace game
