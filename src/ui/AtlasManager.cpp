/*
 * Makes the component reachable through Instance as soon as it is created.
 */
#include "ui/AtlasManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void AtlasManager::OnCreated() {
  Instance = this;
}

UVData* AtlasManager::GetUVData(UGUIAtlas*, const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
