/*
 * Shows an item's picture and picks the sprite of its frame. The path is remembered, so it may be
 * set before or after the component is created.
 */
#include "features/items/bag/ItemIconSetter.h"

#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

void ItemIconSetter::OnCreated() {
  PATCHABLE(this);
  // Catches up on a path that was set earlier.
  if (mLoader && iconPath.IsThere()) ShowPictureOrNone(*mLoader, iconPath);
}

void ItemIconSetter::OnDestroyed() {
  PATCHABLE(this);
  mLoader = nullptr;
  mSpriteName = nullptr;
}

void ItemIconSetter::SetIconPath(const std::string& path) {
  PATCHABLE(this, path);
  iconPath = path;
  if (mLoader && !IsAbsent(path)) ShowPictureOrNone(*mLoader, path);
}

void ItemIconSetter::SetQualityColor(const std::string& color) {
  PATCHABLE(this, color);
  mSpriteName->SetSpriteIndex(GetIconDiIndex(color));
}

int ItemIconSetter::GetIconDiIndex(const std::string& color) const {
  PATCHABLE(this, color);
  return IndexOfFrame(color);
}

int ItemIconSetter::IndexOfFrame(std::string_view name) {
  auto found = std::ranges::find(kFrames, name);
  // The position in kFrames is the sprite index: "Common_ItemFrame_C" gives 2.
  return found == kFrames.end() ? 0 : int(found - kFrames.begin());
}

}  // namespace game
