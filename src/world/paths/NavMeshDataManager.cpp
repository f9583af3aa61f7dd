#include "world/paths/NavMeshDataManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void NavMeshDataManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

bool NavMeshDataManager::ApplyGravity() const {
  NOT_BUILT_YET();
}

void NavMeshDataManager::SetApplyGravity(bool) {
  NOT_BUILT_YET();
}

float NavMeshDataManager::GetGroundHeight(const Vector3&, float) {
  NOT_BUILT_YET();
}

}  // namespace game
