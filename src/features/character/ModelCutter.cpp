/*
 * Gives both material calls of ModelCutter a body that only invokes NOT_BUILT_YET.
 */
#include "features/character/ModelCutter.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void ModelCutter::ChangeMaterial(int) {
  NOT_BUILT_YET();
}

void ModelCutter::ResetMaterials() {
  NOT_BUILT_YET();
}

}  // namespace game
