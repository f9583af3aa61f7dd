#include "render/shadows/ShadowOcclusion.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void ShadowOcclusion::SetShadowOcclusionMaterial(SceneObject*) {
  NOT_BUILT_YET();
}

void ShadowOcclusion::UndoShadowOcclusionMaterial(IUnitObject*) {
  NOT_BUILT_YET();
}

void ShadowOcclusion::Destroy() {
  NOT_BUILT_YET();
}

}  // namespace game
