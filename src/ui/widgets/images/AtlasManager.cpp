#include "ui/widgets/images/AtlasManager.h"

namespace game {

void AtlasManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

UVData* AtlasManager::GetUVData(UGUIAtlas* atlas, const std::string& name) {
  PATCHABLE(this, atlas, name);
  if (!atlas) return nullptr;
  auto known = UVDic.find(atlas);
  if (known == UVDic.end())
    known = UVDic.emplace(atlas, Layout{Own<UGUIAtlas>(atlas), atlas->ReadSprites()}).first;
  auto sprite = known->second.sprites.find(name);
  return sprite == known->second.sprites.end() ? nullptr : sprite->second.Get();
}

}  // namespace game
