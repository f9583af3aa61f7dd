#include "app/MemoryManager.h"

#include "app/GameTools.h"
#include "engine/assets/AssetBundle.h"

namespace game {

void MemoryManager::OnCreated() {
  GameTools::GameGC();  // scripts may hold the last references to assets
  AssetBundle::UnloadUnused();
}

}  // namespace game
