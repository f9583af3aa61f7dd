/*
 * Reads a layout when its first sprite is asked for and answers later requests from the stored
 * result.
 */
#include "ui/widgets/images/AtlasManager.h"

namespace game {

void AtlasManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

UVData* AtlasManager::GetUVData(UGUIAtlas* atlas, const std::string& name) {
  PATCHABLE(this, atlas, name);
  if (!atlas) return nullptr;
  Own<UGUIAtlas> owner(atlas);
  auto known = UVDic.find(owner);
  // If reading raises an Error nothing is stored, so the next request reads again.
  if (known == UVDic.end()) known = UVDic.emplace(owner, atlas->ReadSprites()).first;
  auto sprite = known->second.find(name);
  return sprite == known->second.end() ? nullptr : sprite->second.Get();
}

}  // namespace game
