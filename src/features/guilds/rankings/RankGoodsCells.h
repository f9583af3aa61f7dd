#pragma once

#include "features/store/cells/GoodsCell.h"

// The rank lists whose rows are cells of goods. A rank's row leaves them as their template is.

namespace game {

class RankTeacherGridItemRenderer : public GoodsCell {
 public:
  RankTeacherGridItemRenderer() = default;
  RankTeacherGridItemRenderer(SceneObject* cell, SceneObject* grid);
};

class RankPortedGridItemRenderer : public GoodsCell {
 public:
  RankPortedGridItemRenderer() = default;
  RankPortedGridItemRenderer(SceneObject* cell, SceneObject* grid);
};

class RankTowerPlayerGridItemRenderer : public GoodsCell {
 public:
  RankTowerPlayerGridItemRenderer() = default;
  RankTowerPlayerGridItemRenderer(SceneObject* cell, SceneObject* grid);
};

}  // namespace game
