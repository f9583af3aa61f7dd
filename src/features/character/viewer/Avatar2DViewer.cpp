/*
 * Has the loader on its own object fetch a picture, and scales the node to full size when the
 * loader reports back. OnCreated must come before Load, which uses mLoader unchecked.
 */
#include "features/character/viewer/Avatar2DViewer.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

void Avatar2DViewer::OnCreated() {
  mLoader = GetSceneObject().Get<UGUIImageLoader>();
  mSelfRect = RectTransform::Of(&GetTransform());
}

void Avatar2DViewer::OnDestroyed() {
  mLoader = nullptr;
}

void Avatar2DViewer::Load(const std::string& path, bool nativeSize) {
  if (path.empty() || path == mOldPath) return;
  // Remembered when asked for, not on arrival, so a repeat during the load is dropped too.
  mOldPath = path;
  mNativeSize = nativeSize;
  mLoader->SetImagePath(path, {this, &Avatar2DViewer::OnLoadEnded});
}

void Avatar2DViewer::OnLoadEnded() {
  if (mNativeSize) mLoader->AdaptImageSize();
  SetVisible(true);
}

void Avatar2DViewer::SetVisible(bool visible) {
  mSelfRect->SetLocalScale(Vector3(visible ? 1 : 0));
}

}  // namespace game
