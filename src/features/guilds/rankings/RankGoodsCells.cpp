/*
 * Builds the cells of three rank lists, each constructor handing its cell and grid to GoodsCell
 * first, so that its own patch point is reached with the base already built.
 */
#include "features/guilds/rankings/RankGoodsCells.h"

namespace game {

RankTeacherGridItemRenderer::RankTeacherGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : GoodsCell(cell, grid) {
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

RankPortedGridItemRenderer::RankPortedGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : GoodsCell(cell, grid) {
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

RankTowerPlayerGridItemRenderer::RankTowerPlayerGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : GoodsCell(cell, grid) {
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

}  // namespace game
