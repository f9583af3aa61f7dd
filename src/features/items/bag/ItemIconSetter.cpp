#include "features/items/bag/ItemIconSetter.h"

namespace game {

void ItemIconSetter::OnCreated() {
  PATCHABLE(this);
  SetIconPath(iconPath);
}

void ItemIconSetter::OnDestroyed() {
  PATCHABLE(this);
  mLoader = nullptr;
  mSpriteName = nullptr;
}

void ItemIconSetter::SetIconPath(const std::optional<std::string>& path) {
  PATCHABLE(this, path);
  iconPath = path;
  if (mLoader && path) mLoader->SetImagePath(*path);
}

void ItemIconSetter::SetQualityColor(const std::string& color) {
  PATCHABLE(this, color);
  mSpriteName->SetSpriteIndex(GetIconDiIndex(color));
}

int ItemIconSetter::GetIconDiIndex(const std::string& color) {
  PATCHABLE(color);
  static const std::vector<std::string> kFrames = {"Common_ItemFrame_A", "Common_ItemFrame_B",
                                                   "Common_ItemFrame_C", "Common_ItemFrame_D",
                                                   "Common_ItemFrame_S", "Common_ItemFrame_SS"};
  auto found = std::ranges::find(kFrames, color);
  return found == kFrames.end() ? 0 : int(found - kFrames.begin());
}

}  // namespace game
