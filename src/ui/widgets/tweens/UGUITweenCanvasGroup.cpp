/*
 * Shows the number of a NumberTween as the alpha of a canvas group; Run sends every leg through
 * StartTween, which looks for the group if none is set.
 */
#include "ui/widgets/tweens/UGUITweenCanvasGroup.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"

namespace game {

void UGUITweenCanvasGroup::StartTween(float _from, float _to, const Callback& overcallback,
                                      const Callback& updatecallback) {
  PATCHABLE(this, _from, _to, overcallback, updatecallback);
  if (!group) group = GetSceneObject().Get<CanvasGroup>();
  StartLeg(_from, _to, overcallback, updatecallback);
  // StartLeg has just put the first alpha into value.
  ShowValue();
}

void UGUITweenCanvasGroup::Run(float start, float end, const Callback& ended, const Callback& updated) {
  StartTween(start, end, ended, updated);
}

void UGUITweenCanvasGroup::ShowValue() {
  if (group) group->SetAlpha(value);
}

}  // namespace game
