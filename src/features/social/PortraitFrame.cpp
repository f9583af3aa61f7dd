/*
 * Shows a portrait frame as a still picture and, where the frame has one, an animated template
 * over it. Show ends the former request, removes the former effect and then loads the new one into
 * the owner's field.
 */
#include "features/social/PortraitFrame.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "features/character/FrameData.h"
#include "resources/IResManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

void PortraitFrame::Show(UGUIImageLoader& picture, int64_t frameId, Ref<SceneObject>& effect,
                         float effectScale) {
  // Comes before any return, so that a late answer for the former frame can't land on this one.
  mAnimation.Cancel();
  const FrameItemData* frame = FrameData::GetFrameItemData(frameId);
  Activate(picture, frame != nullptr);
  if (!frame) return;
  picture.SetImagePath(frame->Chart);
  if (effect) effect->Destroy();
  effect = nullptr;
  if (frame->Movinggraph.empty()) return;

  Transform& holder = picture.GetTransform();
  // Runs backwards, so the indexes still to come stay right even if a child leaves the list at
  // once.
  for (int i = holder.ChildCount() - 1; i >= 0; --i) holder.Child(i).GetSceneObject().Destroy();
  // The request ends with its owner, so `effect` is still there when it arrives.
  auto arrived = [&holder, &effect, effectScale](const Own<Object>& asset, const Value&) {
    effect = CopyUnder(asset.Get(), holder);
    if (!effect) return;
    GameTools::SetLayer(effect->GetTransform(), holder.GetSceneObject().Layer());
    effect->SetActive(true);
    effect->GetTransform().SetLocalScale(Vector3(effectScale));
  };
  LoadUITemplate(frame->Movinggraph, mAnimation.Newest(&picture, arrived));
}

}  // namespace game
